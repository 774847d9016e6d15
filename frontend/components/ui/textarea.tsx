/*
 * A text area in the shared field style that reports to useSteadyCaret on each selection and
 * change.
 */
import type { ComponentProps } from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import { typingFieldClass } from './input'
import { useSteadyCaret } from './use-steady-caret'

export function Textarea({ className, onSelect, onChange, ...attributes }: ComponentProps<'textarea'>) {
  // The hook gets the value as a string, and an empty one where no value is given.
  const followCaret = useSteadyCaret(String(attributes.value ?? ''))
  return (
    <textarea
      className={cn(typingFieldClass, 'block min-h-20', className)}
      {...attributes}
      onSelect={(event) => {
        followCaret(event.currentTarget)
        onSelect?.(event)
      }}
      onChange={(event) => {
        // Runs before the caller's handler, which may set a new value.
        followCaret(event.target)
        onChange?.(event)
      }}
    />
  )
}
Textarea.displayName = 'Textarea'
