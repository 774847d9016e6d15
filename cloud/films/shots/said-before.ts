import { spokenNames } from '@/cloud/artists/pictures/known'
import { sentText } from '@/cloud/records/sent-values'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { EntityReferenceCandidate } from '@/frontend/lib/making/generations/entity-references'
import { siblingsOf } from './stored-shots'

/** "INT. OLD MILL - NIGHT", up to the end of its sentence. */
const heading = /^(?:(?:int|ext|est|innen|au(?:ss|ß)en)[./]\s*)+[^.\n]+/im

const headingIn = (direction: string) => heading.exec(direction)?.[0].trim()

/** What the shots before tell, the nearest first. */
function directionsBefore(shot: StoredRecord, store: Store): string[] {
  const siblings = siblingsOf(shot, store)
  const before = siblings.slice(
    0,
    siblings.findIndex(({ id }) => id === shot.id),
  )
  return before.map(({ fields }) => sentText(fields.notes)).toReversed()
}

/** Where and when a shot happens that doesn't say so: a script tells it once, for all that follows. */
export function headingBefore(shot: StoredRecord, store: Store): string | undefined {
  if (headingIn(sentText(shot.fields.notes))) return undefined
  return directionsBefore(shot, store).map(headingIn).find(Boolean)
}

/** Without those that are articles as well, such as "il". */
const pronouns = /(?<!\p{L})(?:he|she|his|him|her|they|er|sie|elle|él|ella|lui|lei|ele|ela)(?!\p{L})/iu
const several = /(?<!\p{L})they(?!\p{L})/iu

/** "He rings the bell" means whom the shots before named last, unless that may be somebody else of several. */
export function meantBefore(
  shot: StoredRecord,
  direction: string,
  references: readonly EntityReferenceCandidate[],
  store: Store,
): string[] {
  const characters = references.filter(({ entity_type }) => entity_type === 'character')
  const namedIn = (text: string) => characters.filter((one) => isNamedIn(text, one))
  if (!pronouns.test(direction) || namedIn(direction).length > 0) return []
  const last = directionsBefore(shot, store)
    .map(namedIn)
    .find(({ length }) => length > 0)
  return last?.length === 1 || several.test(direction) ? (last ?? []).map(({ entity }) => entity.name) : []
}

export const isNamedIn = (text: string, { entity_type: kind, entity }: EntityReferenceCandidate): boolean =>
  spokenNames({ kind, name: entity.name }).some((name) => text.toLowerCase().includes(name))
