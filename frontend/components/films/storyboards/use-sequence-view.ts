import { useEffect, useEffectEvent, useReducer } from 'react'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { EMPTY_PLAYBACK_MS, STILL_PLAYBACK_MS } from '@/frontend/lib/films/storyboards/sequence-timing'
import { firstView, sequenceView, shownShotId } from '@/frontend/lib/films/storyboards/sequence-view'
import { representativeShotMedia } from '@/frontend/lib/films/takes/representative-media'

interface SequenceViewOptions {
  shots: readonly Shot[]
  /** The Shot that the address names. */
  requestedId: string | null
  /** Writes the shown Shot into the address. */
  onShow: (shotId: string) => void
}

/** Which Shot of a sequence is open, and the playing of them all. */
export function useSequenceView({ shots, requestedId, onShow }: SequenceViewOptions) {
  const [view, change] = useReducer(sequenceView, firstView)
  const { playback, chosenId } = view
  const shotIds = shots.map(({ id }) => id)
  const shownId = shownShotId({ view, shotIds, requestedId })
  const shot = shots.find(({ id }) => id === shownId)

  const tellShown = useEffectEvent(onShow)
  useEffect(() => {
    // A film that plays writes no history.
    if (playback.active || !shownId) return
    if (shownId !== requestedId) tellShown(shownId)
    else if (chosenId) change({ type: 'arrive' })
  }, [playback.active, shownId, requestedId, chosenId])

  const advance = () => change({ type: 'advance', shotIds })
  const advanceLater = useEffectEvent(advance)
  const media = shot && representativeShotMedia(shot)
  const wait = media ? STILL_PLAYBACK_MS : EMPTY_PLAYBACK_MS
  const isClip = media?.role === 'clip_candidate'
  useEffect(() => {
    if (!playback.active || isClip) return undefined
    const timer = setTimeout(() => advanceLater(), wait)
    return () => clearTimeout(timer)
  }, [playback, isClip, wait])

  const stop = () => change({ type: 'stop', shotIds })
  const stopForWriting = useEffectEvent(({ target }: FocusEvent) => {
    if (target instanceof Element && target.matches('textarea, input:not([type="range"])')) stop()
  })
  useEffect(() => {
    if (!playback.active) return undefined
    // Whoever is about to write means the Shot that they see, not the one that plays a moment later.
    const listen = (event: FocusEvent) => stopForWriting(event)
    document.addEventListener('focusin', listen)
    return () => document.removeEventListener('focusin', listen)
  }, [playback.active])

  return {
    shot,
    playback,
    choose: (shotId: string) => change({ type: 'choose', shotId }),
    togglePlayback: () => (playback.active ? stop() : shots.length > 0 && change({ type: 'play' })),
    stop,
    advance,
  }
}
