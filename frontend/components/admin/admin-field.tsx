/*
 * Two thin wrappers give the console's forms a label and an input of one look and pass other
 * attributes on to the element.
 */
import type { ComponentProps } from 'react'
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

/**
 * className is taken out before the spread, which therefore can't overwrite the merged classes.
 */
export function AdminInput({ className, ...attributes }: ComponentProps<'input'>) {
  return <Input className={cn('h-9', className)} {...attributes} />
}
