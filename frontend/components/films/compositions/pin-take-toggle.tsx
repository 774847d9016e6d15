/*
 * Draws the button that pins an item to its Take or releases it. Whether the item is pinned comes
 * from the card, while the change itself and the id of the item being changed come from the
 * pinning object, so this component holds no state.
 */
import { Pin, PinOff } from 'lucide-react'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import type { CompositionCard } from '@/frontend/lib/films/compositions/composition-cards'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { TakePinning } from './use-take-pinning'

const pin = text('Pin: keep exactly this Take, even if a different one is approved later')
const unpin = text('Unpin: this item will follow whichever Take is approved for its Shot')
const nothingToPin = text('Nothing is approved yet to pin')

/** Keeps the Take that an item shows, or lets it follow the approved one again. */
export function PinTakeToggle({
  card: { item, title, pinned },
  pinning: { changingItem, setPinned },
}: {
  card: CompositionCard
  pinning: TakePinning
}) {
  const copy = useStudioCopy()
  // Only a resolved item has a Take that could be pinned; a missing resolution counts as
  // unresolved.
  const isResolved = item.resolution?.state === 'resolved'
  const PinIcon = pinned ? PinOff : Pin
  // One change at a time: while any item is changing, this button is disabled, but the spinner
  // shows only on the item concerned. An unresolved item can't be pinned, yet a pinned one can
  // still be unpinned when it is unresolved.
  return (
    <Tooltip label={copy(pinned ? unpin : isResolved ? pin : nothingToPin)}>
      <StudioButton
        data-testid="composition-pin-toggle"
        data-pinned={pinned}
        size="sm"
        aria-label={copy(pinned ? 'Unpin {0}' : 'Pin {0}', title)}
        disabled={changingItem !== undefined || (!pinned && !isResolved)}
        onClick={() => setPinned(item, !pinned)}
      >
        {changingItem === item.id ? <Spinner size="sm" /> : <PinIcon aria-hidden />}
        {pinned ? copy('Unpin') : copy('Pin this Take')}
      </StudioButton>
    </Tooltip>
  )
}
