/*
 * Lays out the quote for a rigging run, with a button that accepts it. Nothing is fetched or
 * ordered here: the quote comes in as a prop, and the press goes out through onConfirm. The card
 * scrolls itself into view when it mounts, and only then, so a new quote in the same card leaves
 * the page where it is.
 */
import { useEffect, useRef } from 'react'
import { cardClass } from '@/frontend/components/ui/card'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { formatDollars } from '@/frontend/lib/making/pricing/format-price'
import type { RigQuote } from '@/frontend/lib/media/rig-job'
import { cn } from '@/frontend/lib/styling/cn'

interface RigPriceProps {
  price: RigQuote['quote']
  /**
   * The panel sets this while a price check or a start is pending, which keeps a second press from
   * ordering twice.
   */
  isBusy: boolean
  onConfirm: () => void
}

/** What a run costs, before it begins. */
export function RigPrice({ price, isBusy, onConfirm }: RigPriceProps) {
  const copy = useStudioCopy()
  // The amounts are shown as they come, and none is worked out here. In the quote of the panel's
  // test, a provider cost of 0.25 dollars with a markup of 1.2 makes the 0.3 that the user pays.
  const { user_usd, provider_credits, provider_usd, markup } = price
  const box = useRef<HTMLDivElement>(null)
  // It appears below what was pressed, often beyond the edge of the window.
  useEffect(() => {
    // Newer windows answer with a promise, which React would take for the way to clean up.
    box.current?.scrollIntoView?.({ block: 'nearest' })
  }, [])
  return (
    <div
      ref={box}
      className={cn(cardClass, 'flex w-full flex-col items-start gap-2 px-3.5 py-3 text-ui-12 text-ink-2')}
    >
      <p>{copy('Valid GLB · Provider anatomy check pending')}</p>
      <p className="text-ui-13 text-ink">
        <strong className="font-semibold tabular-nums">{formatDollars(user_usd, copy)}</strong>{' '}
        {copy('Tembrel credit balance')}
      </p>
      <p>
        {copy(
          'Estimated provider cost: {0} Tripo credits ({1}), including import. Markup: {2}×.',
          provider_credits,
          formatDollars(provider_usd, copy, 4),
          markup,
        )}
      </p>
      <p>
        {copy(
          'If Tripo rejects the geometry, unused credits are returned after the provider reports actual usage.',
        )}
      </p>
      <StudioButton variant="primary" disabled={isBusy} onClick={onConfirm} className="mt-1">
        {copy('Confirm and rig')}
      </StudioButton>
    </div>
  )
}
