import type { LayerOf, PanelSettings, Point } from '@/frontend/lib/records/page'
import { clamp } from '@/frontend/lib/values/clamp'
import { resolveCornerPoints } from './frame-outline'

/** The frame of a panel whose line wavers as if a hand had drawn it. */
export const isHandDrawnStroke = ({ strokeStyle, strokeWidth = 0 }: PanelSettings): boolean =>
  strokeStyle === 'hand-drawn' && strokeWidth > 0

/** Two lines round a box: the frame as it is drawn by hand, and a fainter second go. */
export interface HandDrawnOutline {
  primary: Point[]
  echo: Point[]
}

/** The id of the panel makes its line: it is the same at every drawing and in every size. */
export function handDrawnOutlinePoints({
  id,
  width,
  height,
  settings,
}: LayerOf<'placeholder'>): HandDrawnOutline {
  const { strokeWidth = 1, strokeRoughness = 1 } = settings
  const vertices = resolveCornerPoints(settings).map(({ x, y }) => ({ x: x * width, y: y * height }))
  const strength = Math.max(1.5, 0.65 * strokeWidth) * clamp(strokeRoughness, 0, 2)
  const spacing = Math.max(24, 0.035 * Math.min(width, height))

  const draw = (pass: number) =>
    vertices.flatMap((start, edge) => {
      const end = vertices[(edge + 1) % vertices.length] ?? start
      const [dx, dy] = [end.x - start.x, end.y - start.y]
      const length = Math.hypot(dx, dy)
      const count = Math.max(2, Math.ceil(length / spacing))
      return Array.from({ length: count }, (_, index) => {
        const way = index / count
        // The line always meets its corners.
        const freedom = Math.min(1, 3 * Math.sin(Math.PI * way)) * (pass === 0 ? 1 : 0.55)
        const offset = (jitter(`${id}:${edge}:${index}:${pass}`) * strength * freedom) / (length || 1)
        return { x: start.x + way * dx - offset * dy, y: start.y + way * dy + offset * dx }
      })
    })
  return { primary: draw(0), echo: draw(1) }
}

/** From -1 to 1. */
function jitter(text: string): number {
  let hash = 2_166_136_261
  for (let index = 0; index < text.length; index++) {
    hash = Math.imul(hash ^ text.charCodeAt(index), 16_777_619)
  }
  return ((hash >>> 0) / 4_294_967_295) * 2 - 1
}
