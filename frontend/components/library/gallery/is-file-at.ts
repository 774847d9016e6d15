import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { toStoredMediaPath } from '@/frontend/lib/media/media-urls'

/** Tells whether an asset is the file at an address: records and assets may name one file in several forms. */
export function isFileAt(address: string | null | undefined): (asset: MediaAsset | undefined) => boolean {
  const path = address && toStoredMediaPath(address)
  return (asset) => Boolean(path && asset && toStoredMediaPath(asset.canonical_url) === path)
}
