import { Maximize2 } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { cn } from '@/frontend/lib/styling/cn'

interface WholePictureProps {
  url: string
  label: string
  /** Tells how high it may be. */
  className: string
  /** Stands in place of one that can't be loaded. */
  missing?: ReactNode
  onOpen: () => void
}

/** A picture in its own shape, as large as its place allows. A press shows it as large as the window. */
export function WholePicture({ url, label, className, missing, onOpen }: WholePictureProps) {
  const copy = useStudioCopy()
  const [missingUrl, setMissingUrl] = useState<string>()
  if (url === missingUrl) return missing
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
        onError={() => setMissingUrl(url)}
        className={cn('min-h-24 min-w-16 bg-surface-2', className)}
      />
      <span className="absolute top-2 right-2 grid size-8 place-items-center rounded-full bg-glass text-white shown-on-approach backdrop-blur-md">
        <Maximize2 aria-hidden className="size-4" />
      </span>
    </button>
  )
}
