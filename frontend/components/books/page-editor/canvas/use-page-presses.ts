import type { MouseEvent, PointerEvent, RefObject, WheelEvent } from 'react'
import { menuPlace } from '@/frontend/components/ui/pointer-menu'
import { layerBelowGroups, pressedLayer } from '@/frontend/lib/books/page-editor/pressed-layer'
import { useOpenPageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { freeLayers, layersInRect, type PlacedLayer } from '@/frontend/lib/books/pages/placed-layers'
import type { CanvasMarquee, PageDrag } from './use-page-drag'
import { usePictureFraming } from './use-picture-framing'

interface PressedPage {
  frame: RefObject<HTMLElement | null>
  placed: readonly PlacedLayer[]
  /** Pixels of the screen for each pixel of the page. */
  scale: number
  drag: PageDrag
  onWrite: (layerId: string) => void
}

/** Pixels of the page that a frame has to span before it selects anything. */
const smallestMarquee = 4

/** Pixels of the screen that a pointer hits easily. */
const thinnest = 8

/** What presses, clicks and the wheel do on the page, outside of its handles. */
export function usePagePresses({ frame, placed, scale, drag, onWrite }: PressedPage) {
  const { getState, actions } = useOpenPageEditor()
  const { framedPicture, zoomPicture } = usePictureFraming(frame)

  const under = (event: MouseEvent) => {
    const { selectedLayerIds: selectedIds, bubbleTextPlacementId: placementId } = getState()
    return pressedLayer(drag.pagePoint(event), placed, {
      selectedIds,
      placementId,
      thinnest: thinnest / scale,
    })
  }

  function selectWithin({ from, to }: CanvasMarquee, isAdditive: boolean) {
    const [width, height] = [Math.abs(to.x - from.x), Math.abs(to.y - from.y)]
    if (Math.max(width, height) < smallestMarquee) return
    const rect = { x: Math.min(from.x, to.x), y: Math.min(from.y, to.y), width, height }
    actions.selectLayers(layersInRect(freeLayers(placed), rect), isAdditive)
  }

  function press(event: PointerEvent) {
    // Other fingers are no other gestures.
    if (event.button !== 0 || !event.isPrimary) return
    const layer = under(event)?.layer
    const select = () => actions.selectLayer(layer?.id, event.shiftKey && layer !== undefined)
    if (layer && !layer.locked) {
      // While the words of a bubble are placed, the bubble stays selected.
      const isPlaced = layer.parentId !== undefined && layer.parentId === getState().bubbleTextPlacementId
      if (!isPlaced) select()
      drag.pull(event, { mode: 'move', layerId: layer.id })
      return
    }
    const picture = layer && framedPicture(layer)
    if (picture) drag.pull(event, { mode: 'image-position', layerId: layer.id, ...picture }, select)
    else drag.drawMarquee(event, (marquee) => selectWithin(marquee, event.shiftKey), select)
  }

  function openMenu(event: MouseEvent) {
    event.preventDefault()
    const layerId = under(event)?.layer.id
    if (layerId !== undefined && !getState().selectedLayerIds.includes(layerId)) actions.selectLayer(layerId)
    actions.show({ menu: { ...menuPlace(event), layerId } })
  }

  function write(event: MouseEvent) {
    const layer = layerBelowGroups(drag.pagePoint(event), placed)?.layer
    if (!layer || layer.locked || layer.id === getState().bubbleTextPlacementId) return
    actions.selectLayer(layer.id)
    onWrite(layer.id)
  }

  function zoom(event: WheelEvent) {
    const layer = under(event)?.layer
    if (layer && zoomPicture(layer, event.deltaY)) event.stopPropagation()
  }

  return {
    under,
    handlers: { onPointerDown: press, onContextMenu: openMenu, onDoubleClick: write, onWheel: zoom },
  }
}
