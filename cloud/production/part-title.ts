import { chapterTitle } from '@/frontend/lib/writing/chapter-outline'
import { sentText } from '../records/sent-values'
import type { StoredRecord } from '../records/store'

/** What a scene or a chapter is called. */
export const titleOf = ({ kind, fields, position }: StoredRecord): string =>
  kind === 'chapter'
    ? chapterTitle({ title: sentText(fields.title) })
    : sentText(fields.title) || `Scene ${position + 1}`
