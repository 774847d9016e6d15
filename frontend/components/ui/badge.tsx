/*
 * Renders a short rounded label as a span, where the variant picks the colours and the shape stays
 * the same.
 */
import type { ComponentProps } from 'react'
import { cn } from '@/frontend/lib/styling/cn'

/**
 * The default look lays a gradient of one single tint over its surface colour, since an element
 * has only one background colour.
 */
const variants = {
  default: 'border-ink/40 bg-surface-1 bg-linear-to-r from-ink/15 to-ink/15 text-ink',
  secondary: 'border-hairline bg-surface-2 text-ink-2',
  onMedia: 'border-transparent bg-glass text-white',
}

export type BadgeVariant = keyof typeof variants

/** A small label without behaviour. */
export function Badge({
  variant = 'default',
  className,
  ...attributes
}: ComponentProps<'span'> & { variant?: BadgeVariant }) {
  return (
    <span
      className={cn(
        'inline-flex h-5 max-w-full shrink-0 items-center gap-1 rounded-full border px-2 text-ui-11 font-medium whitespace-nowrap',
        "[&_svg]:shrink-0 [&_svg:not([class*='size-'])]:size-3",
        variants[variant],
        className,
      )}
      {...attributes}
    />
  )
}
