/*
 * Ties a label and hint to a number box through one generated id. The value stays a string that
 * the caller holds, and typed text goes back to it as text.
 */
import { useId } from 'react'
import { NumberBox } from '@/frontend/components/ui/number-box'
import { FactoryField } from '../factory-field'

interface TypedNumberFieldProps {
  label: string
  hint: string
  /** What the box is called for who can't see what stands around it. */
  name?: string
  value: string
  /**
   * Left out, it runs from 0 to Infinity, so negative numbers need a range of their own.
   */
  range?: readonly [min: number, max: number]
  step?: number
  onChange: (typed: string) => void
}

export function TypedNumberField({
  label,
  hint,
  name,
  value,
  range: [min, max] = [0, Infinity],
  step = 1,
  onChange,
}: TypedNumberFieldProps) {
  const id = useId()
  return (
    <FactoryField label={label} hint={hint} htmlFor={id}>
      <NumberBox id={id} aria-label={name} value={value} onType={onChange} {...{ min, max, step }} />
    </FactoryField>
  )
}
