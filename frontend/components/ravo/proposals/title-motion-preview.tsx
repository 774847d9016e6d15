/*
 * Draws one title clip alone on a canvas, either with the proposed motion or as the open Cut has
 * it. The clip is looked up in the editor store by id, copied into a timeline of its own, and
 * handed to the compositor together with a function that tells the time. That time comes from a
 * small clock kept in refs, so a running preview needs no render per picture.
 */
import { Pause, Play } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import { CanvasPreviewCompositor } from '@/frontend/components/films/cut-preview/canvas-preview-compositor'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { TextClipStyle, Timeline, TimelineClip } from '@/frontend/lib/films/cut-document/cut-types'
import { findClip } from '@/frontend/lib/films/cut-document/edit-result'
import { useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/**
 * In seconds. A title of 12 s is played for its first 5 s, one of 3 s for all of its 3.
 */
const longestPreview = 5
/**
 * The still picture before the first play is taken this many seconds in, not at 0, where an
 * entrance has just begun.
 */
const firstMoment = 0.4
/** The last picture of a clip lies just before its end. */
const withinClip = 1.001

/** Plays a title of the open Cut as it would enter, and as it does now. */
export function TitleMotionPreview({ id, entrance }: { id: string; entrance: TextClipStyle['motion'] }) {
  const copy = useStudioCopy()
  const timeline = useCutEditorStore(({ project }) => project?.timeline)
  const track = timeline?.tracks.find((one) => one.kind === 'text' && findClip(one, id))
  const clip = findClip(track, id)
  const length = Math.min(longestPreview, clip?.duration ?? 0)
  const { isPlaying, play, pause, readTime } = useTitleClock(length)
  const [isComparing, setComparing] = useState(false)
  // This stands below the hooks, which must run in the same order at every render, even when there
  // is no title to show.
  if (!timeline || !track || !clip?.text || clip.hidden || track.hidden) return null

  const shown = isComparing ? clip : withEntrance(clip, entrance)
  // The other tracks and clips are left out, while the size and the clip's own start stay. The
  // time given to the compositor therefore has to begin at `clip.start`, not at 0.
  const film: Timeline = { ...timeline, tracks: [{ ...track, clips: [shown] }] }
  return (
    <div className="flex flex-col gap-2">
      <div
        className="relative w-full overflow-hidden rounded-control bg-black"
        style={{ aspectRatio: `${timeline.width} / ${timeline.height}` }}
      >
        <CanvasPreviewCompositor
          timeline={film}
          currentTime={() => clip.start + Math.min(length / withinClip, readTime())}
        />
      </div>
      <div className="flex flex-wrap gap-2">
        <StudioButton
          size="sm"
          onClick={() => {
            // The other version starts from its beginning, so that its entrance is seen and not
            // just its middle.
            setComparing(!isComparing)
            play()
          }}
        >
          {copy(isComparing ? 'Show proposal' : 'Compare original')}
        </StudioButton>
        <StudioButton variant="ghost" size="sm" onClick={isPlaying ? pause : play}>
          {isPlaying ? <Pause aria-hidden /> : <Play aria-hidden />}
          {copy(isPlaying ? 'Pause' : 'Play title')}
        </StudioButton>
      </div>
    </div>
  )
}

const withEntrance = (clip: TimelineClip, motion: TextClipStyle['motion']): TimelineClip =>
  clip.text ? { ...clip, text: { ...clip.text, style: { ...clip.text.style, motion } } } : clip

/** The canvas asks for the time at every picture; only starting and stopping draws the card anew. */
function useTitleClock(length: number) {
  /** Counts the starts; 0 while it rests. */
  const [run, setRun] = useState(0)
  // The `performance.now()` of the last start, or undefined at rest, when `rest` gives the time
  // instead.
  const begun = useRef<number>(undefined)
  const rest = useRef(firstMoment)
  const readTime = () =>
    begun.current === undefined ? rest.current : (performance.now() - begun.current) / 1000

  // Every start changes `run`, so pressing play during a run clears the old timer and sets a new
  // one. With a plain boolean, the old timer would cut the second run short.
  useEffect(() => {
    if (run === 0) return undefined
    const end = setTimeout(() => {
      begun.current = undefined
      // Half the length keeps the resting picture inside a short title: 0.6 s rests at 0.3, while
      // 3 s rests at 0.5.
      rest.current = Math.min(0.5, length / 2)
      setRun(0)
    }, length * 1000)
    return () => clearTimeout(end)
  }, [run, length])

  return {
    isPlaying: run > 0,
    /** From the beginning, also while it plays. */
    play: () => {
      begun.current = performance.now()
      setRun(run + 1)
    },
    pause: () => {
      // The time must be read before `begun` is cleared; afterwards `readTime` would return the
      // former rest.
      rest.current = readTime()
      begun.current = undefined
      setRun(0)
    },
    readTime,
  }
}
