import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from './select'

/** Stands for "none" inside the list, which takes no empty values. Callers never see it. */
export const OPTIONAL_SELECT_UNSET = '__unset__'

interface OptionalSelectProps {
  value: string
  onValueChange: (value: string) => void
  options: readonly { value: string; label: string; trailing?: string | number }[]
  placeholder?: string
  /** Whether the choice can be taken back; the value is then empty. */
  allowUnset?: boolean
  unsetLabel?: string
  id?: string
  disabled?: boolean
}

export function OptionalSelect({
  value,
  onValueChange,
  options,
  placeholder = text('Select…'),
  allowUnset = true,
  unsetLabel = text('— unset —'),
  id,
  disabled,
}: OptionalSelectProps) {
  const copy = useStudioCopy()
  const unset = allowUnset ? OPTIONAL_SELECT_UNSET : (options[0]?.value ?? OPTIONAL_SELECT_UNSET)
  return (
    <Select
      value={value || unset}
      onValueChange={(choice) => onValueChange(choice === OPTIONAL_SELECT_UNSET ? '' : choice)}
      disabled={disabled}
    >
      <SelectTrigger id={id}>
        {/* A value of another client, which the list lacks, stands for itself. */}
        <SelectValue placeholder={value || copy(placeholder)} />
      </SelectTrigger>
      <SelectContent>
        {allowUnset && <SelectItem value={OPTIONAL_SELECT_UNSET}>{copy(unsetLabel)}</SelectItem>}
        {options.map((option) => (
          <SelectItem key={option.value} value={option.value}>
            <span className="flex items-center justify-between gap-3">
              <span className="truncate">{copy(option.label)}</span>
              {option.trailing !== undefined && (
                <span className="text-ui-11 font-semibold tabular-nums">{option.trailing}</span>
              )}
            </span>
          </SelectItem>
        ))}
      </SelectContent>
    </Select>
  )
}
