import { useRef, useState } from 'react'

/** The one clip that plays with its sound. */
let heard: HTMLVideoElement | null = null

/** Plays the clip of a tile right there. */
export function useTilePlayback() {
  const element = useRef<HTMLVideoElement>(null)
  const [isPlaying, setPlaying] = useState(false)

  const toggle = () => {
    const video = element.current
    if (!video) return
    if (heard && heard !== video) silence(heard)
    if (isPlaying) {
      silence(video)
      return
    }
    heard = video
    video.muted = false
    // A clip that can't play stays as it was.
    void video.play().catch(() => undefined)
  }
  /** A muted clip plays only for a moment, so that its first frame shows. */
  const read = ({ currentTarget: { paused, muted } }: { currentTarget: HTMLVideoElement }) =>
    setPlaying(!paused && !muted)

  return { element, isPlaying, toggle, read }
}

export type TilePlayback = ReturnType<typeof useTilePlayback>

function silence(video: HTMLVideoElement) {
  video.pause()
  video.muted = true
}
