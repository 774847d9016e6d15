import { replaceEqualDeep } from '@tanstack/react-query'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { mapItems, sortedBy, withFields } from '@/frontend/lib/values/document-values'
import { fitGroups } from '../pages/fit-groups'
import { followBreakoutLayers } from '../pages/follow-breakouts'
import { keepPlaces } from '../pages/keep-places'
import { normalizePage } from '../pages/normalize-chapter-page'
import type { PageDocument } from './page-editor-state'

/** What follows from a change of a page, each on top of the one before. */
const consequences = [keepPlaces, followBreakoutLayers, fitGroups]

/**
 * What an edit has made of the document, as every reader may rely on it. Whatever says the same as before stays the same
 * object, down to each layer: so nothing else is drawn again, and an edit that changes nothing is known for one.
 */
export function settleDocument(before: PageDocument, edited: PageDocument): PageDocument {
  if (edited.pages === before.pages) return withFields(before, edited)
  const formerPages = new Map(before.pages.map((page) => [page.id, page]))
  const pages = mapItems(edited.pages, (page, index) => {
    const former = formerPages.get(page.id)
    if (page === former) return page
    if (!former) return normalizePage(page, index)
    const settled = consequences.reduce((changed, follow) => follow(former, changed), page)
    return replaceEqualDeep(former, normalizePage(settled, index))
  })
  return withFields(before, { ...edited, pages: inPlaceOf(before.pages, sortedBy(pages, placeOf)) })
}

const placeOf = ({ order }: ChapterPage) => order

/** The former list, when it holds the same pages. */
function inPlaceOf(former: ChapterPage[], pages: readonly ChapterPage[]): ChapterPage[] {
  const isSame = former.length === pages.length && former.every((page, index) => page === pages[index])
  return isSame ? former : (pages as ChapterPage[])
}
