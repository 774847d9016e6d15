/*
 * Draws snap lines and the selection frame over the page from positions given in page pixels.
 * These become percentages of the page's size, so the marks stay in place at any zoom, and they
 * let the pointer through.
 */
import type { SnapGuide } from '@/frontend/lib/books/pages/snap-layer-bounds'
import type { ChapterPage } from '@/frontend/lib/records/page'
import type { CanvasMarquee } from './use-page-drag'

interface CanvasGuidesProps {
  page: ChapterPage
  /**
   * The axis is the key of a line, so there may be at most one guide for x and one for y.
   */
  guides?: readonly SnapGuide[]
  marquee?: CanvasMarquee
}

/** The lines to which something snaps, and the frame that selects what it touches. */
export function CanvasGuides({ page, guides = [], marquee }: CanvasGuidesProps) {
  // On a page 1200 pixels wide, 300 becomes 25%. A marquee pulled leftwards from 500 to 200 starts
  // at the smaller value, 200, and is 300 wide.
  const across = (x: number) => `${(100 * x) / page.widthPx}%`
  const down = (y: number) => `${(100 * y) / page.heightPx}%`
  return (
    <>
      {guides.map(({ axis, position }) => (
        <span
          key={axis}
          data-snap-guide={axis}
          className={
            axis === 'x'
              ? 'pointer-events-none absolute inset-y-0 w-px bg-(--mark)'
              : 'pointer-events-none absolute inset-x-0 h-px bg-(--mark)'
          }
          style={axis === 'x' ? { left: across(position) } : { top: down(position) }}
        />
      ))}
      {marquee && (
        <span
          className="pointer-events-none absolute border border-(--mark) bg-(--mark)/12"
          style={{
            left: across(Math.min(marquee.from.x, marquee.to.x)),
            top: down(Math.min(marquee.from.y, marquee.to.y)),
            width: across(Math.abs(marquee.to.x - marquee.from.x)),
            height: down(Math.abs(marquee.to.y - marquee.from.y)),
          }}
        />
      )}
    </>
  )
}
