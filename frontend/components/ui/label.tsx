/*
 * Styles a form label, which fades beside a disabled peer; the caller's classes are merged in
 * after its own.
 */
import type { ComponentProps } from 'react'
import { cn } from '@/frontend/lib/styling/cn'

export function Label({ className, ...attributes }: ComponentProps<'label'>) {
  return (
    <label
      className={cn(
        'text-ui-13 leading-none font-medium text-ink peer-disabled:cursor-not-allowed peer-disabled:opacity-70',
        className,
      )}
      {...attributes}
    />
  )
}
Label.displayName = 'Label'
