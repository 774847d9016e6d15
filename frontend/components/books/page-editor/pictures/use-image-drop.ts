/*
 * Returns the handler for an image that is dropped on a layer. A dropped URL is placed directly,
 * while a file is uploaded to the media of the book first and then placed under its new URL.
 */
import { toast } from '@/frontend/components/ui/toast'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { placePicture } from '@/frontend/lib/books/page-editor/place-picture'
import { queryClient } from '@/frontend/lib/cache/query-client'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { uploadEntityMedia } from '@/frontend/lib/worlds/entity-media/entity-media-requests'
import { invalidateEntityMedia } from '@/frontend/lib/worlds/entity-media/invalidate-entity-media'
import type { ImageDrop } from '../canvas/image-drop'
import { usePlacePicture } from './use-place-picture'

/** Stores a picture that was dropped on a layer, and shows it there. Until then, the layer keeps its own. */
export function useImageDrop(address: PagesAddress) {
  const { universeId, projectId } = address
  const copy = useStudioCopy()
  const place = usePlacePicture(address)

  // Never rejects because of a failed upload: it reports the failure itself and gives undefined.
  // The loading toast's `id` is used again, so that success or failure replaces it instead of
  // adding a second toast.
  async function store(file: File): Promise<string | undefined> {
    const id = toast.loading(copy('Adding the picture…'))
    try {
      const book = { entityType: 'book', entityId: projectId, universeId }
      const { url } = await uploadEntityMedia(book, file)
      void invalidateEntityMedia(queryClient, 'book', universeId, projectId)
      toast.success(copy('Picture added'), { id })
      return url
    } catch (failure) {
      console.error('Failed to attach image:', failure)
      toast.error(copy(humanizeError(failure, text('Failed to upload image'))), { id })
      return undefined
    }
  }

  return async (layerId: string, drop: ImageDrop) => {
    if ('url' in drop) {
      await placePicture(address, layerId, drop.url)
      return
    }
    // Without a URL there is nothing to place, and the person has been told. After an upload the
    // layer may be gone, which `place` reports, naming the media of the book as where to find the
    // picture.
    const url = await store(drop.file)
    if (url) await place(layerId, url)
  }
}
