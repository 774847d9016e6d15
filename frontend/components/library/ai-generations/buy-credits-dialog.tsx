/*
 * Asks for a dollar amount, creates a checkout for it and sends the browser to the address that
 * comes back. The typed text is the one source: the amount, the note and the button's state are
 * worked out from it at each render. While the checkout is pending, the fields, the button and the
 * dialog's closing are locked. A failure stays in the dialog until the next change or attempt.
 */
import { type SubmitEvent, useState } from 'react'
import { DialogFooter } from '@/frontend/components/ui/dialog-footer'
import { Label } from '@/frontend/components/ui/label'
import { NumberBox } from '@/frontend/components/ui/number-box'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { useCreditCheckout } from '@/frontend/lib/account/credit-purchases'
import { leaveAndComeBack } from '@/frontend/lib/autosave/unsaved-work'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { formatDollars } from '@/frontend/lib/making/pricing/format-price'
import { cn } from '@/frontend/lib/styling/cn'
import { unambiguousDollars } from '@/frontend/lib/values/unambiguous-amount'
import { QuickAmounts } from './quick-amounts'

/** Leads to the payment page, from which the person comes back to this page of the Studio. */
export function BuyCreditsDialog({ isOpen, onClose }: { isOpen: boolean; onClose: () => void }) {
  const copy = useStudioCopy()
  const [amountText, setAmountText] = useState('')
  // Undefined means no failure. Being unknown, it can hold whatever was thrown, and the alert
  // tests for undefined rather than for a falsy value.
  const [failure, setFailure] = useState<unknown>()
  const { mutateAsync: checkOut, isPending } = useCreditCheckout()
  const amount = unambiguousDollars(amountText)
  // NaN compares as false, so text that can't be read as an amount is refused along with amounts
  // below 1.
  const isEnough = amount >= 1

  // Used by the quick amounts and the number box alike, so both write the same text and both clear
  // an earlier failure.
  const changeAmount = (typed: string) => {
    setAmountText(typed)
    setFailure(undefined)
  }
  const pay = async (event: SubmitEvent) => {
    // Without this the browser would submit the form itself and reload the page.
    event.preventDefault()
    // Repeats the button's condition, so a submit event that arrives in another way starts no
    // checkout either.
    if (!isEnough || isPending) return
    setFailure(undefined)
    try {
      const { url } = await checkOut({
        amount,
        successUrl: returnAddress('success'),
        cancelUrl: returnAddress('cancel'),
      })
      // Thrown inside the try, so a reply without an address ends in the same alert as a failed
      // request.
      if (!url) throw new Error('Stripe did not return a checkout URL')
      leaveAndComeBack(url)
    } catch (error) {
      console.error('Purchase failed:', error)
      setFailure(error)
    }
  }
  // Called only once something is typed, so an empty box shows no complaint. An amount of 25 names
  // the credits to come, 0.5 gives the smallest purchase, and NaN asks for a number.
  const note = () => {
    if (isEnough) return copy('You’ll receive {0} in credits.', formatDollars(amount, copy, 2))
    return Number.isNaN(amount)
      ? copy('Write the amount as a number, such as 12.50.')
      : copy('The smallest purchase is $1.00.')
  }
  // Closing is ignored while a checkout is pending, since its answer would still take the person
  // away from the page.
  return (
    <WorkspaceDialog
      open={isOpen}
      onClose={() => !isPending && onClose()}
      title={copy('Buy credits')}
      size="sm"
    >
      <form onSubmit={(event) => void pay(event)} className="flex flex-col gap-5">
        <p className="text-ui-13 text-pretty text-ink-2">
          {copy('Credits pay for AI generations. They are separate from your storage plan.')}
        </p>
        <QuickAmounts amountText={amountText} onChange={changeAmount} isDisabled={isPending} />
        <div className="flex flex-col gap-2">
          <Label htmlFor="credit-amount">{copy('Or an amount of your own')}</Label>
          <div className="relative">
            <span aria-hidden className="absolute inset-y-0 left-3 grid place-items-center text-ink-2">
              $
            </span>
            <NumberBox
              id="credit-amount"
              min={1}
              step={0.01}
              placeholder="0.00"
              required
              disabled={isPending}
              value={amountText}
              onType={changeAmount}
              aria-describedby="credit-amount-note"
              className="pl-7 tabular-nums"
            />
          </div>
          <p
            id="credit-amount-note"
            className={cn('min-h-4.5 text-ui-13', isEnough ? 'text-ink-2' : 'text-attention')}
          >
            {amountText && note()}
          </p>
        </div>
        {failure !== undefined && (
          <p role="alert" className="text-ui-13 text-fault">
            {copy(
              humanizeError(
                failure,
                text('The purchase didn’t go through. Nothing was charged — try again.'),
              ),
            )}
          </p>
        )}
        <DialogFooter onCancel={onClose} isBusy={isPending}>
          <StudioButton type="submit" variant="primary" disabled={!isEnough || isPending}>
            {isPending && <Spinner size="xs" />}
            {copy(isPending ? 'Redirecting…' : 'Continue to payment')}
          </StudioButton>
        </DialogFooter>
      </form>
    </WorkspaceDialog>
  )
}

/** This page, told how the purchase ended. */
function returnAddress(outcome: 'success' | 'cancel') {
  // The hash is not among the parts, so it is lost on the way back.
  const { origin, pathname, search } = window.location
  // Keeps the query that is there: a search of '?tab=ai' becomes '?tab=ai&credits=success', and an
  // empty one becomes '?credits=success'.
  return `${origin}${pathname}${search}${search ? '&' : '?'}credits=${outcome}`
}
