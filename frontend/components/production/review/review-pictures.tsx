import { Maximize2 } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { cn } from '@/frontend/lib/styling/cn'
import { useOpenFile } from '../open-file'

interface ReviewPicturesProps {
  title: string
  /** One, or the pages of a chapter in their order. */
  pages: readonly string[]
  compact: boolean
  /** Stands in place of a picture that can't be loaded. */
  missing: ReactNode
}

/** Pictures to be judged: each whole, and as large as the window on a press. */
export function ReviewPictures({ title, pages, compact, missing }: ReviewPicturesProps) {
  const copy = useStudioCopy()
  const { openFile, viewer } = useOpenFile()
  return (
    <>
      <ul
        aria-label={title}
        className="flex gap-2 overflow-x-auto rounded-control first:*:ml-auto last:*:mr-auto"
      >
        {pages.map((url, index) => (
          <li key={url} className="max-w-full shrink-0">
            <Picture
              url={url}
              label={pages.length === 1 ? title : `${title}, ${copy('Page {0}', index + 1)}`}
              className={compact ? 'max-h-40' : 'max-h-[min(55vh,44rem)]'}
              missing={missing}
              onOpen={() => openFile({ kind: 'image', url, name: title, pages })}
            />
          </li>
        ))}
      </ul>
      {viewer}
    </>
  )
}

interface PictureProps {
  url: string
  label: string
  className: string
  missing: ReactNode
  onOpen: () => void
}

function Picture({ url, label, className, missing, onOpen }: PictureProps) {
  const copy = useStudioCopy()
  const [isMissing, setMissing] = useState(false)
  if (isMissing) return missing
  return (
    <button
      type="button"
      aria-label={copy('Open {0}', label)}
      onClick={onOpen}
      // White pages would have no end on a white card.
      className="group relative block cursor-zoom-in overflow-hidden rounded-control after:absolute after:inset-0 after:rounded-control after:border after:border-hairline focus-visible:-outline-offset-2"
    >
      <img
        src={normalizeMediaUrl(url)}
        alt=""
        loading="lazy"
        decoding="async"
        draggable={false}
        onError={() => setMissing(true)}
        className={cn('min-h-24 min-w-16 bg-surface-2', className)}
      />
      <span className="absolute top-2 right-2 grid size-8 place-items-center rounded-full bg-glass text-white opacity-0 backdrop-blur-md transition-opacity group-hover:opacity-100 group-focus-visible:opacity-100 motion-reduce:transition-none">
        <Maximize2 aria-hidden className="size-4" />
      </span>
    </button>
  )
}
