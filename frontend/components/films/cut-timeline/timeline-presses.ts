import type { PointerEvent } from 'react'
import { pressedTime } from '@/frontend/lib/films/cut-document/pressed-time'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'

/** Pixels beside the playhead that still belong to it. */
const nearPlayhead = 7

const isScrollingTouch = ({ pointerType, target }: PointerEvent) =>
  pointerType === 'touch' && !(target as Element).closest('[data-scrubs]')

function emptyLaneAt({ target }: PointerEvent) {
  const { track, clip } = (target as Element).closest<HTMLElement>('[data-track], [data-clip]')?.dataset ?? {}
  return clip === undefined ? track : undefined
}

function timeAt({ clientX, currentTarget }: PointerEvent) {
  return Math.max(0, (clientX - currentTarget.getBoundingClientRect().left) / readCutEditor().zoom)
}

function scrub(event: PointerEvent) {
  const { setCurrentTime, project, zoom } = readCutEditor()
  if (project) setCurrentTime(pressedTime(timeAt(event), zoom, project.timeline))
}

/**
 * What a press beside all clips does: it selects a track, else moves the playhead, whose line can be taken everywhere.
 * Beneath the ruler a finger scrolls, so that there only a tap counts.
 */
export const timelinePresses = {
  onPointerDown(event: PointerEvent) {
    if (event.button !== 0 || isScrollingTouch(event)) return
    const { currentTime, zoom, selectTrack, clearSelection, setIsDraggingPlayhead } = readCutEditor()
    const lane = emptyLaneAt(event)
    // On the ruler every frame can be reached, also those beneath the line.
    const takesPlayhead =
      lane === undefined
        ? (event.target as Element).closest('[data-playhead]') !== null
        : Math.abs(timeAt(event) - currentTime) * zoom <= nearPlayhead
    if (lane !== undefined && !takesPlayhead) {
      selectTrack(lane)
      return
    }
    event.currentTarget.setPointerCapture(event.pointerId)
    setIsDraggingPlayhead(true)
    if (takesPlayhead) return
    clearSelection()
    scrub(event)
  },
  onPointerMove(event: PointerEvent) {
    if (event.currentTarget.hasPointerCapture(event.pointerId)) scrub(event)
  },
  onPointerUp(event: PointerEvent) {
    const lane = isScrollingTouch(event) ? emptyLaneAt(event) : undefined
    if (lane !== undefined) readCutEditor().selectTrack(lane)
  },
  onLostPointerCapture: () => readCutEditor().setIsDraggingPlayhead(false),
}
