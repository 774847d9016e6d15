/*
 * Shows a square handle on each corner of a frame and an outline that joins them. Both are drawn
 * from the same resolved points, so they stay together, and a press hands a 'corner' drag to
 * onPull, which does the actual moving.
 */
import { frameCorners } from '@/frontend/lib/books/page-editor/drag-shapes'
import { type Frame, resolveCornerPoints } from '@/frontend/lib/books/pages/frame-outline'
import { pathString, polygon } from '@/frontend/lib/books/pages/paths'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { CanvasHandle, type HandlesProps } from './canvas-handle'
import { HandleOutline } from './handle-outline'
import { OnLayer } from './on-layer'

/** The four corners of a frame, each of which can be pulled within its box. */
export function FrameCorners({ item, scale, onPull, frame }: HandlesProps & { frame: Frame }) {
  const copy = useStudioCopy()
  // Corner points are fractions of the box, handles take percent: 0.25 becomes 25.
  const points = resolveCornerPoints(frame.settings).map(({ x, y }) => ({ x: x * 100, y: y * 100 }))
  return (
    <OnLayer box={item.box} scale={scale}>
      <HandleOutline path={pathString(polygon(points))} />
      {frameCorners.map((corner, index) => {
        // Corners and points are matched by index, so frameCorners and resolveCornerPoints must
        // keep the same order. A missing point would put its handle at the top left.
        const { x = 0, y = 0 } = points[index] ?? {}
        return (
          <CanvasHandle
            key={corner}
            x={x}
            y={y}
            look="square"
            title=""
            label={copy('Edit {0} corner', corner)}
            onPress={(press) => onPull(press, { mode: 'corner', layerId: frame.id, corner })}
          />
        )
      })}
    </OnLayer>
  )
}
