import { type RefObject, useEffect } from 'react'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { clamp } from '@/frontend/lib/values/clamp'

/** Pixels that the names of the tracks and the ruler take from the timeline. */
const headerWidth = 192
const rulerHeight = 28
/** Pixels of a clip by which people find it. */
const foundBy = 80

/** The width in which clips are seen. */
export const roomForClips = (view: HTMLElement) => view.clientWidth - headerWidth

/** Leads to a time that isn't in view. While the playhead is dragged there, the view goes no further than needed. */
export function showTime(view: HTMLElement, time: number, width = 0): void {
  const { isDraggingPlayhead, zoom } = readCutEditor()
  const room = roomForClips(view)
  const place = time * zoom - view.scrollLeft
  if (place >= 0 && place + width <= room) return
  const border = place < 0 ? 0 : room
  view.scrollTo({ left: time * zoom - (isDraggingPlayhead ? border : room / 2) })
}

function showLane(view: HTMLElement, { offsetTop, offsetHeight }: HTMLElement): void {
  const highest = offsetTop - rulerHeight
  const lowest = Math.min(highest, offsetTop + offsetHeight - view.clientHeight)
  view.scrollTo({ top: clamp(view.scrollTop, lowest, highest) })
}

/** Leads to where something was added, or where somebody goes although the playhead is there already. */
export function useSoughtPlace(scroller: RefObject<HTMLElement | null>): void {
  const place = useCutEditorStore(({ soughtPlace }) => soughtPlace)
  useEffect(() => {
    const view = scroller.current
    // A Cut that plays is followed.
    if (!view || !place || readCutEditor().isPlaying) return
    const { time, trackId } = place
    if (time !== undefined) showTime(view, time, trackId === undefined ? 0 : foundBy)
    const lanes = view.querySelectorAll<HTMLElement>('[data-track]')
    const lane = [...lanes].find(({ dataset }) => dataset.track === trackId)
    if (lane) showLane(view, lane)
  }, [place, scroller])
}
