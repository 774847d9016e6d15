/*
 * Moves chosen layers of a page by working on their boxes: it lines them up on an edge or a
 * centre, sets them a fixed gap apart, or evens out the gaps between them. Each operation picks
 * its layers by id, collects new x or y values in a map keyed by layer id, and hands that map to
 * `placed`, which writes them into the page. Sizes are not touched. With too few layers to
 * arrange, the page comes back as the same object.
 */
import type { Box, ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import { mapItems, withFields } from '@/frontend/lib/values/document-values'
import { layersByIds, withLayers } from './layer-tree'

export type AlignmentMode = 'left' | 'center' | 'right' | 'top' | 'middle' | 'bottom'
export type ArrangeAxis = 'horizontal' | 'vertical'

/** The smallest box around others, as if none were turned. */
export function boundingBox(boxes: readonly Box[]): Box {
  const x = Math.min(...boxes.map((box) => box.x))
  const y = Math.min(...boxes.map((box) => box.y))
  const width = Math.max(...boxes.map((box) => box.x + box.width)) - x
  const height = Math.max(...boxes.map((box) => box.y + box.height)) - y
  return { x, y, width, height }
}

/** Only these layers move. What lies in them follows by `moveAlong`, here as in the functions below. */
export function alignLayers(page: ChapterPage, ids: readonly string[], mode: AlignmentMode): ChapterPage {
  const layers = layersByIds(page, ids)
  if (layers.length < 2) return page
  const { x, y, width, height } = boundingBox(layers)
  const placeOf = (layer: PageLayer): Partial<Box> => {
    if (mode === 'left') return { x }
    if (mode === 'center') return { x: x + (width - layer.width) / 2 }
    // With a box from x 100 that is 300 wide, a layer 80 wide goes to 320, so that its right edge
    // meets 400.
    if (mode === 'right') return { x: x + width - layer.width }
    if (mode === 'top') return { y }
    if (mode === 'middle') return { y: y + (height - layer.height) / 2 }
    return { y: y + height - layer.height }
  }
  return placed(page, new Map(layers.map((layer) => [layer.id, placeOf(layer)])))
}

export function spaceLayers(
  page: ChapterPage,
  ids: readonly string[],
  axis: ArrangeAxis,
  gap: number,
): ChapterPage {
  const layers = inRow(page, ids, axis)
  const [first] = layers
  if (!first || layers.length < 2) return page
  const { start, length } = sides[axis]
  // Starting where the first layer already is keeps that layer still, and the others line up
  // behind it.
  let place = first[start]
  const places = new Map<string, Partial<Box>>()
  for (const layer of layers) {
    places.set(layer.id, { [start]: place })
    // A layer at 10 that is 50 long, with a gap of 20, puts the next one at 80. A negative gap
    // makes them overlap.
    place += layer[length] + gap
  }
  return placed(page, places)
}

/** The first and the last stay, and the gaps between all of them become equal. */
export function distributeLayers(page: ChapterPage, ids: readonly string[], axis: ArrangeAxis): ChapterPage {
  const layers = inRow(page, ids, axis)
  const [first, last] = [layers[0], layers.at(-1)]
  if (!first || !last || layers.length < 3) return page
  const { start, length } = sides[axis]
  const filled = layers.reduce((sum, layer) => sum + layer[length], 0)
  // Take lengths of 20, 30 and 10 between 0 and 100: 40 is left over, so two gaps of 20, and the
  // last layer ends at 100 as before. Lengths that add up to more than the room give a negative
  // gap.
  const room = last[start] + last[length] - first[start]
  return spaceLayers(page, ids, axis, (room - filled) / (layers.length - 1))
}

const sides = {
  horizontal: { start: 'x', length: 'width' },
  vertical: { start: 'y', length: 'height' },
} as const

/**
 * `spaceLayers` and `distributeLayers` take the first and last of this order as the ends of the
 * row, so the order of the ids doesn't matter unless two layers start at the same place.
 */
const inRow = (page: ChapterPage, ids: readonly string[], axis: ArrangeAxis) =>
  layersByIds(page, ids).toSorted((one, other) => one[sides[axis].start] - other[sides[axis].start])

const placed = (page: ChapterPage, places: ReadonlyMap<string, Partial<Box>>) =>
  withLayers(
    page,
    mapItems(page.layers, (layer) => withFields(layer, places.get(layer.id) ?? {})) as PageLayer[],
  )
