/*
 * Defines how chapters are accepted, stored and shown. A create or change first passes the check
 * of its pages and has its context normalized, and a stored chapter with pages then has covers
 * added to its book. The defaults and the shown form are shared with the templates, whose chapters
 * thereby look the same.
 */
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { untitledChapter } from '@/frontend/lib/books/chapters/chapter-outline'
import { contextReferences, normalizeContext } from '@/frontend/lib/records/scene'
import type { Fields, StoredRecord } from '../records/store'
import { type Call, type Family, shownRecord } from '../requests/family'
import { inProject } from '../requests/in-project'
import { sentRecords } from '../requests/sent-fields'
import { scriptVersionIds } from '../writing/scripts'
import { addCovers } from './book-covers'
import { expectSamePages } from './expect-same-pages'

export const chapterFields: Partial<Chapter> = {
  title: untitledChapter,
  description: '',
  context: contextReferences({}),
  pages: [],
  panel_images: {},
}

export const chapters: Family<Chapter> = {
  kind: 'chapter',
  path: inProject('chapters'),
  orderField: 'order',
  defaults: chapterFields,
  before: {
    create: acceptedChapter,
    /** Pages that were made from an older state of the chapter name that state, and then don't replace a newer one. */
    change({ expected_updated_at: expected, ...fields }, chapter) {
      // This comes first, so that an outdated change is refused before its fields are looked at.
      // The expected time is taken out of the fields and isn't stored.
      expectSamePages(expected, chapter)
      return acceptedChapter(fields)
    },
  },
  after: { create: coverBook, change: (chapter, _previous, call) => coverBook(chapter, call) },
  show: shownChapter,
}

function coverBook({ parentId, fields }: StoredRecord, { store }: Call): void {
  if (parentId && (fields.pages as unknown[]).length > 0) addCovers(store, { id: parentId })
}

/**
 * Looks only at fields that were sent, so a change of the title alone leaves pages and context
 * untouched. The pages are checked here but stored as they came.
 */
function acceptedChapter(fields: Fields): Fields {
  if ('pages' in fields) sentRecords(fields.pages, 'The pages of this chapter can’t be read.')
  return 'context' in fields ? { ...fields, context: normalizeContext(fields.context) } : fields
}

/**
 * Position and parent are told under the names order and project_id. Later entries win over those
 * of shownRecord.
 */
export function shownChapter(chapter: StoredRecord, { store }: Pick<Call, 'store'>): Fields {
  return {
    ...shownRecord(chapter),
    order: chapter.position,
    project_id: chapter.parentId,
    user_id: store.userId,
    ...scriptVersionIds(chapter, store),
  }
}
