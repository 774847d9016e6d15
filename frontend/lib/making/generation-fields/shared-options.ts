/*
 * Holds the lists of options that several forms share, with small builders for them. Options
 * marked `isName` carry a label that reads the same in every language, while the other labels go
 * through `text`. The order within a list matters beyond looks: when a stored choice is no longer
 * offered, `withShownChoices` puts the first option in its place.
 */
import { text } from '@/frontend/lib/language/text'
import type { FieldOption } from './generation-field'

/** Names and measures, which are the same in every language. */
export const asWritten = <Value extends string>(values: readonly Value[]): FieldOption<Value>[] =>
  values.map((value) => ({ value, label: value, isName: true }))

export const IMAGE_RESOLUTIONS = ['1K', '2K', '4K', '8K']

export const OUTPUT_FORMAT_OPTIONS: readonly FieldOption<string>[] = [
  { value: 'jpeg', label: 'JPEG', isName: true },
  { value: 'png', label: 'PNG', isName: true },
  { value: 'webp', label: 'WebP', isName: true },
]

/**
 * Only shapes with a word worth adding are listed. `shapeOptions` shows any other as it is, so
 * `16:9` becomes `16:9 (Widescreen)` while `4:3` stays `4:3`.
 */
const shapeLabels: Record<string, string> = {
  auto: text('Auto'),
  adaptive: text('Adaptive'),
  '21:9': text('21:9 (Ultrawide)'),
  '16:9': text('16:9 (Widescreen)'),
  '1:1': text('1:1 (Square)'),
  '9:16': text('9:16 (Vertical)'),
}

/** For people who don't think in numbers. */
export const shapeOptions = (shapes: readonly string[]) =>
  shapes.map((value) => ({ value, label: shapeLabels[value] ?? value }))

export const VIDEO_ASPECT_RATIO_OPTIONS = shapeOptions(['16:9', '9:16', '1:1'])
/**
 * `auto` comes first, so it is also what an unknown stored shape falls back to wherever a field is
 * tied to its setting.
 */
export const VEO_ASPECT_RATIO_OPTIONS = shapeOptions(['auto', '16:9', '9:16'])

/** The same for shapes, of which the model may choose one. */
export const withAuto = (shapes: readonly string[]): FieldOption<string>[] => [
  { value: 'auto', label: text('Auto') },
  ...asWritten(shapes.filter((shape) => shape !== 'auto')),
]

/**
 * `withAuto` puts `auto` ahead of the six shapes, which makes seven options. The shapes keep bare
 * labels here, without the words that `shapeOptions` adds.
 */
export const SEEDANCE_ASPECT_RATIO_OPTIONS = withAuto(['21:9', '16:9', '4:3', '1:1', '3:4', '9:16'])

export const SPEED_MODE_OPTIONS: readonly FieldOption<string>[] = [
  { value: 'normal', label: text('Normal') },
  { value: 'fast', label: text('Fast') },
]

/**
 * `formatField` filters this list by the formats a medium allows, so a new format has to be added
 * here too before it can be offered. The default is part of the MP3 label and isn't worked out
 * from the qualities.
 */
export const AUDIO_FORMAT_OPTIONS: readonly FieldOption<string>[] = [
  { value: 'mp3', label: text('MP3 (default)') },
  ...['wav', 'flac', 'pcm'].map((value) => ({ value, label: value.toUpperCase(), isName: true })),
]

// prettier-ignore
export const SUBTITLE_PRESET_OPTIONS = asWritten([
  'glass', 'whisper', 'glide2', 'fusion', 'glide', 'terminal', 'handwritten', 'simple', 'plain', 'beans', 'corpo',
  'boo', 'shadeplay', 'casper', 'capri', 'lowkey', 'vinta', 'diego', 'ali', 'slay', 'kitty', 'hustle', 'karl',
  'sprout', 'flex', 'mint', 'rizz', 'vegas',
])

/**
 * Shared by position and emphasis, and first in both, so an unknown stored value leaves the
 * decision to the preset.
 */
const presetDefault = { value: 'default', label: text('Preset default') }

export const SUBTITLE_POSITION_OPTIONS: readonly FieldOption<string>[] = [
  presetDefault,
  { value: 'top', label: text('Top') },
  { value: 'center', label: text('Center') },
  { value: 'bottom', label: text('Bottom') },
]

export const SUBTITLE_EMPHASIS_OPTIONS: readonly FieldOption<string>[] = [
  presetDefault,
  { value: 'none', label: text('None') },
  { value: 'min', label: text('Min') },
  { value: 'mid', label: text('Mid') },
  { value: 'max', label: text('Max') },
]

export const SUBTITLE_RESOLUTION_TIER_OPTIONS: readonly FieldOption<string>[] = [
  { value: '1080_or_below', label: text('1080p or below') },
  { value: 'above_1080', label: text('Above 1080p') },
]
