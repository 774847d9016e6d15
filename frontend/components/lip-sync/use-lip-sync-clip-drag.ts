/*
 * Turns a press on a clip into a move or a trim. Each pointer move computes the whole drag anew
 * from the press and stores it as state, from which shownTracks is derived as a preview. Only
 * letting go hands an edit to change; cancelling or unmounting drops the preview's listeners
 * without one.
 */
import { type PointerEvent, useEffect, useMemo, useRef, useState } from 'react'
import { type ClipDrag, dragClip } from '@/frontend/lib/lip-sync/edit-clips'
import type { LipSyncClip, LipSyncTracks } from '@/frontend/lib/lip-sync/lip-sync-tracks'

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
  // Holds the listeners of the current press. Aborting it removes all three from the window at
  // once.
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
    // Read during the press because currentTarget is only set while the event is being dispatched.
    const content = press.currentTarget.closest('[data-timeline]')
    // The timeline may be scrolled meanwhile.
    const pointerTime = ({ clientX }: { clientX: number }) =>
      (clientX - (content?.getBoundingClientRect().left ?? 0)) / zoom
    // A time on the timeline instead of a screen position, so scrolling counts as movement. At
    // zoom 100, a press at x 300 with the left edge at 0 is 3 s; at x 350 with the edge scrolled
    // to -200 it is 5.5 s, a shift of 2.5 s.
    const pressedAt = pointerTime(press)
    // Kept beside the state because the listeners outlive the render that made them and would see
    // its old dragged value. It stays undefined for a mere press, and then drop edits nothing.
    let drag: ClipDrag | undefined

    listening.current?.abort()
    const { signal } = (listening.current = new AbortController())
    const follow = (event: globalThis.PointerEvent) => {
      const { clientX: x, clientY: y } = event
      // Only the start of a move has to pass the threshold. Once it has, the clip can be brought
      // back to within 5 pixels of the press; trims follow from the first movement.
      if (!drag && kind === 'move' && Math.hypot(x - press.clientX, y - press.clientY) <= tremble) return
      // Rounded to whole milliseconds: 1.23456 becomes 1.235.
      const seconds = Math.round((pointerTime(event) - pressedAt) * 1000) / 1000
      const next: ClipDrag =
        kind === 'move'
          ? { kind, clipId, seconds, trackId: trackAt(x, y) ?? trackId }
          : { kind, clipId, seconds }
      drag = next
      setDragged({ drag: next, pointer: { x, y } })
    }
    const drop = () => {
      const dropped = drag
      // The edit is applied to the tracks as they are at this moment, not to those of the press.
      if (dropped) change((now) => dragClip(now, dropped, filmEnd))
      end()
    }
    window.addEventListener('pointermove', follow, { signal })
    window.addEventListener('pointerup', drop, { signal })
    window.addEventListener('pointercancel', end, { signal })
  }
  const shownTracks = useMemo(
    () => (dragged ? dragClip(tracks, dragged.drag, filmEnd) : tracks),
    [tracks, dragged, filmEnd],
  )
  return { shownTracks, ...dragged, begin, cancel: end }
}

/**
 * Finds the track under the pointer. Outside of any track it gives undefined, and the clip stays
 * on the track it was pressed in.
 */
const trackAt = (x: number, y: number) =>
  document.elementFromPoint(x, y)?.closest<HTMLElement>('[data-track-id]')?.dataset.trackId
