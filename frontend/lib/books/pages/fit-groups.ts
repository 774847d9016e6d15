import type { Box, ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import { withFields } from '@/frontend/lib/values/document-values'
import { boundingBox } from './arrange-layers'
import { layerAncestors } from './layer-tree'

/**
 * After something in a group was moved, put in or taken out, the group is as large as what lies in it. One that is
 * turned keeps its box, since that says about which point it turns.
 */
export function fitGroups(previous: ChapterPage, next: ChapterPage): ChapterPage {
  if (previous.layers === next.layers) return next
  const groups = next.layers.filter(({ type, rotation }) => type === 'group' && rotation === 0)
  const depthOf = (group: PageLayer) => layerAncestors(next.layers, group).length
  // From the innermost, since one group can lie in another.
  return groups
    .toSorted((one, other) => depthOf(other) - depthOf(one))
    .reduce((page, group) => fitGroup(previous, page, group), next)
}

function fitGroup(previous: ChapterPage, page: ChapterPage, group: PageLayer): ChapterPage {
  const before = new Map(previous.layers.map((layer) => [layer.id, layer]))
  const isIn = ({ parentId }: PageLayer) => parentId === group.id
  const members = page.layers.filter(isIn)
  const hasStayed = (layer: PageLayer) => {
    const former = before.get(layer.id)
    return former?.parentId === layer.parentId && isSameBox(former, layer)
  }
  const isFilledAsBefore = members.every(hasStayed) && previous.layers.filter(isIn).length === members.length
  // A group that was changed itself has taken its members along.
  if (isFilledAsBefore || members.length === 0 || !hasStayed(group)) return page
  const fitted = withFields(group, boundingBox(members))
  return withFields(page, { layers: page.layers.map((layer) => (layer.id === group.id ? fitted : layer)) })
}

const isSameBox = (one: Box | undefined, other: Box) =>
  one?.x === other.x && one.y === other.y && one.width === other.width && one.height === other.height
