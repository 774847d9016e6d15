/*
 * Puts the whole timeline together: toolbar, track heads, lanes with clips, playhead, menu, and
 * the notes and dialogs of AI work. Pixels and seconds are turned into each other by the zoom from
 * the editor store. A press on a clip first settles the selection and then begins a drag, whose
 * preview is drawn in the lanes in place of the given timeline. A right click stores what was hit
 * and at which time, and the menu works from that. The current time is only read when needed, so
 * that playing doesn't draw all tracks anew.
 */
import { useRef, useState } from 'react'
import { DragTimeLabel } from '@/frontend/components/media/timelines/drag-time-label'
import { TimelineGrid, TimelineRuler } from '@/frontend/components/media/timelines/timeline-ruler'
import { useTimelineZoom } from '@/frontend/components/media/timelines/use-timeline-zoom'
import { useVisibleSpan } from '@/frontend/components/media/timelines/use-visible-span'
import { Card } from '@/frontend/components/ui/card'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { menuPlace } from '@/frontend/components/ui/pointer-menu'
import { useSteadyFunctions } from '@/frontend/components/ui/use-steady-functions'
import { trackDisplayName, visibleTrackClips } from '@/frontend/lib/films/cut-document/clips-in-view'
import type { Timeline } from '@/frontend/lib/films/cut-document/cut-types'
import { clipEnd } from '@/frontend/lib/films/cut-document/edit-result'
import { formatTimecode } from '@/frontend/lib/films/cut-document/frame-times'
import { countTracks } from '@/frontend/lib/films/cut-document/new-tracks'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { locateClip } from '@/frontend/lib/films/cut-editor/edit-timeline'
import { timelineEnd } from '@/frontend/lib/films/cut-editor/playback-clock'
import type { SaveTarget } from '@/frontend/lib/films/cut-editor/save-cut-copy'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { AiWorkNote } from './ai-work-note'
import type { ClipHandlers } from './clip-block'
import { CutPlayhead } from './cut-playhead'
import { EditFeedbackNote } from './edit-feedback-note'
import { leaveClickedButton } from './leave-clicked-button'
import type { OpenedMenu } from './opened-menu'
import { OpenedSoundEffect } from './opened-sound-effect'
import { useSoughtPlace } from './scroll-timeline'
import { TimelineMenu } from './timeline-menu'
import { timelinePresses } from './timeline-presses'
import { TimelineToolbar } from './timeline-toolbar'
import { TrackHeader } from './track-header'
import { TrackLane } from './track-lane'
import { useAiInsertions } from './use-ai-insertions'
import { useCutAiAudioActions } from './use-cut-ai-audio-actions'
import { useCutClipDrag } from './use-cut-clip-drag'
import { useExtensionKey } from './use-extension-key'
import { useMediaDrop } from './use-media-drop'
import { useTimelineCommands } from './use-timeline-commands'
import { useTimelineShortcuts } from './use-timeline-shortcuts'

/**
 * The import stands within a function, so the code of the dialog isn't loaded along with the
 * timeline.
 */
const AiInsertionDialog = lazyScreen(() => import('./ai-insertion-dialog'), 'AiInsertionDialog', '')

/** Seconds behind the last clip, and behind whatever is in view, that can be reached. */
const roomBehind = 30

/**
 * Reads the store without subscribing. A hook here would draw the whole timeline at each step of
 * the clock.
 */
const readTime = () => readCutEditor().currentTime

