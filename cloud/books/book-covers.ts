/*
 * Keeps the two covers of a book in its `book_pages` field. Two routes let somebody save one side
 * by hand or choose the finished front as the picture of the book. The other functions work on the
 * covers the program makes: `addCovers` creates them once there is a page, and `renewCovers`
 * replaces those that are still as made. Whether a cover may be replaced hangs on the `made` mark
 * in its metadata.
 */
import { isBookCoverSide, isCoverPage } from '@/frontend/lib/books/pages/book-pages'
import { normalizePage } from '@/frontend/lib/books/pages/normalize-chapter-page'
import type { BookPages } from '@/frontend/lib/records/page'
import { isRecord } from '@/frontend/lib/values/json-record'
import { setEntityMedium } from '../media/entity-media'
import { findAssetByUrl } from '../media/stored-assets'
import { notFound, Refusal } from '../records/refusal'
import { sentText } from '../records/sent-values'
import type { Fields, Store, StoredRecord } from '../records/store'
import { type RouteGroup, shownRecord } from '../requests/family'
import { isAsMade } from './chapter-layouts/as-made'
import { makeCover } from './chapter-layouts/make-cover'
import { expectSamePages } from './expect-same-pages'

export const bookCovers: RouteGroup = {
  routes: [
    {
      method: 'PUT',
      path: '/universes/:universe/books/:book/pages/:side',
      run({ store, record: book, params: { side }, body: { page, expected_updated_at: expected } }) {
        // The side is checked before it is used as a key, so nothing but a cover can be written
        // into `book_pages`.
        if (!isBookCoverSide(side)) throw notFound('cover')
        if (!isRecord(page)) throw new Refusal(400, 'Send the page of this cover.')
        expectSamePages(expected, book)
        // The other side is spread in unchanged, since the field is written as a whole. A book
        // without covers gives null or undefined here, which spreads to nothing.
        const covers = { ...coversOf(book), [side]: normalizePage(page) }
        return shownRecord(store.change(book, { book_pages: covers }))
      },
    },
    {
      method: 'PUT',
      path: '/universes/:universe/books/:book/cover-image',
      answer: 'text errors',
      run({ store, record: book, body }) {
        const picture = findAssetByUrl(store, sentText(body.image_url))
        // This also refuses an address for which no asset is found, as its type is then undefined.
        if (picture?.summary.type !== 'image') throw new Refusal(400, 'Choose a picture of your own.')
        setEntityMedium(store, book, picture, 'profile_image')
        return shownRecord(store.change(book, withFinishedFront(book)))
      },
    },
  ],
}

const coversOf = ({ fields }: StoredRecord) => fields.book_pages as BookPages | null | undefined

/** Made anew, a front cover would show the book's picture with its title, and write the title over it once more. */
function withFinishedFront(book: StoredRecord): Fields {
  const covers = coversOf(book)
  const front = covers?.front_cover
  // Without a front cover there is nothing to mark, and the change stays empty.
  if (!front) return {}
  return { book_pages: { ...covers, front_cover: { ...front, metadata: { ...front.metadata, made: null } } } }
}

/** A book has covers as soon as it has a page. One that its first chapter opens with becomes the front cover. */
export function addCovers(store: Store, { id }: { id: string }): void {
  const book = store.find('book', id)
  // Existing covers are left alone, so calling this again does no harm to them.
  if (!book || coversOf(book)) return
  const pages = store.children('chapter', book).map(({ fields }) => fields.pages as unknown[])
  // `every` is true for an empty list as well, so a book without chapters gets no covers either.
  if (pages.every(({ length }) => length === 0)) return
  const opening = normalizePage(pages[0]?.[0])
  const front_cover = isCoverPage(opening)
    ? { ...opening, metadata: { ...opening.metadata, role: 'front_cover' } }
    : makeCover('front_cover', book)
  store.change(book, { book_pages: { front_cover, back_cover: makeCover('back_cover', book) } })
}

/** Covers that nobody has edited follow the name, the picture and the design of their book. */
export function renewCovers(store: Store, book: StoredRecord): void {
  const covers = renewedCovers(book)
  // `renewedCovers` returns the very object it found when nothing is new, so comparing identity is
  // enough to spare a write.
  if (covers !== coversOf(book)) store.change(book, { book_pages: covers })
}

export function renewedCovers(book: StoredRecord): BookPages | null | undefined {
  const covers = coversOf(book)
  const renewed = (['front_cover', 'back_cover'] as const).flatMap((side) => {
    const former = covers?.[side]
    if (!former || !isAsMade(former)) return []
    const cover = makeCover(side, book)
    // A cover is made on trial and kept only if its mark differs from the former one. If only the
    // back differs, the list holds one pair and the front stays the same object.
    return cover.metadata?.made === former.metadata?.made ? [] : [[side, cover]]
  })
  return renewed.length > 0 ? { ...covers, ...Object.fromEntries(renewed) } : covers
}
