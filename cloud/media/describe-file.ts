import { Readable } from 'node:stream'
import type { MediaAssetType } from '@/frontend/lib/media/media-asset'
import { describeMedia } from '../artists/describe-media'
import type { SaveFile, StoredFile } from '../records/media-folder'
import type { NewAsset } from './stored-assets'

/** Folders are named after what they hold. */
export const typeOfFolder: Record<string, MediaAssetType> = {
  images: 'image',
  videos: 'video',
  audios: 'audio',
  voices: 'audio',
  models: 'model_3d',
  splats: 'splat_3d',
}

/** What an asset tells of a file that has just been stored, for which its thumbnail is stored too. */
export async function describeFile(
  { key, size }: StoredFile,
  { path, thumbnailOf }: { path: string; thumbnailOf?: string },
  save: SaveFile,
): Promise<Omit<NewAsset, 'name' | 'source'>> {
  const type = typeOfFolder[key.split('/')[0] ?? ''] ?? 'image'
  const { thumbnail: own, ...measures } = await describeMedia(path, type)
  const thumbnail = thumbnailOf ? (await describeMedia(thumbnailOf, 'image')).thumbnail : own
  const small = thumbnail && (await save(Readable.from([thumbnail]), { prefix: 'images', extension: 'webp' }))
  return { ...measures, type, url: `/${key}`, size, thumbnailUrl: small && `/${small.key}` }
}
