/*
 * Shows a small round picture that opens the full one when clicked, or the first letter of the
 * name where no picture can be shown. The button is disabled without a picture or without
 * `onOpen`, and its tooltip goes with it. A picture that fails to load is remembered by its
 * address, which brings the letter back.
 */
import { useState } from 'react'
import { Spinner } from '@/frontend/components/ui/spinner'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { smallPicture } from '@/frontend/lib/media/smaller-pictures'
import type { FocalPoint } from '@/frontend/lib/records/entity-records'

interface EntityPortraitProps {
  name: string
  /** Empty where there is no picture. */
  picture: string
  /**
   * In percent; without one the picture is held at 50% across and 20% down, nearer its top.
   */
  focalPoint?: FocalPoint | null
  /** Another picture is on its way. */
  isBusy: boolean
  onOpen?: () => void
}

/** The profile picture beside an entity's name. */
export function EntityPortrait({ name, picture, focalPoint, isBusy, onOpen }: EntityPortraitProps) {
  const copy = useStudioCopy()
  // Holds the address that failed, not a flag, so a new `picture` is tried without any reset.
  const [unreadable, setUnreadable] = useState('')
  const { x, y } = focalPoint ?? { x: 50, y: 20 }
  // Destructuring takes a whole code point, so an emoji isn't cut in half. ` red  Fox Den` gives
  // `r`, and a blank name gives an empty string.
  const [initial = ''] = name.trim()
  return (
    <Tooltip label={copy('View profile image')} disabled={!picture || !onOpen}>
      <button
        type="button"
        aria-label={copy('View {0} profile image', name)}
        disabled={!picture || !onOpen}
        onClick={onOpen}
        className="relative grid size-8 shrink-0 place-items-center overflow-hidden rounded-full bg-ink/8 text-ui-13 font-semibold text-ink-2 max-sm:hidden"
      >
        {picture && picture !== unreadable ? (
          <img
            src={smallPicture(picture) ?? picture}
            alt=""
            style={{ objectPosition: `${x}% ${y}%` }}
            className="absolute inset-0 size-full object-cover"
            onError={() => setUnreadable(picture)}
          />
        ) : (
          initial.toUpperCase()
        )}
        {isBusy && (
          <span className="absolute inset-0 grid place-items-center bg-glass">
            <Spinner size="sm" variant="white" />
          </span>
        )}
      </button>
    </Tooltip>
  )
}
