import { Readable } from 'node:stream'
import type { MediaAssetType } from '@/frontend/lib/media/media-asset'
import type { Call } from '../records/family'
import { describeMedia } from './describe-media'
import { createAsset, type NewAsset, type StoredAsset } from './media-assets'
import type { StoredFile } from './media-folder'

type FileOrigin = Pick<NewAsset, 'name' | 'source' | 'universeId' | 'parentId' | 'generationId'>

/** Folders are named after what they hold. */
const typeOfFolder: Record<string, MediaAssetType> = {
  images: 'image',
  videos: 'video',
  audios: 'audio',
  voices: 'audio',
  models: 'model_3d',
  splats: 'splat_3d',
}

/**
 * Makes an asset of a file that has just been stored, with its size and a thumbnail. `use` files it where it
 * belongs, in the same transaction; when that is refused, the file goes again.
 */
export async function catalogueFile(
  { media, store }: Pick<Call, 'media' | 'store'>,
  { key, size }: StoredFile,
  origin: FileOrigin,
  use: (asset: StoredAsset) => void = () => undefined,
): Promise<StoredAsset> {
  const { userId } = store
  const type = typeOfFolder[key.split('/')[0] ?? ''] ?? 'image'
  const stored = [key]
  try {
    const { thumbnail, ...measures } = await describeMedia(media.pathOf(key, userId) ?? '', type)
    if (thumbnail) {
      const small = { prefix: 'images', userId, extension: 'webp' } as const
      stored.push((await media.save(Readable.from([thumbnail]), small)).key)
    }
    return store.database.transaction(() => {
      const thumbnailUrl = stored[1] && `/${stored[1]}`
      const asset = createAsset(store, { ...origin, ...measures, type, url: `/${key}`, size, thumbnailUrl })
      use(asset)
      return asset
    })
  } catch (error) {
    await Promise.all(stored.map((file) => media.remove(file, userId)))
    throw error
  }
}
