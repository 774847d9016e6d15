/*
 * Works out what a character says to the last line of a talk. The route finds the character and
 * the universe, puts the sent messages into shape and hands them to `answerAs`, which other code
 * can call with records it already has. That gathers the people, things and story around the
 * character from the store, and leaves the wording to `answerInCharacter`.
 */
import type { Character } from '@/frontend/lib/records/entity-records'
import {
  collectEntityConnections,
  withReciprocalRelationships,
} from '@/frontend/lib/worlds/relationships/entity-connections'
import { RECIPROCAL_RELATIONSHIP_LABELS } from '@/frontend/lib/worlds/relationships/reciprocal-labels'
import type { Relationship } from '@/frontend/lib/worlds/universes/use-universe-relationships'
import { answerInCharacter, type Said } from '../artists/talk/answer-in-character'
import type { Surroundings } from '../artists/talk/memory'
import { notFound, Refusal } from '../records/refusal'
import { sentRecord, sentText } from '../records/sent-values'
import type { Store, StoredRecord } from '../records/store'
import { type Call, type RouteGroup, shownRecord } from '../requests/family'

/** Answers for a character. Who that is stands in their record: what a caller tells about them isn't asked. */
export const characterChat: RouteGroup = {
  routes: [{ method: 'POST', path: '/ai/chat', run: answer }],
}

function answer({ store, body }: Call) {
  const character = store.find('character', sentText(body.characterId))
  const universe = store.find('universe', sentText(body.universeId))
  // A character from another universe is refused like a missing one, so nobody answers with the
  // story of a world that isn't theirs.
  if (!character || !universe || character.universeId !== universe.id) throw notFound('character')
  // Anything but a list counts as an empty talk, which is refused below.
  const talk = (Array.isArray(body.messages) ? body.messages : []).map(sentRecord).map((message) => ({
    role: sentText(message.role),
    content: sentText(message.content),
  }))
  if (!talk.at(-1)?.content) throw new Refusal(400, 'Say something first.')
  return { response: answerAs(character, universe, talk, store) }
}

/** What a character of a universe says to the last line of a talk. */
export function answerAs(
  character: StoredRecord,
  universe: StoredRecord,
  talk: readonly Said[],
  store: Store,
): string {
  const speaker = shownRecord(character) as unknown as Character
  return answerInCharacter(speaker, talk, surroundingsOf(character, universe, store))
}

function surroundingsOf(character: StoredRecord, universe: StoredRecord, store: Store): Surroundings {
  // Relationships lie below the universe, not the character, so those with this character at
  // either end are picked out.
  const links = store
    .children('relationship', universe)
    .map((link) => shownRecord(link) as unknown as Relationship)
    .filter((link) => [link.source_id, link.target_id].includes(character.id))
  // With the reciprocal links added, somebody who points at the character counts as well as
  // somebody the character points at. The other one is then read from `source_id`.
  const acquaintances = collectEntityConnections(
    withReciprocalRelationships(links),
    'character',
    character.id,
  ).flatMap(({ source_id: otherId, type, description }) => {
    // Links to the character itself, or to something that isn't a character, are left out.
    const other = otherId === character.id ? undefined : store.find('character', otherId)?.fields
    if (!other) return []
    // “mentor of” and “knows” give no role because of their endings. The person stays among the
    // acquaintances, with an empty role.
    const isRole = RECIPROCAL_RELATIONSHIP_LABELS.has(type.toLowerCase()) && !/ of$|s$/i.test(type)
    return {
      name: sentText(other.name),
      gender: sentText(other.gender),
      role: isRole ? type : '',
      note: sentText(description),
    }
  })
  const belongings = links.flatMap(({ source_id, target_id, type, description }) => {
    // Only links that start at the character count, and only those to a place or an item.
    const thing = source_id === character.id && store.find(['place', 'item'], target_id)?.fields
    return thing ? { tie: type, name: sentText(thing.name), note: sentText(description) } : []
  })
  return { story: sentText(universe.fields.description), acquaintances, belongings }
}
