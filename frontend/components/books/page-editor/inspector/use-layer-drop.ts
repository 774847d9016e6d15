/*
 * Turns drag events on the layer list into moves in the stack. A drag carries the layer id,
 * hovering a row marks its upper or lower half, and the drop moves the layer there; a drop beside
 * the rows takes it out of its parent.
 */
import { type DragEvent, useMemo, useState } from 'react'
import { activePage } from '@/frontend/lib/books/page-editor/shown-page'
import { useOpenPageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { moveLayerRelative } from '@/frontend/lib/books/pages/stack-layers'

/** What only rows of this list carry, so that nothing else can be dropped here. */
const carried = 'text/layer-id'

/**
 * The row and the half of it to mark; undefined while no row is hovered.
 */
interface DropPlace {
  layerId: string
  side: 'above' | 'below'
}

export type LayerRowEvents = ReturnType<typeof useLayerDrop>['rowEvents']

/** Puts layers above, below or into each other by dragging their rows. */
export function useLayerDrop() {
  const { actions, getState } = useOpenPageEditor()
  const [place, setPlace] = useState<DropPlace>()

  const rowEvents = useMemo(() => {
    const sideOf = ({ currentTarget, clientY }: DragEvent): DropPlace['side'] => {
      // A row at 100 with height 40 splits at 120: 119 is above, 120 is below.
      const { top, height } = currentTarget.getBoundingClientRect()
      return clientY < top + height / 2 ? 'above' : 'below'
    }
    return (layerId: string) => ({
      draggable: true,
      onDragStart: (event: DragEvent) => {
        // Otherwise a row around this one would replace the id with its own.
        event.stopPropagation()
        event.dataTransfer.setData(carried, layerId)
        event.dataTransfer.effectAllowed = 'move'
      },
      onDragOver: (event: DragEvent) => {
        if (!accepts(event)) return
        const side = sideOf(event)
        // Dragover fires again and again; returning the same object spares a render.
        setPlace((shown) => (shown?.layerId === layerId && shown.side === side ? shown : { layerId, side }))
      },
      onDragLeave: ({ currentTarget, relatedTarget }: DragEvent) => {
        // Leaving also fires on the way to a child of the row, which must not clear the mark.
        if (!(relatedTarget instanceof Node && currentTarget.contains(relatedTarget))) setPlace(undefined)
      },
      // Also clears the mark when the drag is cancelled.
      onDragEnd: () => setPlace(undefined),
      onDrop: (event: DragEvent) => {
        if (!accepts(event)) return
        setPlace(undefined)
        const dragged = event.dataTransfer.getData(carried)
        // The side is measured inside the update, which relies on the update running while the
        // event is still being handled.
        actions.updateActivePage((page) => moveLayerRelative(page, dragged, layerId, sideOf(event)))
      },
    })
  }, [actions])

  /** Beside all rows, a layer is taken out of whatever holds it. */
  const listEvents = {
    onDragOver: accepts,
    onDrop: (event: DragEvent) => {
      if (!accepts(event)) return
      const dragged = event.dataTransfer.getData(carried)
      const layer = activePage(getState())?.layers.find(({ id }) => id === dragged)
      // A layer without a parent is left alone.
      if (layer?.parentId) actions.makeLayerRoot(dragged)
    },
  }
  return { place, rowEvents, listEvents }
}

/**
 * Looks only at the types, since browsers hide the data until the drop. Preventing the default is
 * what allows a drop, and stopping the event keeps a drop on a row from also counting as one on
 * the list.
 */
function accepts(event: DragEvent): boolean {
  if (!event.dataTransfer.types.includes(carried)) return false
  event.preventDefault()
  event.stopPropagation()
  return true
}
