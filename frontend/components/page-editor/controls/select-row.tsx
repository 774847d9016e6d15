import { studioCompactSelectTriggerClass } from '@/frontend/components/ui/compact-fields'
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { FieldLabelRow, type FieldLabelRowProps } from './field-label-row'

interface SelectRowProps<Value extends string> extends FieldLabelRowProps {
  /** What it is called for who can't see what stands around it. */
  name?: string
  value: string
  /** Shown where the value is none of the options; the value itself, unless told. */
  placeholder?: string
  /** Their labels as they are shown, and the typeface in which. */
  options: readonly { value: Value; label: string; font?: string }[]
  onChange: (value: Value) => void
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
      <Select value={value} onValueChange={(chosen) => onChange(chosen as Value)}>
        <SelectTrigger aria-label={name} className={studioCompactSelectTriggerClass}>
          <SelectValue placeholder={placeholder} />
        </SelectTrigger>
        <SelectContent>
          {options.map((option) => (
            <SelectItem key={option.value} value={option.value}>
              <span style={{ fontFamily: option.font }}>{option.label}</span>
            </SelectItem>
          ))}
        </SelectContent>
      </Select>
    </div>
  )
}
