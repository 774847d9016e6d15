import { DropdownMenuItem } from '@/frontend/components/ui/dropdown-menu'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { useCreditBalance } from '@/frontend/lib/account/credit-balance'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { formatDollars } from '@/frontend/lib/making/pricing/format-price'
import { Link } from '@/frontend/lib/navigation/navigation'

/** The row of the account menu that shows what is left to generate with. */
export function CreditsBadge() {
  const copy = useStudioCopy()
  const { data: balance = 0, isLoading } = useCreditBalance()

  // One row in both states: the arrow keys would pass over a row that comes later.
  return (
    <DropdownMenuItem
      render={isLoading ? undefined : <Link href="/studio/ai-generations" />}
      closeOnClick={!isLoading}
      className="justify-between"
    >
      {isLoading ? (
        <LabeledSpinner size="xs" variant="gray" text={copy('Loading...')} />
      ) : (
        <>
          {copy('Credits:')}
          <span className="font-mono text-ui-11 text-attention">{formatDollars(balance, copy)}</span>
        </>
      )}
    </DropdownMenuItem>
  )
}
