/*
 * Draws the small sample picture on a camera setting's card by layering effects over one still
 * image. The functions of camera-look turn the kind and value into a picture, a zoom, a brightness
 * and an amount of grain, and this code only applies them. Grain appears for ISO alone and the
 * iris for aperture alone, while a lens is shown by enlarging the picture.
 */
import { useId } from 'react'
import { Image } from '@/frontend/components/media/tiles/image'
import {
  apertureOf,
  cameraChoicePicture,
  cameraChoiceZoom,
  filmLook,
  irisOpening,
  type CameraChoiceKind,
} from './camera-look'

/** Shows what a setting of the camera does to a picture. */
export function CameraChoicePreview({ kind, value }: { kind: CameraChoiceKind; value: string }) {
  const { scale, y } = cameraChoiceZoom(kind, value)
  // Other kinds get neutral numbers, which add neither a filter nor grain. ISO 400 lies two stops
  // above 100, which gives brightness 0.87 and grain 0.15.
  const { brightness, grain } = kind === 'iso' ? filmLook(value) : { brightness: 1, grain: 0 }
  return (
    <span aria-hidden className="relative block aspect-9/5 w-full overflow-hidden bg-black">
      <Image
        fill
        src={cameraChoicePicture(kind, value)}
        style={{
          objectFit: 'cover',
          transform: `scale(${scale})`,
          transformOrigin: `50% ${y}%`,
          filter: brightness === 1 ? undefined : `brightness(${brightness})`,
        }}
      />
      {value === 'Tilt-shift miniature' && (
        <>
          <span className="absolute inset-x-0 top-0 h-1/4 backdrop-blur-[2px]" />
          <span className="absolute inset-x-0 bottom-0 h-1/4 backdrop-blur-[2px]" />
        </>
      )}
      {grain > 0 && <FilmGrain opacity={grain} />}
      {kind === 'aperture' && <Iris aperture={apertureOf(value)} />}
    </span>
  )
}

function FilmGrain({ opacity }: { opacity: number }) {
  // Several cards can show grain on one page, and url(#…) looks an id up in the whole document, so
  // each filter needs an id of its own.
  const id = useId()
  return (
    <svg className="absolute inset-0 size-full mix-blend-overlay" style={{ opacity }}>
      <filter id={id}>
        <feTurbulence type="fractalNoise" baseFrequency="0.8" numOctaves="3" seed="7" />
      </filter>
      <rect width="100%" height="100%" filter={`url(#${id})`} />
    </svg>
  )
}

/**
 * Eight angles in degrees, from 0 to 315, one for each blade line.
 */
const blades = Array.from({ length: 8 }, (_, index) => index * 45)

/**
 * The lines run from the centre to the ring and the opening is painted over them, so a smaller
 * opening leaves more blade visible. At f/2.8 its radius is about 8.5 of the ring's 16.
 */
function Iris({ aperture }: { aperture: number }) {
  return (
    <svg
      viewBox="0 0 40 40"
      className="absolute top-1.5 right-1.5 size-8 rounded-full bg-glass stroke-white/80"
      strokeWidth="1.5"
    >
      <circle cx="20" cy="20" r="16" fill="none" />
      {blades.map((angle) => (
        <line key={angle} x1="20" y1="20" x2="36" y2="20" transform={`rotate(${angle} 20 20)`} />
      ))}
      <circle cx="20" cy="20" r={irisOpening(aperture)} className="fill-white/90" />
    </svg>
  )
}
