/*
 * Keeps two video elements mounted and swaps which of them is visible, so a cut between clips
 * needn't wait for a file to load. nextVideoSlots decides from the held state and the wanted clips
 * what each element holds and which is active. The active index then drives the effects: one
 * reports the active element to the parent, another parks the waiting one, silent, at the first
 * moment of its clip.
 */
import { type CSSProperties, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { noVideos, nextVideoSlots, type VideoSlot } from './video-slots'
import { cn } from '@/frontend/lib/styling/cn'

interface GaplessPreviewVideoProps {
  shown: VideoSlot
  next: VideoSlot | undefined
  /** Where the next clip waits. */
  nextTime: number
  /** Also called when another element takes over. */
  onActiveElement: (video: HTMLVideoElement | null) => void
  /**
   * Called for either element, so a failure of the waiting clip is known before it is shown.
   */
  onError: (url: string) => void
  className?: string
  style?: CSSProperties
}

/** Two videos in one place: while one plays, the other has loaded the next clip already. */
export function GaplessPreviewVideo(props: GaplessPreviewVideoProps) {
  const { shown, next, nextTime, onActiveElement, onError, className, style } = props
  const [held, setHeld] = useState(noVideos)
  const state = nextVideoSlots(held, shown, next)
  // Setting state while drawing makes React start this drawing over at once. It ends only because
  // nextVideoSlots gives back the held object itself when nothing has changed.
  if (state !== held) setHeld(state)
  const { slots, active } = state
  const elements = useRef<(HTMLVideoElement | null)[]>([])

  useLayoutEffect(() => {
    const video = elements.current[active] ?? null
    onActiveElement(video)
    return () => onActiveElement(null)
  }, [active, onActiveElement])

  // Browsers hold on to the file of an element that is gone.
  useEffect(() => {
    // Collected at mount, since React has set the refs to null by the time the cleanup runs. The
    // list stays right because the keys are the indices and the two elements are never replaced.
    const videos = elements.current.filter((video) => video !== null)
    return () => {
      for (const video of videos) {
        video.removeAttribute('src')
        video.load()
      }
    }
  }, [])

  useLayoutEffect(() => {
    const waiting = elements.current[1 - active]
    if (!waiting) return undefined
    waiting.pause()
    waiting.muted = true
    // A difference of up to 5 ms is left alone, which spares a needless seek.
    const goToStart = () => {
      if (Math.abs(waiting.currentTime - nextTime) > 0.005) waiting.currentTime = nextTime
    }
    // From readyState 1 on the length is known and a seek works at once. The listener covers a
    // file that is still loading, and one that is put into the waiting element later.
    if (waiting.readyState >= 1) goToStart()
    waiting.addEventListener('loadedmetadata', goToStart)
    return () => waiting.removeEventListener('loadedmetadata', goToStart)
  }, [active, nextTime])

  return slots.map((slot, index) => (
    <video
      // oxlint-disable-next-line react/no-array-index-key -- There are always two.
      key={index}
      ref={(video) => {
        elements.current[index] = video
      }}
      src={slot?.url}
      data-preview-clip-id={index === active ? slot?.clipId : undefined}
      crossOrigin="anonymous"
      playsInline
      preload={slot ? 'auto' : 'none'}
      aria-hidden={index !== active}
      tabIndex={-1}
      onError={() => slot && onError(slot.url)}
      style={index === active ? style : undefined}
      className={cn(className, index !== active && 'invisible')}
    />
  ))
}
