/*
 * Draws a combo as a row of key caps, named for the given platform or else the detected one. The
 * labels are translated first and then shown twice: as one hidden text for screen readers, and as
 * visible caps that those readers skip.
 */
import type { ComponentProps } from 'react'
import { detectShortcutPlatform, type ShortcutPlatform } from '@/frontend/components/ui/shortcut-platform'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { shortcutKeyCaps } from './shortcut-key-caps'

/**
 * Reads the global `navigator` on each call and keeps no state, so it needs an environment that
 * has one.
 */
export function useShortcutPlatform(): ShortcutPlatform {
  return detectShortcutPlatform(navigator)
}

/** Shows a combo as the keys to press. */
export function ShortcutKeys({
  combo,
  platform,
  className,
  ...attributes
}: { combo: string; platform?: ShortcutPlatform } & ComponentProps<'span'>) {
  // Called even when `platform` is given, because hooks must run in the same order on every
  // render.
  const detected = useShortcutPlatform()
  const copy = useStudioCopy()
  const caps = shortcutKeyCaps(combo, platform ?? detected).map((cap) => copy(cap))
  return (
    <span className={cn('inline-flex items-center gap-1', className)} {...attributes}>
      <span className="sr-only">{caps.join(' ')}</span>
      {caps.map((cap) => (
        <KeyCap key={cap} aria-hidden>
          {cap}
        </KeyCap>
      ))}
    </span>
  )
}

export function KeyCap({ className, ...attributes }: ComponentProps<'kbd'>) {
  return (
    <kbd
      className={cn(
        'inline-flex min-w-5 items-center justify-center rounded-[5px] bg-ink/8 px-1.5 py-0.75',
        '[font-family:inherit] text-[11px]/none font-medium text-ink-2 tabular-nums',
        className,
      )}
      {...attributes}
    />
  )
}
