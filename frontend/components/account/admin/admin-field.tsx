/*
 * Gives the console's forms their common label, input and checkbox. Label and input pass all other
 * attributes on, and a caller's className is added to the base classes instead of replacing them.
 */
import type { ComponentProps } from 'react'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { Input } from '@/frontend/components/ui/input'
import { cn } from '@/frontend/lib/styling/cn'

/** The name of a field in the console's forms. */
export function AdminFieldLabel({ className, children, ...attributes }: ComponentProps<'label'>) {
  return (
    <label className={cn('block text-ui-12 text-ink-2', className)} {...attributes}>
      {children}
    </label>
  )
}

export function AdminInput({ className, ...attributes }: ComponentProps<'input'>) {
  return <Input className={cn('h-10', className)} {...attributes} />
}

interface AdminCheckboxProps {
  label: string
  checked: boolean
  onChange: (isChecked: boolean) => void
}

/**
 * The label wraps the box, so its words can be clicked without an id. Callers get the new state as
 * a boolean, not the event.
 */
export function AdminCheckbox({ label, checked, onChange }: AdminCheckboxProps) {
  return (
    <label className="flex items-center gap-2 text-ui-13">
      <CheckboxInput checked={checked} onChange={(event) => onChange(event.target.checked)} />
      {label}
    </label>
  )
}
