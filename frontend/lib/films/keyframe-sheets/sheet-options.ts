import { text } from '@/frontend/lib/language/text'
import type { PixelSize } from '@/frontend/lib/making/models/image-sizes'

/** One picture that draws the first and last frames of many shots side by side, and how it can be ordered. */

export const KEYFRAME_STEPS = [
  text('Setup'),
  text('Versions'),
  text('Review crops'),
  text('Upscale & insert'),
] as const

export const KEYFRAME_SHEET_MODELS = [
  { value: 'google/nano-banana-3', label: 'Nano Banana 3' },
  { value: 'openai/gpt-image-2.6/flare/text-to-image', label: 'GPT Image 2.6' },
] as const

export const KEYFRAME_FRAME_FORMATS = [
  { value: '9:16', label: text('9:16 · Portrait') },
  { value: '16:9', label: text('16:9 · Landscape') },
  { value: '1:1', label: text('1:1 · Square') },
] as const

export type KeyframeFormat = (typeof KEYFRAME_FRAME_FORMATS)[number]['value']

/** Whatever an address or a stored sheet names, or portrait. */
export function keyframeFormat(format: string | null | undefined): KeyframeFormat {
  return KEYFRAME_FRAME_FORMATS.find(({ value }) => value === format)?.value ?? '9:16'
}

/** Width by height, or nothing for what is no format. */
export function formatRatio(format: string): number | undefined {
  const [, width, height] = /^(\d+):(\d+)$/.exec(format) ?? []
  const ratio = Number(width) / Number(height)
  return ratio > 0 && Number.isFinite(ratio) ? ratio : undefined
}

/** In which size frames are inserted into their Shots. */
export const FRAME_SIZES: Readonly<Record<KeyframeFormat, PixelSize>> = {
  '9:16': { width: 1080, height: 1920 },
  '16:9': { width: 1920, height: 1080 },
  '1:1': { width: 1080, height: 1080 },
}
