/*
 * Lays out the transport bar, the face headers and the scrolling tracks, and joins the hooks that
 * edit them. Seconds become pixels through one zoom, and timeAt turns a pointer's place back into
 * seconds for menus, drops and scrubbing. The lasting clips come from the clips prop; while one is
 * dragged, the tracks drawn are drag.shownTracks, whereas playback gets the clips' own tracks.
 * Zoom, muted tracks and the open menu are state here. Events from rows and boxes come back
 * through one steady set of handlers.
 */
import { type PointerEvent, type ReactNode, useEffect, useRef, useState } from 'react'
import { DragTimeLabel } from '@/frontend/components/media/timelines/drag-time-label'
import { TimelineGrid, TimelineRuler } from '@/frontend/components/media/timelines/timeline-ruler'
import { useTimelineZoom } from '@/frontend/components/media/timelines/use-timeline-zoom'
import { useVisibleSpan } from '@/frontend/components/media/timelines/use-visible-span'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { useSteadyFunctions } from '@/frontend/components/ui/use-steady-functions'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { allClips, clipEnd, findClip } from '@/frontend/lib/making/lip-sync/lip-sync-tracks'
import type { ClipHandlers } from './lip-sync-clip-box'
import { LipSyncContextMenu, type OpenedMenu } from './lip-sync-context-menu'
import { LipSyncTrackHeaders } from './lip-sync-track-headers'
import { LipSyncTrackRow } from './lip-sync-track-row'
import { LipSyncTransportBar } from './lip-sync-transport-bar'
import type { LipSyncPlayback } from './playback'
import { Playhead } from './playhead'
import type { LipSyncClipActions } from './use-lip-sync-clip-actions'
import { useLipSyncClipDrag } from './use-lip-sync-clip-drag'
import { useLipSyncPlayback } from './use-lip-sync-playback'
import { type DraggedSound, useSoundDrop } from './use-sound-drop'

interface LipSyncTimelineProps {
  playback: LipSyncPlayback
  clips: LipSyncClipActions
  draggedSound: DraggedSound
  isDetecting: boolean
  onDetectFaces: () => void
  /** Stands in place of the tracks while there are none, in English. */
  emptyText: { title: string; hint?: string }
  /** What else stands in the transport bar. */
  children?: ReactNode
}

