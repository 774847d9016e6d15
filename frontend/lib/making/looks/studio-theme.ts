import type { StructuredImagePrompt, StructuredVideoPrompt } from '../prompts/structured-prompts'

export interface ImagePatch {
  style: string
  mood?: string
}

/** The fields of a clip that a look may set, the most telling first. */
export const VIDEO_PATCH_KEYS = [
  'style',
  'mood',
  'lighting',
  'colorGrading',
  'movement',
  'pacing',
  'effects',
  'camera',
] as const

export type VideoPatch = Pick<StructuredVideoPrompt, (typeof VIDEO_PATCH_KEYS)[number]>

/** A look that is laid over a prompt and leaves its scene alone. */
export interface StudioTheme {
  id: string
  /** English where it comes with the Studio, else as its owner wrote it. */
  label: string
  source: 'builtin' | 'custom'
  imagePatch?: ImagePatch
  videoPatch?: VideoPatch
}

/** A look stays chosen when somebody adds words to its style. */
export function imagePatchMatches({ style }: ImagePatch, prompt?: StructuredImagePrompt | null): boolean {
  return style !== '' && (prompt?.style?.trim() ?? '').startsWith(style)
}

const tellingKeys = ['style', 'movement', 'mood', 'pacing'] as const

export function videoPatchMatches(patch: VideoPatch, prompt?: StructuredVideoPrompt | null): boolean {
  const key = tellingKeys.find((name) => patch[name])
  return key !== undefined && prompt?.[key] === patch[key]
}

/** Empties what the look sets, whatever stands there by now. */
export function clearVideoPatch(prompt: StructuredVideoPrompt, patch: VideoPatch): StructuredVideoPrompt {
  const set = VIDEO_PATCH_KEYS.filter((name) => patch[name])
  const emptied = set.map((name) => [name, name === 'camera' ? undefined : ''])
  return { ...prompt, ...Object.fromEntries(emptied) }
}
