/*
 * Draws one Take as an option of the strip, with its picture or a placeholder, its marks, and
 * small buttons for retrying, removing and setting boundaries. The status decides what is offered:
 * a failed Take can be retried, and a finished one can be removed or, if it is a frame, used as a
 * boundary. The tile keeps no state and reports by id through its callbacks. It is memoized, so it
 * skips a redraw only while the Take object and the callbacks keep their identity.
 */
import { CircleAlert, X } from 'lucide-react'
import { memo } from 'react'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import type { TakeView } from '@/frontend/lib/films/shots/shot-takes'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { cn } from '@/frontend/lib/styling/cn'
import { type BoundaryRole, FrameTakeMenu, type FrameTool } from './frame-take-menu'
import { TakeMarks } from './take-marks'
import { TAKE_TILE_SIZES, type TakeTileSize } from './take-tile-sizes'
import { takeAccessibleLabel } from './take-words'

interface TakeTileProps {
  take: TakeView
  number: number
  selected: boolean
  size: TakeTileSize
  /**
   * 0 for the strip's tab stop and -1 for other tiles. The frame menu shares it, so Tab doesn't
   * have to pass through the menu of every tile.
   */
  tabIndex: number
  onSelect: (id: string) => void
  onRetry?: (id: string) => void
  /**
   * `isByKey` tells the strip whether focus has to be moved to a neighbour before the removal.
   */
  onRemove?: (id: string, isByKey: boolean) => void
  onSetBoundary?: (id: string, role: BoundaryRole) => void
  onFrameTool?: (id: string, tool: FrameTool) => void
}

const boundaryNames = {
  both: text('Start and End Frame'),
  start: text('Start Frame'),
  end: text('End Frame'),
}

/** One Take in the strip. What can be done with it lies beside its button, as buttons hold no others. */
export const TakeTile = memo(function TakeTile({
  take,
  number,
  selected,
  size,
  tabIndex,
  onSelect,
  onRetry,
  onRemove,
  onSetBoundary,
  onFrameTool,
}: TakeTileProps) {
  const copy = useStudioCopy()
  const { id, status, kind, boundary, reason } = take
  // The tile has a fixed size before its picture loads, so the strip doesn't shift. The sizes
  // share one ratio: 128 / 72 and 96 / 54 both give about 1.78.
  const { width, height } = TAKE_TILE_SIZES[size]
  // Neither state has a picture to show, so such a tile gets no preview, no removal and no frame
  // menu.
  const isPlaceholder = status === 'pending' || status === 'failed'
  // The boundary is added after the Take's own label, as in “Take 3, Frame, approved, Start
  // Frame”. Without a boundary the empty part is filtered out below.
  const name = [takeAccessibleLabel(take, number, copy), boundary && copy(boundaryNames[boundary])]
  const glass = 'absolute grid place-items-center bg-glass text-white hover:bg-black/80'
  // Hidden by opacity alone, so the buttons can still take focus, which also makes them visible.
  // Touch screens have no hover, so there they stay visible.
  const onHover = 'opacity-0 group-hover:opacity-100 focus-visible:opacity-100 pointer-coarse:opacity-100'
  return (
    <div role="presentation" className="group relative shrink-0" style={{ width, height }}>
      <button
        type="button"
        role="option"
        data-take={id}
        aria-selected={selected}
        aria-busy={status === 'pending'}
        aria-label={name.filter(Boolean).join(', ')}
        title={reason && copy(reason)}
        tabIndex={tabIndex}
        onClick={() => onSelect(id)}
        onKeyDown={({ key }) => {
          // Stands in for the remove button, which is outside the Tab order. Placeholders ignore
          // both keys.
          if ((key === 'Delete' || key === 'Backspace') && !isPlaceholder) onRemove?.(id, true)
        }}
        className={cn(
          'relative block size-full overflow-hidden rounded-control bg-surface-2 text-left',
          selected ? 'chosen' : 'opacity-80 hover:opacity-100',
        )}
      >
        {isPlaceholder ? <Placeholder take={take} /> : <Preview take={take} ratio={width / height} />}
        <TakeMarks take={take} />
      </button>
      {status === 'failed' && onRetry && (
        <button
          type="button"
          aria-label={copy('Retry Take {0}', number)}
          onClick={() => onRetry(id)}
          className="absolute inset-x-1 bottom-1 rounded-[6px] bg-ink/10 py-0.5 text-ui-11 font-medium hover:bg-ink/20"
        >
          {copy('Retry')}
        </button>
      )}
      {!isPlaceholder && onRemove && (
        <button
          type="button"
          tabIndex={-1}
          aria-label={copy('Remove {0} Take {1} from Shot', copy(kind === 'clip' ? 'Clip' : 'Frame'), number)}
          title={copy('Remove from Shot')}
          onClick={() => onRemove(id, false)}
          className={cn(glass, onHover, 'top-1 right-1 size-5 rounded-full')}
        >
          <X aria-hidden className="size-3" />
        </button>
      )}
      {!isPlaceholder && kind === 'frame' && (onSetBoundary || onFrameTool) && (
        <FrameTakeMenu
          take={take}
          tabIndex={tabIndex}
          label={copy('Set Clip boundary from Take {0}', number)}
          className={cn(glass, onHover, 'right-1 bottom-1 size-5 rounded-full aria-expanded:opacity-100')}
          onSetBoundary={onSetBoundary}
          onFrameTool={onFrameTool}
        />
      )}
    </div>
  )
})

