import {
  type EntityKind,
  type KnownRecord,
  type KnownWorld,
  mentionedIn,
} from '@/cloud/artists/texts/known-world'
import { sentRecord, sentText, sentTexts } from '@/cloud/records/sent-values'
import type { Fields, Store, StoredRecord } from '@/cloud/records/store'

/** What a text is asked for. */
export interface TextScope {
  universeId: string
  entityId: string
}

export function readTextScope({ universeId, memory }: Fields): TextScope {
  const { characterIds, placeIds, itemIds } = sentRecord(sentRecord(memory).scope)
  const [entityId = ''] = sentTexts([characterIds, placeIds, itemIds].flat())
  return { universeId: sentText(universeId), entityId }
}

/** What is known of the world to which a text belongs. */
export function worldOfText(
  { universeId, entityId }: TextScope,
  text: string,
  store: Store,
): KnownWorld | undefined {
  const universe = store.find('universe', universeId) ?? universeOf(text, store)
  if (!universe) return undefined
  const about = store.find(['character', 'place', 'item'], entityId)
  return {
    name: sentText(universe.fields.name),
    ...recordsOf(universe, store),
    ...(about && { about: { ...knownRecord(about), kind: about.kind as EntityKind } }),
  }
}

function recordsOf(universe: StoredRecord, store: Store) {
  const all = (kind: string) =>
    store
      .children(kind, universe)
      .map(knownRecord)
      .filter(({ name }) => name)
  return {
    people: all('character').sort((a, b) => behindLead(a) - behindLead(b)),
    places: all('place'),
    items: all('item'),
  }
}

const behindLead = ({ role }: { role: unknown }) => Number(role !== 'lead')

/** An editor sends only its text: the names in that tell which world it belongs to. */
function universeOf(text: string, store: Store): StoredRecord | undefined {
  const named = store
    .all('universe')
    .map((universe) => {
      const { people, places, items } = recordsOf(universe, store)
      const count = mentionedIn(text, people, true).length + mentionedIn(text, [...places, ...items]).length
      return { universe, count }
    })
    .sort((a, b) => b.count - a.count)
  return named[0]?.count ? named[0].universe : undefined
}

function knownRecord({ fields }: { fields: Fields }): KnownRecord & { role: unknown } {
  return {
    name: sentText(fields.name),
    story: sentText(fields.description),
    gender: sentText(fields.gender),
    clothing: sentText(sentRecord(fields.visual_identity).clothing),
    role: fields.role,
  }
}
