import type { ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import { mapItems, withFields } from '@/frontend/lib/values/document-values'
import { normalizeEach, normalizePage } from './normalize-chapter-page'

/**
 * Stored pages as an editor can work on them. Where several have one id, only the first keeps it; layers that hold each
 * other in a circle, or lie in one that is gone, lie on the page itself.
 */
export function soundPages(stored: unknown): ChapterPage[] {
  const pages = withOwnIds(normalizeEach(stored, normalizePage))
  return pages.map((page) => withFields(page, { layers: withSoundParents(withOwnIds(page.layers)) }))
}

function withOwnIds<Item extends ChapterPage | PageLayer>(items: readonly Item[]): Item[] {
  const taken = new Set<string>()
  return items.map((item) => {
    let id = item.id
    // The same at each reading, so that nobody takes it for a change.
    for (let copy = 2; taken.has(id); copy++) id = `${item.id}-${copy}`
    taken.add(id)
    return withFields(item, { id })
  })
}

/** Whatever has lost its holder lies on the page itself. */
export function withSoundParents(layers: PageLayer[]): PageLayer[] {
  const parents = new Map(layers.map(({ id, parentId }) => [id, parentId]))
  const isHeld = ({ id, parentId }: PageLayer) => {
    const seen = new Set<string>()
    let above = parentId
    while (above !== undefined && above !== id && !seen.has(above)) {
      seen.add(above)
      above = parents.get(above)
    }
    return parentId === undefined || (parents.has(parentId) && above !== id)
  }
  return mapItems(layers, (layer) =>
    isHeld(layer) ? layer : withFields(layer, { parentId: undefined }),
  ) as PageLayer[]
}
