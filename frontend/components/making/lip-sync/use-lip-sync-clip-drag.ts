import { type PointerEvent, useEffect, useMemo, useRef, useState } from 'react'
import { scrollAtEdges } from '@/frontend/components/media/timelines/scroll-at-edges'
import { type ClipDrag, dragClip } from '@/frontend/lib/making/lip-sync/edit-clips'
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
 * Moves and trims clips with the pointer. Until it is let go the tracks are only shown as they would become, so that
 * whatever else changes meanwhile isn't lost.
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
  const shownTracks = useMemo(
    () => (dragged ? dragClip(tracks, dragged.drag, filmEnd) : tracks),
    [tracks, dragged, filmEnd],
  )
  return { shownTracks, ...dragged, begin, cancel: end }
}

const trackAt = ({ x, y }: { x: number; y: number }) =>
  document.elementFromPoint(x, y)?.closest<HTMLElement>('[data-track-id]')?.dataset.trackId
