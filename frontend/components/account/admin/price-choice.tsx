/*
 * Shows a labelled select of catalog words, with an entry for none at the top and the price's
 * present value added if the known options lack it.
 */
import { useId } from 'react'
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import { spacedWords } from '@/frontend/lib/account/admin/price-groups'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { AdminFieldLabel } from './admin-field'

interface PriceChoiceProps {
  label: string
  placeholder: string
  /** Empty for none. */
  value: string
  /** What the price has now, which may be new to the Studio. */
  current: string
  /**
   * The raw words. They are spaced out for display only, and onChange gets the raw one back, or an
   * empty string for none.
   */
  options: readonly string[]
  disabled: boolean
  onChange: (value: string) => void
}

/** A choice among the service's own words, which nobody translates. */
export function PriceChoice({
  label,
  placeholder,
  value,
  current,
  options,
  disabled,
  onChange,
}: PriceChoiceProps) {
  const copy = useStudioCopy()
  const id = useId()
  return (
    <div className="flex min-w-0 flex-col gap-1.5">
      <AdminFieldLabel htmlFor={id}>{label}</AdminFieldLabel>
      <PlainSelect
        id={id}
        placeholder={placeholder}
        value={value}
        options={[
          { value: '', label: copy('None') },
          ...withCurrentOption(options, current).map((option) => ({
            value: option,
            label: spacedWords(option),
          })),
        ]}
        disabled={disabled}
        onChange={onChange}
      />
    </div>
  )
}

/**
 * Without this the select would have no option for a value it must show. Options [a, b] with
 * current c give [c, a, b]; with current b, or a blank one, they come back unchanged.
 */
const withCurrentOption = (options: readonly string[], current: string) =>
  current?.trim() && !options.includes(current) ? [current, ...options] : options
