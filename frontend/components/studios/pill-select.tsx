/*
 * Renders a list of value and label pairs as a compact, controlled select. The caller owns the
 * value: a choice is only reported through onValueChange and shows once the new value comes back.
 */
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'

export interface PillOption {
  value: string
  label: string
}

/** A small select for the choices that people change with almost every picture. */
export function PillSelect({
  label,
  value,
  options,
  onValueChange,
  disabled = false,
}: {
  /**
   * Names the trigger for assistive technology and as a hover title, since the pill itself shows
   * only the chosen option.
   */
  label: string
  value: string
  options: readonly PillOption[]
  onValueChange: (value: string) => void
  disabled?: boolean
}) {
  return (
    <Select value={value} onValueChange={onValueChange} disabled={disabled}>
      <SelectTrigger
        aria-label={label}
        title={label}
        className="h-7.5 w-auto gap-1.5 rounded-full px-2.5 text-ui-12"
      >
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
  )
}
