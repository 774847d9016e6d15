import type { ComponentProps } from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import { fieldClass } from './input'

export function Textarea({ className, ...attributes }: ComponentProps<'textarea'>) {
  return <textarea className={cn(fieldClass, 'block min-h-20', className)} {...attributes} />
}
Textarea.displayName = 'Textarea'
