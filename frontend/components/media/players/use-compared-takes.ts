import { useRef } from 'react'

/** Lets a take go on where the one before it was, playing if that one was. */
export function useComparedTakes(isComparing: boolean) {
  const last = useRef({ time: 0, isPlaying: false })
  const hasLoaded = useRef(false)
  return {
    /** To be told whenever the sound stands differently. */
    remember: (audio: HTMLAudioElement) => {
      // A new take is back at 0 and paused until it has loaded, which says nothing of the last one.
      if (audio.readyState === HTMLMediaElement.HAVE_NOTHING) hasLoaded.current = false
      if (hasLoaded.current) last.current = { time: audio.currentTime, isPlaying: !audio.paused }
    },
    /** Once a take has loaded. */
    goOn: (audio: HTMLAudioElement) => {
      hasLoaded.current = true
      if (!isComparing) return
      const { time, isPlaying } = last.current
      if (time < audio.duration && Number.isFinite(audio.duration)) audio.currentTime = time
      if (isPlaying) void audio.play().catch(() => undefined)
    },
  }
}
