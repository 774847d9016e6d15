import type { Known } from '@/cloud/artists/pictures/known'
import { seenIn } from '@/cloud/artists/pictures/references/kept-shapes'
import { toldSite } from '@/cloud/artists/pictures/site'
import { findAssetByUrl } from '@/cloud/media/stored-assets'
import type { MediaFolder } from '@/cloud/records/media-folder'
import type { Store } from '@/cloud/records/store'
import { promptOf } from '../text/shown-pictures'

/**
 * Adds what people and places look like on the pictures that stand for them, so that they stay themselves on every
 * other one.
 */
export function withSeenLooks(
  known: readonly Known[],
  { media, store }: { media: MediaFolder; store: Store },
): Promise<Known[]> {
  return Promise.all(
    known.map(async (one) => {
      const path = one.picture && media.pathOf(one.picture, store.userId)
      // A picture that is gone or can't be read tells nothing.
      const { look, site } = path
        ? await seenIn(path).catch(() => ({ look: undefined, site: undefined }))
        : {}
      if (one.kind === 'character') return { ...one, look }
      // The first pictures of a place differ, so that there is a choice.
      if (one.kind === 'item' || (one.isMain && !path)) return one
      const asset = one.picture && findAssetByUrl(store, one.picture)
      const words = asset ? promptOf(asset, store) : ''
      return { ...one, site: site ?? toldSite({ ...one, told: `${words}.\n${one.told}` }) }
    }),
  )
}
