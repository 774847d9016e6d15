/*
 * Saves, lists, shows and removes versions of a book. Saving first copies the chapters and covers
 * as they are now, then derives a short description from that copy, and stores the two as separate
 * records, one below the other. The list reads only the descriptions; a single version is put
 * together again from both.
 */
import { bookLength } from '@/frontend/lib/books/reading/book-length'
import type { BookVersion } from '@/frontend/lib/books/reading/use-book-versions'
import type { FocalPoint } from '@/frontend/lib/records/entity-records'
import type { BookPages, ChapterPage } from '@/frontend/lib/records/page'
import { type Call, type Family, shownRecord } from '../requests/family'
import { acceptedFields } from '../requests/sent-fields'
import { shownChapter } from './chapters'

const path = '/universes/:universe/books/:book/versions'

/**
 * A book as it was at one moment. Its pages lie in a record of their own below the version, so that the list is read
 * without them.
 */
export const bookVersions: Family<BookVersion> = {
  kind: 'bookVersion',
  path,
  offers: ['remove'],
  routes: [
    {
      method: 'GET',
      path,
      run: ({ store, record }) => store.children('bookVersion', record).map(shownRecord).toReversed(),
    },
    {
      method: 'POST',
      path,
      run(call) {
        const { store, record: book, reply } = call
        const contents = currentContents(call)
        // The version has to exist before its contents, which name it as their parent. `describe`
        // runs before either is stored, so the count in it does not include the new version.
        const version = store.create('bookVersion', describe(call, contents), { parent: book })
        store.create('bookVersionContents', contents, { parent: version })
        reply.code(201)
        return shownRecord(version)
      },
    },
    {
      method: 'GET',
      path: `${path}/:bookVersion`,
      run({ store, record: version }) {
        const [contents] = store.children('bookVersionContents', version)
        // The version is spread last, so its own fields win over any of the same name in the
        // contents.
        return { ...contents?.fields, ...shownRecord(version) }
      },
    },
  ],
}

function currentContents(call: Call) {
  const { store, record: book } = call
  const chapters = store.children('chapter', book).map((chapter) => shownChapter(chapter, call))
  // Null stands for a book without covers, also where the field was never set.
  return { chapters, book_pages: (book.fields.book_pages as BookPages | undefined) ?? null }
}

function describe({ store, record: book, body }: Call, contents: ReturnType<typeof currentContents>) {
  // A missing name becomes an empty one, which is then replaced by a number: with two versions
  // there already, "Version 3".
  const { name } = acceptedFields({ name: body.name }, { defaults: { name: '' } }) as { name: string }
  const { chapterCount, pageCount } = bookLength(
    contents.chapters as { pages: ChapterPage[] }[],
    contents.book_pages,
  )
  const { name: title, profile_image: cover, gallery_images: pictures, focal_point: point } = book.fields
  // The focal point belongs to the profile image. If the first gallery picture has to serve as the
  // cover, both coordinates are null.
  const focalPoint = cover ? (point as FocalPoint | null | undefined) : undefined
  return {
    name: name.trim() || `Version ${store.children('bookVersion', book).length + 1}`,
    project_name: title as string,
    cover_url: (cover as string) || (pictures as string[]).find(Boolean) || '',
    focal_point_x: focalPoint?.x ?? null,
    focal_point_y: focalPoint?.y ?? null,
    chapter_count: chapterCount,
    page_count: pageCount,
  } satisfies Omit<BookVersion, 'id' | 'created_at'>
}
