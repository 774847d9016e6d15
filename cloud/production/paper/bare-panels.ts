import { sentencesOf } from '@/cloud/artists/talk/sentences'
import { bookDesignOf, pageSequenceOf } from '@/cloud/books/chapter-layouts/book-look'
import { panelsInSequence } from '@/cloud/books/chapter-layouts/lay-out-panels'
import type { StoredRecord } from '@/cloud/records/store'
import { getPanelReadingOrder } from '@/frontend/lib/books/pages/panels'
import { parsePanelScript } from '@/frontend/lib/writing/texts/panel-script'
import { eventOf } from '../cast-of-part'
import { partsOf, type Step } from '../step-maker'
import { pagesOf, writtenText } from './lay-out-chapter'

/** The panels for which a task will need a picture, also before their pages are laid out. */
export function countBarePanels(step: Step): number {
  const { part_id, target_type: type, target_id: id, note } = step.task
  if (!part_id) return panelsFor('', step.project)
  const counts = partsOf(step).map((chapter) => {
    const panels = panelsIn(chapter)
    if (panels.length === 0)
      return panelsToCome(chapter, step) / (type === 'page' ? pagesOf(chapter).length : 1)
    return panels.filter(({ places, hasArt }) => (!id || places.includes(id)) && (note || !hasArt)).length
  })
  return counts.reduce((sum, count) => sum + count, 0)
}

const panelsToCome = (chapter: StoredRecord, step: Step): number =>
  parsePanelScript(writtenText(chapter, step.store)).length ||
  panelsFor(eventOf(chapter, { characters: [], places: [], items: [] }, step), step.project)

/**
 * How many panels a new chapter gets: as many as the pages of its style hold in one round. Whoever has told most of it wants
 * no other moments between, each of which is drawn and paid.
 */
export function panelsFor(event: string, book: StoredRecord): number {
  const usual = panelsInSequence({ sequence: pageSequenceOf(book, ''), design: bookDesignOf(book) })
  const told = sentencesOf(event).length
  return told * 2 > usual ? Math.min(told, usual) : usual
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