/** One track for each face, on which its sounds are laid. */
export function LipSyncTimeline(timeline: LipSyncTimelineProps) {
  const { playback, clips, draggedSound, isDetecting, onDetectFaces, emptyText, children } = timeline
  const copy = useStudioCopy()
  // The scroller is the window onto the tracks; the content is the wide element inside it whose
  // left edge is second 0. Measuring time against the scroller would ignore how far it is
  // scrolled.
  const scroller = useRef<HTMLDivElement>(null)
  const content = useRef<HTMLDivElement>(null)
  // Pixels a second.
  const [zoom, setZoom] = useState(100)
  // Asks for the time when it is needed instead of subscribing to it, so that the whole timeline
  // isn't drawn again as the film plays.
  const readTime = () => playback.state().time
  const zoomBy = useTimelineZoom({ scroller, content, zoom, onZoom: setZoom, readTime })
  const span = useVisibleSpan(scroller)
  // Muting goes to playback and to the looks of the rows and headers, and leaves the clips
  // themselves as they are.
  const [mutedTrackIds, setMuted] = useState<ReadonlySet<string>>(new Set())
  const [menu, setMenu] = useState<OpenedMenu>()

  // Ten seconds stand in while the duration is still 0. At a zoom of 100 the content is then (10 +
  // 30) * 100 = 4000 pixels wide; the extra 30 seconds leave room behind the film's end.
  const filmEnd = useLipSyncPlayback(playback, 'duration') || 10
  const { tracks, selected } = clips
  const drag = useLipSyncClipDrag({ tracks, change: clips.change, zoom, filmEnd })
  // Sends the tracks again whenever they or the muted set change. Both are compared by identity,
  // so they must be replaced and not changed in place.
  useEffect(() => playback.setClips(tracks, mutedTrackIds), [playback, tracks, mutedTrackIds])

  // The content's left edge moves as it scrolls, so scrolling is already counted. Scrolled 200
  // pixels to the left, with the pointer at 300 and a zoom of 100, it gives (300 + 200) / 100 = 5
  // seconds. Places left of the start give 0; there is no upper limit here.
  const timeAt = ({ clientX }: { clientX: number }) =>
    Math.max(0, (clientX - (content.current?.getBoundingClientRect().left ?? 0)) / zoom)
  const drop = useSoundDrop(draggedSound, timeAt, clips.addSound)

  // Rows and boxes are memoized, so handlers made anew at each drawing would make all of them draw
  // again.
  const handlers = useSteadyFunctions<ClipHandlers>({
    onPress(event, kind, clip, trackId) {
      // Other buttons start no drag; the secondary one is answered by onMenu.
      if (event.button !== 0) return
      // Selecting comes before the drag begins. Trimming leaves the selection as it was.
      if (kind === 'move') clips.select(clip.id, event.shiftKey)
      drag.begin(event, kind, clip, trackId)
    },
    onKey: drag.followKeys,
    onSelect: clips.select,
    onMenu(event, trackId, clipId) {
      event.preventDefault()
      // The clip's box lies inside the row, which listens too. Without this, the row's call would
      // follow and replace the menu with one that has no clip.
      event.stopPropagation()
      setMenu({ x: event.clientX, y: event.clientY, trackId, clipId, clickTime: timeAt(event) })
    },
    onLengthKnown: clips.learnLength,
    onDragOver: drop.onDragOver,
    onDragLeave: drop.onDragLeave,
    onDrop: drop.onDrop,
  })

  // Rounds to tenths of a second: 3.27 becomes 3.3.
  const scrub = (event: PointerEvent) => playback.seek(Math.round(timeAt(event) * 10) / 10)
  // Starts moving the playhead from the ruler or from free space below the tracks. The order of
  // the checks matters: rows are turned away before the pointer is captured, and the playhead is
  // let through before anything jumps.
  const beginScrubbing = (event: PointerEvent) => {
    const target = event.target as Element
    if (event.button !== 0 || target.closest('[data-track-id]')) return
    // With the capture, moves keep arriving when the pointer leaves the timeline. It also serves
    // as the sign that scrubbing goes on, which onPointerMove asks for; the browser lets go of it
    // when the button is released.
    event.currentTarget.setPointerCapture(event.pointerId)
    // Taking hold of the playhead itself neither moves it nor clears the selection. The time
    // changes with the first move.
    if (target.closest('[data-playhead]')) return
    clips.clearSelection()
    scrub(event)
  }
  const toggleMute = (trackId: string) =>
    setMuted((now) => {
      // A new set each time, so that React and the effect above notice the change.
      const others = [...now].filter((id) => id !== trackId)
      return new Set(now.has(trackId) ? others : [...others, trackId])
    })
  // Looked up in the shown tracks to get the start time the clip has during the drag. It is false
  // unless a clip is being moved, so trimming shows no time label.
  const moved = drag.drag?.kind === 'move' && findClip(drag.shownTracks, drag.drag.clipId)
  return (
    <section aria-label={copy('Timeline')} className="flex min-h-0 flex-1 flex-col">
      <LipSyncTransportBar
        playback={playback}
        zoom={zoom}
        onZoom={zoomBy}
        isDetecting={isDetecting}
        onDetectFaces={onDetectFaces}
      >
        {children}
      </LipSyncTransportBar>
      <div ref={scroller} className="relative flex min-h-0 flex-1 overflow-auto overscroll-contain">
        {tracks.length > 0 ? (
          <>
            <LipSyncTrackHeaders
              tracks={drag.shownTracks}
              mutedTrackIds={mutedTrackIds}
              onToggleTrackMute={toggleMute}
            />
            <div
              ref={content}
              data-timeline
              className="relative ml-2 min-h-full shrink-0 grow"
              style={{ width: (filmEnd + 30) * zoom }}
              onPointerDown={beginScrubbing}
              onPointerMove={(event) => {
                // Moves without the capture are mere hovering and must not seek.
                if (event.currentTarget.hasPointerCapture(event.pointerId)) scrub(event)
              }}
            >
              <TimelineRuler zoom={zoom} span={span} />
              {/* What lies behind the end of the film. */}
              <div
                aria-hidden
                className="absolute inset-y-0 right-0 bg-ink/5"
                style={{ left: filmEnd * zoom }}
              />
              <TimelineGrid
                zoom={zoom}
                span={span}
                edges={allClips(drag.shownTracks).flatMap((clip) => [clip.startTime, clipEnd(clip)])}
              />
              {drag.shownTracks.map((track) => (
                <LipSyncTrackRow
                  key={track.id}
                  track={track}
                  zoom={zoom}
                  span={span}
                  selected={selected}
                  isMuted={mutedTrackIds.has(track.id)}
                  drag={drag.drag}
                  dropTime={drop.target?.trackId === track.id ? drop.target.time : undefined}
                  handlers={handlers}
                />
              ))}
              <Playhead playback={playback} zoom={zoom} scroller={scroller} />
            </div>
          </>
        ) : (
          <EmptyStateMessage
            title={copy(emptyText.title)}
            hint={emptyText.hint && copy(emptyText.hint)}
            className="m-auto"
          />
        )}
      </div>
      {moved && drag.pointer && (
        <DragTimeLabel time={moved.startTime} pointer={drag.pointer} onCancel={drag.cancel} />
      )}
      {menu && (
        <LipSyncContextMenu
          menu={menu}
          onClose={() => setMenu(undefined)}
          onCopy={clips.copyClip}
          onCut={clips.cutClip}
          onPaste={clips.pasteAt}
          onDelete={clips.deleteClip}
        />
      )}
    </section>
  )
}
