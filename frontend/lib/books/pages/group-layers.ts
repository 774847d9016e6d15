/*
 * Gathers layers into a new group, and dissolves a group again. Belonging is told by `parentId`
 * alone: grouping points that of each root at the group, ungrouping hands the members on to
 * whatever held the group. Either way the caller gets the page together with the ids to select
 * next.
 */
import type { ChapterPage } from '@/frontend/lib/records/page'
import { withFields } from '@/frontend/lib/values/document-values'
import { boundingBox } from './arrange-layers'
import { createLayer } from './create-layer'
import { nextZIndex } from './layer-order'
import { type LayerOperation, layersByIds, selectableRootIds, withLayers } from './layer-tree'
import { placedLayers } from './placed-layers'

export function groupLayers(page: ChapterPage, ids: readonly string[]): LayerOperation {
  const roots = selectableRootIds(page, ids)
  // A layer chosen along with its holder is no root, so a panel and its own bubble don't make a
  // group.
  if (roots.length < 2) return { page, selectedLayerIds: ids }
  const placed = new Map(placedLayers(page.layers).map(({ layer, box }) => [layer.id, box]))
  // The group has to span the boxes that `placedLayers` gives; a layer without one counts with its
  // own fields.
  const box = boundingBox(layersByIds(page, roots).map((layer) => placed.get(layer.id) ?? layer))
  const group = {
    ...createLayer('group', page.layers.length, box, {}),
    name: 'Group',
    zIndex: nextZIndex(page),
  }
  const layers = page.layers.map((layer) =>
    roots.includes(layer.id) ? withFields(layer, { parentId: group.id }) : layer,
  )
  return { page: withLayers(page, [...layers, group]), selectedLayerIds: [group.id] }
}

export function ungroupLayer(page: ChapterPage, id: string): LayerOperation {
  const group = page.layers.find((layer) => layer.id === id)
  if (group?.type !== 'group') return { page, selectedLayerIds: [id] }
  const { parentId } = group
  const members = page.layers.filter((layer) => layer.parentId === id)
  const layers = page.layers
    .filter((layer) => layer !== group)
    .map((layer) => (members.includes(layer) ? withFields(layer, { parentId }) : layer))
  return { page: withLayers(page, layers), selectedLayerIds: members.map((layer) => layer.id) }
}
