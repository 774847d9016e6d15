/*
 * Shows the balance as a link in the account menu, with a plain row in its place while the balance
 * loads.
 */
import { DropdownMenuItem } from '@/frontend/components/ui/dropdown-menu'
import { Spinner } from '@/frontend/components/ui/spinner'
import { useCreditBalance } from '@/frontend/lib/account/credit-balance'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'

/** The row of the account menu that shows what is left to generate with. */
export function CreditsBadge() {
  const copy = useStudioCopy()
  // If loading ends without data, the row reads $0.000 instead of failing in `toFixed`. Three
  // decimals are kept throughout: 1.5 becomes $1.500.
  const { data: balance = 0, isLoading } = useCreditBalance()

  // No menu item yet, so there is nothing to choose until the balance is known.
  if (isLoading) {
    return (
      <div className="flex h-8 items-center gap-2 px-2 text-ui-13 text-ink-2">
        <Spinner size="xs" variant="gray" />
        {copy('Loading...')}
      </div>
    )
  }
  return (
    <DropdownMenuItem render={<Link href="/studio/ai-generations" />} className="justify-between">
      {copy('Credits:')}
      <span className="font-mono text-ui-11 text-attention">${balance.toFixed(3)}</span>
    </DropdownMenuItem>
  )
}
