/*
 * Draws a ruler with a mark where each shot after the first begins, and the start and total time
 * below it. Its widths come from the segment-width helpers, so it lines up with a row of equal
 * width that uses them too. While something plays, a playhead is laid over the ruler.
 */
import { useRef } from 'react'
import { formatClockTime, type SequenceSegment } from '@/frontend/lib/films/storyboards/sequence-timing'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { segmentRow, segmentWidth } from './segment-width'
import { type PlayedShot, usePlayhead } from './use-playhead'

/** The time below the shots, and while the sequence plays, how far it is. */
export function SequenceRuler({
  segments,
  playing,
}: {
  segments: readonly SequenceSegment[]
  playing?: PlayedShot
}) {
  const ruler = useRef<HTMLDivElement>(null)
  const total = segments.reduce((sum, { seconds }) => sum + seconds, 0)
  // Two shots of 4 and 8 seconds need at least 2 × 130 + 6 = 266 pixels. In a row of 606 they get
  // 200 and 400; in one of 306 the first is held at 130 and the second gets the remaining 170.
  return (
    <div className="max-sm:hidden">
      <div
        ref={ruler}
        className="relative mt-1.5 h-1.5 border-t border-ink/25"
        style={segmentRow(segments.length)}
      >
        {segments.map(({ id, index, seconds }) => (
          <span
            key={id}
            style={segmentWidth(seconds)}
            className={index > 0 ? 'h-full border-l border-ink/25' : ''}
          />
        ))}
        {playing && <Playhead ruler={ruler} segments={segments} total={total} playing={playing} />}
      </div>
      <div className="flex justify-between text-ui-11 text-ink-2 tabular-nums">
        <span>0:00</span>
        <span>{formatClockTime(total)}</span>
      </div>
    </div>
  )
}

/**
 * A component of its own, so that usePlayhead runs only while there is something playing; a hook
 * could not be called conditionally in the ruler.
 */
function Playhead({ total, ...sources }: Parameters<typeof usePlayhead>[0] & { total: number }) {
  const copy = useStudioCopy()
  // All three are refs. The markup gives only the starting state, a line scaled to nothing and a
  // progress of 0.
  const { line, dot, progress } = usePlayhead(sources)
  return (
    <div
      ref={progress}
      role="progressbar"
      aria-label={copy('Sequence playback')}
      aria-valuemin={0}
      aria-valuemax={total}
      aria-valuenow={0}
      className="pointer-events-none absolute inset-x-0 -top-px"
    >
      <span ref={line} className="absolute inset-x-0 top-0 h-0.5 origin-left scale-x-0 bg-action" />
      <span ref={dot} className="absolute -top-1 size-2.5 -translate-x-1/2 rounded-full bg-action" />
    </div>
  )
}
