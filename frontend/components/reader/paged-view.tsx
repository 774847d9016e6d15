/*
 * Shows a single unit, scaled to the free room or to a chosen zoom, and gives the stage, the
 * navigation bar and the keys the same four ways to turn. The unit's index and the zoom belong to
 * the parent: this component computes new values and reports them through `onTurn` and `onZoom`.
 */
import { X } from 'lucide-react'
import { fitPageToViewport } from '@/frontend/components/ui/fit-page-to-viewport'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useWorkspaceBodySize } from '@/frontend/components/ui/workspace-shell'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { type ReaderUnit, readerUnitSize } from '@/frontend/lib/reading/reader-units'
import { stepReaderZoom } from '@/frontend/lib/reading/reader-zoom'
import { ReaderNavigation } from './reader-navigation'
import { ReaderStage } from './reader-stage'
import { useReaderKeys } from './use-reader-keys'

interface PagedViewProps {
  unit: ReaderUnit
  unitIndex: number
  unitCount: number
  onTurn: (unitIndex: number) => void
  /** The scale that was chosen; without one, the whole unit is seen. */
  zoom?: number
  /**
   * Called without a value, it goes back to fitting the whole unit.
   */
  onZoom: (zoom?: number) => void
  /** Only while the pages fill the window. */
  onLeaveFocus?: () => void
}

/**
 * In pixels, taken off the height before fitting. A room of 800 leaves 744 for the page;
 * `Math.max` keeps at least 1 if the room is lower than the bar.
 */
const navigationHeight = 56

/** One unit at a time, with all that turns the pages. */
export function PagedView({
  unit,
  unitIndex,
  unitCount,
  onTurn,
  zoom,
  onZoom,
  onLeaveFocus,
}: PagedViewProps) {
  const copy = useStudioCopy()
  const room = useWorkspaceBodySize()
  const size = readerUnitSize(unit)
  // Until the room has been measured there is nothing to fit into, so the scale is 1.
  const fit = room.measured
    ? fitPageToViewport({
        pageWidth: size.widthPx,
        pageHeight: size.heightPx,
        viewportWidth: room.width,
        viewportHeight: Math.max(1, room.height - navigationHeight),
        minScale: 0,
        maxScale: 2,
      })
    : 1
  // Zoom steps start from this value, so the first step after fitting goes on from the size that
  // is seen.
  const scale = zoom ?? fit

  // Holds the index within the book: of 10 units, going on from index 9 asks for 10 and gets 9,
  // and going back from 0 stays at 0. With no units the result is 0, not -1. `onTurn` is called
  // even if the index stays the same.
  const turn = (index: number) => onTurn(Math.max(0, Math.min(index, unitCount - 1)))
  const turning = {
    previous: () => turn(unitIndex - 1),
    next: () => turn(unitIndex + 1),
    first: () => turn(0),
    last: () => turn(unitCount - 1),
  }
  useReaderKeys(turning, onLeaveFocus)
  // Both are true for a book of one unit.
  const ends = { isFirst: unitIndex === 0, isLast: unitIndex === unitCount - 1 }
  return (
    <div className="relative flex min-w-0 grow flex-col">
      <ReaderStage
        // Every page is read from its top.
        key={unitIndex}
        unit={unit}
        number={unitIndex + 1}
        count={unitCount}
        scale={scale}
        {...ends}
        {...turning}
      />
      <ReaderNavigation
        number={unitIndex + 1}
        count={unitCount}
        zoom={zoom}
        {...ends}
        {...turning}
        onFit={() => onZoom(undefined)}
        onZoomStep={(direction) => onZoom(stepReaderZoom(scale, direction))}
      />
      {onLeaveFocus && (
        <StudioButton
          size="sm"
          variant="glass"
          aria-keyshortcuts="Escape"
          onClick={onLeaveFocus}
          className="absolute top-3 right-3 z-10"
        >
          <X aria-hidden />
          {copy('Exit focus')}
        </StudioButton>
      )}
    </div>
  )
}
