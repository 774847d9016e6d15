/*
 * Shows pictures as a grid of square buttons and opens the pressed one in a viewer that can step
 * through the same list. The URL in shown drives it: a press or a step in the viewer sets it, and
 * closing sets it to null, which unmounts the viewer.
 */
import { lazy, Suspense, useState } from 'react'
import { useMediaDownload } from '@/frontend/components/media/use-media-download'
import { MediaPicture } from '@/frontend/components/media/media-picture'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/**
 * Loaded when a picture is first opened. React's lazy expects a default export, so the named one
 * is wrapped.
 */
const ImagePreviewModal = lazy(async () => ({
  default: (await import('@/frontend/components/media-viewers/image-preview-modal')).ImagePreviewModal,
}))

/** The pictures of a gallery; each opens large. */
export function ImageGrid({ images, name }: { images: readonly string[]; name: string }) {
  const copy = useStudioCopy()
  const { downloadFile } = useMediaDownload()
  // Keeps the URL and not the index; the viewer's index is looked up from it, so with images 'a'
  // and 'b' and 'b' shown it is 1.
  const [shown, setShown] = useState<string | null>(null)
  return (
    <>
      <ul className="grid grid-cols-[repeat(auto-fill,minmax(min(100%,11rem),1fr))] gap-3">
        {images.map((image, index) => (
          <li key={image}>
            <button
              type="button"
              aria-label={copy('Preview {0} image {1}', name, index + 1)}
              onClick={() => setShown(image)}
              className="block aspect-square w-full cursor-zoom-in overflow-hidden rounded-surface bg-surface-2"
            >
              <MediaPicture src={image} alt="" />
            </button>
          </li>
        ))}
      </ul>
      <Suspense>
        {shown && (
          <ImagePreviewModal
            imageUrl={shown}
            title={name}
            onClose={() => setShown(null)}
            galleryImages={images}
            currentIndex={images.indexOf(shown)}
            onNavigate={(_index, url) => setShown(url)}
            actions={{ onDownload: (url) => void downloadFile(url, url.split('/').at(-1) ?? name) }}
          />
        )}
      </Suspense>
    </>
  )
}
