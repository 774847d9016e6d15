import type { CanvasDrag } from '@/frontend/lib/books/page-editor/canvas-drag'
import type { PlacedLayer } from '@/frontend/lib/books/pages/placed-layers'
import { hasFreePicture } from './use-picture-framing'

/** Tells what a press would do, and goes on telling it while something is pulled, wherever the pointer is by then. */
export function canvasCursor(drag: CanvasDrag | undefined, hovered: PlacedLayer | undefined) {
  if (drag) {
    if (drag.mode === 'divider') return drag.axis === 'vertical' ? 'cursor-col-resize' : 'cursor-row-resize'
    if (drag.mode === 'resize') return 'cursor-nwse-resize'
    return drag.mode === 'move' ? 'cursor-move' : 'cursor-grabbing'
  }
  if (hovered && hasFreePicture(hovered.layer)) return 'cursor-grab'
  return hovered && !hovered.layer.locked ? 'cursor-move' : 'cursor-default'
}
