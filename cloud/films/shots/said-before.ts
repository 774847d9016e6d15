import { sentText } from '@/cloud/records/sent-values'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { peopleMeant } from '@/cloud/writing/people-meant'
import type { EntityReferenceCandidate } from '@/frontend/lib/making/generations/entity-references'
import { siblingsOf } from './stored-shots'

/** "INT. OLD MILL - NIGHT" or "INT./EXT. BOAT - DAY", up to the end of its sentence. */
const heading = /^(?:(?:int|ext|est|innen|au(?:ss|ß)en)[./][./\s]*)+[^.\n]+/im

const headingIn = (direction: string) => heading.exec(direction)?.[0].trim()

/** What a shot leaves out because those before it have said it. */
export function saidBefore(
  shot: StoredRecord,
  direction: string,
  references: readonly EntityReferenceCandidate[],
  store: Store,
): { heading?: string; meant: string[] } {
  const siblings = siblingsOf(shot, store)
  const before = siblings
    .slice(
      0,
      siblings.findIndex(({ id }) => id === shot.id),
    )
    .map(({ fields }) => sentText(fields.notes))
  const characters = references.flatMap(({ entity }) => store.find('character', entity.id) ?? [])
  const meant = peopleMeant([...before, direction], characters).at(-1) ?? []
  return {
    heading: headingIn(direction) ? undefined : before.map(headingIn).findLast(Boolean),
    meant: meant.map(({ fields }) => sentText(fields.name)),
  }
}
