import type { ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import { getBreakoutPanelId } from './breakouts'

/** In the order in which layers are drawn. Of two with the same `zIndex`, the one that stands first lies below. */
export function sortByZIndex(layers: readonly PageLayer[]): PageLayer[] {
  return layers.toSorted((one, other) => one.zIndex - other.zIndex)
}

/** Above all that lies on the page. */
export const nextZIndex = ({ layers }: Pick<ChapterPage, 'layers'>): number =>
  Math.max(0, ...layers.map(({ zIndex }) => zIndex)) + 1

/**
 * The layers that can be seen: whatever is hidden takes along what lies in it and what steps out of it. Layers that hold
 * each other in a circle are drawn nowhere.
 */
export function filterRenderableLayers(layers: readonly PageLayer[]): PageLayer[] {
  const byId = new Map(layers.map((layer) => [layer.id, layer]))
  const answers = new Map<string, boolean>()

  function isDrawn(layer: PageLayer): boolean {
    const known = answers.get(layer.id)
    if (known !== undefined) return known
    answers.set(layer.id, false)
    const parent = byId.get(layer.parentId ?? '')
    const panelId = getBreakoutPanelId(layer)
    const panel = byId.get(panelId ?? '')
    const answer =
      layer.visible &&
      (!parent || isDrawn(parent)) &&
      (panelId === null || (panel !== undefined && isDrawn(panel)))
    answers.set(layer.id, answer)
    return answer
  }

  return layers.filter(isDrawn)
}

export const sortRenderableLayers = (layers: readonly PageLayer[]): PageLayer[] =>
  sortByZIndex(filterRenderableLayers(layers))

/** A layer with all that is drawn inside of it, and is therefore cut off, turned and faded with it. */
export interface DrawnLayer {
  layer: PageLayer
  inside: DrawnLayer[]
}

/** Panels and bubbles cut off, turn and fade what lies in them, wherever they are. */
export const holdsWhatLiesInIt = ({ type }: PageLayer): boolean => type === 'placeholder' || type === 'bubble'

/** What lies on the page itself, from below. Panels and bubbles hold what belongs to them; groups on the page don't. */
export function drawnLayers(layers: readonly PageLayer[]): DrawnLayer[] {
  const drawn = sortRenderableLayers(layers).map((layer): DrawnLayer => ({ layer, inside: [] }))
  const byId = new Map(drawn.map((item) => [item.layer.id, item]))

  function holderOf({ layer }: DrawnLayer): DrawnLayer | undefined {
    const parent = byId.get(layer.parentId ?? '')
    if (!parent) return undefined
    return holdsWhatLiesInIt(parent.layer) || holderOf(parent) ? parent : undefined
  }

  return drawn.filter((item) => {
    const holder = holderOf(item)
    holder?.inside.push(item)
    return !holder
  })
}
