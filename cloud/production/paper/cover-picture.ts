import { findAssetByUrl, type StoredAsset } from '@/cloud/media/stored-assets'
import { getLayerImageUrl, getPanelScript, isPanelLayer } from '@/frontend/lib/books/pages/panels'
import { type ChapterPage } from '@/frontend/lib/records/page'
import type { Step } from '../step-maker'
import { peopleIn } from './panel-people'

/** For a book without a picture of its own: the largest one on its pages, of those that show its people if there are any. */
export function coverPictureFor(
  pages: readonly ChapterPage[],
  { universe, project: book, store }: Step,
): StoredAsset | undefined {
  if (book.fields.profile_image) return undefined
  const characters = store.children('character', universe)
  const pictures = pages
    .flatMap(({ layers }) => layers.filter(isPanelLayer))
    .flatMap((panel) => {
      const url = getLayerImageUrl(panel)
      if (!url) return []
      const showsPeople = peopleIn(getPanelScript(panel), characters).length > 0
      return { url, showsPeople, size: panel.width * panel.height }
    })
    .toSorted((one, other) => Number(other.showsPeople) - Number(one.showsPeople) || other.size - one.size)
  return pictures[0] && findAssetByUrl(store, pictures[0].url)
}
