import type { ComponentProps } from 'react'
import { cn } from '@/frontend/lib/styling/cn'

/** A pulsing block in the place of what is loading; the caller gives it size and shape. */
export function Skeleton({ className, ...attributes }: ComponentProps<'div'>) {
  return (
    <div className={cn('rounded-control bg-ink/8 motion-safe:animate-pulse', className)} {...attributes} />
  )
}
Skeleton.displayName = 'Skeleton'
