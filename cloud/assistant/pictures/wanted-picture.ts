import { randomUUID } from 'node:crypto'
import { usesOfAsset } from '@/cloud/media/asset-detail'
import { findAssetByUrl } from '@/cloud/media/media-assets'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { Hands } from '../hands'
import type { Question } from '../question'
import { nameOf } from '../studio-address'
import { namesIn } from '../world/known-records'
import { whoIsMeant } from '../world/who-is-meant'
import type { WaitingPicture } from './waiting-picture'

/** A film may be called like a thing in it, and the thing is what can be drawn. */
const drawnKinds = [
  ['character', 'place', 'item'],
  ['scene', 'movie', 'book', 'universe'],
]
/** "Her portrait", but not "her at the well". */
const owner =
  /^(?:his|her|their|its)(?= (?!(?:at|in|on|with|under|near|by|as|and|from|beside|while|when|behind|before|wearing)\b)\w)/i
const pronoun = /^(?:him|her|it|them|this|that|this \w+|that \w+)\b(?!['’])/i

/** What a person wants drawn. It goes to those whom it shows; drawings of nobody known lie in the library. */
export function wantedPicture(
  { what, count }: { what: string; count: number },
  question: Pick<Question, 'mentioned' | 'universe' | 'shown' | 'spokenOf' | 'pictures'>,
  { call: { store } }: Hands,
): WaitingPicture {
  const { universe, pictures: references } = question
  const [entities = [], others = []] = drawnKinds.map((kinds) => whoIsMeant(what, question, store, kinds))
  const figures = entities.filter((record) => !isOnlyOwner(record, what))
  const named = [figures, entities, others].find(({ length }) => length > 0) ?? []
  const shown = named.length > 0 ? named : references.slice(0, 1).flatMap((url) => whoseGallery(url, store))
  const [first] = shown
  // "Draw her at the well" tells an artist nothing: they need the name.
  const name = first ? nameOf(first) : ''
  const prompt = name ? what.replace(owner, () => `${name}’s`).replace(pronoun, () => name) : what
  const universeId = first?.universeId ?? universe?.id
  return {
    id: randomUUID(),
    prompt,
    count,
    references,
    owner: { universeId, ...(first && { entityType: first.kind, entityId: first.id }) },
    places: {
      galleries: shown.filter(({ kind }) => kind !== 'universe' || shown.length === 1).map(({ id }) => id),
    },
  }
}

/** "Milo’s scarf" shows no Milo. */
function isOnlyOwner(record: StoredRecord, what: string): boolean {
  const places = namesIn(what, [{ ...record, name: nameOf(record) }])
  return places.length > 0 && places.every(({ end }) => /^['’]s\b/.test(what.slice(end)))
}

/** A changed picture goes to those who have the one that it was made from. */
function whoseGallery(url: string, store: Store): StoredRecord[] {
  const asset = findAssetByUrl(store, url)
  const uses = asset ? usesOfAsset(store, asset) : []
  return uses.flatMap(({ entity_type, entity_id }) => store.find(entity_type, entity_id) ?? [])
}
