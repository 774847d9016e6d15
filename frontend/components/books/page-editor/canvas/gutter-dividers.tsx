/*
 * Lays a strip over each gap that findPanelGutters finds between the drawn layers, and turns a
 * press on it into a 'divider' drag. The strips have no colour until the pointer is over them.
 * Nothing is moved here: onPull gets the press, the axis and the ids of the layers on both sides,
 * and the drag goes on from there.
 */
import { type PointerEvent, useMemo } from 'react'
import type { CanvasDrag } from '@/frontend/lib/books/page-editor/canvas-drag'
import { drawnLayers } from '@/frontend/lib/books/pages/layer-order'
import { findPanelGutters } from '@/frontend/lib/books/pages/panel-gutters'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import { cn } from '@/frontend/lib/styling/cn'

interface GutterDividersProps {
  page: ChapterPage
  onPull: (press: PointerEvent, drag: CanvasDrag) => void
}

/** Between panels, like the dividers of a table. */
export function GutterDividers({ page, onPull }: GutterDividersProps) {
  const copy = useStudioCopy()
  const gutters = useMemo(
    () => findPanelGutters(drawnLayers(page.layers).map(({ layer }) => layer)),
    [page.layers],
  )
  // Lengths in page pixels become shares of the page: on a page 800 wide, a position of 200 gives
  // 25%. So the strips need no scale, but their positioned parent has to be exactly as large as
  // the page is shown.
  const across = (length: number) => `${(100 * length) / page.widthPx}%`
  const down = (length: number) => `${(100 * length) / page.heightPx}%`
  return gutters.map(({ key, axis, position, start, length, beforeLayers, afterLayers }) => {
    // For a vertical gutter, position counts from the left and start and length run downwards. For
    // a horizontal one the two directions change places.
    const isVertical = axis === 'vertical'
    return (
      <div
        key={key}
        role="separator"
        aria-orientation={axis}
        aria-label={copy(isVertical ? 'Resize columns' : 'Resize rows')}
        style={
          isVertical
            ? { left: across(position), top: down(start), height: down(length) }
            : { top: down(position), left: across(start), width: across(length) }
        }
        onPointerDown={(press) =>
          onPull(press, {
            mode: 'divider',
            axis,
            beforeIds: idsOf(beforeLayers),
            afterIds: idsOf(afterLayers),
          })
        }
        className={cn(
          'absolute touch-none rounded-full transition-colors hover:bg-(--mark)/35',
          isVertical
            ? 'w-2.5 -translate-x-1/2 cursor-col-resize'
            : 'h-2.5 -translate-y-1/2 cursor-row-resize',
        )}
      />
    )
  })
}

const idsOf = (layers: readonly PageLayer[]) => layers.map(({ id }) => id)
