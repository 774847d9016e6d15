/*
 * Offers three bulk changes of prices: a markup, a fixed unit override that can also be cleared,
 * and an override reckoned as a factor of the provider price. Each has its own text state and a
 * pair of buttons, one for the selected rows and one for the whole scope. A click parses the text,
 * and only a valid value reaches onChange together with the choice of target. The request itself
 * is the parent's affair.
 */
import { type ReactNode, useId, useState } from 'react'
import { NumberBox } from '@/frontend/components/ui/number-box'
import { toast } from '@/frontend/components/ui/toast'
import type { BulkPricingValue } from '@/frontend/lib/account/admin/admin-pricing'
import { positiveNumber } from '@/frontend/lib/account/admin/price-fields'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { unambiguousAmount } from '@/frontend/lib/values/unambiguous-amount'
import { AdminFieldLabel } from './admin-field'
import { AdminPillButton } from './admin-pill-button'

interface PricingBulkPanelProps {
  /**
   * Changes only the wording of the scope buttons. What the scope covers is decided by whoever
   * handles onChange.
   */
  isFiltered: boolean
  /**
   * When false, the buttons for selected rows are disabled, while those for the scope stay usable.
   */
  hasSelection: boolean
  isBusy: boolean
  onChange: (value: BulkPricingValue, isForSelected: boolean) => void
}

/** Changes one value of many models: of those selected, or of all that the filter finds. */
export function PricingBulkPanel({ isFiltered, hasSelection, isBusy, onChange }: PricingBulkPanelProps) {
  const copy = useStudioCopy()
  // The three values are kept as text, so that half-typed or empty input can stand in the box
  // until a button is pressed.
  const [markup, setMarkup] = useState('1.2')
  const [override, setOverride] = useState('')
  const [factor, setFactor] = useState('1')
  const scope = isFiltered ? 'all matching filter' : 'all rows'

  // Makes the two buttons of one change. read is a function because parsing must wait for the
  // click: called during render, it would throw while somebody is still typing.
  const buttons = (
    forSelected: string,
    forScope: string,
    read: () => BulkPricingValue,
    variant?: 'secondary',
  ) => {
    // read runs before onChange, so invalid input throws first, ends in a toast and changes
    // nothing. Failures of a request that onChange starts without waiting don't arrive here.
    const send = (isForSelected: boolean) => {
      try {
        onChange(read(), isForSelected)
      } catch (error) {
        toast.error(copy((error as Error).message))
      }
    }
    return (
      <>
        <AdminPillButton variant={variant} disabled={isBusy || !hasSelection} onClick={() => send(true)}>
          {forSelected}
        </AdminPillButton>
        <AdminPillButton variant="secondary" disabled={isBusy} onClick={() => send(false)}>
          {forScope} {scope}
        </AdminPillButton>
      </>
    )
  }

  return (
    <div className="grid gap-5 border-y border-hairline py-4 lg:grid-cols-3">
      <BulkField label={copy('Markup')} value={markup} onChange={setMarkup} step={0.01}>
        {buttons(copy('Apply selected'), copy('Apply'), () => ({
          markup_multiplier: positiveNumber(markup, text('Markup must be a positive number.')),
        }))}
      </BulkField>
      <BulkField
        label={copy('Unit override')}
        value={override}
        onChange={setOverride}
        step={0.000001}
        placeholder={copy('Absolute $')}
      >
        {buttons(copy('Set selected'), copy('Set'), () => ({
          unit_price_override_usd: typedOverride(override),
        }))}
        {buttons(
          copy('Clear selected'),
          copy('Clear'),
          () => ({ clear_unit_price_override_usd: true }),
          'secondary',
        )}
      </BulkField>
      <BulkField label={copy('Override = provider ×')} value={factor} onChange={setFactor} step={0.01}>
        {buttons(copy('Apply selected'), copy('Apply'), () => ({
          unit_price_override_factor: positiveNumber(
            factor,
            text('Override factor must be a positive number.'),
          ),
        }))}
      </BulkField>
    </div>
  )
}

/**
 * Blank text gets its own message, since clearing an override is a separate button and must not
 * happen through an empty box.
 */
function typedOverride(typed: string): number {
  if (!typed.trim()) throw new Error(text('Enter a unit override value, or use Clear overrides.'))
  const value = unambiguousAmount(typed)
  // Zero is allowed, unlike for markup and factor, which must be positive: 0 passes, while -1, NaN
  // and Infinity fall through to the error.
  if (Number.isFinite(value) && value >= 0) return value
  throw new Error(text('Unit override must be a non-negative number.'))
}

interface BulkFieldProps {
  label: string
  value: string
  onChange: (value: string) => void
  step: number
  placeholder?: string
  children: ReactNode
}

function BulkField({ label, value, onChange, step, placeholder, children }: BulkFieldProps) {
  const id = useId()
  return (
    <div className="flex min-w-0 flex-col gap-2">
      <AdminFieldLabel htmlFor={id}>{label}</AdminFieldLabel>
      <NumberBox id={id} step={step} placeholder={placeholder} value={value} onType={onChange} />
      <div role="group" aria-label={label} className="flex flex-wrap gap-2">
        {children}
      </div>
    </div>
  )
}
