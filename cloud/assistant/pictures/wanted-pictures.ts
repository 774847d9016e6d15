import { randomUUID } from 'node:crypto'
import { usesOfAsset } from '@/cloud/media/asset-detail'
import { findAssetByUrl } from '@/cloud/media/media-assets'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { Question } from '../question'
import { framesOfShot } from './frame-of-shot'
import { picturesOfPage } from './panel-pictures'
import type { WaitingPicture } from './waiting-picture'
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
  picturesOfWorld(wanted, question, store)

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
  return Array.from({ length: count }, () => ({
    id: randomUUID(),
    prompt: withName(what, first),
    references,
    owner: { universeId, ...(first && { entityType: first.kind, entityId: first.id }) },
    places: {
      galleries: shown.filter(({ kind }) => kind !== 'universe' || shown.length === 1).map(({ id }) => id),
      ...(isCover && { isCover }),
    },
  }))
}

/** A changed picture goes to those who have the one that it was made from. */
function whoseGallery(url: string, store: Store): StoredRecord[] {
  const asset = findAssetByUrl(store, url)
  const uses = asset ? usesOfAsset(store, asset) : []
  return uses.flatMap(({ entity_type, entity_id }) => store.find(entity_type, entity_id) ?? [])
}
