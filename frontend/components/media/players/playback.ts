import { useState } from 'react'

/** How a video or a sound stands. */
export interface Playback {
  isPlaying: boolean
  /** Seconds. */
  time: number
  /** Seconds, 0 until it is known. */
  duration: number
  volume: number
  isMuted: boolean
  /** The file could not be loaded. */
  hasFailed: boolean
}

const atRest: Playback = {
  isPlaying: false,
  time: 0,
  duration: 0,
  volume: 1,
  isMuted: false,
  hasFailed: false,
}

/** The element alone knows how it stands: this reads it again, whoever played, paused or muted it. */
export function usePlayback() {
  const [playback, setPlayback] = useState(atRest)
  return [playback, (element: HTMLMediaElement) => setPlayback(playbackOf(element))] as const
}

function playbackOf(element: HTMLMediaElement): Playback {
  const { paused, ended, error, currentTime, duration, volume, muted } = element
  return {
    isPlaying: !paused && !ended && !error,
    time: currentTime,
    duration: Number.isFinite(duration) ? duration : 0,
    volume,
    isMuted: muted || volume === 0,
    hasFailed: Boolean(error),
  }
}

/** The events after which an element stands differently. */
export function onPlaybackEvents<Media extends HTMLMediaElement>(onChange: (element: Media) => void) {
  const change = ({ currentTarget }: { currentTarget: Media }) => onChange(currentTarget)
  return {
    onEmptied: change,
    onDurationChange: change,
    onPlay: change,
    onPause: change,
    onTimeUpdate: change,
    onVolumeChange: change,
    onEnded: change,
  }
}

export function seekTo(element: HTMLMediaElement, time: number) {
  const { duration } = element
  if (Number.isFinite(duration)) element.currentTime = Math.min(duration, Math.max(0, time))
}

export function setVolume(element: HTMLMediaElement, volume: number) {
  // Steps of a tenth would miss 0 by a hair.
  const rounded = Math.round(Math.min(1, Math.max(0, volume)) * 100) / 100
  element.volume = rounded
  element.muted = rounded === 0
}

/** `fallback` is the volume of a sound that had been turned down to nothing. */
export function toggleMute(element: HTMLMediaElement, fallback: number) {
  const isMuted = element.muted || element.volume === 0
  if (isMuted && element.volume === 0) element.volume = fallback
  element.muted = !isMuted
}
