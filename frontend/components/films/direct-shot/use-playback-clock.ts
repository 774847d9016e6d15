/*
 * Keeps the progress of the playing Shot in a ref, so that reading or reporting it at every frame
 * causes no render. Clips report their fraction, while stills and empty Shots are timed from the
 * moment they came on.
 */
import { useCallback, useLayoutEffect, useRef } from 'react'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { EMPTY_PLAYBACK_MS, STILL_PLAYBACK_MS } from '@/frontend/lib/films/storyboards/sequence-timing'
import type { SequencePlayback } from '@/frontend/lib/films/storyboards/sequence-view'
import { representativeShotMedia } from '@/frontend/lib/films/takes/representative-media'

interface PlaybackClock {
  index: number
  step: number
  shotId: string
  /** Of the clip on the stage. */
  fraction: number
  /** When a picture came on the stage; clips tell their time themselves. */
  startedAt?: number
  durationMs: number
}

/** How far the playing Shot has come, for whoever draws it at every frame. */
export function usePlaybackClock(shot: Shot, playback: SequencePlayback, isPlayingHere: boolean) {
  const clock = useRef<PlaybackClock>(undefined)
  const media = representativeShotMedia(shot)
  const isClip = media?.role === 'clip_candidate'
  const durationMs = media ? STILL_PLAYBACK_MS : EMPTY_PLAYBACK_MS
  const { index, step } = playback

  // Runs before the browser paints, so the first drawn frame already reads the new clock. A change
  // of step alone also restarts it.
  useLayoutEffect(() => {
    const startedAt = isClip ? undefined : performance.now()
    clock.current = isPlayingHere
      ? { index, step, shotId: shot.id, fraction: 0, startedAt, durationMs }
      : undefined
  }, [isPlayingHere, index, step, shot.id, isClip, durationMs])

  const report = useCallback((fraction: number) => {
    if (clock.current) clock.current.fraction = fraction
  }, [])
  const fractionOf = useCallback((index: number, shotId: string): number => {
    const now = clock.current
    // With no clock, or for another place in the sequence, progress is 0.
    if (now?.index !== index || now.shotId !== shotId) return 0
    if (now.startedAt === undefined) return now.fraction
    // With a durationMs of 4000, 1000 ms gives 0.25 and 5000 ms stays at 1.
    return Math.min(1, (performance.now() - now.startedAt) / now.durationMs)
  }, [])
  return { report, fractionOf }
}
