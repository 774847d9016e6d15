import { useRef, useState } from 'react'

/** The one clip or sound that is heard. */
let heard: HTMLMediaElement | null = null

/** Plays the clip or the sound of a tile right there. */
export function useTilePlayback<Media extends HTMLMediaElement = HTMLVideoElement>() {
  const element = useRef<Media>(null)
  const [isPlaying, setPlaying] = useState(false)

  const toggle = () => {
    const medium = element.current
    if (!medium) return
    if (heard && heard !== medium) silence(heard)
    if (isPlaying) {
      silence(medium)
      return
    }
    heard = medium
    medium.muted = false
    // What can't play stays as it was.
    void medium.play().catch(() => undefined)
  }
  /** A muted clip plays only for a moment, so that its first frame shows. */
  const read = ({ currentTarget: { paused, muted } }: { currentTarget: HTMLMediaElement }) =>
    setPlaying(!paused && !muted)

  return { element, isPlaying, toggle, read }
}

export type TilePlayback = ReturnType<typeof useTilePlayback<HTMLVideoElement>>

function silence(medium: HTMLMediaElement) {
  medium.pause()
  medium.muted = true
}
