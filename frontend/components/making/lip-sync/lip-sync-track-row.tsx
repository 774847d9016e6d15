/*
 * Draws one face's track with the clips in view and a dashed line where a dragged sound would
 * land. It adds its track id to the events before passing them to the shared handlers, and turns
 * the running drag into a state for each box. The row is memoized, so its props must keep their
 * identity while nothing has changed. The face's colour is set as --face, which the clip boxes
 * inherit.
 */
import { type CSSProperties, memo } from 'react'
import type { ClipDrag } from '@/frontend/lib/making/lip-sync/edit-clips'
import { faceColor } from '@/frontend/lib/making/lip-sync/face-boxes'
import { clipEnd, type LipSyncClip, type LipSyncTrack } from '@/frontend/lib/making/lip-sync/lip-sync-tracks'
import { cn } from '@/frontend/lib/styling/cn'
import { type ClipHandlers, LipSyncClipBox, widestMinimum } from './lip-sync-clip-box'

/**
 * Shared with the headers, which would otherwise drift out of line with the rows.
 */
export const trackRowHeight = 'h-19'

interface TrackRowProps {
  track: LipSyncTrack
  zoom: number
  /** What is in view, in pixels. */
  span: { start: number; width: number }
  selected: ReadonlySet<string>
  isMuted: boolean
  drag: ClipDrag | undefined
  /** Where a dragged sound would land, in seconds, while it is over this track. */
  dropTime: number | undefined
  handlers: ClipHandlers
}

export const LipSyncTrackRow = memo(function LipSyncTrackRow(row: TrackRowProps) {
  const { track, zoom, span, selected, isMuted, drag, dropTime, handlers } = row
  const { id, faceId, clips } = track
  // At most the one clip named by the drag is not at rest. With no drag, the optional chain gives
  // undefined, which equals no clip's id.
  const stateOf = (clip: LipSyncClip) => {
    if (drag?.clipId !== clip.id) return 'rests'
    return drag.kind === 'move' ? 'moves' : 'is trimmed'
  }
  // The keyboard may still be at work on a selected clip that was scrolled away.
  const isDrawn = (clip: LipSyncClip) =>
    selected.has(clip.id) ||
    (clipEnd(clip) * zoom >= span.start - widestMinimum && clip.startTime * zoom <= span.start + span.width)
  // Clips are filtered by isDrawn, in pixels. With a zoom of 100 and a view from 1000 that is 800
  // wide, a clip is drawn if it ends at 9.4 seconds or later and starts at 18 or earlier. The 60
  // pixels of margin on the left are for short clips, whose boxes reach further right than their
  // time. The data-track-id here is also what keeps a press on a row from scrubbing.
  return (
    <div
      data-track-id={id}
      style={{ '--face': faceColor(faceId) } as CSSProperties}
      onContextMenu={(event) => handlers.onMenu(event, id)}
      onDragOver={(event) => handlers.onDragOver(event, id)}
      onDragLeave={handlers.onDragLeave}
      onDrop={(event) => handlers.onDrop(event, id)}
      className={cn(
        'relative border-b border-hairline',
        trackRowHeight,
        dropTime !== undefined && 'bg-(--face)/12',
        isMuted && '*:opacity-45',
      )}
    >
      {clips.filter(isDrawn).map((clip) => (
        <LipSyncClipBox
          key={clip.id}
          clip={clip}
          trackId={id}
          zoom={zoom}
          isSelected={selected.has(clip.id)}
          state={stateOf(clip)}
          handlers={handlers}
        />
      ))}
      {dropTime !== undefined && (
        <span
          className="pointer-events-none absolute inset-y-0 border-l-2 border-dashed border-(--face)"
          style={{ left: dropTime * zoom }}
        />
      )}
    </div>
  )
})
