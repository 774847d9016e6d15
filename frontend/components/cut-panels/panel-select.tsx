/*
 * A compact dropdown for the panels, whose value is held by the parent: a choice is reported
 * through `onChange` and shows once it comes back as `value`.
 */
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { studioCompactSelectTriggerClass } from '@/frontend/components/ui/compact-fields'

interface PanelSelectProps {
  /**
   * Read out by screen readers, not drawn beside the field.
   */
  label: string
  value: string
  placeholder?: string
  /**
   * Each `value` must be unique, as it is also the key of its row. A `fontFamily` draws the label
   * in that font; without one it inherits.
   */
  options: readonly { value: string; label: string; fontFamily?: string }[]
  disabled?: boolean
  onChange: (value: string) => void
}

export function PanelSelect({ label, value, placeholder, options, disabled, onChange }: PanelSelectProps) {
  return (
    <Select value={value} onValueChange={onChange} disabled={disabled}>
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
