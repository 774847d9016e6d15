import {
  CAMERA_ANGLE_PREVIEW_IMAGES,
  FOCUS_PREVIEW_IMAGES,
} from '@/frontend/lib/making/prompts/camera-choices'

export type CameraChoiceKind = 'angle' | 'focus' | 'aperture' | 'lens' | 'iso'

const folder = '/cinematography/camera-choices'
const everythingSharp = `${folder}/focus-deep.webp`

const leadingNumber = (value: string, otherwise: number) => Number.parseInt(value, 10) || otherwise

export const apertureOf = (value: string) => Number.parseFloat(value.replace('f/', '')) || 2.8

/** The sample picture that shows best what a value does. */
export function cameraChoicePicture(kind: CameraChoiceKind, value: string): string {
  if (kind === 'lens') return `${folder}/lens-base.webp`
  if (kind === 'aperture') {
    const aperture = apertureOf(value)
    if (aperture <= 1.4) return `${folder}/focus-face.webp`
    return aperture <= 4 ? `${folder}/focus-selective.webp` : everythingSharp
  }
  const pictures = kind === 'angle' ? CAMERA_ANGLE_PREVIEW_IMAGES : FOCUS_PREVIEW_IMAGES
  return pictures.get(value) ?? everythingSharp
}

/** How much the picture is enlarged, and about which height, in percent: a long lens sees less of the same scene. */
export function cameraChoiceZoom(kind: CameraChoiceKind, value: string): { scale: number; y: number } {
  if (kind === 'focus') return { scale: 1.25, y: 8 }
  if (kind !== 'lens') return { scale: 1, y: 50 }
  const timesWidest = leadingNumber(value, 50) / 14
  return {
    scale: Math.min(3.6, Math.max(1, Math.sqrt(timesWidest))),
    y: Math.max(4, 13 - 2.5 * Math.log2(timesWidest)),
  }
}

/** A sensitive film shows more of the dark, and more grain. */
export function filmLook(iso: string): { brightness: number; grain: number } {
  const stops = Math.min(6, Math.max(0, Math.log2(leadingNumber(iso, 400) / 100)))
  return { brightness: 0.55 + 0.16 * stops, grain: 0.075 * stops }
}

/** How far the blades stand open, in an iris 40 wide. */
export const irisOpening = (aperture: number) => Math.max(3, 12 / Math.sqrt(aperture / 1.4))
