/*
 * Matches the words of a prompt, or the storage key of a picture, against the characters, places
 * and items of one universe. The request names that universe, or else the record it is for does. A
 * prompt yields plain facts for those who draw, while a picture yields the stored record itself.
 * Nothing here writes to the store.
 */
import { type Known, spokenNames } from '@/cloud/artists/pictures/known'
import { withToldFacts } from '@/cloud/artists/pictures/told-facts'
import { findFirst, plainText } from '@/cloud/artists/pictures/words/find-words'
import { type Style, styles } from '@/cloud/artists/pictures/words/style'
import { portraitsOf } from '@/cloud/media/portraits'
import { storageKey } from '@/cloud/records/media-address'
import { sentRecord, sentText } from '@/cloud/records/sent-values'
import type { StoredRecord } from '@/cloud/records/store'
import type { Errand } from '@/cloud/requests/family'
import { getEntityReferenceImageUrl } from '@/frontend/lib/making/generations/entity-references'
import { listIn, textIn } from '@/frontend/lib/values/stored-values'

const kinds = ['character', 'place', 'item'] as const

type Asking = Pick<Errand, 'store' | 'body'>

/** Whom and what a prompt names of its universe, and for whom it was written, as plain facts for those who draw. */
export function knownWorld({ store, body }: Asking, prompt: string): Known[] {
  const main = store.find(kinds, sentText(body.entityId))
  const universe = universeOf({ store, body })
  const spoken = prompt.toLowerCase()
  // The prompt is in lower case by now, so a name is found only if spokenNames gives it in lower
  // case too. The main one is passed over, or it would be listed twice when the prompt also names
  // it.
  const named = universe
    ? kinds.flatMap((kind) =>
        store.children(kind, universe).filter(({ id, fields }) => {
          const names = spokenNames({ kind, name: sentText(fields.name) })
          return id !== main?.id && names.some((name) => spoken.includes(name))
        }),
      )
    : []
  // The main one comes first and alone carries isMain. The others follow by kind: characters,
  // places, items.
  return [...(main ? [{ ...factsOf(main), isMain: true }] : []), ...named.map(factsOf)]
}

function universeOf({ store, body }: Asking): StoredRecord | undefined {
  const main = store.find(kinds, sentText(body.entityId))
  // A universe that the request names wins over that of its record. An empty text counts as none,
  // hence || and not ??.
  return store.find('universe', sentText(body.universeId) || (main?.universeId ?? ''))
}

/** The style of all pictures of a universe, as far as its aesthetic names one. */
export function styleOfWorld(asking: Asking): Style | undefined {
  const looks = sentRecord(universeOf(asking)?.fields.visual_identity)
  return findFirst(styles, plainText(sentText(looks.aesthetic)))
}

/**
 * The order of kinds decides who is found when several share a picture: a character before a
 * place, a place before an item. Without a universe the list is empty, so nobody is found.
 */
const allOf = (asking: Asking) => {
  const universe = universeOf(asking)
  return universe ? kinds.flatMap((kind) => asking.store.children(kind, universe)) : []
}

/** Of the request's universe, whoever or whatever has this file as the picture that stands for them. */
export const whoStandsIn = (asking: Asking, key: string) =>
  allOf(asking).find((one) => pictureOf(one) === key)

/** The same, or whose gallery it lies in. */
export const whoseIs = (asking: Asking, key: string) =>
  whoStandsIn(asking, key) ??
  allOf(asking).find(({ fields }) =>
    listIn(fields.gallery_images).some((address) => storageKey(address) === key),
  )

/**
 * Gives a storage key and not an address, since callers compare it with keys. Portraits are spread
 * after the fields and so win over stored fields of the same name.
 */
const pictureOf = ({ id, fields }: Pick<StoredRecord, 'id' | 'fields'>) =>
  storageKey(
    getEntityReferenceImageUrl({ ...fields, ...portraitsOf({ fields }), id, name: sentText(fields.name) }) ??
      '',
  )

/**
 * Lists are joined by commas and separate values by full stops, and whatever is empty drops out:
 * ['red coat', 'scarf'], undefined and 'slim' become "red coat, scarf. slim".
 */
const text = (...values: unknown[]): string =>
  values
    .map((value) => (Array.isArray(value) ? listIn(value).join(', ') : textIn(value)?.trim()))
    .filter(Boolean)
    .join('. ')

/**
 * Where several fields tell of the same thing, all of them are kept and none stands in for
 * another: an age_appearance of "young" and an age_range of "nine" become "young. nine".
 */
export function factsOf({ kind, id, fields }: Pick<StoredRecord, 'kind' | 'id' | 'fields'>): Known {
  const looks = sentRecord(fields.visual_identity)
  const name = sentText(fields.name)
  return withToldFacts({
    kind: kind as Known['kind'],
    id,
    name,
    told: text(looks.physical_description, fields.place_type, fields.category, fields.description),
    gender: text(fields.gender),
    age: text(looks.age_appearance, fields.age_range),
    species: text(fields.species),
    occupation: text(fields.occupation),
    hair: text(looks.hair),
    eyes: text(looks.eyes),
    skin: text(looks.skin_tone),
    build: text(looks.body_type, looks.height),
    clothes: text(looks.clothing, looks.accessories, looks.silhouette),
    picture: pictureOf({ id, fields }),
  })
}
