import { useRef } from 'react'

/** Plays a clip without its sound for as long as its tile is pointed at or has the focus. */
export function usePlayWhilePointed() {
  const video = useRef<HTMLVideoElement>(null)
  // A clip that can't play stays as it was.
  const play = () => void video.current?.play().catch(() => undefined)
  const pause = () => video.current?.pause()
  return {
    video,
    whilePointed: { onPointerEnter: play, onPointerLeave: pause, onFocus: play, onBlur: pause },
  }
}
