import { type PointerEvent, useEffect, useMemo, useRef, useState } from 'react'
import { scrollAtEdges } from '@/frontend/components/media/timelines/scroll-at-edges'
import type { Timeline } from '@/frontend/lib/films/cut-document/cut-types'
import { type ClipDrag, dragClips } from '@/frontend/lib/films/cut-document/drag-clips'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { locateClip } from '@/frontend/lib/films/cut-editor/edit-timeline'

/** Pixels that a press may tremble before it counts as a drag. */
const tremble = 6

interface Dragged {
  drag: ClipDrag
  pointer: { x: number; y: number }
}

const trackAt = ({ x, y }: Dragged['pointer']) =>
  document.elementFromPoint(x, y)?.closest<HTMLElement>('[data-track]')?.dataset.track

/**
 * Moves and trims clips with the pointer. Until it is let go they are only shown where they would come to lie, so that
 * whatever else changes meanwhile isn't lost.
 */
export function useCutClipDrag(timeline: Timeline) {
  const [dragged, setDragged] = useState<Dragged>()
  const listening = useRef<AbortController>(undefined)
  useEffect(() => () => listening.current?.abort(), [])

  const cancel = () => {
    listening.current?.abort()
    setDragged(undefined)
  }
  const begin = (press: PointerEvent, kind: ClipDrag['kind'], clipId: string) => {
    const content = press.currentTarget.closest<HTMLElement>('[data-timeline]')
    const { project, zoom, selectedClips, selectClip, dragClips: drop } = readCutEditor()
    const { track, clip } = locateClip(project?.timeline, clipId) ?? {}
    if (!content || !clip) return
    // Whoever still chooses what is selected moves only what was pressed.
    const isChoosing = press.shiftKey || press.metaKey || press.ctrlKey
    if (clip.locked || track?.locked) {
      if (!isChoosing) selectClip(clipId)
      return
    }
    const clipIds = !isChoosing && selectedClips.includes(clipId) ? selectedClips : [clipId]
    let pointer = { x: press.clientX, y: press.clientY }
    // The timeline may be scrolled meanwhile.
    const pointerTime = () => (pointer.x - content.getBoundingClientRect().left) / zoom
    const pressedAt = pointerTime()
    let drag: ClipDrag | undefined

    const follow = () => {
      const seconds = pointerTime() - pressedAt
      drag =
        kind === 'move'
          ? { kind, clipId, seconds, clipIds, trackId: trackAt(pointer) }
          : { kind, clipId, seconds }
      setDragged({ drag, pointer })
    }
    const move = ({ clientX: x, clientY: y }: globalThis.PointerEvent) => {
      pointer = { x, y }
      if (drag || Math.hypot(x - press.clientX, y - press.clientY) >= tremble) follow()
    }
    listening.current?.abort()
    const { signal } = (listening.current = new AbortController())
    const letGo = () => {
      if (drag) drop(drag)
      // All selected clips may be dragged by one of them. Whoever only presses it means it alone.
      else if (!isChoosing) selectClip(clipId)
      cancel()
    }
    window.addEventListener('pointermove', move, { signal })
    window.addEventListener('pointerup', letGo, { signal })
    window.addEventListener('pointercancel', cancel, { signal })
    scrollAtEdges(content, () => (drag ? pointer.x : undefined), follow, signal)
  }
  const shown = useMemo(() => {
    if (!dragged) return timeline
    const { sourceLengthOf } = readCutEditor()
    return dragClips(timeline, dragged.drag, sourceLengthOf(dragged.drag.clipId)).timeline
  }, [timeline, dragged])
  return { shown, ...dragged, begin, cancel }
}
