import { type ComponentProps, useState } from 'react'
import { cn } from '@/frontend/lib/styling/cn'

interface ImageProps extends ComponentProps<'img'> {
  /** Covers the positioned element around it. */
  fill?: boolean
  /** For what a person sees first. Other pictures load when they come near the window. */
  priority?: boolean
  /** Not used: pictures load as they are stored. */
  quality?: number
  /** Not used, likewise. */
  unoptimized?: boolean
}

/** A crossed-out picture, in a grey that is seen in both themes. */
const missingPicture = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" width="32" height="24" viewBox="-4 0 32 24" fill="none" stroke="#85888f" stroke-width="1.75" stroke-linecap="round" stroke-linejoin="round"><path d="m2 2 20 20M10.4 10.4a2 2 0 1 1-2.8-2.8M13.5 13.5 6 21M18 12l3 3M3.6 3.6A2 2 0 0 0 3 5v14a2 2 0 0 0 2 2h14a2 2 0 0 0 1.4-.6M21 15V5a2 2 0 0 0-2-2H9"/></svg>',
)}`

/** The Studio's picture element. Where a file is gone it keeps its place, and says so quietly. */
export function Image({
  fill = false,
  priority = false,
  quality: _quality,
  unoptimized: _unoptimized,
  loading = 'lazy',
  alt = '',
  style,
  src,
  onError,
  ...attributes
}: ImageProps) {
  const [missing, setMissing] = useState<ImageProps['src']>()
  const filling = fill && { position: 'absolute' as const, inset: 0, width: '100%', height: '100%' }
  if (src && src === missing) {
    const { className, width, height, id, title } = attributes
    return (
      <img
        {...{ id, title, alt, width, height }}
        src={missingPicture}
        data-missing=""
        draggable={false}
        style={{ ...filling, ...style, objectFit: 'none', objectPosition: 'center' }}
        className={cn(className, 'min-h-6 bg-surface-2')}
      />
    )
  }
  return (
    <img
      alt={alt}
      loading={priority ? 'eager' : loading}
      style={filling ? { ...filling, ...style } : style}
      {...attributes}
      src={src}
      onError={(event) => {
        setMissing(src)
        onError?.(event)
      }}
    />
  )
}
