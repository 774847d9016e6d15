import type { Point } from '@/frontend/lib/making/masks/paint-stroke'

/** Shows on any picture how large the brush is. */
export function BrushRing({ at, size }: { at: Point; size: number }) {
  return (
    <span
      aria-hidden
      style={{ left: at.x, top: at.y, width: size, height: size }}
      className="pointer-events-none absolute -translate-1/2 rounded-full border border-white shadow-[0_0_0_1px_rgb(0_0_0/60%),inset_0_0_0_1px_rgb(0_0_0/60%)]"
    />
  )
}