function Preview({ take, ratio }: { take: TakeView; ratio: number }) {
  const copy = useStudioCopy()
  // Comes before the frame, which would otherwise say “No preview” while the address is still
  // being looked up.
  if (take.isLoading) return <Shimmer />
  // The poster is preferred, so a clip shows a still picture where it has one. A Take marked as
  // broken goes straight to the error label. `sizes` matches the widest tile, 144 pixels.
  return (
    <MediaFrame
      src={take.poster ?? take.src}
      ratio={ratio}
      fit="cover"
      sizes="144px"
      rounded="none"
      forced={take.broken ? 'failed' : undefined}
      errorLabel={copy('Unavailable')}
      emptyLabel={copy('No preview')}
      showEmptyLabel
    />
  )
}

/** Stands for a Take that is being made, or wasn’t. */
function Placeholder({ take: { status, progress } }: { take: TakeView }) {
  const copy = useStudioCopy()
  const box = 'absolute inset-0 flex flex-col items-center justify-center text-ui-11 text-ink-2'
  // The bottom padding leaves room for the retry button, which the tile lays over the lower edge.
  if (status === 'failed') {
    return (
      <span className={cn(box, 'flex-row gap-1 pb-5 text-fault')}>
        <CircleAlert aria-hidden className="size-3.5" />
        {copy('Failed')}
      </span>
    )
  }
  // Tested against undefined, as 0 is real progress and shows “0%”. Without a value there is
  // neither number nor bar. At 42.6 the text reads “43%” and the bar is 42.6% wide; the bar's
  // width is held between 0 and 100 so that it can't leave the tile.
  const hasProgress = progress !== undefined
  return (
    <>
      <Shimmer />
      <span className={box}>
        {hasProgress && <span className="font-medium text-ink tabular-nums">{Math.round(progress)}%</span>}
        {copy('Generating')}
      </span>
      {hasProgress && (
        <span
          className="absolute bottom-0 left-0 h-0.5 bg-ink transition-[width] duration-300 motion-reduce:transition-none"
          style={{ width: `${Math.min(100, Math.max(0, progress))}%` }}
        />
      )}
    </>
  )
}

/**
 * Without motion the gradient would say nothing, so it is hidden when reduced motion is asked for.
 */
const Shimmer = () => (
  <span
    aria-hidden
    className="absolute inset-0 bg-linear-to-r from-transparent via-ink/8 to-transparent motion-safe:animate-ws-shimmer motion-reduce:hidden"
  />
)
