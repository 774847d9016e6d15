import { mkdir, mkdtemp, rm } from 'node:fs/promises'
import { join } from 'node:path'
import type { MediaFolder, SaveFile, StoredFile } from '../records/media-folder'
import type { Store } from '../records/store'

interface WorkPlace {
  folder: string
  save: SaveFile
}

/** Gives work a folder of its own. The files that it stores stay only when it returns true. */
export async function inWorkPlace(
  {
    media,
    workFolder,
    store,
    signal,
  }: { media: MediaFolder; workFolder: string; store: Store; signal: AbortSignal },
  work: (place: WorkPlace) => Promise<boolean>,
): Promise<void> {
  const { userId } = store
  await mkdir(workFolder, { recursive: true })
  const folder = await mkdtemp(join(workFolder, 'job-'))
  const stored: StoredFile[] = []
  let isKept = false
  try {
    isKept = await work({
      folder,
      async save(content, place) {
        const file = await media.save(content, { ...place, userId, signal })
        stored.push(file)
        return file
      },
    })
  } finally {
    if (!isKept) await Promise.all(stored.map(({ key }) => media.remove(key, userId)))
    // A tool that was stopped may still be writing its last bytes.
    await rm(folder, { recursive: true, force: true, maxRetries: 5 })
  }
}
