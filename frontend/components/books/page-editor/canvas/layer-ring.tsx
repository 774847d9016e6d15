/*
 * Draws the outline of a layer above the page, with OnLayer giving it the place, size and
 * rotation. Most shapes of layer need no more than a ring around their box; a slanted frame also
 * gets a line through its real corners.
 */
import { isFrame, isSlanted, resolveCornerPoints } from '@/frontend/lib/books/pages/frame-outline'
import { pathString, polygon } from '@/frontend/lib/books/pages/paths'
import type { PlacedLayer } from '@/frontend/lib/books/pages/placed-layers'
import { cn } from '@/frontend/lib/styling/cn'
import { HandleOutline } from './handle-outline'
import { OnLayer } from './on-layer'

/** Around a layer that is selected, or faintly around the one that would be. */
export function LayerRing({ item, scale, isFaint }: { item: PlacedLayer; scale: number; isFaint?: boolean }) {
  const { layer, box } = item
  // Two slanted panels can have the same box.
  const corners = isFrame(layer) && isSlanted(layer) ? resolveCornerPoints(layer.settings) : undefined
  // With corners, the ring of the box is always the faint one, and isFaint dims the slanted line
  // instead. Corner points are fractions of the box and HandleOutline draws in hundredths, so 0.25
  // becomes 25.
  return (
    <OnLayer
      box={box}
      scale={scale}
      className={
        isFaint || corners
          ? 'ring-1 ring-(--mark)/45'
          : 'ring-[1.5px] ring-(--mark) inset-ring inset-ring-white/70'
      }
    >
      {corners && (
        <div className={cn('absolute inset-0', isFaint && 'opacity-45')}>
          <HandleOutline
            path={pathString(polygon(corners.map(({ x, y }) => ({ x: x * 100, y: y * 100 }))))}
          />
        </div>
      )}
    </OnLayer>
  )
}
