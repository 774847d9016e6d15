import { type PointerEvent, useState } from 'react'
import type { PlacedLayer } from '@/frontend/lib/pages/placed-layers'

/** The layer that a press would mean. */
export function useHoveredLayer(under: (event: PointerEvent) => PlacedLayer | undefined) {
  const [hovered, setHovered] = useState<PlacedLayer>()
  return {
    hovered,
    onPointerMove: (event: PointerEvent) => {
      // Handles lie over the layer, and say themselves what they do.
      const isOnPage = event.target === event.currentTarget
      if (event.buttons === 0) setHovered(isOnPage ? under(event) : undefined)
    },
    onPointerLeave: () => setHovered(undefined),
  }
}
