/*
 * Previews one source video, lets a part of it be marked, and hands that range to callbacks that
 * append, insert or overwrite. The video element holds the real position, while the time state
 * follows its events for display, so marking and stepping read the element first. Marks and the
 * source length together give the range, and that range decides whether the placing buttons work.
 * The source and the cut pause each other, so that they don't play at once. A preview copy that
 * fails to load is replaced by the medium's own file before any failure is shown.
 */
import { ChevronLeft, ChevronRight, Plus, X } from 'lucide-react'
import {
  type KeyboardEvent,
  type MouseEvent,
  type Ref,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react'
import { Card } from '@/frontend/components/ui/card'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { SourceRange } from '@/frontend/lib/films/cut-document/append-media'
import type { TimelineMedia } from '@/frontend/lib/films/cut-document/cut-types'
import { formatTimecode, snapToFrame, stepFrames } from '@/frontend/lib/films/cut-document/frame-times'
import {
  canPlaceRange,
  lastFrameTime,
  markedRange,
  markIn,
  markOut,
  type SourceMarks,
} from '@/frontend/lib/films/cut-document/source-range'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { previewSourceUrl, usePreviewQualityStore } from '@/frontend/lib/films/cut-editor/preview-quality'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { SourceFrames } from './source-frames'

/**
 * These keys are only kept from spreading beyond the card. Their default action stays, so a
 * focused video or button still responds to them.
 */
const timelineKeys = new Set([' ', 'ArrowLeft', 'ArrowRight', 'Home', 'End'])

interface SourceViewerProps {
  /** Takes the focus: there, Space plays the source. */
  ref: Ref<HTMLVideoElement | null>
  media: TimelineMedia
  /**
   * Sets the frame grid for seeking, stepping and the shown timecodes.
   */
  fps: number
  onAppend: (range: SourceRange) => void
  /**
   * The second argument is the length of the whole source, not of the marked range.
   */
  onPlace: (range: SourceRange, sourceLength: number, mode: 'insert' | 'overwrite') => void
  onClose: (event: MouseEvent) => void
}

/** Plays a source, so that a part of it can be marked and used. Give it the key of its medium. */
export function SourceViewer({ ref, media, fps, onAppend, onPlace, onClose }: SourceViewerProps) {
  const copy = useStudioCopy()
  const video = useRef<HTMLVideoElement>(null)
  // The parent and this component both need the element: the parent to focus it, this one to seek,
  // pause and read the time. The handle passes on the same node that the inner ref holds.
  useImperativeHandle<HTMLVideoElement | null, HTMLVideoElement | null>(ref, () => video.current)
  const quality = usePreviewQualityStore((preview) => preview.quality)
  // A smaller copy that is ready only later doesn't interrupt anybody.
  const [played, setPlayed] = useState({ quality, url: previewSourceUrl(media, quality) })
  // Setting state while rendering makes React render again at once, before the old address is
  // shown. The stored quality then equals the current one, so this happens once for each change.
  // It also means that a fallback to the original file lasts until the quality changes.
  if (played.quality !== quality) setPlayed({ quality, url: previewSourceUrl(media, quality) })
  const { url } = played
  // None of the states from here to the marks is reset when another medium is passed in. Only a
  // new key clears them; without it, the marks of one video would apply to the next.
  const [hasFailed, setFailed] = useState(false)
  const [fileLength, setFileLength] = useState(0)
  const [time, setTime] = useState(0)
  const [marks, setMarks] = useState<SourceMarks>({})
  const isCutPlaying = useCutEditorStore((editor) => editor.isPlaying)
  // This is one half of the mutual pause. The other half is onPlay of the video below, which
  // pauses the cut.
  useEffect(() => {
    if (isCutPlaying) video.current?.pause()
  }, [isCutPlaying])

  // The recorded length wins, and the length read from the file steps in when the record has none
  // or 0. While both are missing the duration is 0, which disables marking.
  const source = { duration: media.duration || fileLength, fps }
  const range = markedRange(marks, source)
  // After a failed load, nothing can be placed even if the range itself is valid.
  const isPlaceable = !hasFailed && canPlaceRange(range, source)
  const name = media.sourceName || copy('Source video')

  const seek = (wanted: number) => {
    // Snapping comes first and the cap second, so a time at the very end, such as the last picture
    // of the strip, lands on the last frame and not behind it.
    const found = Math.min(lastFrameTime(source), snapToFrame(wanted, fps))
    if (video.current) video.current.currentTime = found
    // Shows the new position right away; the seeked event confirms it later with the element's own
    // time.
    setTime(found)
  }
  /** While it plays, the shown time lags behind. */
  const readTime = () => video.current?.currentTime ?? time
  // Starts from the element's time, so that quick presses during playback don't count from an
  // outdated position.
  const step = (frames: number) => seek(stepFrames(readTime(), frames, fps, source.duration))
  const setIn = () => setMarks(markIn(marks, readTime(), source))
  const setOut = () => setMarks(markOut(marks, readTime(), source))
  const onKeyDown = (event: KeyboardEvent) => {
    // The timeline answers these, too.
    if (timelineKeys.has(event.key)) event.stopPropagation()
    const mark = { i: setIn, o: setOut }[event.key.toLowerCase()]
    // Combinations such as Ctrl+O stay with the browser or the system.
    if (!mark || event.metaKey || event.ctrlKey || event.altKey) return
    event.preventDefault()
    event.stopPropagation()
    // The key is already consumed here, even if the length is still unknown and no mark can be
    // set.
    if (source.duration > 0) mark()
  }
  return (
    <Card
      aria-label={copy('Source viewer')}
      tabIndex={-1}
      onKeyDown={onKeyDown}
      // Otherwise Space would press the button again, and insert the same range twice.
      onClickCapture={({ detail, target }) => {
        // The detail of a click counts pointer presses and is 0 when the keyboard triggered it, so
        // keyboard users keep their focus on the button. As this runs in the capture phase, the
        // button's own handler comes later and can still move the focus elsewhere.
        if (detail > 0 && (target as Element).closest('button')) video.current?.focus({ preventScroll: true })
      }}
      className="flex flex-col gap-2 p-2 outline-none"
    >
      <div className="flex items-center gap-2 pl-1">
        <h3 title={name} className="min-w-0 flex-1 truncate text-ui-13 font-medium">
          {name}
        </h3>
        <StudioButton
          variant="ghost"
          size="sm"
          iconOnly
          aria-label={copy('Close source viewer')}
          onClick={onClose}
        >
          <X aria-hidden />
        </StudioButton>
      </div>
      <video
        ref={video}
        src={normalizeMediaUrl(url)}
        controls
        playsInline
        preload="metadata"
        onPlay={() => readCutEditor().pause()}
        onLoadedMetadata={({ currentTarget }) => {
          // Runs again for each address that loads, so it also clears a failure and restores the
          // position after a switch to another copy.
          const { duration } = currentTarget
          setFailed(false)
          // Another copy of the same video goes on where this one was.
          if (time > 0) currentTarget.currentTime = time
          // Media without a known end report Infinity, which would make the range and the
          // timecodes useless.
          if (Number.isFinite(duration)) setFileLength(duration)
        }}
        onTimeUpdate={({ currentTarget }) => setTime(currentTarget.currentTime)}
        onSeeked={({ currentTarget }) => setTime(currentTarget.currentTime)}
        onError={() => {
          // When a preview copy fails, the original takes its place under the same quality, so the
          // check during rendering doesn't undo it. Only when the original fails too does the
          // message appear.
          if (url === media.url) setFailed(true)
          else setPlayed({ quality, url: media.url })
        }}
        className="aspect-video w-full rounded-control bg-black object-contain"
      />
      {hasFailed && (
        <p role="alert" className="text-ui-12 text-fault">
          {copy('This video could not be previewed. Check the source in Media before adding it to the cut.')}
        </p>
      )}
      <SourceFrames media={media} source={source} onSeek={seek} />
      <div className="flex items-center justify-between text-ui-12 text-ink-2 tabular-nums">
        {formatTimecode(time, fps)}
        <span className="flex">
          <StepButton label={copy('Previous source frame')} onClick={() => step(-1)}>
            <ChevronLeft aria-hidden />
          </StepButton>
          <StepButton label={copy('Next source frame')} onClick={() => step(1)}>
            <ChevronRight aria-hidden />
          </StepButton>
        </span>
        {formatTimecode(source.duration, fps)}
      </div>
      <div className="grid grid-cols-2 gap-1.5 tabular-nums">
        <StudioButton
          size="sm"
          title={copy('Mark source in (I)')}
          disabled={source.duration === 0}
          onClick={setIn}
          className="px-1 text-ui-12"
        >
          {copy('Mark in ·')} {formatTimecode(range.in, fps)}
        </StudioButton>
        <StudioButton
          size="sm"
          title={copy('Mark source out (O)')}
          disabled={source.duration === 0}
          onClick={setOut}
          className="px-1 text-ui-12"
        >
          {copy('Mark out ·')} {formatTimecode(range.out, fps)}
        </StudioButton>
      </div>
      <StudioButton variant="primary" size="sm" disabled={!isPlaceable} onClick={() => onAppend(range)}>
        <Plus aria-hidden />
        {copy('Append selected range')}
      </StudioButton>
      <div className="grid grid-cols-2 gap-1.5">
        {(['insert', 'overwrite'] as const).map((mode) => (
          <StudioButton
            key={mode}
            size="sm"
            disabled={!isPlaceable}
            onClick={() => onPlace(range, source.duration, mode)}
            className="h-auto min-h-7.5 px-2 py-1 text-ui-12 whitespace-normal"
          >
            {copy(mode === 'insert' ? 'Insert at playhead' : 'Overwrite at playhead')}
          </StudioButton>
        ))}
      </div>
      <p className="px-1 text-ui-11 text-ink-2">
        {copy('Insert shifts later clips on every track. Overwrite replaces the selected video track only.')}
      </p>
    </Card>
  )
}

/**
 * The label serves as both tooltip and accessible name, because the button shows just an icon. The
 * children arrive through the remaining props.
 */
function StepButton({ label, ...button }: { label: string; onClick: () => void; children: React.ReactNode }) {
  return <StudioButton variant="ghost" size="sm" iconOnly title={label} aria-label={label} {...button} />
}
