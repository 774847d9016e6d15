import type { ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import { withFields } from '@/frontend/lib/values/document-values'
import { getBreakoutPanelId } from './breakouts'
import { carriedAlong, type TurnedBox } from './turned-boxes'

/**
 * After a change of a page, pictures that step out of a panel follow it, and go when it goes. Those that the change has
 * moved itself stay where it has put them.
 */
export function followBreakoutLayers(previous: ChapterPage, next: ChapterPage): ChapterPage {
  if (previous.layers === next.layers || !next.layers.some(getBreakoutPanelId)) return next
  const before = new Map(previous.layers.map((layer) => [layer.id, layer]))
  const panels = new Map(next.layers.map((layer) => [layer.id, layer]))
  let isChanged = false
  const layers = next.layers.flatMap((layer): PageLayer[] => {
    const panelId = getBreakoutPanelId(layer)
    if (panelId === null) return [layer]
    const panel = panels.get(panelId)
    const formerPanel = before.get(panelId)
    const former = before.get(layer.id)
    const follows = panel && formerPanel && former && hasMoved(formerPanel, panel) && !hasMoved(former, layer)
    if (panel && !follows) return [layer]
    isChanged = true
    return follows ? [carriedAlong(layer, formerPanel, panel)] : []
  })
  return isChanged ? withFields(next, { layers }) : next
}

const hasMoved = (one: TurnedBox, other: TurnedBox) =>
  one.x !== other.x ||
  one.y !== other.y ||
  one.width !== other.width ||
  one.height !== other.height ||
  one.rotation !== other.rotation
