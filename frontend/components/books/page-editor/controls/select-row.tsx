/*
 * Sets a visible label above a compact select and passes the choice through. Without a `name`, the
 * label also names the select; without a `placeholder`, the raw value takes that place.
 */
import type { ComponentProps } from 'react'
import { CompactSelect } from '@/frontend/components/ui/compact-select'
import { FieldLabelRow, type FieldLabelRowProps } from './field-label-row'

/**
 * `Value` ties the value, the options and `onChange` to one set of strings. `label` comes from the
 * label row instead, and `disabled` can't be passed.
 */
interface SelectRowProps<Value extends string>
  extends FieldLabelRowProps, Omit<ComponentProps<typeof CompactSelect<Value>>, 'label' | 'disabled'> {
  /** What it is called for who can't see what stands around it. */
  name?: string
}

/** One choice of several. */
export function SelectRow<Value extends string>({
  label,
  name = label,
  afterLabel,
  value,
  placeholder = value,
  options,
  onChange,
}: SelectRowProps<Value>) {
  return (
    <div>
      <FieldLabelRow label={label} afterLabel={afterLabel} />
      <CompactSelect
        label={name}
        value={value}
        placeholder={placeholder}
        options={options}
        onChange={onChange}
      />
    </div>
  )
}
