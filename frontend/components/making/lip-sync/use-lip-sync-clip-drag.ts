import { type KeyboardEvent, type PointerEvent, useEffect, useMemo, useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { scrollAtEdges } from '@/frontend/components/media/timelines/scroll-at-edges'
import { followArrowKeys } from '@/frontend/components/ui/follow-arrow-keys'
import { type ClipDrag, dragClip, stepClip } from '@/frontend/lib/making/lip-sync/edit-clips'
import type { LipSyncClip, LipSyncTracks } from '@/frontend/lib/making/lip-sync/lip-sync-tracks'

/** Pixels that a press may tremble before it counts as a drag. */
const tremble = 5

interface Dragged {
  drag: ClipDrag
  pointer: { x: number; y: number }
}

interface ClipDragOptions {
  tracks: LipSyncTracks
  change: (edit: (tracks: LipSyncTracks) => LipSyncTracks) => void
  /** Pixels a second. */
  zoom: number
  /** Seconds. */
  filmEnd: number
}

/**
 * Moves and trims clips with the pointer or the arrow keys. Until the pointer is let go the tracks are only shown as
 * they would become, so that whatever else changes meanwhile isn't lost.
 */
export function useLipSyncClipDrag({ tracks, change, zoom, filmEnd }: ClipDragOptions) {
  const [dragged, setDragged] = useState<Dragged>()
  const listening = useRef<AbortController>(undefined)
  useEffect(() => () => listening.current?.abort(), [])

  const end = () => {
    listening.current?.abort()
    setDragged(undefined)
  }
  const begin = (
    press: PointerEvent,
    kind: ClipDrag['kind'],
    { id: clipId }: LipSyncClip,
    trackId: string,
  ) => {
    const content = press.currentTarget.closest<HTMLElement>('[data-timeline]')
    if (!content) return
    let pointer = { x: press.clientX, y: press.clientY }
    // The timeline may be scrolled meanwhile.
    const pointerTime = () => (pointer.x - content.getBoundingClientRect().left) / zoom
    const pressedAt = pointerTime()
    let drag: ClipDrag | undefined

    const follow = () => {
      const seconds = Math.round((pointerTime() - pressedAt) * 1000) / 1000
      const next: ClipDrag =
        kind === 'move'
          ? { kind, clipId, seconds, trackId: trackAt(pointer) ?? trackId }
          : { kind, clipId, seconds }
      drag = next
      setDragged({ drag: next, pointer })
    }
    const move = ({ clientX: x, clientY: y }: globalThis.PointerEvent) => {
      pointer = { x, y }
      const distance = Math.hypot(x - press.clientX, y - press.clientY)
      if (drag || kind !== 'move' || distance > tremble) follow()
    }
    const drop = () => {
      const dropped = drag
      if (dropped) change((now) => dragClip(now, dropped, filmEnd))
      end()
    }
    listening.current?.abort()
    const { signal } = (listening.current = new AbortController())
    window.addEventListener('pointermove', move, { signal })
    window.addEventListener('pointerup', drop, { signal })
    window.addEventListener('pointercancel', end, { signal })
    scrollAtEdges(content, () => (drag ? pointer.x : undefined), follow, signal)
  }
  /** A tenth of a second at a time, or to the face above or below. */
  const followKeys = (
    press: KeyboardEvent<HTMLElement>,
    kind: ClipDrag['kind'],
    { id: clipId }: LipSyncClip,
    trackId: string,
  ) =>
    followArrowKeys(press, ({ x, y }) => {
      const content = press.currentTarget.closest('[data-timeline]')
      const next = tracks[tracks.findIndex(({ id }) => id === trackId) + Math.sign(y)]?.id ?? trackId
      const seconds = x / 10
      const step: ClipDrag =
        kind === 'move' ? { kind, clipId, seconds, trackId: next } : { kind, clipId, seconds }
      flushSync(() => change((now) => stepClip(now, step, filmEnd)))
      // On another track, the clip is drawn anew.
      if (kind === 'move' && next !== trackId)
        content?.querySelector<HTMLElement>(`[data-clip-id="${clipId}"]`)?.focus()
    })
  const shownTracks = useMemo(
    () => (dragged ? dragClip(tracks, dragged.drag, filmEnd) : tracks),
    [tracks, dragged, filmEnd],
  )
  return { shownTracks, ...dragged, begin, followKeys, cancel: end }
}

const trackAt = ({ x, y }: { x: number; y: number }) =>
  document.elementFromPoint(x, y)?.closest<HTMLElement>('[data-track-id]')?.dataset.trackId
