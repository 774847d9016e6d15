import type { Box, LayerOf, PageLayer, Point } from '@/frontend/lib/records/page'
import { finiteOr } from '@/frontend/lib/values/document-values'
import { bubbleShowsTail } from './bubble-shapes'

/** The text layer that holds the words of a bubble. */
export function findBubbleText(layers: readonly PageLayer[], bubbleId: string): LayerOf<'text'> | undefined {
  const texts = textsIn(layers, bubbleId)
  return texts.find(({ name }) => name === 'Bubble text') ?? texts[0]
}

const textsIn = (layers: readonly PageLayer[], bubbleId: string) =>
  layers.filter((layer): layer is LayerOf<'text'> => layer.type === 'text' && layer.parentId === bubbleId)

/** Where a text has to lie to stand in the middle of a bubble. A tail takes the lower part of its box. */
export function centerTextInBubble(
  bubble: LayerOf<'bubble'>,
  { width, height }: Pick<Box, 'width' | 'height'>,
): Point {
  const bodyHeight = bubbleShowsTail(bubble.settings) ? bubble.height * 0.82 : bubble.height
  return { x: bubble.x + (bubble.width - width) / 2, y: bubble.y + (bodyHeight - height) / 2 }
}

/** The words of a resized bubble keep their place in it and grow along. Gives the bubble with all that it changes. */
export function scaleBubbleText(layersBefore: readonly PageLayer[], bubble: PageLayer): PageLayer[] {
  const before = layersBefore.find(({ id }) => id === bubble.id)
  if (before?.type !== 'bubble' || bubble.type !== 'bubble' || isSameBox(before, bubble)) return [bubble]
  const [sx, sy] = [bubble.width / before.width, bubble.height / before.height]
  return [
    bubble,
    ...textsIn(layersBefore, bubble.id).map((text) =>
      withGrownLetters(text, {
        ...text,
        x: bubble.x + (text.x - before.x) * sx,
        y: bubble.y + (text.y - before.y) * sy,
        width: Math.max(1, text.width * sx),
        height: Math.max(1, text.height * sy),
      }),
    ),
  ]
}

/** The letters of a text that was stretched grow by as much as its box, taken over both sides. */
export function withGrownLetters<Layer extends PageLayer>(before: Box, layer: Layer): Layer {
  const growth = Math.sqrt((layer.width / before.width) * (layer.height / before.height))
  if (layer.type !== 'text' || growth === 1) return layer
  const fontSize = Math.max(1, finiteOr(layer.settings.fontSize, 42) * growth)
  return { ...layer, settings: { ...layer.settings, fontSize } }
}

const isSameBox = (one: PageLayer, other: PageLayer) =>
  one.x === other.x && one.y === other.y && one.width === other.width && one.height === other.height
