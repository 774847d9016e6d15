import type { PageLayer, Point } from '@/frontend/lib/records/page'
import { findBubbleText } from '../bubbles/bubble-text'
import { layersUnder, letsPressesThrough, type PlacedLayer } from '../pages/placed-layers'

interface Pressed {
  selectedIds: readonly string[]
  /** The bubble whose words are being placed in it. */
  placementId?: string
  /** Pixels of the page that a pointer can hit. */
  thinnest?: number
}

/** The layer that somebody means who presses a point of the page. */
export function pressedLayer(
  point: Point,
  placed: readonly PlacedLayer[],
  { selectedIds, placementId, thinnest }: Pressed,
): PlacedLayer | undefined {
  const isSelected = ({ layer }: PlacedLayer) => selectedIds.includes(layer.id)
  const under = layersUnder(point, placed, thinnest).filter(
    (item) => isSelected(item) || !letsPressesThrough(item.layer),
  )
  const words = under.find(({ layer }) => layer.parentId === placementId && isBubbleText(layer, placed))
  if (words) return words
  // Whoever has selected a member of a group moves that one, though the box of the group lies over it.
  const member = under.find(isSelected)
  const holds = ({ layer }: PlacedLayer) =>
    layer.type === 'group' && member && isWithin(member, layer.id, placed)
  return meant(
    under.find((item) => !holds(item)),
    placed,
  )
}

/** What lies under the boxes of groups: that is what a double click or a dropped picture is for. */
export function layerBelowGroups(point: Point, placed: readonly PlacedLayer[]): PlacedLayer | undefined {
  const under = layersUnder(point, placed)
  return meant(
    under.find(({ layer }) => layer.type !== 'group' && !letsPressesThrough(layer)),
    placed,
  )
}

/** The words of a bubble stand for the bubble. */
function meant(item: PlacedLayer | undefined, placed: readonly PlacedLayer[]): PlacedLayer | undefined {
  if (!item || !isBubbleText(item.layer, placed)) return item
  return placed.find(({ layer }) => layer.id === item.layer.parentId)
}

export function isBubbleText(text: PageLayer, placed: readonly PlacedLayer[]): boolean {
  if (text.type !== 'text' || text.parentId === undefined) return false
  const layers = placed.map(({ layer }) => layer)
  const bubble = layers.find(({ id }) => id === text.parentId)
  return bubble?.type === 'bubble' && findBubbleText(layers, bubble.id)?.id === text.id
}

function isWithin({ layer }: PlacedLayer, groupId: string, placed: readonly PlacedLayer[]): boolean {
  if (layer.parentId === undefined) return false
  if (layer.parentId === groupId) return true
  const parent = placed.find(({ layer: other }) => other.id === layer.parentId)
  return parent !== undefined && isWithin(parent, groupId, placed)
}
