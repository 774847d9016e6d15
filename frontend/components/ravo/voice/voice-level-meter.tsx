/*
 * Moves five bars with the microphone's sound by writing their transforms straight to the DOM,
 * once per animation frame. React renders the bars at their lowest height and takes no part in the
 * movement.
 */
import { useEffect, useRef } from 'react'
import { barHeights, lowest } from '@/frontend/lib/live-voice/loudness'

const bars = [0, 1, 2, 3, 4]

/** How loud it is at the microphone. */
export function VoiceLevelMeter({ analyser }: { analyser: AnalyserNode }) {
  const row = useRef<HTMLSpanElement>(null)
  useEffect(() => {
    // One buffer, filled anew for each frame, spares an allocation per picture.
    const samples = new Uint8Array(analyser.fftSize)
    let frame = requestAnimationFrame(draw)
    function draw() {
      analyser.getByteTimeDomainData(samples)
      for (const [index, height] of barHeights(samples, bars.length).entries()) {
        const bar = row.current?.children[index] as HTMLElement | undefined
        if (bar) bar.style.transform = `scaleY(${height})`
      }
      // `frame` holds the latest request, so the cleanup cancels the one still pending and the
      // loop ends.
      frame = requestAnimationFrame(draw)
    }
    return () => cancelAnimationFrame(frame)
  }, [analyser])

  return (
    <span ref={row} aria-hidden className="flex h-4 gap-0.5">
      {bars.map((bar) => (
        <span
          key={bar}
          style={{ transform: `scaleY(${lowest})` }}
          className="h-full w-0.5 rounded-full bg-current"
        />
      ))}
    </span>
  )
}
