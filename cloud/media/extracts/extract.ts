import { createReadStream } from 'node:fs'
import type { Work } from '@/cloud/jobs/job-kind'
import { describeFile } from '@/cloud/media/describe-file'
import { createAsset, findAssetByUrl, requireAsset, type StoredAsset } from '@/cloud/media/stored-assets'
import type { MediaPrefix } from '@/cloud/records/media-folder'
import type { Fields, Store } from '@/cloud/records/store'

/** Something taken out of a film. */
export interface ExtractTask {
  /** The film's storage key. */
  clip: string
  /** Where the extract is kept; without one, it lasts a day. */
  universeId?: string
}

/** The asset that the same part of the same film has become before. */
export function findExtract(store: Store, { clip, universeId }: ExtractTask, part: string) {
  const film = universeId && findAssetByUrl(store, clip)
  const row =
    film &&
    store.database
      .sql(`SELECT id FROM media_assets WHERE parent_id = ? AND source = 'extracted' AND name = ?`)
      .get(film.id, nameOfPart(film, part))
  return row ? requireAsset(store, row.id) : undefined
}

/** Stores an extract. What is returned enters it into the library, though into no gallery, and tells its address. */
export async function keepExtract(
  { save, store }: Work,
  { clip, universeId }: ExtractTask,
  { path, prefix, part }: { path: string; prefix: MediaPrefix; part: string },
): Promise<() => Fields> {
  const file = await save(createReadStream(path), { prefix: universeId ? prefix : 'temp', extension: path })
  if (!universeId) return () => ({ url: `/${file.key}`, size: file.size })
  const described = await describeFile(file, { path }, save)
  return () => {
    const film = findAssetByUrl(store, clip)
    const universe = store.find('universe', universeId)
    const origin = { source: 'extracted', parentId: film?.id, universeId: universe?.id }
    return shownExtract(createAsset(store, { ...described, ...origin, name: nameOfPart(film, part) }))
  }
}

export const shownExtract = ({ id, url, size }: StoredAsset): Fields => ({ id, url, size })

/** `part` ends in what the file is: "1.25 s.png". */
function nameOfPart(film: StoredAsset | undefined, part: string): string {
  const name = film?.name.replace(/\.\w+$/, '') ?? 'Film'
  return part.startsWith('.') ? name + part : `${name}, ${part}`
}
