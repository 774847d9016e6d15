import { sentText } from '@/cloud/records/sent-values'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { siblingsOf } from './stored-shots'

/** "INT. OLD MILL - NIGHT", up to the end of its sentence. */
const heading = /^(?:(?:int|ext|est|innen|au(?:ss|ß)en)[./]\s*)+[^.\n]+/im

const headingIn = ({ fields }: StoredRecord) => heading.exec(sentText(fields.notes))?.[0].trim()

/** Where and when a shot happens that doesn't say so: a script tells it once, for all that follows. */
export function headingBefore(shot: StoredRecord, store: Store): string | undefined {
  if (headingIn(shot)) return undefined
  const siblings = siblingsOf(shot, store)
  const before = siblings.slice(
    0,
    siblings.findIndex(({ id }) => id === shot.id),
  )
  return before.map(headingIn).findLast(Boolean)
}
