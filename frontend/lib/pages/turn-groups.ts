import { holdsWhatLiesInIt } from './layer-order'
import { layerAncestors } from './layer-tree'
import type { PageLayer } from './page'
import { carriedAlong } from './turned-boxes'

/**
 * What lies in a group that was turned, as it has to lie then. On the page itself, the members of a group are drawn on
 * their own; in a panel or bubble, the group turns them as it is drawn.
 */
export function turnedMembers(layersBefore: readonly PageLayer[], group: PageLayer): PageLayer[] {
  const before = layersBefore.find(({ id }) => id === group.id)
  if (before?.type !== 'group' || before.rotation === group.rotation) return []
  if (layerAncestors(layersBefore, before).some(holdsWhatLiesInIt)) return []

  const within = (holder: PageLayer, change: (layer: PageLayer) => PageLayer): PageLayer[] =>
    layersBefore
      .filter(({ parentId }) => parentId === holder.id)
      .flatMap((layer) => {
        const changed = change(layer)
        const [dx, dy] = [changed.x - layer.x, changed.y - layer.y]
        const shift = (inside: PageLayer) => ({ ...inside, x: inside.x + dx, y: inside.y + dy })
        return [changed, ...within(layer, holdsWhatLiesInIt(layer) ? shift : change)]
      })
  return within(before, (layer) => carriedAlong(layer, before, group))
}
