import type { PlacedLayer } from '@/frontend/lib/pages/placed-layers'
import { OnLayer } from './on-layer'

/** Around a layer that is selected, or faintly around the one that would be. */
export function LayerRing({ item, scale, isFaint }: { item: PlacedLayer; scale: number; isFaint?: boolean }) {
  return (
    <OnLayer
      box={item.box}
      scale={scale}
      className={
        isFaint ? 'ring-1 ring-(--mark)/45' : 'ring-[1.5px] ring-(--mark) inset-ring inset-ring-white/70'
      }
    />
  )
}
