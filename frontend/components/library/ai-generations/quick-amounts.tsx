/*
 * Offers the amounts of the credit packages as chips that fill in the amount field. The text of
 * that field belongs to the parent and is the only selection there is: a click sends an amount as
 * text, and a chip counts as selected while the field holds that same text. A placeholder stands
 * in while the packages load.
 */
import { useId } from 'react'
import { ChipButton } from '@/frontend/components/ui/chip'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { useCreditPackages } from '@/frontend/lib/account/credit-purchases'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { formatDollars } from '@/frontend/lib/making/pricing/format-price'

interface QuickAmountsProps {
  /** What stands in the amount's field. */
  amountText: string
  onChange: (amountText: string) => void
  isDisabled: boolean
}

/** The amounts that the service offers. */
export function QuickAmounts({ amountText, onChange, isDisabled }: QuickAmountsProps) {
  const copy = useStudioCopy()
  const labelId = useId()
  const { data: packages = [], isLoading } = useCreditPackages()
  // Missing data counts as an empty list, so once loading has ended without packages the whole
  // block goes, heading included.
  if (!isLoading && packages.length === 0) return null
  return (
    <div className="flex flex-col gap-2">
      <p id={labelId} className="text-ui-13 font-medium">
        {copy('Quick amounts')}
      </p>
      {isLoading ? (
        <Skeleton className="h-9 rounded-full" />
      ) : (
        <div role="group" aria-labelledby={labelId} className="flex flex-wrap gap-2">
          {packages.map(({ amount }) => {
            // Compared as text: an amount of 25 is written as 25.00, so 25 typed by hand does not
            // mark the chip. The chip's label is rounded to whole dollars, but this text is what
            // gets sent.
            const written = amount.toFixed(2)
            return (
              <ChipButton
                key={amount}
                selected={amountText === written}
                disabled={isDisabled}
                onClick={() => onChange(written)}
                label={formatDollars(Math.round(amount), copy, 0)}
                className="h-9 min-w-14 flex-1 justify-center text-ui-13 tabular-nums"
              />
            )
          })}
        </div>
      )}
    </div>
  )
}
