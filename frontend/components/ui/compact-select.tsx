import { studioCompactSelectTriggerClass } from './compact-fields'
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from './select'

interface CompactSelectProps<Value extends string> {
  /** What it is called for who can't see what stands around it. */
  label: string
  value: string
  /** Shown where the value is none of the options. */
  placeholder?: string
  /** Their labels as they are shown, and the typeface in which. */
  options: readonly { value: Value; label: string; fontFamily?: string }[]
  disabled?: boolean
  onChange: (value: Value) => void
}

/** One choice of several, for the panels beside an editor. */
export function CompactSelect<Value extends string>({
  label,
  value,
  placeholder,
  options,
  disabled,
  onChange,
}: CompactSelectProps<Value>) {
  return (
    <Select value={value} onValueChange={(chosen) => onChange(chosen as Value)} disabled={disabled}>
      <SelectTrigger aria-label={label} className={studioCompactSelectTriggerClass}>
        <SelectValue placeholder={placeholder} />
      </SelectTrigger>
      <SelectContent>
        {options.map((option) => (
          <SelectItem key={option.value} value={option.value}>
            <span style={{ fontFamily: option.fontFamily }}>{option.label}</span>
          </SelectItem>
        ))}
      </SelectContent>
    </Select>
  )
}
