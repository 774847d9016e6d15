import { PlainSelect } from '@/frontend/components/ui/plain-select'

export interface PillOption {
  value: string
  label: string
}

/** A small select for the choices that people change with almost every picture. */
export function PillSelect({
  label,
  onValueChange,
  ...choice
}: {
  label: string
  value: string
  options: readonly PillOption[]
  onValueChange: (value: string) => void
  disabled?: boolean
}) {
  return (
    <PlainSelect
      aria-label={label}
      title={label}
      className="h-7.5 w-auto gap-1.5 rounded-full px-2.5 text-ui-12"
      onChange={onValueChange}
      {...choice}
    />
  )
}
