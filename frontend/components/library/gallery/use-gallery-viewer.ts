import { useState } from 'react'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import type { GalleryList } from './use-gallery-list'

/** Which picture the viewer shows: it stays, whatever joins or leaves the gallery meanwhile. */
export function useGalleryViewer({ assets, hasNextPage, fetchNextPage }: GalleryList) {
  const [held, hold] = useState<MediaAsset>()
  const index = assets.findIndex(({ id }) => id === held?.id)

  const navigate = async (next: number) => {
    const isPastLast = index === assets.length - 1 && next === 0
    if (!isPastLast || !hasNextPage) {
      hold(assets[next])
      return
    }
    const { data, isError } = await fetchNextPage()
    const following = data?.pages.at(-1)?.assets[0]
    // Nobody waits any more once the viewer was closed, or turned back.
    if (!isError && following) hold((current) => (current === held ? following : current))
  }
  return {
    index,
    shown: assets[index] ?? held,
    open: hold,
    close: () => hold(undefined),
    navigate,
  }
}

export type GalleryViewerState = ReturnType<typeof useGalleryViewer>
