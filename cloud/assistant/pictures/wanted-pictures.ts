import { randomUUID } from 'node:crypto'
import { usesOfAsset } from '@/cloud/media/asset-detail'
import { findAssetByUrl } from '@/cloud/media/media-assets'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { Hands } from '../hands'
import type { Question } from '../question'
import type { WaitingPicture } from './waiting-picture'
import { whoIsShown, withName } from './who-is-shown'

/** What a person wants drawn. It goes to those whom it shows; drawings of nobody known lie in the library. */
export function wantedPictures(
  { what, count }: { what: string; count: number },
  question: Pick<Question, 'mentioned' | 'universe' | 'shown' | 'spokenOf' | 'pictures'>,
  { call: { store } }: Hands,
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
    },
  }))
}

/** A changed picture goes to those who have the one that it was made from. */
function whoseGallery(url: string, store: Store): StoredRecord[] {
  const asset = findAssetByUrl(store, url)
  const uses = asset ? usesOfAsset(store, asset) : []
  return uses.flatMap(({ entity_type, entity_id }) => store.find(entity_type, entity_id) ?? [])
}
