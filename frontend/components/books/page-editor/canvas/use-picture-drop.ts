/*
 * Finds the frame under a picture that is dragged over the page, and passes a dropped picture on
 * to onImageDrop with the id of that frame. Dragging over keeps the target up to date for display;
 * the drop looks the layer up again by its own point. What was dropped is judged by readImageDrop.
 */
import { type DragEvent, useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { layerBelowGroups } from '@/frontend/lib/books/page-editor/pressed-layer'
import { isFrame } from '@/frontend/lib/books/pages/frame-outline'
import type { PlacedLayer } from '@/frontend/lib/books/pages/placed-layers'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { type ImageDrop, readImageDrop } from './image-drop'
import type { PageDrag } from './use-page-drag'

/** Lets pictures be dropped into panels, pictures and shapes. */
export function usePictureDrop(
  placed: readonly PlacedLayer[],
  { pagePoint }: PageDrag,
  onImageDrop?: (layerId: string, drop: ImageDrop) => void,
) {
  const copy = useStudioCopy()
  const [targetId, setTargetId] = useState<string>()
  // Only the layer that layerBelowGroups finds is considered. If it is locked or no frame, there
  // is no target, even if a frame lies beneath it.
  const target = (event: DragEvent) => {
    const layer = layerBelowGroups(pagePoint(event), placed)?.layer
    return layer && isFrame(layer) && !layer.locked ? layer : undefined
  }
  const handlers = {
    // Else the window would open what is dropped, in the Studio's place.
    onDragOver: (event: DragEvent) => {
      event.preventDefault()
      const layer = target(event)
      // With 'none' the browser refuses the drop. Browsers keep the dragged data hidden until the
      // drop, so a frame shows 'copy' for words as well, and these are turned down only in onDrop.
      event.dataTransfer.dropEffect = layer ? 'copy' : 'none'
      setTargetId(layer?.id)
    },
    onDragLeave: () => setTargetId(undefined),
    onDrop: (event: DragEvent) => {
      event.preventDefault()
      setTargetId(undefined)
      const layer = target(event)
      if (!layer) return
      const drop = readImageDrop(event.dataTransfer)
      if (drop) onImageDrop?.(layer.id, drop)
      else toast.error(copy('Only pictures can be dropped here.'))
    },
  }
  /** Where a picture would go that is held over the page. */
  return { handlers, target: placed.find(({ layer }) => layer.id === targetId) }
}
