import { studioCompactSelectTriggerClass } from './compact-fields'
import { PlainSelect } from './plain-select'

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
  options,
  ...choice
}: CompactSelectProps<Value>) {
  return (
    <PlainSelect
      aria-label={label}
      className={studioCompactSelectTriggerClass}
      options={options.map((option) => ({
        value: option.value,
        label: <span style={{ fontFamily: option.fontFamily }}>{option.label}</span>,
      }))}
      {...choice}
    />
  )
}
