import type { CutFormat } from './cut-types'

const format = (id: string, aspectRatio: number, width: number, height: number, description: string) => ({
  id,
  name: id,
  aspectRatio,
  width,
  height,
  description,
})

/** A Cut without a format of its own has this one. */
export const defaultCutFormat: CutFormat = format(
  '16:9',
  16 / 9,
  1920,
  1080,
  'Standard widescreen format for most content',
)

export const cutFormats: readonly CutFormat[] = [
  defaultCutFormat,
  format('9:16', 9 / 16, 1080, 1920, 'Vertical format for mobile and social media'),
  format('1:1', 1, 1080, 1080, 'Square format for social media platforms'),
  format('4:3', 4 / 3, 1440, 1080, 'Traditional standard format'),
  format('3:4', 3 / 4, 1080, 1440, 'Portrait format for illustrated frames'),
  format('21:9', 21 / 9, 2560, 1080, 'Ultrawide cinematic format'),
]

/** Formats shaped like a source video are saved with their own fields. */
export function savedCutFormat(saved: Partial<CutFormat> | undefined): CutFormat {
  if (!saved?.id) return defaultCutFormat
  const known = cutFormats.find(({ id }) => id === saved.id)
  return known ?? { ...defaultCutFormat, description: '', ...saved }
}
