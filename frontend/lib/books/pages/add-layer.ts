/*
 * Builds the layers for something new on a page and returns the changed page together with what to
 * select. The kind decides which layers are made, and each is finished in `newLayer`, which names,
 * stacks and normalizes it. Positions and sizes are shares of the page or of a parent layer, so
 * they suit pages of different pixel sizes, while lines and type have a least size.
 */
import { text } from '@/frontend/lib/language/text'
import { englishTranslator, type StudioCopy } from '@/frontend/lib/language/translator'
import type {
  Box,
  ChapterPage,
  LayerOf,
  LayerSettings,
  LayerType,
  PageLayer,
} from '@/frontend/lib/records/page'
import { createLayer } from './create-layer'
import { nextZIndex } from './layer-order'
import { type LayerOperation, withLayers } from './layer-tree'
import { normalizeLayer } from './normalize-chapter-page'

export type NewLayerKind = 'placeholder' | 'image' | 'text' | 'bubble' | 'rectangle' | 'circle' | 'trapezoid'

const ink = '#111827'

/** What new words say until somebody writes others. */
const firstWords = { text: text('New text'), bubble: text('New bubble') }
/**
 * New words may have been stored as they stand here or in translation, so both forms are compared.
 */
export const areFirstWords = (words: string, copy: StudioCopy): boolean =>
  Object.values(firstWords).some((first) => words === first || words === copy(first))

/** A bubble comes with its words, and may lie in another layer. */
export function addLayer(
  page: ChapterPage,
  kind: NewLayerKind,
  { parentLayerId, copy = englishTranslator }: { parentLayerId?: string; copy?: StudioCopy } = {},
): LayerOperation {
  // An id that is missing or not on the page gives no parent. Only a bubble makes use of one;
  // other kinds are placed on the page itself.
  const parent = page.layers.find(({ id }) => id === parentLayerId)
  const layers = buildNewLayers(page, kind, parent, copy)
  // Only the first layer is selected, so for a bubble that is the bubble and not its words.
  return {
    page: withLayers(page, [...page.layers, ...layers]),
    selectedLayerIds: layers.slice(0, 1).map(({ id }) => id),
  }
}

function buildNewLayers(
  page: ChapterPage,
  kind: NewLayerKind,
  parent: PageLayer | undefined,
  copy: StudioCopy,
): PageLayer[] {
  const { widthPx } = page
  const box = createLayerFrame(page)
  switch (kind) {
    case 'placeholder':
      return [newLayer(page, kind, 'Panel', box, { label: 'Panel', fit: 'cover' })]
    case 'image':
      return [newLayer(page, kind, 'Image', box, { imageUrl: '', fit: 'cover' })]
    case 'text':
      return [newText(page, box, copy(firstWords.text))]
    case 'bubble': {
      // The bubble has to be made first, because its words take their parent, box and stacking
      // place from it.
      const bubble = newBubble(page, parent)
      return [bubble, createBubbleTextLayer(page, bubble, copy(firstWords.bubble))]
    }
    default:
      // The stroke grows with the page but never falls below 3: a width of 1000 gives 2 and is
      // raised to 3, while 4000 gives 6.
      return [
        newLayer(page, 'shape', shapeNames[kind], box, {
          shape: kind,
          fill: 'transparent',
          stroke: ink,
          strokeWidth: Math.max(3, Math.round(widthPx * 0.0015)),
          cornerRadius: kind === 'rectangle' ? 0.04 : 0,
          trapezoidInset: kind === 'trapezoid' ? 0.16 : 0,
          fit: 'cover',
        }),
      ]
  }
}

const shapeNames = { rectangle: 'Rectangle', circle: 'Circle', trapezoid: 'Trapezoid' }

/**
 * On a page of 1000 by 1500 this is a box of 360 by 300 at 120, 180.
 */
function createLayerFrame({ widthPx, heightPx }: ChapterPage): Box {
  return {
    x: Math.round(widthPx * 0.12),
    y: Math.round(heightPx * 0.12),
    width: Math.round(widthPx * 0.36),
    height: Math.round(heightPx * 0.2),
  }
}

