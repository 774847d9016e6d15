/*
 * Turns two stored addresses into an ordered list of candidates and shows the first one that
 * loads. The outer component prepares the list. The inner one counts failed loads and uses that
 * count as its index into the list, so each error moves on to the next candidate. Once the list is
 * used up, the fallback takes the picture's place.
 */
import { type ReactNode, useState } from 'react'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { smallPicture } from '@/frontend/lib/media/smaller-pictures'
import type { FocalPoint } from '@/frontend/lib/records/entity-records'
import { cn } from '@/frontend/lib/styling/cn'
import { Image } from './image'

interface FallbackImageProps {
  imageUrl?: string | null
  fallbackImageUrl?: string | null
  alt?: string
  /** Pixels, of both sides. */
  size?: number
  imageClassName?: string
  /** Stands where no picture loads. */
  fallback?: ReactNode
  focalPoint?: FocalPoint | null
}

/** A small picture that another one replaces when it is gone. */
export function FallbackImage({ imageUrl, fallbackImageUrl, ...picture }: FallbackImageProps) {
  const addresses = [imageUrl, fallbackImageUrl].map((stored) => {
    const address = normalizeMediaUrl(stored)
    return smallPicture(address) ?? address
  })
  // The Set keeps the order of first appearance, so the preferred picture is tried first, and two
  // equal addresses are tried just once.
  const candidates = [...new Set(addresses)].filter(Boolean)
  // Other pictures get their chance anew.
  return <FirstThatLoads key={candidates.join('\n')} candidates={candidates} {...picture} />
}

function FirstThatLoads({
  candidates,
  alt = '',
  size = 32,
  imageClassName,
  fallback = null,
  focalPoint,
}: Omit<FallbackImageProps, 'imageUrl' | 'fallbackImageUrl'> & { candidates: string[] }) {
  const [failures, setFailures] = useState(0)
  const address = candidates[failures]
  // With two candidates, the second failure makes the index 2, where nothing stands.
  if (!address) return fallback
  const { x, y } = focalPoint ?? {}
  // One usable coordinate is not enough: without both, the picture is centred.
  const isPlaced = Number.isFinite(x) && Number.isFinite(y)
  return (
    <Image
      key={address}
      src={address}
      alt={alt}
      width={size}
      height={size}
      onError={() => setFailures(failures + 1)}
      style={{ objectPosition: isPlaced ? `${x}% ${y}%` : '50% 50%' }}
      className={cn('size-full object-cover', imageClassName)}
    />
  )
}
