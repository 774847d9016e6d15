/*
 * Joins a label and a select, and turns a record of values and words into the list of options the
 * select takes.
 */
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import { AdminFieldLabel } from './admin-field'

interface AdminSelectProps<Value extends string> {
  id: string
  label: string
  value: Value
  /** What can be chosen, with its words. */
  options: Record<Value, string>
  onChange: (value: Value) => void
}

/**
 * Value is inferred from the caller's own union, so options must name each of its members and
 * onChange gives back that same type. The cast is needed because Object.entries widens keys to
 * string. Options appear in the order they are written in the record.
 */
export function AdminSelect<Value extends string>({
  id,
  label,
  value,
  options,
  onChange,
}: AdminSelectProps<Value>) {
  return (
    <div className="flex min-w-0 flex-col gap-1.5">
      <AdminFieldLabel htmlFor={id}>{label}</AdminFieldLabel>
      <PlainSelect
        id={id}
        value={value}
        options={Object.entries<string>(options).map(([option, words]) => ({
          value: option as Value,
          label: words,
        }))}
        onChange={onChange}
      />
    </div>
  )
}
