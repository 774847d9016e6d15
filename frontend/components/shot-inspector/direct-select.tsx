import type { ComponentProps } from 'react'
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Stands for the empty value inside the list, which takes none. Callers never see it. */
const EMPTY = '__direct_empty__'

interface DirectSelectProps extends Pick<
  ComponentProps<'button'>,
  'id' | 'disabled' | 'aria-label' | 'className'
> {
  value: string
  /** One of them may have the empty value: it says what holds while nothing is chosen. */
  options: readonly { value: string; label: string; disabled?: boolean }[]
  onChange: (value: string) => void
}

/** A choice in the Direct panels. The labels are shown as they are given. */
export function DirectSelect({ value, options, onChange, disabled, ...trigger }: DirectSelectProps) {
  const copy = useStudioCopy()
  const none = options.find((option) => option.value === '')
  return (
    <Select
      value={value || (none ? EMPTY : '')}
      onValueChange={(next) => onChange(next === EMPTY ? '' : next)}
      disabled={disabled}
    >
      <SelectTrigger {...trigger}>
        <SelectValue placeholder={none?.label ?? copy('Choose…')} className={value ? '' : 'text-ink-2'} />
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
