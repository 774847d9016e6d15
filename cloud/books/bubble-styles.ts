/*
 * Lists, creates and deletes the speech bubble styles that can be used in a book. A style is
 * either a child of one book or part of the library, which a null parent marks. Listing puts the
 * book's own styles first and the library's after them. Listing and creating answer in one shape,
 * whose project_id is the parent's id and so tells the two kinds apart.
 */
import type { BubbleStyle } from '@/frontend/lib/books/bubbles/bubble-styles'
import { isRecord } from '@/frontend/lib/values/json-record'
import { notFound, Refusal } from '../records/refusal'
import type { StoredRecord } from '../records/store'
import { type Call, type Family, shownRecord } from '../requests/family'
import { newRecordFields } from '../requests/sent-fields'

const path = '/universes/:universe/books/:book/bubble-styles'

/** Looks of speech bubbles. Those of a book lie below it; those of a person's library in no book, and show in each. */
export const bubbleStyles: Family<BubbleStyle> = {
  kind: 'bubbleStyle',
  path,
  offers: [],
  routes: [
    {
      method: 'GET',
      path,
      answer: 'text errors',
      run: ({ store, record: book }) =>
        [...store.children('bubbleStyle', book), ...store.all('bubbleStyle').filter(isInLibrary)].map(shown),
    },
    {
      method: 'POST',
      path,
      answer: 'text errors',
      run({ store, record: book, body: { name, scope, settings }, reply }) {
        if (!isRecord(settings)) throw new Refusal(400, 'Send the settings of this style.')
        const fields = newRecordFields({ name, settings }, { required: { name: 'Give the style a name.' } })
        // Any scope but the exact word "library", a missing one included, puts the style into this
        // book.
        const parent = scope === 'library' ? undefined : book
        reply.code(201)
        return shown(store.create('bubbleStyle', fields, { parent }))
      },
    },
    {
      method: 'DELETE',
      path: `${path}/:style`,
      answer: 'text errors',
      run: (call) => call.store.remove(styleOf(call)),
    },
  ],
}

const isInLibrary = ({ parentId }: StoredRecord) => parentId === null

const shown = (style: StoredRecord) => ({ ...shownRecord(style), project_id: style.parentId })

function styleOf({ store, record: book, params: { style: id = '' } }: Call): StoredRecord {
  const style = store.find('bubbleStyle', id)
  // A style of another book gets the same answer as an unknown id. One of the library can be
  // removed through whichever book the request names.
  if (!style || !(isInLibrary(style) || style.parentId === book.id)) throw notFound('style')
  return style
}