/** All tracks of the Cut. Clips are moved, trimmed and cut here. */
export function CutTimeline({ timeline, target }: { timeline: Timeline; target: SaveTarget }) {
  const copy = useStudioCopy()
  const scroller = useRef<HTMLDivElement>(null)
  // Its left edge is second 0. It lies behind the column of track heads and moves as the timeline
  // is scrolled.
  const content = useRef<HTMLDivElement>(null)
  // Undefined while no menu is open. It keeps the time of the click, as the pointer has moved on
  // by the time an entry is chosen.
  const [menu, setMenu] = useState<OpenedMenu>()
  const zoom = useCutEditorStore((editor) => editor.zoom)
  const selectedClips = useCutEditorStore((editor) => editor.selectedClips)
  const commands = useTimelineCommands()
  // In pixels of the content, not in seconds; it is divided by the zoom below.
  const span = useVisibleSpan(scroller)
  useSoughtPlace(scroller)
  const drag = useCutClipDrag(timeline)
  const drop = useMediaDrop(timeline)
  // Zooming needs both elements and the current time, which is passed as a function so that it is
  // read at the moment of zooming.
  const { zoomBy } = useSteadyFunctions({
    zoomBy: useTimelineZoom({ scroller, content, zoom, onZoom: readCutEditor().setZoom, readTime }),
  })
  const sounds = useCutAiAudioActions(target)
  const insertions = useAiInsertions(target)
  const { opened } = insertions
  useTimelineShortcuts(commands, sounds)
  useExtensionKey(insertions)

  // The left edge of the content already includes the scrolling, so no scroll offset may be added.
  // With the edge at -200, a pointer at 400 and zoom 120 it gives 5 s. Left of the beginning it
  // gives 0.
  const timeAt = ({ clientX }: { clientX: number }) =>
    Math.max(0, (clientX - (content.current?.getBoundingClientRect().left ?? 0)) / zoom)
  // Two seconds more on either side, so that clips are there shortly before they are scrolled into
  // view. At zoom 120, a span from 1200 that is 600 wide covers 10 to 15 s and gives 8 to 17.
  const inView = { start: span.start / zoom - 2, end: (span.start + span.width) / zoom + 2 }
  // The lanes show the state of a drag in progress, while the track heads are drawn from the given
  // timeline.
  const { tracks } = drag.shown
  // Taken from the drag's preview, so the content grows while a clip is drawn beyond the end. Its
  // width is the end or the right border of the view, whichever is further, plus 30 s: an end at
  // 40 s with zoom 120 gives 4800 + 3600 pixels, or more if the view reaches beyond 4800.
  const end = timelineEnd(drag.shown)

  const handlers = useSteadyFunctions<ClipHandlers>({
    onPress(event, kind, clipId) {
      // Other buttons are left alone, so that a right click reaches onMenu without beginning a
      // drag.
      if (event.button !== 0) return
      // Keeps the press from the handlers on the content around the clip, which have presses of
      // their own.
      event.stopPropagation()
      // Read at the press, so that the choice below rests on the selection of this moment.
      const { selectClip, selectClipRange, selectedClips } = readCutEditor()
      // The order counts: Shift wins over Ctrl and ⌘. A plain press on a clip that is already
      // selected changes nothing, since reducing the selection to that clip would make it
      // impossible to drag several together.
      if (event.shiftKey) selectClipRange(clipId)
      else if (event.metaKey || event.ctrlKey) selectClip(clipId, true)
      else if (!selectedClips.includes(clipId)) selectClip(clipId)
      // Comes after the selection, so that the drag finds the pressed clip already chosen.
      drag.begin(event, kind, clipId)
    },
    onMenu(event, trackId, clipId) {
      // Keeps the browser's own menu away.
      event.preventDefault()
      event.stopPropagation()
      // A right click on a clip outside the selection selects it first. Within the selection all
      // clips stay chosen, so the menu can act on them together.
      if (clipId !== undefined && !readCutEditor().selectedClips.includes(clipId))
        readCutEditor().selectClip(clipId)
      // The head of a track stands beside its time.
      const isAtTime = content.current?.contains(event.currentTarget)
      // A click on a lane 5 s from the start gives 5. On the head of a track the pointer's place
      // means no time, so the playhead's is taken.
      const clickTime = isAtTime ? timeAt(event) : readTime()
      setMenu({ at: menuPlace(event), trackId, clipId, clickTime })
    },
  })

  // Only a move has a label with its time; trims give false here. The clip is looked up in the
  // preview, so the label shows where it would land and not where it came from.
  const moved = drag.drag?.kind === 'move' && locateClip(drag.shown, drag.drag.clipId)?.clip
  return (
    <Card
      aria-label={copy('Timeline')}
      onClick={leaveClickedButton}
      className="relative flex min-h-0 flex-1 flex-col overflow-hidden"
    >
      <TimelineToolbar commands={commands} onZoom={zoomBy} />
      <div
        ref={scroller}
        data-onboarding-target={onboardingTargets.cutTimelineTracks}
        // With a ground of its own it is scrolled without being drawn anew.
        className="relative flex min-h-0 flex-1 overflow-auto overscroll-contain bg-surface-1"
      >
        <div className="sticky left-0 z-20 h-max min-h-full w-48 shrink-0 border-r border-hairline bg-surface-1">
          <p className="sticky top-0 z-10 flex h-7 items-center border-b border-hairline bg-surface-1 px-3 text-ui-11 text-ink-2">
            {copy('Time on the timeline')}
          </p>
          {timeline.tracks.map((track) => (
            <TrackHeader
              key={track.id}
              track={track}
              name={trackDisplayName(track, timeline.tracks)}
              isOnly={countTracks(timeline.tracks, track.kind) === 1}
              onMenu={handlers.onMenu}
            />
          ))}
        </div>
        <div
          ref={content}
          data-timeline
          className="relative h-max min-h-full shrink-0 grow bg-surface-1"
          style={{ width: Math.max(end * zoom, span.start + span.width) + roomBehind * zoom }}
          {...timelinePresses}
        >
          <TimelineRuler zoom={zoom} span={span} />
          <TimelineGrid
            zoom={zoom}
            span={span}
            edges={tracks.flatMap((track) =>
              visibleTrackClips(track, inView).flatMap((clip) => [clip.start, clipEnd(clip)]),
            )}
          />
          {tracks.map((track) => (
            <TrackLane
              key={track.id}
              track={track}
              inView={inView}
              zoom={zoom}
              selectedClips={selectedClips}
              draggedId={drag.drag?.clipId}
              isTaking={drop.trackId === track.id}
              handlers={handlers}
              drop={drop.laneOf(track)}
            />
          ))}
          {tracks.length === 0 && (
            <p className="sticky left-52 w-max p-6 text-ui-13 text-ink-2">
              {copy('No timeline tracks available')}
            </p>
          )}
          <CutPlayhead zoom={zoom} scroller={scroller} />
        </div>
      </div>
      {moved && drag.pointer && (
        <DragTimeLabel time={moved.start} pointer={drag.pointer} onCancel={drag.cancel} />
      )}
      {menu && (
        <TimelineMenu {...{ menu, commands, sounds, insertions }} onClose={() => setMenu(undefined)} />
      )}
      <EditFeedbackNote />
      <AiWorkNote
        works={[
          { ...insertions.extension, busyText: text('Preparing AI extension...') },
          insertions.making,
          { ...sounds.extraction, busyText: text('Checking and extracting audio...') },
          { ...sounds.captions, busyText: text('Transcribing audio...') },
        ]}
      />
      <OpenedSoundEffect {...sounds.effect} />
      {opened && (
        <AiInsertionDialog
          insertion={opened}
          onClose={() => insertions.close(opened)}
          follow={insertions.follow}
        />
      )}
      {drop.time !== undefined && (
        <p className="pointer-events-none absolute top-2 right-2 z-30 rounded-full bg-action px-3 py-1 text-ui-12 text-action-foreground tabular-nums">
          {copy('Append at {0}', formatTimecode(drop.time, timeline.fps))}
        </p>
      )}
    </Card>
  )
}
