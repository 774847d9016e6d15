import { randomUUID } from 'node:crypto'
import { mostPictures, type WaitingPicture } from '@/cloud/making/generations/waiting-picture'
import { usesOfAsset } from '@/cloud/media/asset-detail'
import { findAssetByUrl } from '@/cloud/media/stored-assets'
import { sentTexts } from '@/cloud/records/sent-values'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { nameOf } from '@/cloud/writing/studio-address'
import type { Question } from '../question'
import { kindNamed } from '../wishes/wish'
import { framesOfShot } from './frame-of-shot'
import { picturesOfPage } from './pictures-of-page'
import { whoIsShown, withName } from './who-is-shown'

interface Wanted {
  what: string
  count: number
  /** It is to stand for the record that it shows, not only to lie among its pictures. */
  isCover?: true
}

/** What a person wants drawn, in a place of its own or as a picture of somebody. */
export const wantedPictures = (wanted: Wanted, question: Question, store: Store): WaitingPicture[] =>
  framesOfShot(wanted, question, store) ??
  picturesOfPage(wanted, question, store) ??
  picturesOfAll(wanted, question, store) ??
  picturesOfWorld(wanted, question, store)

const all = /^(?:everybody|everyone|(?:all|each|every)(?: of)?(?: (?:the|my|our))? (\w+))$/i

/** "Draw all characters": a picture of each, and not one of strangers. Whoever has one needs none. */
function picturesOfAll(
  { what, count }: Wanted,
  question: Question,
  store: Store,
): WaitingPicture[] | undefined {
  const found = all.exec(what)
  const kind = found && (found[1] ? kindNamed(found[1]) : 'character')
  if (!kind || !question.universe || !['character', 'place', 'item'].includes(kind)) return undefined
  const records = store.children(kind, question.universe)
  const bare = records.filter(
    ({ fields }) => !fields.profile_image && sentTexts(fields.gallery_images).length === 0,
  )
  const shown = (bare.length > 0 ? bare : records).slice(0, mostPictures)
  if (shown.length === 0) return undefined
  return shown.flatMap((record) =>
    picturesOfWorld({ what: nameOf(record), count }, { ...question, mentioned: [record] }, store),
  )
}

/** They go to those whom they show; drawings of nobody known lie in the library. */
function picturesOfWorld(
  { what, count, isCover }: Wanted,
  question: Question,
  store: Store,
): WaitingPicture[] {
  const { universe, pictures: references } = question
  const meant = whoIsShown(what, question, store)
  const shown = meant.length > 0 ? meant : references.slice(0, 1).flatMap((url) => whoseGallery(url, store))
  const [first] = shown
  const universeId = first?.universeId ?? universe?.id
  const prompt = withName(what, first)
  return Array.from({ length: count }, () => ({
    id: randomUUID(),
    prompt,
    references,
    ...(references.length === 0 && { shape: shapeFor(first, prompt, isCover) }),
    owner: { universeId, ...(first && { entityType: first.kind, entityId: first.id }) },
    places: {
      galleries: shown.filter(({ kind }) => kind !== 'universe' || shown.length === 1).map(({ id }) => id),
      ...(isCover && { isCover }),
    },
  }))
}

/** As the pages show them: a portrait that is cut to its card would lose half of the face. */
function shapeFor(shown: StoredRecord | undefined, prompt: string, isCover = false): string | undefined {
  if (isCover) return shown?.kind === 'book' ? '3:4' : '16:9'
  return shown?.kind === 'character' && prompt === nameOf(shown) ? '3:4' : undefined
}

/** A changed picture goes to those who have the one that it was made from. */
function whoseGallery(url: string, store: Store): StoredRecord[] {
  const asset = findAssetByUrl(store, url)
  const uses = asset ? usesOfAsset(store, asset) : []
  return uses.flatMap(({ entity_type, entity_id }) => store.find(entity_type, entity_id) ?? [])
}
