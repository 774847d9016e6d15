/*
 * Moves a line, a dot and a progress value along the ruler by writing to their elements in each
 * animation frame, without React state. An effect measures the segment being played and starts a
 * loop that places all three by the same fraction. It starts over when the segment changes, and
 * its cleanup ends both loop and observer. The caller must attach the returned refs; one that
 * isn't attached is skipped.
 */
import { type RefObject, useEffect, useEffectEvent, useRef } from 'react'
import type { SequenceSegment } from '@/frontend/lib/films/storyboards/sequence-timing'

export interface PlayedShot {
  index: number
  fraction: (index: number, shotId: string) => number
}

interface PlayheadSources {
  /** Holds one element for each segment, in order. */
  ruler: RefObject<HTMLElement | null>
  segments: readonly SequenceSegment[]
  playing: PlayedShot
}

/** Moves the playhead with every picture of the screen, without drawing anything else anew. */
export function usePlayhead({ ruler, segments, playing }: PlayheadSources) {
  const line = useRef<HTMLSpanElement>(null)
  const dot = useRef<HTMLSpanElement>(null)
  const progress = useRef<HTMLDivElement>(null)
  const segment = segments[playing.index]
  // Lets the loop call the latest function without making it a dependency, which would restart the
  // loop whenever the parent passes a new one.
  const fractionOf = useEffectEvent(playing.fraction)

  useEffect(() => {
    const row = ruler.current
    const element = row?.children[playing.index] as HTMLElement | undefined
    if (!row || !element || !segment) return undefined
    let place = { left: 0, width: 0, total: 1 }
    const measure = () => {
      place = { left: element.offsetLeft, width: element.offsetWidth, total: row.offsetWidth || 1 }
    }
    const observer = new ResizeObserver(measure)
    observer.observe(row)
    // The observer reports only after a layout, so the first frame could otherwise still calculate
    // with a width of 0.
    measure()

    let frame = requestAnimationFrame(function move() {
      const fraction = Math.min(1, Math.max(0, fractionOf(segment.index, segment.id)))
      // With left 100, width 200, total 400 and half the shot played, this is (100 + 100) / 400 =
      // 0.5: the line is scaled to 0.5 and the dot stands at 50%.
      const played = (place.left + place.width * fraction) / place.total
      if (line.current) line.current.style.scale = `${played} 1`
      if (dot.current) dot.current.style.left = `${played * 100}%`
      const second = segment.startSeconds + segment.seconds * fraction
      progress.current?.setAttribute('aria-valuenow', second.toFixed(1))
      frame = requestAnimationFrame(move)
    })
    return () => {
      observer.disconnect()
      cancelAnimationFrame(frame)
    }
  }, [ruler, playing.index, segment])

  return { line, dot, progress }
}
