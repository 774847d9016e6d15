/*
 * Carries the text layers of a bubble along when its box changes, measured against the box it had
 * before.
 */
import { finiteOr } from '../cut-document/document-values'
import type { LayerOf, PageLayer } from './page'

/** The words of a resized bubble keep their place in it and grow along. Gives the bubble with all that it changes. */
export function scaleBubbleText(layersBefore: readonly PageLayer[], bubble: PageLayer): PageLayer[] {
  const before = layersBefore.find(({ id }) => id === bubble.id)
  if (before?.type !== 'bubble' || bubble.type !== 'bubble' || isSameBox(before, bubble)) return [bubble]
  // From 200×100 to 400×100, sx is 2 and sy is 1: a text 50 from the left edge moves to 100, and
  // letters of 42 grow by √2 to about 59.4.
  const [sx, sy] = [bubble.width / before.width, bubble.height / before.height]
  // Only texts directly in the bubble, as they were before the resize.
  const texts = layersBefore.filter(
    (layer): layer is LayerOf<'text'> => layer.type === 'text' && layer.parentId === bubble.id,
  )
  return [
    bubble,
    ...texts.map((text) => ({
      ...text,
      x: bubble.x + (text.x - before.x) * sx,
      y: bubble.y + (text.y - before.y) * sy,
      width: Math.max(1, text.width * sx),
      height: Math.max(1, text.height * sy),
      settings: {
        ...text.settings,
        fontSize: Math.max(1, finiteOr(text.settings.fontSize, 42) * Math.sqrt(sx * sy)),
      },
    })),
  ]
}

const isSameBox = (one: PageLayer, other: PageLayer) =>
  one.x === other.x && one.y === other.y && one.width === other.width && one.height === other.height
