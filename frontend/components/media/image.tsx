import type { ComponentProps } from 'react'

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

/** The Studio's picture element. */
export function Image({
  fill = false,
  priority = false,
  quality: _quality,
  unoptimized: _unoptimized,
  loading = 'lazy',
  alt = '',
  style,
  ...attributes
}: ImageProps) {
  const filling = fill && { position: 'absolute' as const, inset: 0, width: '100%', height: '100%' }
  return (
    <img
      alt={alt}
      loading={priority ? 'eager' : loading}
      style={filling ? { ...filling, ...style } : style}
      {...attributes}
    />
  )
}
