/*
 * Draws one track of the timeline as a lane: the clips and transitions that fall into the visible
 * span, a sign when the track is hidden, and an outline while something would land on it. It keeps
 * no state: all it shows comes in as props, and what happens to clips goes back through the shared
 * `handlers`. The lane carries its track id in `data-track`, which the clip drag looks up under
 * the pointer to learn where a clip would land.
 */
import { EyeOff } from 'lucide-react'
import type { ComponentProps } from 'react'
import { visibleTrackClips } from '@/frontend/lib/films/cut-document/clips-in-view'
import type { TimelineTrack } from '@/frontend/lib/films/cut-document/cut-types'
import { cn } from '@/frontend/lib/styling/cn'
import { ClipBlock, type ClipHandlers } from './clip-block'
import { rowHeight } from './track-header'

interface TrackLaneProps {
  track: TimelineTrack
  /** Seconds. */
  inView: { start: number; end: number }
  /**
   * Pixels per second. A transition of 2 s around second 10 at a zoom of 50 starts at 450 px and
   * is 100 px wide.
   */
  zoom: number
  selectedClips: readonly string[]
  draggedId?: string
  /** Something is held above it that would land here. */
  isTaking: boolean
  handlers: ClipHandlers
  /**
   * Spread after the lane's own `onContextMenu`, so a handler of that name in here would replace
   * it, while `className` comes later and can't be overridden.
   */
  drop: ComponentProps<'div'>
}

/** The clips of a track that are in view. */
export function TrackLane(props: TrackLaneProps) {
  const { track, inView, zoom, selectedClips, draggedId, isTaking, handlers, drop } = props
  const { id, kind, hidden } = track
  const transitions = kind === 'video' && !hidden ? (track.transitions ?? []) : []
  return (
    <div
      data-track={id}
      onContextMenu={(event) => handlers.onMenu(event, id)}
      {...drop}
      className={cn('relative border-b border-hairline', hidden && 'bg-ink/4', rowHeight(kind))}
    >
      {hidden && (
        <span aria-hidden className="sticky left-1/2 flex h-full w-max items-center text-ink-2 opacity-45">
          <EyeOff className="size-5" />
        </span>
      )}
      {isTaking && (
        <span className="pointer-events-none absolute inset-1 z-10 rounded-[8px] border border-dashed border-ink bg-ink/5" />
      )}
      {visibleTrackClips(track, inView).map((clip) => (
        <ClipBlock
          key={clip.id}
          clip={clip}
          trackId={id}
          kind={kind}
          isLocked={track.locked || Boolean(clip.locked)}
          zoom={zoom}
          isSelected={selectedClips.includes(clip.id)}
          isDragged={draggedId === clip.id}
          handlers={handlers}
        />
      ))}
      {transitions
        .filter(({ at, duration }) => at - duration / 2 <= inView.end && at + duration / 2 >= inView.start)
        .map(({ at, duration, type }) => (
          <span
            key={at}
            style={{ left: (at - duration / 2) * zoom, width: duration * zoom }}
            className="pointer-events-none absolute bottom-0.5 h-[18px] truncate rounded-[6px] border border-dashed border-ink bg-surface-1/80 text-center text-ui-11"
          >
            {type}
          </span>
        ))}
    </div>
  )
}
