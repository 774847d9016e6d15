import type { PageLayer } from '@/frontend/lib/records/page'
import { withGrownLetters } from '../bubbles/bubble-text'
import { holdsWhatLiesInIt } from './layer-order'
import { layerAncestors } from './layer-tree'
import { carriedAlong, type TurnedBox } from './turned-boxes'

/**
 * What lies in a group that was turned or stretched, as it has to lie then. A group has no look of its own, so nothing
 * would be seen of the change otherwise.
 */
export function changedMembers(layersBefore: readonly PageLayer[], group: PageLayer): PageLayer[] {
  const before = layersBefore.find(({ id }) => id === group.id)
  if (before?.type !== 'group') return []
  // In a panel or bubble, whatever holds a layer turns it as it is drawn. On the page itself, nothing does that.
  const isDrawnAlong = layerAncestors(layersBefore, before).some(holdsWhatLiesInIt)
  const isStretched = before.width !== group.width || before.height !== group.height
  if (!isStretched && (isDrawnAlong || before.rotation === group.rotation)) return []

  type Change = readonly [before: TurnedBox, after: TurnedBox]
  const inside = (holder: PageLayer, changed: PageLayer, outer: Change, drawsAlong: boolean): PageLayer[] => {
    const [from, to] = drawsAlong ? [upright(holder), upright(changed)] : outer
    return layersBefore
      .filter(({ parentId }) => parentId === holder.id)
      .flatMap((layer) => {
        const after = withGrownLetters(layer, carriedAlong(layer, from, to))
        return [after, ...inside(layer, after, [from, to], drawsAlong || holdsWhatLiesInIt(layer))]
      })
  }
  return inside(before, group, [before, group], isDrawnAlong)
}

const upright = (layer: PageLayer): TurnedBox => ({ ...layer, rotation: 0 })
