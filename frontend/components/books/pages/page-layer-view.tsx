/*
 * Draws one layer of a page and, by calling itself, the layers inside it. `layerMarks` splits the
 * painted lines and areas into four groups, and their order in the markup is the order of
 * painting: ground, content, border, inner layers, frame, and last the sketch. The memo around it
 * compares layers by identity, so a changed layer has to arrive as a new object; one changed in
 * place would keep its old drawing.
 */
import { memo } from 'react'
import { layerMarks, type Mark, pathOf } from '@/frontend/lib/books/pages/layer-marks'
import type { DrawnLayer } from '@/frontend/lib/books/pages/layer-order'
import type { PageLayer } from '@/frontend/lib/records/page'
import { withFields } from '@/frontend/lib/values/document-values'
import { EmptyPanelLabel } from './empty-panel-label'
import { MarkPaths } from './mark-paths'
import { PagePicture } from './page-picture'
import { PageText } from './page-text'

interface PageLayerViewProps {
  item: DrawnLayer
  pageWidth: number
  hasLabels: boolean
  isEditable: boolean
  isMiniature: boolean
  /** The layer in which this one is drawn, unless that is the page. */
  holder?: PageLayer
  /** What a picture is cut to that shows only outside of its panel. */
  outside?: string
}

/** Whoever pulls a layer draws the page with each move of the pointer: only what has changed is drawn again. */
export const PageLayerView = memo(
  function PageLayerView({ item, holder, outside, ...view }: PageLayerViewProps) {
    const { layer, inside } = item
    const { ground, border, frame, sketch } = layerMarks(layer)
    // Placeholders and images cut off what reaches beyond their box, inner layers included. The
    // sketch stands outside of the cutting box, so it is not cut with them.
    const cutsOff = layer.type === 'placeholder' || layer.type === 'image'
    // An inner layer is placed from the corner of its holder, while its own x and y count from the
    // same origin as the holder's: x 130 in a holder at x 100 becomes `left: 30`. `outside` is
    // taken out of `view` and so does not reach the inner layers.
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
          <LayerContent layer={layer} outside={outside} {...view} />
          <Marks marks={border} />
          {inside.map((child) => (
            <PageLayerView key={child.layer.id} item={child} holder={layer} {...view} />
          ))}
          <Marks marks={frame} />
        </div>
        <Marks marks={sketch} />
      </div>
    )
  },
  ({ item, ...view }, { item: nextItem, ...nextView }) =>
    isSameItem(item, nextItem) && withFields(view, nextView) === view,
)

/**
 * The items themselves may be new with each drawing; what counts are the layers in them, down
 * through all levels. Inner layers are compared place by place, so a new order is a change, too.
 */
const isSameItem = (one: DrawnLayer, other: DrawnLayer): boolean =>
  one.layer === other.layer &&
  one.inside.length === other.inside.length &&
  one.inside.every((item, index) => {
    const otherItem = other.inside[index]
    return otherItem !== undefined && isSameItem(item, otherItem)
  })

function LayerContent({
  layer,
  pageWidth,
  outside,
  hasLabels,
  isEditable,
  isMiniature,
}: Omit<PageLayerViewProps, 'item' | 'holder'> & { layer: PageLayer }) {
  switch (layer.type) {
    case 'text':
      return <PageText layer={layer} />
    case 'placeholder':
    case 'shape':
    case 'image':
      // With `outside`, the even-odd rule makes a hole where one outline lies within another, and
      // the picture fills the box at zoom 1 whatever the layer's own fit and zoom. Without it, the
      // picture is cut to the outline of the layer.
      return (
        <>
          {layer.type === 'placeholder' && hasLabels && (
            <EmptyPanelLabel panel={layer} pageWidth={pageWidth} isEditable={isEditable} />
          )}
          <PagePicture
            settings={outside ? { ...layer.settings, fit: 'stretch', imageZoom: 1 } : layer.settings}
            isMiniature={isMiniature}
            clipPath={outside ? `path(evenodd, '${outside}')` : `path('${pathOf(layer)}')`}
          />
        </>
      )
    // Other types have no content of their own, but their marks and inner layers are still drawn
    // by the caller.
    default:
      return null
  }
}

function Marks({ marks }: { marks: readonly Mark[] }) {
  if (marks.length === 0) return null
  return (
    <svg aria-hidden className="pointer-events-none absolute inset-0 size-full overflow-visible">
      <MarkPaths marks={marks} />
    </svg>
  )
}
