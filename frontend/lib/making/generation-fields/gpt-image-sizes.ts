import { text } from '@/frontend/lib/language/text'
import { imageSizePresets } from '@/frontend/lib/making/models/image-sizes'

const names = [
  ['square_hd', text('Square HD')],
  ['square', text('Square')],
  ['portrait_4_3', text('Portrait 3:4')],
  ['portrait_16_9', text('Portrait 9:16')],
  ['landscape_4_3', text('Landscape 4:3')],
  ['landscape_16_9', text('Landscape 16:9')],
  ['landscape_16_9_hd', text('Landscape 16:9 HD')],
  ['landscape_16_9_4k', text('Landscape 16:9 4K')],
] as const

/** The sizes to choose from, with what they measure. */
export const gptImageSizes = [
  { value: 'auto', label: text('Auto'), pixels: text('Model selected') },
  ...names.map(([value, label]) => ({ value, label, pixels: getImageSizePixelLabel(value) })),
  { value: 'custom', label: text('Custom Dimensions'), pixels: undefined },
]

export function getImageSizePixelLabel(preset: string): string | undefined {
  const size = imageSizePresets.get(preset)
  return size && `${size.width}×${size.height}`
}

/** None while the typed text is too short for the model. What is too long becomes the longest, not its first digits. */
export function typedEdge(typed: string): number | undefined {
  const length = Number.parseInt(typed, 10)
  return length >= 512 ? Math.min(length, 3840) : undefined
}
