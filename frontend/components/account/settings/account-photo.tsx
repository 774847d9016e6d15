/*
 * Shows the account picture in a round button, or a person icon when there is no picture or it
 * failed to load. The button works only while a picture shows and nothing is busy; what opens is
 * up to the caller.
 */
import { User } from 'lucide-react'
import { useState } from 'react'
import { Spinner } from '@/frontend/components/ui/spinner'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { FocalPoint } from '@/frontend/lib/records/entity-records'

/** A person's picture as the Studio crops it. A press opens it, to choose what stays visible. */
export function AccountPhoto({
  address,
  name,
  focalPoint,
  isBusy,
  onOpen,
}: {
  /** Empty without a picture. */
  address: string
  name: string
  focalPoint: FocalPoint | null | undefined
  isBusy: boolean
  onOpen: () => void
}) {
  const copy = useStudioCopy()
  // Holds the address that failed instead of a flag, so a new address is tried at once without a
  // reset.
  const [unreadable, setUnreadable] = useState('')
  const isShown = address !== '' && address !== unreadable
  // Percentages for object-position. Without a focal point the crop is centred at 50% 50%; { x:
  // 20, y: 80 } gives "20% 80%", towards the lower left.
  const { x, y } = focalPoint ?? { x: 50, y: 50 }
  return (
    <Tooltip label={copy('Adjust which part of the photo shows')} disabled={!isShown}>
      <button
        type="button"
        aria-label={copy('Adjust photo focus')}
        disabled={!isShown || isBusy}
        onClick={onOpen}
        className="relative grid size-14 shrink-0 place-items-center overflow-hidden rounded-full bg-ink/8 text-ink-2"
      >
        {isShown ? (
          <img
            src={address}
            alt={name || copy('Your photo')}
            onError={() => setUnreadable(address)}
            className="size-full object-cover"
            style={{ objectPosition: `${x}% ${y}%` }}
          />
        ) : (
          <User aria-hidden className="size-6" />
        )}
        {isBusy && (
          <span className="absolute inset-0 grid place-items-center bg-glass text-white">
            <Spinner size="sm" />
          </span>
        )}
      </button>
    </Tooltip>
  )
}
