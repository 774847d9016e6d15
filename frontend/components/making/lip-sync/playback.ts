import {
  allClips,
  type LipSyncClip,
  type LipSyncTracks,
} from '@/frontend/lib/making/lip-sync/lip-sync-tracks'
import { createClipSounds } from './clip-sounds'

const filmEvents = ['play', 'pause', 'seeking', 'timeupdate', 'ended', 'durationchange', 'emptied']

/** Plays a silent film with the sounds that its faces speak. The film is the clock: what halts it halts them. */
export function createLipSyncPlayback() {
  const listeners = new Set<() => void>()
  const sounds = createClipSounds()
  let film: HTMLVideoElement | undefined
  let heard: readonly LipSyncClip[] = []
  let frame = 0
  let state = { time: 0, isPlaying: false, duration: 0 }

  const follow = () => {
    cancelAnimationFrame(frame)
    if (!film) return
    const { currentTime: time, duration, paused, readyState } = film
    state = { time, isPlaying: !paused, duration: Number.isFinite(duration) ? duration : 0 }
    sounds.follow(heard, time, !paused && readyState >= HTMLMediaElement.HAVE_FUTURE_DATA)
    for (const listener of listeners) listener()
    if (!paused) frame = requestAnimationFrame(follow)
  }
  return {
    /** A ref for the film's element. */
    attach: (element: HTMLVideoElement) => {
      film = element
      for (const event of filmEvents) element.addEventListener(event, follow)
      return () => {
        for (const event of filmEvents) element.removeEventListener(event, follow)
        cancelAnimationFrame(frame)
        sounds.release()
        film = undefined
      }
    },
    subscribe: (listener: () => void) => {
      listeners.add(listener)
      return () => {
        listeners.delete(listener)
      }
    },
    /** Where it stands, in seconds; the duration is 0 until it is known. */
    state: () => state,
    toggle: () => {
      if (film?.paused) void film.play().catch(() => undefined)
      else film?.pause()
    },
    pause: () => film?.pause(),
    seek: (time: number) => {
      if (film) film.currentTime = Math.min(state.duration, Math.max(0, time))
      follow()
    },
    /** Which clips are heard from now on. */
    setClips: (tracks: LipSyncTracks, mutedTrackIds: ReadonlySet<string>) => {
      heard = allClips(tracks.filter(({ id }) => !mutedTrackIds.has(id)))
      follow()
    },
  }
}

export type LipSyncPlayback = ReturnType<typeof createLipSyncPlayback>
