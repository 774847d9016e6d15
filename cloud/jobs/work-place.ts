import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { MediaFolder, StoredFile } from '../media/media-folder'
import type { Store } from '../records/store'
import type { Work } from './job-kind'

/** The folder of a running job, and the files that it stores. */
export async function openWorkPlace(media: MediaFolder, { userId }: Store, signal: AbortSignal) {
  const folder = await mkdtemp(join(tmpdir(), 'tembrel-job-'))
  const stored: StoredFile[] = []
  const save: Work['save'] = async (content, place) => {
    const file = await media.save(content, { ...place, userId, signal })
    stored.push(file)
    return file
  }
  return {
    folder,
    save,
    async close({ keepFiles }: { keepFiles: boolean }) {
      await rm(folder, { recursive: true, force: true })
      if (!keepFiles) await Promise.all(stored.map(({ key }) => media.remove(key, userId)))
    },
  }
}
