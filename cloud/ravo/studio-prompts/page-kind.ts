import { capital } from '@/cloud/artists/texts/capital'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { isProseBook } from '@/frontend/lib/worlds/projects/books'
import type { Question } from '../question'

/** What the open page is about, as the Studio's suggestions call it; empty where nothing of a world is open. */
export function pageKind({ shot, cut, shown }: Question, store: Store): string {
  if (shot) return 'Direct'
  if (cut) return 'Cut'
  if (!shown) return ''
  const format = bookOf(shown, store)?.fields.format
  return typeof format === 'string' && !isProseBook(format) ? 'Comic' : capital(shown.kind)
}

/** The book itself, or the one that a chapter is in. */
export function bookOf(record: StoredRecord | undefined, store: Store): StoredRecord | undefined {
  return record?.kind === 'book' ? record : store.find('book', record?.parentId ?? '')
}
