/*
 * Draws a record as a pressable row: picture or initials, name with an optional second line, and a
 * tick when it is the active one. The row holds no state, so the caller decides what is active and
 * answers onSelect. The row's class, the name and the picture are exported too, so that other rows
 * can be built from the same parts.
 */
import { Check } from 'lucide-react'
import type { ReactNode } from 'react'
import { FallbackImage } from '@/frontend/components/media/tiles/fallback-image'
import type { EntityMediaRecord } from '@/frontend/lib/records/entity-records'
import { cn } from '@/frontend/lib/styling/cn'
import { entityInitials } from './entity-initials'

/**
 * At the usual root size this row is 60 pixels high, the figure that ChoiceList estimates. That
 * list places its rows by the estimate and doesn't measure them, so for rows shown there both must
 * change together.
 */
export const choiceRowClass =
  'flex h-15 w-full items-center gap-3 rounded-control px-2 text-left transition-colors duration-150 motion-reduce:transition-none'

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

/**
 * The min-w-0 lets a long name shrink and be cut off with dots instead of pushing the tick out of
 * the row.
 */
export function ChoiceName({ name, line }: Pick<ChoiceButtonProps, 'name' | 'line'>) {
  return (
    <span className="min-w-0 flex-1">
      <span className="block truncate text-ui-13 font-medium">{name}</span>
      {line && <span className="flex items-center gap-1 truncate text-ui-12 text-ink-2">{line}</span>}
    </span>
  )
}

/** A record's picture, or its initials. */
export function ChoicePicture({ name, media }: Pick<ChoiceButtonProps, 'name' | 'media'>) {
  // Tries the profile image, then the first gallery image, then the initials. The 44 given to the
  // image is the pixel size of the size-11 box around it.
  return (
    <span className="grid size-11 shrink-0 place-items-center overflow-hidden rounded-[8px] bg-ink/8 text-ui-12 font-medium text-ink-2">
      <FallbackImage
        imageUrl={media?.profile_image}
        fallbackImageUrl={media?.gallery_images?.[0]}
        size={44}
        fallback={<span aria-hidden>{entityInitials(name)}</span>}
      />
    </span>
  )
}
