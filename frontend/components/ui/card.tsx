import type { ComponentProps } from 'react'
import { cn } from '@/frontend/lib/styling/cn'

/** For links, buttons and list items that are cards. */
export const cardClass = 'min-w-0 rounded-surface border border-hairline bg-surface-1'

/** For those that can be pressed as a whole. */
export const pressableCardClass = cn(
  cardClass,
  'transition-[border-color,box-shadow] duration-150 hover:border-ink/25 motion-reduce:transition-none',
)

/** Holds what belongs together. Groups inside it are parted by lines. */
export const Card = ({ className, ...attributes }: ComponentProps<'section'>) => (
  <section className={cn(cardClass, className)} {...attributes} />
)

export function CardHeader({ className, ...attributes }: ComponentProps<'div'>) {
  return <div className={cn('flex flex-col gap-1 px-5 pt-5', className)} {...attributes} />
}

export function CardTitle({ className, children, ...attributes }: ComponentProps<'h3'>) {
  return (
    <h3 className={cn('flex items-center gap-2 text-ui-15 font-semibold', className)} {...attributes}>
      {children}
    </h3>
  )
}

export function CardDescription({ className, ...attributes }: ComponentProps<'p'>) {
  return <p className={cn('text-ui-13 text-pretty text-ink-2', className)} {...attributes} />
}

export function CardContent({ className, ...attributes }: ComponentProps<'div'>) {
  return <div className={cn('p-5', className)} {...attributes} />
}
