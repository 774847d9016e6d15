/*
 * Offers the kinds of entity that can be dragged onto the graph. The items come from
 * connectedKinds, and the id of an item is the kind itself, which startPaletteDrag puts into the
 * drag under paletteEntity. GraphFlow names the same field in dragField, so the two have to change
 * together.
 */
import { useMemo, useState } from 'react'
import { startPaletteDrag } from '@/frontend/components/canvas-surface/palette-drag'
import type { PaletteItem } from '@/frontend/components/canvas-surface/palette-item'
import { WorkflowToolPalette } from '@/frontend/components/canvas-surface/workflow-tool-palette'
import { ENTITY_TYPE_COLOR_CLASSES } from '@/frontend/components/entity-marks/entity-tints'
import { entityTypeIcons } from '@/frontend/components/entity-marks/entity-type-icon'
import { entityTypeLabel } from '@/frontend/components/entity-marks/entity-type-words'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { connectedKinds } from '@/frontend/lib/worlds/relationships/connected-entities'

/** What can be put on the graph. */
export function useGraphPaletteItems(): PaletteItem[] {
  const copy = useStudioCopy()
  // Of all that goes into an item, only copy can change between renders, so the array keeps its
  // identity until copy does. A kind without a colour entry gets an empty class.
  return useMemo(
    () =>
      connectedKinds.map((kind) => ({
        id: kind,
        label: copy(entityTypeLabel(kind)),
        Icon: entityTypeIcons[kind],
        iconClass: ENTITY_TYPE_COLOR_CLASSES[kind]?.icon ?? '',
      })),
    [copy],
  )
}

export function GraphPalette() {
  const copy = useStudioCopy()
  const items = useGraphPaletteItems()
  // Held here alone, so the palette is closed again whenever it is mounted anew.
  const [isOpen, setIsOpen] = useState(false)
  return (
    <WorkflowToolPalette
      paletteId="universe-graph-add-palette"
      variant="workflow"
      showSearch={false}
      triggerLabel={copy('Add on canvas')}
      heading={copy('Add to graph')}
      description={copy('Drag a character, place, or item onto the canvas')}
      isOpen={isOpen}
      onOpen={() => setIsOpen(true)}
      onClose={() => setIsOpen(false)}
      items={items}
      onItemDragStart={(kind) => (event) => startPaletteDrag(event, { paletteEntity: kind })}
    />
  )
}
