import { rereadWhenOpened } from '@/frontend/lib/cache/query-client'
import { mediaAssetApi } from './media-asset-api'

/** The last save under way of each asset's notes. */
const saves = new Map<string, Promise<void>>()

/** Saves of one asset follow each other, so that an older text never replaces a newer one. */
export async function saveMediaNotes(id: string, notes: string): Promise<void> {
  const save = saveAfter(mediaNotesSettled(id), id, notes)
  saves.set(id, save)
  try {
    await save
  } finally {
    if (saves.get(id) === save) saves.delete(id)
  }
}

async function saveAfter(former: Promise<void>, id: string, notes: string) {
  await former
  await mediaAssetApi.patch(id, { notes })
  rereadWhenOpened()
}

/** Resolves once no save of an asset's notes is under way, whatever came of it. */
export async function mediaNotesSettled(id: string): Promise<void> {
  await saves.get(id)?.catch(() => undefined)
}
