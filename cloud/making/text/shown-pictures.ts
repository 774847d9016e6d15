import { observe } from '@/cloud/artists/observe'
import { describesPicture } from '@/cloud/artists/pictures/references/wanted-edit'
import type { Work } from '@/cloud/jobs/job-kind'
import { pathOfOwnFile } from '@/cloud/media/own-files'
import { findAsset, findAssetByUrl, type StoredAsset } from '@/cloud/media/stored-assets'
import { sentText } from '@/cloud/records/sent-values'
import type { Store } from '@/cloud/records/store'
import { wishOf } from '@/frontend/lib/making/generations/wish'

/**
 * What each picture shows: what it was made from, else what can be seen on it. One after the other, or whoever has
 * something cut out of a picture meanwhile would wait for all of them.
 */
export async function tellPictures(keys: readonly string[], work: Work): Promise<string[]> {
  const told: string[] = []
  for (const key of keys) {
    const asset = findAssetByUrl(work.store, key)
    const prompt = asset && promptOf(asset, work.store)
    told.push(prompt || (await describeSight(pathOfOwnFile(work, key), work)))
  }
  return told
}

/** The words that a picture was made from. Whoever only wanted something changed has said before what it shows. */
export function promptOf({ parentId, generationId }: StoredAsset, store: Store): string {
  const row = store.database
    .sql(`SELECT data ->> 'prompt' AS prompt FROM generations WHERE id = ? AND user_id = ?`)
    .get(generationId, store.userId)
  const own = wishOf(sentText(row?.prompt)).replace(/\s+/g, ' ')
  const parent = own && describesPicture(own) ? undefined : findAsset(store, parentId)
  return (parent && promptOf(parent, store)) || own
}

async function describeSight(picture: string, { signal }: Work): Promise<string> {
  const subjects = await observe('findSubjects', { picture }, signal)
  const people = subjects.filter(({ label }) => label === 'Person').length
  const things = subjects.length - people
  const seen = [countOf(people, 'person', 'people'), countOf(things, 'thing', 'things')].filter(Boolean)
  return seen.length > 0 ? `${seen.join(' and ')} can be seen` : 'A quiet place, and nobody in it'
}

const countOf = (count: number, one: string, many: string) =>
  count === 0 ? '' : count === 1 ? `a ${one}` : `${count} ${many}`
