/*
 * Lays a muted, looping clip over a picture and keeps it transparent until its first frame has
 * loaded. A clip that fails is taken away, which uncovers the picture again.
 */
import { useState } from 'react'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import type { FocalPoint } from '@/frontend/lib/records/entity-records'
import { cn } from '@/frontend/lib/styling/cn'

/** Plays over a card's picture while the card is hovered, from the beginning each time. */
export function PosterCardHoverVideo({ src, focalPoint }: { src: string; focalPoint?: FocalPoint | null }) {
  // Nothing leads back from 'failed', so another try needs a new mount. A file that loads without
  // a picture, such as sound alone, has a `videoWidth` of 0 and fails too.
  const [state, setState] = useState<'loading' | 'playing' | 'failed'>('loading')
  if (state === 'failed') return null
  return (
    <video
      aria-hidden
      src={toProxyMediaUrl(src)}
      muted
      loop
      playsInline
      autoPlay
      preload="metadata"
      onLoadedData={({ currentTarget }) => setState(currentTarget.videoWidth > 0 ? 'playing' : 'failed')}
      onError={() => setState('failed')}
      style={focalPoint ? { objectPosition: `${focalPoint.x}% ${focalPoint.y}%` } : undefined}
      className={cn(
        'pointer-events-none absolute inset-0 size-full object-cover transition-opacity duration-200',
        state === 'loading' && 'opacity-0',
      )}
    />
  )
}
