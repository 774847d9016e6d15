/*
 * Draws one credit purchase as a row of the history, in the layout that generations use too. Two
 * sums appear: the amount of the purchase stands among the facts, while the credits granted for it
 * stand at the end of the row and in the sentence below the title.
 */
import { ReceiptText } from 'lucide-react'
import type { CreditPurchase } from '@/frontend/lib/account/credit-purchases'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  formatGenerationDateTime,
  generationStatusLabel,
} from '@/frontend/lib/making/generations/generation-labels'
import { formatDollars } from '@/frontend/lib/making/pricing/format-price'
import { cn } from '@/frontend/lib/styling/cn'
import { HistoryRow } from './history-row'

export function PurchaseRow({ purchase }: { purchase: CreditPurchase }) {
  const copy = useStudioCopy()
  const { amount, payment_provider, payment_id, status, created_at } = purchase
  // Formatted without a sign, because the sentence uses it as it is and only the figure at the end
  // puts a plus before it.
  const granted = formatDollars(purchase.credits_granted, copy, 2)
  // A refunded purchase keeps its row, but the figure at the end is muted and struck through. The
  // payment reference may break anywhere, so that a long one does not widen the row.
  return (
    <HistoryRow
      icon={<ReceiptText aria-hidden className="size-4" />}
      title={copy('Credit Purchase')}
      marks={
        <>
          <span>{copy(generationStatusLabel(status))}</span>
          <span className="capitalize">{payment_provider}</span>
        </>
      }
      facts={[
        formatGenerationDateTime(created_at),
        `+${formatDollars(amount, copy, 2)}`,
        <span key="reference" className="font-mono wrap-anywhere">
          {payment_id}
        </span>,
      ]}
      aside={
        <span
          className={cn(
            'font-medium tabular-nums',
            status === 'refunded' ? 'text-ink-2 line-through' : 'text-entity-place',
          )}
        >
          +{granted}
        </span>
      }
    >
      <p className="text-ink-2">{copy('Added {0} in credits to your balance', granted)}</p>
    </HistoryRow>
  )
}
