/*
 * Draws the logo mark with an optional wordmark and tagline beside it. The size picks three
 * matching classes from one table, and the class props are appended to them part by part. Hover
 * and focus styles depend on an ancestor with the `group` class; without one the mark stays as it
 * is.
 */
import type { ReactNode } from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import { LogoMark } from './logo-mark'

/**
 * Only lg changes with the window: its mark is 28px wide and grows to 36px from the md breakpoint
 * on.
 */
const sizes = {
  sm: { mark: 'size-8', wordmark: 'text-[14px]/[18px]', tagline: 'text-[12px]/[16px]' },
  md: { mark: 'size-8', wordmark: 'text-[18px]/[22px]', tagline: 'text-[12px]/[16px]' },
  lg: {
    mark: 'size-7 md:size-9',
    wordmark: 'text-[18px]/[22px] md:text-[20px]/[24px]',
    tagline: 'text-[11px]/[14px] md:text-[12px]/[16px]',
  },
}

/** The mark with the product's name. The link or button around it is the `group` whose hover it answers. */
export function BrandLockup({
  tagline,
  showLabels = true,
  size = 'md',
  className,
  iconClassName,
  wordmarkClassName,
  taglineClassName,
  hoverIcon,
}: {
  /**
   * Lies inside the labels, so it is not shown when showLabels is false.
   */
  tagline?: ReactNode
  showLabels?: boolean
  size?: keyof typeof sizes
  className?: string
  iconClassName?: string
  wordmarkClassName?: string
  taglineClassName?: string
  /** Takes the mark's place while the group is hovered or has the keyboard's focus. */
  hoverIcon?: ReactNode
}) {
  // With a hoverIcon, mark and icon lie in the same frame and swap by visibility, which keeps the
  // space of both and so moves nothing. Without one, the mark grows by a tenth on hover.
  const look = sizes[size]
  return (
    <span className={cn('inline-flex items-center gap-3', className)}>
      <span className={cn('relative grid shrink-0 place-items-center', look.mark, iconClassName)}>
        <LogoMark
          size={36}
          title="Tembrel"
          className={cn(
            'size-full',
            hoverIcon
              ? 'group-hover:invisible group-focus-visible:invisible'
              : 'transition-transform duration-300 group-hover:scale-110 motion-reduce:transition-none',
          )}
        />
        {hoverIcon && (
          <span className="invisible absolute inset-0 grid place-items-center group-hover:visible group-focus-visible:visible">
            {hoverIcon}
          </span>
        )}
      </span>
      {showLabels && (
        <span className="flex min-w-0 flex-col text-left">
          <span
            className={cn('font-mono font-bold tracking-widest text-ink', look.wordmark, wordmarkClassName)}
          >
            TEMBREL
          </span>
          {tagline && (
            <span className={cn('-mt-0.5 font-mono text-ink-2', look.tagline, taglineClassName)}>
              {tagline}
            </span>
          )}
        </span>
      )}
    </span>
  )
}
