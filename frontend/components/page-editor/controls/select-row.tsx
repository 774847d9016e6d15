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
  value: string
  /** Their labels as they are shown. */
  options: readonly { value: Value; label: string }[]
  onChange: (value: Value) => void
}

/** One choice of several. */
export function SelectRow<Value extends string>({
  label,
  afterLabel,
  value,
  options,
  onChange,
}: SelectRowProps<Value>) {
  return (
    <div>
      <FieldLabelRow label={label} afterLabel={afterLabel} />
      <Select value={value} onValueChange={(chosen) => onChange(chosen as Value)}>
        <SelectTrigger aria-label={label} className={studioCompactSelectTriggerClass}>
          <SelectValue />
        </SelectTrigger>
        <SelectContent>
          {options.map((option) => (
            <SelectItem key={option.value} value={option.value}>
              {option.label}
            </SelectItem>
          ))}
        </SelectContent>
      </Select>
    </div>
  )
}
