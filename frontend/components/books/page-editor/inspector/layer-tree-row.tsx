/*
 * Draws one row of the layer list: a small picture or icon, the name, a second line with the words
 * or the kind, and the row's buttons. The row's data comes from the parent as props, while the
 * selection is asked of the editor by the layer's id. A press selects the layer, and the first
 * selected layer brings its row into view. The name falls back on the kind, which is worked out
 * from the type, shape and picture of the layer.
 */
import {
  Group,
  Image as ImageIcon,
  type LucideIcon,
  MessageCircle,
  PanelsTopLeft,
  Shapes,
  Type,
} from 'lucide-react'
import { memo, useEffect, useId, useRef } from 'react'
import { PagePicture } from '@/frontend/components/books/pages/page-picture'
import { BUBBLE_SHAPES } from '@/frontend/lib/books/bubbles/bubble-shapes'
import { usePageEditor, usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import { shownName } from '@/frontend/lib/books/pages/create-layer'
import type { LayerRow } from '@/frontend/lib/books/pages/layer-rows'
import { getLayerImageUrl, isPanelLayer } from '@/frontend/lib/books/pages/panels'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { LayerType, PageLayer } from '@/frontend/lib/records/page'
import { cn } from '@/frontend/lib/styling/cn'
import { LayerRowActions } from './layer-row-actions'
import type { LayerRowEvents } from './use-layer-drop'

interface LayerTreeRowProps extends LayerRow {
  /** The edge at which a dragged layer would be put. */
  dropPlace?: 'above' | 'below'
  /**
   * Called with the layer's id to get the handlers of the list item. It has to be the same
   * function from draw to draw, or `memo` would find changed props and draw the row again.
   */
  events: LayerRowEvents
}

/** One layer of the list. Typing on the page draws only the row of that text anew. */
export const LayerTreeRow = memo(function LayerTreeRow({ dropPlace, events, ...row }: LayerTreeRowProps) {
  const copy = useStudioCopy()
  const { layer, depth, words, isSeen } = row
  const { selectLayer } = usePageEditorActions()
  const isSelected = usePageEditor((editor) => editor.selectedLayerIds.includes(layer.id))
  // Of several selected layers just the first scrolls the list, so their rows don't pull it in
  // different directions.
  const isFirstSelected = usePageEditor((editor) => editor.selectedLayerIds[0] === layer.id)
  const element = useRef<HTMLLIElement>(null)
  const nameId = useId()
  // Runs on mounting too, so a row that appears because its holder was opened is also brought into
  // view. `nearest` leaves the list still if the row is already visible.
  useEffect(() => {
    if (isFirstSelected) element.current?.scrollIntoView({ block: 'nearest' })
  }, [isFirstSelected])

  const kind = layerKind(layer, copy)
  const name = shownName(layer.name, copy) || kind
  // Each level indents by 14 pixels, so depth 2 starts at 28. The actions stand beside the
  // selecting button and not in it, as buttons can't be nested. Words of nothing but spaces are
  // trimmed to an empty string and give way to the kind.
  return (
    <li
      ref={element}
      {...events(layer.id)}
      style={{ paddingLeft: depth * 14 }}
      className={cn(
        'group/layer relative rounded-[8px]',
        isSelected ? 'bg-ink/8' : 'hover:bg-ink/4',
        dropPlace && 'after:absolute after:inset-x-0 after:h-0.5 after:rounded-full after:bg-ravo',
        dropPlace === 'above' && 'after:-top-px',
        dropPlace === 'below' && 'after:-bottom-px',
      )}
    >
      <button
        type="button"
        aria-pressed={isSelected}
        onClick={(press) => selectLayer(layer.id, press.shiftKey)}
        className="flex w-full items-center gap-2 rounded-[8px] px-2 py-1.5 text-left -outline-offset-2"
      >
        <LayerPicture layer={layer} />
        <span className="min-w-0 flex-1">
          <span
            id={nameId}
            className={cn('block truncate pr-20 text-ui-12 font-medium', !isSeen && 'text-ink-2')}
          >
            {name}
          </span>
          <span className="block truncate text-left text-ui-11 text-ink-2 [unicode-bidi:plaintext] group-focus-within/layer:pr-34 group-hover/layer:pr-34">
            {words?.settings.text?.trim() || kind}
          </span>
        </span>
      </button>
      <LayerRowActions {...row} name={name} nameId={nameId} />
    </li>
  )
})

/**
 * Typed by `LayerType`, so a new type without an icon fails to compile.
 */
const icons: Record<LayerType, LucideIcon> = {
  placeholder: PanelsTopLeft,
  image: ImageIcon,
  text: Type,
  bubble: MessageCircle,
  shape: Shapes,
  group: Group,
}

function LayerPicture({ layer }: { layer: PageLayer }) {
  const Icon = icons[layer.type]
  // False for whatever isn't a panel layer; without an address, too, the icon of the type is
  // drawn.
  const imageUrl = isPanelLayer(layer) && getLayerImageUrl(layer)
  return (
    <span className="relative grid size-6 shrink-0 place-items-center overflow-clip rounded-[6px] text-ink-2">
      {imageUrl ? (
        <PagePicture settings={{ imageUrl }} isMiniature />
      ) : (
        <Icon aria-hidden className="size-4" />
      )}
    </span>
  )
}

/**
 * Layer types and shape names share this one table, since `layerKind` looks up whichever of the
 * two it has.
 */
const kinds: Record<string, string> = {
  image: text('Image'),
  text: text('Text'),
  shape: text('Shape'),
  group: text('Group'),
  rectangle: text('Rectangle'),
  circle: text('Circle'),
  trapezoid: text('Trapezoid'),
}

/** What a layer is; of a panel, whether it still needs a picture. */
function layerKind(layer: PageLayer, copy: StudioCopy): string {
  if (isPanelLayer(layer)) return copy(getLayerImageUrl(layer) ? 'Art ready' : 'Needs art')
  const { shape } = layer.settings
  // Looked up for every layer that isn't a panel, so a bubble's shape names the layer even if its
  // type isn't `bubble`. A bubble with an unknown shape becomes `Speech shape`.
  const bubble = BUBBLE_SHAPES.find(({ id }) => id === shape)
  if (layer.type === 'bubble' || bubble) return copy(bubble?.label ?? 'Speech shape')
  // The shape goes before the type: a `shape` layer with `circle` is a Circle, and one without a
  // shape is a Shape. A word missing from the table is passed to `copy` as it stands.
  const kind = typeof shape === 'string' && shape ? shape : layer.type
  return copy(kinds[kind] ?? kind)
}
