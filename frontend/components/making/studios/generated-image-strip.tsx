/*
 * Turns the generated outputs into image tiles, reports selection and deletion to the caller, and
 * opens a large preview over the same list. Two things are kept here: the addresses of pictures
 * that failed to load, and the place of the one previewed. A failed picture drops out of the list,
 * and with it out of both the strip and the preview's gallery.
 */
import { useState } from 'react'
import { MediaPicture } from '@/frontend/components/media/tiles/media-picture'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { GeneratedOutput } from '@/frontend/lib/making/generations/generated-output'
import { takeItems } from '@/frontend/lib/making/generations/takes'
import { TakesStrip } from './takes-strip'

/**
 * Imported on demand, so the viewer's code is not part of this module; it is rendered once a
 * picture is previewed.
 */
const ImagePreviewModal = lazyScreen(
  () => import('@/frontend/components/media/viewers/image-preview-modal'),
  'ImagePreviewModal',
  '',
)

interface GeneratedImageStripProps {
  generatedOutputs: GeneratedOutput[]
  selectedOutputUrl: string | null
  onSelectOutput: (url: string | null) => void
  /**
   * Without it the strip gets no delete handler at all.
   */
  onDeleteGenerated?: (entryId: string, url: string, mediaType: 'image') => void | Promise<void>
}

/** All pictures made since the dialog opened. */
export function GeneratedImageStrip({
  generatedOutputs,
  selectedOutputUrl,
  onSelectOutput,
  onDeleteGenerated,
}: GeneratedImageStripProps) {
  const copy = useStudioCopy()
  const [failed, setFailed] = useState<ReadonlySet<string>>(new Set())
  /** The place of the picture that is shown as large as the window. */
  const [previewed, setPreviewed] = useState<number>()
  const items = imageItems(generatedOutputs).filter(({ normalizedUrl }) => !failed.has(normalizedUrl))

  const drop = (url: string) => {
    // A new set, because React would take the same one for unchanged and skip the render. The
    // updater form matters when several pictures fail at once: each adds to the latest set and
    // none overwrites another.
    setFailed((current) => new Set(current).add(url))
    if (url === selectedOutputUrl) onSelectOutput(null)
  }
  return (
    <>
      <TakesStrip
        items={items}
        selectedOutputUrl={selectedOutputUrl}
        onSelect={onSelectOutput}
        onPreview={setPreviewed}
        onDelete={onDeleteGenerated && (({ entryId, url }) => void onDeleteGenerated(entryId, url, 'image'))}
        tileClassName="size-22"
        renderTile={({ url, normalizedUrl }, index) => (
          <MediaPicture
            src={url}
            alt={copy('Generated image {0}', index + 1)}
            onError={() => drop(normalizedUrl)}
          />
        )}
      />
      {previewed !== undefined && items[previewed] && (
        <ImagePreviewModal
          imageUrl={items[previewed].url}
          title={copy('Generated images')}
          galleryImages={items.map(({ url }) => url)}
          currentIndex={previewed}
          onNavigate={setPreviewed}
          onClose={() => setPreviewed(undefined)}
        />
      )}
    </>
  )
}

/**
 * Still contains pictures that failed to load, since the strip filters those out by its own state.
 */
export const imageItems = (outputs: GeneratedOutput[]) => takeItems(outputs, 'image')
