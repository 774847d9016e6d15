import { untitledChapter } from '@/frontend/lib/books/chapters/chapter-outline'
import { untitledScene } from '@/frontend/lib/films/scenes/scene-title'
import { sentText } from '../records/sent-values'
import type { StoredRecord } from '../records/store'

/** The name that a scene or a chapter was given. */
export function givenTitle({ fields }: Pick<StoredRecord, 'fields'>): string {
  const title = sentText(fields.title)
  return title === untitledScene || title === untitledChapter ? '' : title
}

/** What it is called. Without a name, its number tells it from the others. */
export const titleOf = (part: StoredRecord): string =>
  givenTitle(part) || `${part.kind === 'scene' ? 'Scene' : 'Chapter'} ${part.position + 1}`
