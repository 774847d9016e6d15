/*
 * Draws a record as one row to choose: its picture or initials, its name with an optional line
 * beneath, and a check mark while it is active. The button keeps no state; the caller passes in
 * what is active and hears of a click through onSelect. The row class and the picture and name
 * parts are exported as well, so that other kinds of rows can be built to look the same.
 */
import { Check } from 'lucide-react'
import type { ReactNode } from 'react'
import { Image } from '@/frontend/components/media/image'
import type { EntityMediaRecord } from '@/frontend/lib/entities/entity-records'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { smallPicture } from '@/frontend/lib/media/smaller-pictures'
import { cn } from '@/frontend/lib/styling/cn'
import { entityInitials } from './entity-initials'

/** Long lists neither lay out nor paint the rows that are out of sight, and keep their place. */
export const choiceRowClass =
  'flex w-full items-center gap-3 rounded-control p-2 text-left transition-colors duration-150 [contain-intrinsic-height:60px] [content-visibility:auto] motion-reduce:transition-none'

interface ChoiceButtonProps {
  name: string
  media: EntityMediaRecord | undefined
  /** Stands under the name. */
  line?: ReactNode
  active: boolean
  disabled?: boolean
  onSelect: () => void
}

/** A record that can be chosen, as a row with its picture. */
export function ChoiceButton({ name, media, line, active, disabled, onSelect }: ChoiceButtonProps) {
  // The check mark is hidden from screen readers, so aria-pressed is what tells them that the row
  // is chosen.
  return (
    <button
      type="button"
      aria-pressed={active}
      disabled={disabled}
      onClick={onSelect}
      className={cn(
        choiceRowClass,
        'focus-visible:-outline-offset-2 disabled:opacity-50',
        active ? 'bg-ink/10' : 'not-disabled:hover:bg-ink/6',
      )}
    >
      <ChoicePicture name={name} media={media} />
      <ChoiceName name={name} line={line} />
      {active && <Check aria-hidden className="mr-1 size-4 shrink-0" />}
    </button>
  )
}

export function ChoiceName({ name, line }: Pick<ChoiceButtonProps, 'name' | 'line'>) {
  return (
    <span className="min-w-0 flex-1">
      <span className="block truncate text-ui-13 font-medium">{name}</span>
      {line && (
        <span className="flex items-center gap-1 truncate text-ui-12 text-ink-2 first-letter:uppercase">
          {line}
        </span>
      )}
    </span>
  )
}

/** A record's picture, or its initials. */
export function ChoicePicture({ name, media }: Pick<ChoiceButtonProps, 'name' | 'media'>) {
  // An empty profile image counts as missing, because of the || operator: with '' and a gallery of
  // a and b, the picture is a. If neither gives an address, the initials stand in. Where there is
  // no smaller version, the full picture is loaded.
  const picture = normalizeMediaUrl(media?.profile_image || media?.gallery_images?.[0])
  return (
    <span className="grid size-11 shrink-0 place-items-center overflow-hidden rounded-control bg-surface-3 text-ui-12 font-medium text-ink-2">
      {picture ? (
        <Image
          src={smallPicture(picture) ?? picture}
          width={44}
          height={44}
          className="size-full object-cover"
        />
      ) : (
        <span aria-hidden>{entityInitials(name)}</span>
      )}
    </span>
  )
}
