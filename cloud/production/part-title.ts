import { untitledScene } from '@/frontend/lib/scenes/scene-title'
import { untitledChapter } from '@/frontend/lib/writing/chapter-outline'
import { sentText } from '../records/sent-values'
import type { StoredRecord } from '../records/store'

/** What a scene or a chapter is called. Without a name, its number tells it from the others. */
export function titleOf({ kind, fields, position }: StoredRecord): string {
  const title = sentText(fields.title)
  const isNamed = title && title !== untitledScene && title !== untitledChapter
  return isNamed ? title : `${kind === 'scene' ? 'Scene' : 'Chapter'} ${position + 1}`
}
