/*
 * Draws one layer of a page together with the layers inside it, by calling itself for each child.
 * The marks of a layer are split into four groups that are painted in a fixed order around its
 * content: ground below, then the content, the border, the inner layers, the frame, and last the
 * sketch. What is drawn in the content depends on the layer's type, while the page and the display
 * flags are handed down unchanged through the nesting.
 */
import { breakoutClip } from '@/frontend/lib/pages/breakouts'
import { layerMarks, type Mark, pathOf } from '@/frontend/lib/pages/layer-marks'
import type { DrawnLayer } from '@/frontend/lib/pages/layer-order'
import type { ChapterPage, PageLayer } from '@/frontend/lib/pages/page'
import { EmptyPanelLabel } from './empty-panel-label'
import { PagePicture } from './page-picture'
import { PageText } from './page-text'

interface PageLayerViewProps {
  item: DrawnLayer
  page: ChapterPage
  hasLabels: boolean
  isMiniature: boolean
  /** The layer in which this one is drawn, unless that is the page. */
  holder?: PageLayer
}

export function PageLayerView({ item, holder, ...view }: PageLayerViewProps) {
  const { layer, inside } = item
  const { ground, border, frame, sketch } = layerMarks(layer)
  // Panels and images clip what reaches beyond their box, inner layers included. Other types let
  // it spill over.
  const cutsOff = layer.type === 'placeholder' || layer.type === 'image'
  // Positions are stored relative to the page, but a child is placed inside its holder's element,
  // so the holder's origin is taken off: a child at x 150 in a holder at x 100 gets left 50. Being
  // nested, the child also turns and fades with its holder. The sketch stands outside the clipped
  // box, so it isn't cut off with the rest.
  return (
    <div
      className="absolute"
      style={{
        left: layer.x - (holder?.x ?? 0),
        top: layer.y - (holder?.y ?? 0),
        width: layer.width,
        height: layer.height,
        rotate: `${layer.rotation}deg`,
        opacity: layer.settings.opacity as number | undefined,
      }}
    >
      <div className={cutsOff ? 'absolute inset-0 overflow-clip' : 'absolute inset-0'}>
        <Marks marks={ground} />
        <LayerContent layer={layer} {...view} />
        <Marks marks={border} />
        {inside.map((child) => (
          <PageLayerView key={child.layer.id} item={child} holder={layer} {...view} />
        ))}
        <Marks marks={frame} />
      </div>
      <Marks marks={sketch} />
    </div>
  )
}

function LayerContent({
  layer,
  page,
  hasLabels,
  isMiniature,
}: Omit<PageLayerViewProps, 'item' | 'holder'> & { layer: PageLayer }) {
  switch (layer.type) {
    case 'text':
      return <PageText layer={layer} />
    case 'placeholder':
    case 'shape':
    case 'image': {
      // With a breakout outline, the picture is stretched at zoom 1 and clipped by the even-odd
      // rule. Without one, the layer's own settings and outline apply.
      const outside = breakoutClip(layer, page.layers)
      return (
        <>
          {layer.type === 'placeholder' && hasLabels && <EmptyPanelLabel panel={layer} page={page} />}
          <PagePicture
            settings={outside ? { ...layer.settings, fit: 'stretch', imageZoom: 1 } : layer.settings}
            isMiniature={isMiniature}
            clipPath={outside ? `path(evenodd, '${outside}')` : `path('${pathOf(layer)}')`}
          />
        </>
      )
    }
    // Other types have no content of their own, but their marks and inner layers are still drawn.
    default:
      return null
  }
}

function Marks({ marks }: { marks: readonly Mark[] }) {
  if (marks.length === 0) return null
  return (
    <svg aria-hidden className="pointer-events-none absolute inset-0 size-full overflow-visible">
      {marks.map(({ path, fill = 'none', stroke, strokeWidth, dashes, isRound, opacity }, index) => (
        <path
          key={index}
          d={path}
          fill={fill}
          stroke={stroke}
          strokeWidth={strokeWidth}
          strokeDasharray={dashes?.join(' ')}
          strokeLinecap={isRound ? 'round' : undefined}
          strokeLinejoin={isRound ? 'round' : undefined}
          opacity={opacity}
        />
      ))}
    </svg>
  )
}
