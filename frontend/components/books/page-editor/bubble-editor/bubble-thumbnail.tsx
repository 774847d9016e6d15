import { MarkPaths } from '@/frontend/components/books/pages/mark-paths'
import { bubbleMarks } from '@/frontend/lib/books/pages/layer-marks'
import { normalizeLayerSettings } from '@/frontend/lib/books/pages/normalize-layer-settings'
import { readableColors } from '@/frontend/lib/books/pages/readable-colors'
import type { BubbleSettings } from '@/frontend/lib/records/page'
import { cn } from '@/frontend/lib/styling/cn'

interface BubbleOutlineProps {
  settings: BubbleSettings
  /** In pixels of the screen. */
  strokeWidth: number
}

/** A bubble alone, in a box of 100 × 100, as a page shows it. */
export function BubbleOutline({ settings, strokeWidth }: BubbleOutlineProps) {
  const shown = readableColors(normalizeLayerSettings('bubble', settings))
  const marks = bubbleMarks({ width: 100, height: 100, settings: { ...shown, strokeWidth } })
  return <MarkPaths marks={marks} hasScreenLines />
}

/** White bubbles, black ones and those without a fill can be seen on it, in both themes. */
export const bubbleGround = 'bg-[#d3d5db] dark:bg-[#5d6068]'

/** A small picture of a bubble's shape or style. */
export function BubbleThumbnail({ settings, className }: { settings: BubbleSettings; className?: string }) {
  return (
    <svg aria-hidden viewBox="-10 -10 120 120" className={cn('block overflow-visible', className)}>
      <BubbleOutline settings={settings} strokeWidth={1.5} />
    </svg>
  )
}
