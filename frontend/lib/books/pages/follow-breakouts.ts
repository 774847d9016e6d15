import type { ChapterPage, ImageSettings, PageLayer } from '@/frontend/lib/records/page'
import { withFields } from '@/frontend/lib/values/document-values'
import { getBreakoutPanelId } from './breakouts'
import { isFrame } from './frame-outline'
import { pictureBox } from './picture-frame'
import { withSoundParents } from './sound-pages'
import { carriedAlong, type TurnedBox, turnedWith } from './turned-boxes'

/**
 * After a change of a page, pictures that step out of a panel follow it, and go when it goes; the words on them stay.
 * Those that the change has moved itself stay where it has put them.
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
    const followed = panel && withPanel(layer, panel, before)
    if (followed !== layer) isChanged = true
    return followed ? [followed] : []
  })
  return isChanged ? withFields(next, { layers: withSoundParents(layers) }) : next
}

function withPanel(layer: PageLayer, panel: PageLayer, before: ReadonlyMap<string, PageLayer>): PageLayer {
  const [former, formerPanel] = [before.get(layer.id), before.get(panel.id)]
  if (!former || !formerPanel || hasMoved(former, layer)) return layer
  const [from, to] = [followedBox(layer, formerPanel), followedBox(layer, panel)]
  return hasMoved(from, to) ? carriedAlong(layer, from, to) : layer
}

/** What was cut out of the panel's own picture stays on that, which is cropped where the panel is stretched. */
function followedBox({ settings }: PageLayer, panel: PageLayer): TurnedBox {
  const { breakoutSourceWidth: width, breakoutSourceHeight: height } = settings as ImageSettings
  if (!width || !height || !isFrame(panel)) return panel
  return turnedWith(pictureBox(panel, { width, height }), panel)
}

const hasMoved = (one: TurnedBox, other: TurnedBox) =>
  one.x !== other.x ||
  one.y !== other.y ||
  one.width !== other.width ||
  one.height !== other.height ||
  one.rotation !== other.rotation
