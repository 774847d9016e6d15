/*
 * Opens the cut-out modal on a panel's picture and turns the result into a breakout of that panel.
 * The cut figure is first uploaded to the media of the book, and the address it gets there is what
 * goes on the page.
 */
import { ImageCutoutModal } from '@/frontend/components/making/cut-out/image-cutout-modal'
import { addBreakout } from '@/frontend/lib/books/page-editor/add-breakout'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { useOpenPageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import type { Frame } from '@/frontend/lib/books/pages/frame-outline'
import { getLayerImageUrl } from '@/frontend/lib/books/pages/panels'
import { queryClient } from '@/frontend/lib/cache/query-client'
import { text } from '@/frontend/lib/language/text'
import type { CutoutCrop } from '@/frontend/lib/making/masks/segment-image'
import { useMediaSummaries } from '@/frontend/lib/media/use-media-summaries'
import { uploadEntityMedia } from '@/frontend/lib/worlds/entity-media/entity-media-requests'
import { invalidateEntityMedia } from '@/frontend/lib/worlds/entity-media/invalidate-entity-media'

interface PanelCutoutProps {
  address: PagesAddress
  layer: Frame
  onClose: () => void
}

/** Cuts a figure out of a panel's own picture, and lets it step over the frame. */
export function PanelCutout({ address, layer, onClose }: PanelCutoutProps) {
  const { universeId, projectId } = address
  const editor = useOpenPageEditor()
  const sourceUrl = getLayerImageUrl(layer)
  // A layer without a picture passes an empty list, because the hook has to be called either way.
  const { getSummary } = useMediaSummaries(sourceUrl ? [sourceUrl] : [])
  const book = { entityType: 'book', entityId: projectId, universeId }

  // The breakout needs the uploaded file's URL, so the upload is awaited first. If it fails, the
  // page stays as it was and the rejection reaches the modal through `onSave`. Refreshing the
  // media lists isn't awaited, so it can't hold the breakout back.
  async function add(png: Blob, crop: CutoutCrop) {
    const file = new File([png], 'panel-breakout.png', { type: 'image/png' })
    const origin = { source: 'extracted', parentMediaUrl: sourceUrl }
    const { url } = await uploadEntityMedia(book, file, 'image', origin)
    void invalidateEntityMedia(queryClient, 'book', universeId, projectId)
    addBreakout(editor, layer.id, url, crop, crop)
  }
  return (
    <ImageCutoutModal
      {...book}
      sourceUrl={sourceUrl}
      assetId={getSummary(sourceUrl)?.id}
      saveLabel={text('Add breakout to panel')}
      onSave={add}
      onClose={onClose}
    />
  )
}
