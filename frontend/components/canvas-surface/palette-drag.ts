import type { DragEvent } from 'react'
import { parseRecord } from '@/frontend/lib/values/json-record'

/** Palette and canvas know each other by it, so that nothing else that is dragged in counts. */
const dragType = 'application/x-tembrel-canvas'

/** Starts dragging a row of the palette; the canvas on which it is dropped reads the same record. */
export function startPaletteDrag(event: DragEvent<HTMLElement>, dragged: Record<string, string>): void {
  event.dataTransfer.setData(dragType, JSON.stringify(dragged))
  event.dataTransfer.effectAllowed = 'move'
  setPaletteDragImage(event)
}

/** Lets what comes from a palette be dropped. */
export function acceptPaletteDrag(event: DragEvent): void {
  if (!event.dataTransfer.types.includes(dragType)) return
  event.preventDefault()
  event.dataTransfer.dropEffect = 'move'
}

/** What was dropped; empty for anything that comes from elsewhere. */
export function readPaletteDrag(event: DragEvent): Record<string, unknown> {
  const dragged = event.dataTransfer.getData(dragType)
  if (dragged) event.preventDefault()
  return parseRecord(dragged)
}

/** The pointer carries the whole row: left alone, browsers cut its corners off and let the list shine through. */
export function setPaletteDragImage({ currentTarget: row, dataTransfer }: DragEvent<HTMLElement>): void {
  const { width, height } = row.getBoundingClientRect()
  const picture = row.cloneNode(true) as HTMLElement
  Object.assign(picture.style, {
    position: 'fixed',
    left: '-9999px',
    top: '-9999px',
    width: `${width}px`,
    height: `${height}px`,
    boxSizing: 'border-box',
    borderRadius: getComputedStyle(row).borderRadius || '0.5rem',
    overflow: 'hidden',
    opacity: '1',
    transform: 'none',
    pointerEvents: 'none',
  })
  document.body.append(picture)
  // The browser takes its picture at once, and can't before the copy has been laid out.
  picture.getBoundingClientRect()
  dataTransfer.setDragImage(picture, width / 2, height / 2)
  requestAnimationFrame(() => picture.remove())
}
