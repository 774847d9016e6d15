/*
 * Draws a cover page, encodes it as a JPEG, uploads it as media of the book and then records the
 * returned address as the cover image. Each of these steps waits for the one before, so a failure
 * rejects the call and the book keeps its former address until the upload is through. Refreshing
 * the cached media comes last and is not waited for.
 */
import { apiPath } from '@/frontend/lib/api/api-client'
import { changeRecord, plainFailure } from '@/frontend/lib/api/record-request'
import { queryClient, rereadWhenOpened } from '@/frontend/lib/cache/query-client'
import { text } from '@/frontend/lib/language/text'
import { encodeCanvas } from '@/frontend/lib/media/canvas'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { uploadEntityMedia } from '@/frontend/lib/worlds/entity-media/entity-media-requests'
import { invalidateEntityMedia } from '@/frontend/lib/worlds/entity-media/invalidate-entity-media'
import type { CoverPageAddress } from './pages-address'

/** As large as any shelf shows a book. */
const largest = { maxWidth: 1200, maxHeight: 1800 }

/** Makes a picture of the finished cover, and shows it wherever the book is shown. */
export async function updateBookCover({ universeId, projectId }: CoverPageAddress, page: ChapterPage) {
  // Imported at the moment of use, so this module does not load the renderer along with itself.
  const { renderChapterPageToCanvas } = await import('../book-export/render-page')
  const canvas = await renderChapterPageToCanvas(page, { ...largest, requireImages: true })
  // This has to finish before the width is set to 0, which wipes the canvas.
  const jpeg = await encodeCanvas(canvas, text('Could not create the cover image'), 'image/jpeg', 0.92)
  // Its memory is free at once, not when somebody tidies up.
  canvas.width = 0

  const file = new File([jpeg], 'book-cover.jpg', { type: 'image/jpeg' })
  const book = { entityType: 'book', entityId: projectId, universeId }
  const { url } = await uploadEntityMedia(book, file)
  await updateBookCoverImage(universeId, projectId, url)
  rereadWhenOpened()
  // By now the new cover is recorded, so a failed refresh is only logged and does not make the
  // whole call fail.
  void invalidateEntityMedia(queryClient, 'book', universeId, projectId).catch((failure: unknown) =>
    console.error('Failed to refresh book cover:', failure),
  )
}

const updateBookCoverImage = (universeId: string, projectId: string, imageUrl: string) =>
  changeRecord(apiPath`/api/universes/${universeId}/books/${projectId}/cover-image`, {
    method: 'PUT',
    body: { image_url: imageUrl },
    failure: plainFailure('Could not update book cover'),
  })
