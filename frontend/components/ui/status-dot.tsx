/*
 * Shows a state as a small coloured dot, with or without words. The tone colours the dot, and the
 * label too where there is one.
 */
import type { ComponentProps, ReactNode } from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import { statusDotToneClasses, statusTextToneClasses, type StatusTone } from '@/frontend/lib/styling/tones'

export function StatusDot({
  tone = 'neutral',
  label,
  title,
  className,
  ...attributes
}: ComponentProps<'span'> & { tone?: StatusTone; label?: ReactNode }) {
  const dot = cn('size-1.5 shrink-0 rounded-full', statusDotToneClasses[tone])
  // Without words the dot itself is the image, and title is its only name unless the caller passes
  // an aria-label. With words it is hidden from screen readers, which read the label.
  if (!label) {
    return (
      <span
        role="img"
        aria-label={title}
        title={title}
        className={cn('inline-block', dot, className)}
        {...attributes}
      />
    )
  }
  return (
    <span
      data-tone={tone}
      title={title}
      className={cn(
        'inline-flex items-center gap-1.5 text-ui-12 whitespace-nowrap',
        statusTextToneClasses[tone],
        className,
      )}
      {...attributes}
    >
      <span aria-hidden className={dot} />
      {label}
    </span>
  )
}
