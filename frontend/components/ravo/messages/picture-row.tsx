import { useState } from 'react'
import { MediaThumb } from '@/frontend/components/media/tiles/media-thumb'
import { ImagePreviewModal } from '@/frontend/components/media/viewers/image-preview-modal'
import { cn } from '@/frontend/lib/styling/cn'

interface PictureRowProps {
  /** Ready to be loaded. */
  urls: readonly string[]
  /** Of each picture, before its number. */
  name: string
  /** Of the viewer. */
  title: string
  /** Of a picture's sides. */
  size: 'size-14' | 'size-30'
}

/** Pictures in a row, which open as large as the window. */
export function PictureRow({ urls, name, title, size }: PictureRowProps) {
  const [shown, setShown] = useState<number>()
  return (
    <>
      <ul className="-m-1 flex gap-2 overflow-x-auto overscroll-x-contain p-1">
        {urls.map((url, at) => (
          <li key={url} className="shrink-0">
            <MediaThumb
              src={url}
              alt={`${name} ${at + 1}`}
              size="md"
              sizes={size === 'size-30' ? '120px' : '56px'}
              showOpenHint
              onClick={() => setShown(at)}
              className={cn(size)}
            />
          </li>
        ))}
      </ul>
      {shown !== undefined && (
        <ImagePreviewModal
          imageUrl={urls[shown]}
          title={title}
          galleryImages={urls}
          currentIndex={shown}
          onNavigate={setShown}
          onClose={() => setShown(undefined)}
        />
      )}
    </>
  )
}
