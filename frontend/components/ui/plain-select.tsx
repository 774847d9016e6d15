import type { ComponentProps, ReactNode } from 'react'
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from './select'

/** Stands for the empty value inside the list, which takes none. Callers never see it. */
const EMPTY = '__empty__'

interface PlainSelectProps<Value extends string> extends Omit<
  ComponentProps<typeof SelectTrigger>,
  'value' | 'onChange' | 'children'
> {
  value: string
  /** As they are shown. One may have the empty value: it says what holds while nothing is chosen. */
  options: readonly { value: Value; label: ReactNode; disabled?: boolean }[]
  /** Shown where the value is none of the options. */
  placeholder?: ReactNode
  onChange: (value: Value) => void
}

/** One choice of several. What else it is given, its button gets. */
export function PlainSelect<Value extends string>({
  value,
  options,
  placeholder,
  disabled,
  onChange,
  ...trigger
}: PlainSelectProps<Value>) {
  const none = options.find((option) => option.value === '')
  return (
    <Select
      value={value || (none ? EMPTY : '')}
      onValueChange={(next) => onChange((next === EMPTY ? '' : next) as Value)}
      disabled={disabled}
    >
      <SelectTrigger {...trigger}>
        <SelectValue placeholder={placeholder ?? none?.label} className={value ? '' : 'text-ink-2'} />
      </SelectTrigger>
      <SelectContent>
        {options.map((option) => (
          <SelectItem key={option.value} value={option.value || EMPTY} disabled={option.disabled}>
            {option.label}
          </SelectItem>
        ))}
      </SelectContent>
    </Select>
  )
}
