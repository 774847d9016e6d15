/*
 * Draws small outlines of page layouts as SVG, from a grid's columns and rows, from a dynamic
 * layout or from saved layers. Each kind is first turned into boxes in the same 40 by 52 space,
 * and `Outline` then draws a box as a rectangle or, with corners given, as a polygon.
 */
import type { ReactNode } from 'react'
import { buildDynamicLayout } from '@/frontend/lib/books/pages/dynamic-layouts'
import type { TemplateLayer } from '@/frontend/lib/books/pages/layout-template'
import type { Box, CornerPoints } from '@/frontend/lib/records/page'

const width = 40
const height = 52
const gap = 3

function Thumbnail({ children }: { children: ReactNode }) {
  return (
    <svg
      aria-hidden
      viewBox={`0 0 ${width} ${height}`}
      className="w-full overflow-visible fill-none stroke-ink-2"
      strokeWidth="1"
    >
      {children}
    </svg>
  )
}

/** A panel as its outline. A corner that isn't given lies in that of the box. */
function Outline({ x, y, width, height, corners }: Box & { corners?: Partial<CornerPoints> }) {
  // `width` and `height` are those of the box here and hide the constants of the same name above.
  if (!corners) return <rect x={x} y={y} width={width} height={height} rx="1" />
  const {
    topLeft = { x: 0, y: 0 },
    topRight = { x: 1, y: 0 },
    bottomRight = { x: 1, y: 1 },
    bottomLeft = { x: 0, y: 1 },
  } = corners
  // In order around the panel; another order would make the sides cross. Corners are fractions of
  // the box: with x 10 and width 20, a corner at 0.25 lies at 15.
  const points = [topLeft, topRight, bottomRight, bottomLeft]
  return (
    <polygon points={points.map((point) => `${x + point.x * width},${y + point.y * height}`).join(' ')} />
  )
}

export function GridLayoutThumbnail({ columns, rows }: { columns: number; rows: number }) {
  // Gaps lie between cells and not at the edge: three columns leave 40 - 6 = 34, about 11.3 for
  // each.
  const cellWidth = (width - gap * (columns - 1)) / columns
  const cellHeight = (height - gap * (rows - 1)) / rows
  return (
    <Thumbnail>
      {Array.from({ length: columns * rows }, (_, index) => (
        <Outline
          // oxlint-disable-next-line react/no-array-index-key -- cells are nothing but their place
          key={index}
          x={(index % columns) * (cellWidth + gap)}
          y={Math.floor(index / columns) * (cellHeight + gap)}
          width={cellWidth}
          height={cellHeight}
        />
      ))}
    </Thumbnail>
  )
}

/**
 * Brings the 1000 by 1300 page used below to 40 by 52, so these numbers have to change together.
 */
const scale = 0.04

export function DynamicLayoutThumbnail({ layoutId }: { layoutId: string }) {
  const panels = buildDynamicLayout(layoutId, 1000, 1300, { marginPx: 40, gutterPx: 20 })
  return (
    <Thumbnail>
      {panels.map((panel) => (
        <Outline
          key={panel.id}
          x={panel.x * scale}
          y={panel.y * scale}
          width={panel.width * scale}
          height={panel.height * scale}
          corners={panel.settings.cornerPoints}
        />
      ))}
    </Thumbnail>
  )
}

export function SavedLayoutThumbnail({ layers }: { layers: readonly TemplateLayer[] }) {
  // Fractions are of the whole page. A width of 0.005 would come to 0.2 units, so it is raised to
  // 0.5 to remain visible.
  return (
    <Thumbnail>
      {layers.map((layer, index) => (
        <Outline
          // oxlint-disable-next-line react/no-array-index-key -- saved layers have no ids
          key={index}
          x={layer.xFraction * width}
          y={layer.yFraction * height}
          width={Math.max(0.5, layer.widthFraction * width)}
          height={Math.max(0.5, layer.heightFraction * height)}
          corners={layer.settings.cornerPoints as Partial<CornerPoints> | undefined}
        />
      ))}
    </Thumbnail>
  )
}
