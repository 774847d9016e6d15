/*
 * Shows the open unit at a fitted or chosen scale, with the navigation below it. Keys, stages and
 * navigation share the same four turning functions, which report a new index through `onTurn`; the
 * index itself is held by the parent and comes back as a prop. Zoom works the same way through
 * `onZoom`, where undefined means fitted.
 */
import { X } from 'lucide-react'
import { fitPageToViewport } from '@/frontend/components/ui/fit-page-to-viewport'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useWorkspaceBodySize, type WorkspaceBodySize } from '@/frontend/components/ui/workspace-shell'
import { type ReaderUnit, readerUnitSize } from '@/frontend/lib/books/reading/reader-units'
import { stepReaderZoom } from '@/frontend/lib/books/reading/reader-zoom'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ReaderNavigation } from './reader-navigation'
import { ReaderStage } from './reader-stage'
import { useReaderKeys } from './use-reader-keys'

interface PagedViewProps {
  units: readonly ReaderUnit[]
  unitIndex: number
  onTurn: (unitIndex: number) => void
  /** The scale that was chosen; without one, the whole unit is seen. */
  zoom?: number
  onZoom: (zoom?: number) => void
  /** Only while the pages fill the window. */
  onLeaveFocus?: () => void
}

/**
 * In pixels, what the navigation below the pages takes from the height. It has to agree with
 * `ReaderNavigation`, or fitted pages come out too large or too small.
 */
const navigationHeight = 56

function fittingScale(unit: ReaderUnit, { width, height, measured }: WorkspaceBodySize): number {
  // Before the first measurement there is no size to fit to, so the pages start at their own size.
  if (!measured) return 1
  const { widthPx, heightPx } = readerUnitSize(unit)
  // The height is kept at 1 or more: a body only 40 high would leave -16 beside the navigation.
  return fitPageToViewport({
    pageWidth: widthPx,
    pageHeight: heightPx,
    viewportWidth: width,
    viewportHeight: Math.max(1, height - navigationHeight),
    // However small the window is, all of the page is seen.
    minScale: 0,
    maxScale: 2,
  })
}

/** One unit at a time, with all that turns the pages. */
export function PagedView({ units, unitIndex, onTurn, zoom, onZoom, onLeaveFocus }: PagedViewProps) {
  const copy = useStudioCopy()
  const room = useWorkspaceBodySize()
  // A chosen zoom holds for all units. Without one, each unit is fitted by itself, so a single
  // page and a spread can differ in scale. Zoom steps start from this value, too, and so from what
  // is seen.
  const scaleOf = (unit: ReaderUnit) => zoom ?? fittingScale(unit, room)
  const unit = units[unitIndex]

  // Turning past an end stays there: on the last of 10 units, `next` asks for index 10 and gets 9.
  // The controls and keys therefore need no limits of their own.
  const turn = (index: number) => onTurn(Math.max(0, Math.min(index, units.length - 1)))
  const turning = {
    previous: () => turn(unitIndex - 1),
    next: () => turn(unitIndex + 1),
    first: () => turn(0),
    last: () => turn(units.length - 1),
  }
  // Outside of focus `onLeaveFocus` is undefined, so the keys have nothing to leave.
  useReaderKeys(turning, onLeaveFocus)
  // These describe the open unit, and its neighbours get the same values, not their own. With a
  // single unit, both are true.
  const ends = { isFirst: unitIndex === 0, isLast: unitIndex === units.length - 1 }
  return (
    <div className="relative flex min-w-0 grow flex-col">
      <div className="relative min-h-0 grow">
        {units.map((each, index) =>
          // Its neighbours are drawn, too, so that their pictures are there when the page is turned.
          Math.abs(index - unitIndex) > 1 ? null : (
            <ReaderStage
              key={index}
              unit={each}
              number={index + 1}
              count={units.length}
              scale={scaleOf(each)}
              isOpen={index === unitIndex}
              {...ends}
              {...turning}
            />
          ),
        )}
      </div>
      <ReaderNavigation
        number={unitIndex + 1}
        count={units.length}
        zoom={zoom}
        {...ends}
        {...turning}
        onFit={() => onZoom(undefined)}
        onZoomStep={(direction) => unit && onZoom(stepReaderZoom(scaleOf(unit), direction))}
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
