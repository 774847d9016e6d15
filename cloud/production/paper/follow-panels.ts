/*
 * Compares a chapter's former script with the one that counts now, and carries pictures and page
 * links over to where their panels went.
 */
import { isAsMade, rememberMade } from '@/cloud/books/chapter-layouts/as-made'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { movePanelImages } from '@/frontend/lib/books/chapters/panel-images'
import { replacedPanels } from '@/frontend/lib/books/chapters/replaced-panels'
import { movePanelLinks } from '@/frontend/lib/books/pages/panel-links'
import { writtenText } from './lay-out-chapter'

/** Once another script of a comic counts, what was drawn for its panels stays with them. */
export function followPanels({ kind, id }: StoredRecord, former: string, store: Store): void {
  // Read anew, since the record passed in may be older than the store's.
  const chapter = store.find(kind, id)
  const move = chapter && replacedPanels(former, writtenText(chapter, store))
  // Without a move nothing is written.
  if (!move) return
  const { panel_images: pictures = {}, pages = [] } = chapter.fields as Partial<Chapter>
  store.change(chapter, {
    panel_images: movePanelImages(pictures, move),
    pages: pages.map((page) => {
      const moved = movePanelLinks(page, move)
      // Asked of the page before its links move; only then is the moved one remembered as made.
      return isAsMade(page) ? rememberMade(moved) : moved
    }),
  })
}
