import type { SaveFile, StoredFile } from '../records/media-folder'
import type { Call } from '../requests/family'
import { describeFile } from './describe-file'
import { createAsset, type NewAsset, type StoredAsset } from './stored-assets'

type FileOrigin = Pick<NewAsset, 'name' | 'source' | 'universeId' | 'parentId' | 'generationId'>

/**
 * Makes an asset of a file that has just been stored, with its size and a thumbnail. `use` files it where it
 * belongs, in the same transaction; when that is refused, the file goes again.
 */
export async function catalogueFile(
  { media, store }: Pick<Call, 'media' | 'store'>,
  file: StoredFile,
  origin: FileOrigin,
  use: (asset: StoredAsset) => void = () => undefined,
): Promise<StoredAsset> {
  const { userId } = store
  const stored = [file.key]
  try {
    const save: SaveFile = async (content, place) => {
      const thumbnail = await media.save(content, { ...place, userId })
      stored.push(thumbnail.key)
      return thumbnail
    }
    const described = await describeFile(file, { path: media.pathOf(file.key, userId) ?? '' }, save)
    return store.database.transaction(() => {
      const asset = createAsset(store, { ...origin, ...described })
      use(asset)
      return asset
    })
  } catch (error) {
    await Promise.all(stored.map((key) => media.remove(key, userId)))
    throw error
  }
}
