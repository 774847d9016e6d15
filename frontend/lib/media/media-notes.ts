import { rereadWhenOpened } from '@/frontend/lib/cache/query-client'
import type { MediaAsset } from './media-asset'
import { mediaAssetApi } from './media-asset-api'

/** The last save under way of each asset's notes. */
const saves = new Map<string, Promise<MediaAsset>>()

/**
 * Saves of one asset follow each other, so that an older text never replaces a newer one. `seen` is the time of the
 * asset on which the notes build.
 */
export async function saveMediaNotes(id: string, notes: string, seen?: string): Promise<MediaAsset> {
  const save = saveAfter(mediaNotesSettled(id), id, notes, seen)
  saves.set(id, save)
  try {
    return await save
  } finally {
    if (saves.get(id) === save) saves.delete(id)
  }
}

async function saveAfter(former: Promise<void>, id: string, notes: string, seen?: string) {
  await former
  const saved = await mediaAssetApi.patch(id, { notes }, seen)
  rereadWhenOpened()
  return saved
}

/** Resolves once no save of an asset's notes is under way, whatever came of it. */
export async function mediaNotesSettled(id: string): Promise<void> {
  await saves.get(id)?.catch(() => undefined)
}
