/*
 * Shows a picture in its box with the fit, zoom and position of its settings, cut to `clipPath` if
 * there is one. A miniature takes the smaller picture where `smallPicture` finds one, otherwise
 * the original. If loading fails, a grey area takes its place.
 */
import { useState } from 'react'
import { Image } from '@/frontend/components/media/tiles/image'
import {
  getImagePosition,
  getImageZoom,
  imagePositionCss,
  pictureAddress,
  pictureFit,
} from '@/frontend/lib/books/pages/picture-frame'
import { smallPicture } from '@/frontend/lib/media/smaller-pictures'
import type { PictureSettings } from '@/frontend/lib/records/page'

interface PagePictureProps {
  settings: PictureSettings
  isMiniature: boolean
  /** What of the box the picture may cover, as `clip-path` takes it. */
  clipPath?: string
}

/** The picture of a page or a layer in its box. */
export function PagePicture({ settings, isMiniature, clipPath }: PagePictureProps) {
  const original = pictureAddress(settings)
  const address = (isMiniature && smallPicture(original)) || original
  // Keeps the address that failed instead of a flag, so that another address is tried at once
  // without a reset.
  const [failed, setFailed] = useState('')
  if (!address) return null
  const fit = pictureFit(settings)
  const zoom = getImageZoom(settings)
  // The position shares out what zooming adds: at zoom 1.5 the picture is 150% wide, and x 50 puts
  // its left edge at -25%, x 0 at 0% and x 100 at -50%.
  const { x, y } = getImagePosition(settings)
  return (
    <div className="absolute inset-0 overflow-clip" style={{ clipPath }}>
      {failed === address ? (
        <div className="size-full bg-[#f3f4f6]" />
      ) : (
        <Image
          src={address}
          alt={settings.altText}
          draggable={false}
          onError={() => setFailed(address)}
          className="absolute max-w-none select-none"
          style={{
            left: `${(1 - zoom) * x}%`,
            top: `${(1 - zoom) * y}%`,
            width: `${zoom * 100}%`,
            height: `${zoom * 100}%`,
            objectFit: fit === 'stretch' ? 'fill' : fit,
            objectPosition: imagePositionCss(settings),
          }}
        />
      )}
    </div>
  )
}
