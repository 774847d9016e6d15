import { type PointerEvent, useState } from 'react'
import type { PlacedLayer } from '@/frontend/lib/books/pages/placed-layers'

/** The layer that a press would mean. */
export function useHoveredLayer(
  placed: readonly PlacedLayer[],
  under: (event: PointerEvent) => PlacedLayer | undefined,
) {
  const [hoveredId, setHovered] = useState<string>()
  return {
    hovered: placed.find(({ layer }) => layer.id === hoveredId),
    onPointerMove: (event: PointerEvent) => {
      // Handles lie over the layer, and say themselves what they do.
      const isOnPage = event.target === event.currentTarget
      if (event.buttons === 0) setHovered(isOnPage ? under(event)?.layer.id : undefined)
    },
    onPointerLeave: () => setHovered(undefined),
  }
}