function newText(page: ChapterPage, { x, y }: Box, words: string) {
  const { widthPx, heightPx } = page
  const box = { x, y, width: Math.round(widthPx * 0.3), height: Math.round(heightPx * 0.08) }
  // The type size stays between 24 and 36: a page width of 1000 gives 16 and is raised to 24, 2000
  // gives 32, and 3000 gives 48 and is cut to 36.
  return newLayer(page, 'text', 'Text', box, {
    text: words,
    fontFamily: 'Georgia',
    fontSize: Math.max(24, Math.min(36, Math.round(widthPx * 0.016))),
    color: ink,
    align: 'left',
    lineHeight: 1.4,
  })
}

function newBubble(page: ChapterPage, parent: PageLayer | undefined) {
  const { widthPx, heightPx } = page
  // Layers inside others still use page coordinates, so the parent's corner is added. A parent of
  // 500 by 400 at 100, 100 gets a bubble of 310 by 96 at 160, 140. The least size of 80 by 60 wins
  // over the shares, so in a very small parent the bubble can reach beyond its edge.
  const box = parent
    ? {
        x: parent.x + Math.round(parent.width * 0.12),
        y: parent.y + Math.round(parent.height * 0.1),
        width: Math.max(80, Math.round(parent.width * 0.62)),
        height: Math.max(60, Math.round(parent.height * 0.24)),
      }
    : {
        ...createLayerFrame(page),
        width: Math.round(widthPx * 0.42),
        height: Math.round(heightPx * 0.18),
      }
  const settings: LayerSettings['bubble'] = {
    shape: 'speechBubble',
    fill: '#ffffff',
    stroke: ink,
    strokeWidth: Math.max(4, Math.round(widthPx * 0.002)),
    cornerRadius: 0.22,
    tailX: 0.72,
    tailY: 1,
    tailTipX: 0.72,
    tailTipY: 1,
  }
  return newLayer(page, 'bubble', text('Speech bubble'), box, settings, { parentId: parent?.id })
}

/** The words of a bubble, in the middle of it. */
export function createBubbleTextLayer(
  page: ChapterPage,
  bubble: PageLayer,
  words = firstWords.bubble,
): LayerOf<'text'> {
  // A bubble of 420 by 270 gives words a box of 336 by 157, set in by 42 and 49. The sides are
  // even, but more room is left below than above.
  const box = {
    x: bubble.x + Math.round(bubble.width * 0.1),
    y: bubble.y + Math.round(bubble.height * 0.18),
    width: Math.round(bubble.width * 0.8),
    height: Math.round(bubble.height * 0.58),
  }
  // This size has a lower limit only: a page width of 1000 gives 22 and is raised to 32, while
  // 2000 gives 44.
  const settings: LayerSettings['text'] = {
    text: words,
    fontFamily: "'Comic Neue', 'Chalkboard SE', cursive",
    fontSize: Math.max(32, Math.round(page.widthPx * 0.022)),
    color: ink,
    align: 'center',
    verticalAlign: 'middle',
    lineHeight: 1.25,
    autoFit: true,
  }
  // The bubble is not on `page` yet, so the next free place would be worked out from the same
  // layers for both. One above the bubble is therefore set here, which puts the words in front of
  // it.
  return newLayer(page, 'text', text('Bubble text'), box, settings, {
    parentId: bubble.id,
    zIndex: bubble.zIndex + 1,
  })
}

function newLayer<Type extends LayerType>(
  page: ChapterPage,
  type: Type,
  name: string,
  box: Box,
  settings: LayerSettings[Type],
  place: Partial<Pick<PageLayer, 'parentId' | 'zIndex'>> = {},
) {
  const index = page.layers.length
  // `place` is spread last, so a stacking place given by the caller replaces the next one of the
  // page.
  const layer = { ...createLayer(type, index, box, settings), name, zIndex: nextZIndex(page), ...place }
  return normalizeLayer(layer, index) as LayerOf<Type>
}
