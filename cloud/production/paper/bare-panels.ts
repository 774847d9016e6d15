import type { StoredRecord } from '@/cloud/records/store'
import { getPanelReadingOrder } from '@/frontend/lib/books/pages/panels'
import { usually } from '../plans/usual-layout'
import type { Step } from '../step-maker'
import { partsOf } from '../write-scripts'
import { pagesOf } from './lay-out-chapter'

/** The panels for which a task will need a picture, also where nothing is written for them or no page laid out yet. */
export function countBarePanels(step: Step): number {
  const { part_id, target_type: type, target_id: id, note } = step.task
  // A panel, a page or a chapter that is still to come.
  if (!part_id) return type === 'layer' ? 1 : usually.panels / (type === 'page' ? usually.pages : 1)
  const counts = partsOf(step).map((chapter) => {
    const panels = panelsIn(chapter)
    if (panels.length === 0) return usually.panels / (type === 'page' ? pagesOf(chapter).length : 1)
    return panels.filter(({ places, hasArt }) => (!id || places.includes(id)) && (note || !hasArt)).length
  })
  return counts.reduce((sum, count) => sum + count, 0)
}

/** Each panel of a book asks for those of its chapter. */
const knownPanels = new WeakMap<StoredRecord, ReturnType<typeof readPanels>>()

function panelsIn(chapter: StoredRecord) {
  const panels = knownPanels.get(chapter) ?? readPanels(chapter)
  knownPanels.set(chapter, panels)
  return panels
}

/** What can be the target of a task stands for all panels within. */
const readPanels = (chapter: StoredRecord) =>
  pagesOf(chapter).flatMap((page) =>
    getPanelReadingOrder(page, 'ltr').map(({ layer, hasArt }) => ({
      places: [chapter.id, page.id, layer.id],
      hasArt,
    })),
  )
