/*
 * Picks the looks that are offered first and writes a look out as prompt text. The fields for
 * pictures go before those for clips when a look has both.
 */
import { BUILTIN_IMAGE_THEMES } from './built-in-looks'
import type { StudioTheme } from './studio-theme'

/** Those offered before somebody asks for all. */
export const DEFAULT_ART_DIRECTION_PRESET_IDS: readonly string[] = [
  'cinematic',
  'concept-art',
  'painterly',
  'watercolor',
  'anime',
  'noir',
]

/**
 * Keeps the order of the built-in list, not that of the ids.
 */
export const defaultLooks = BUILTIN_IMAGE_THEMES.filter(({ id }) =>
  DEFAULT_ART_DIRECTION_PRESET_IDS.includes(id),
)

/** A look as one text, for all Shots of a sequence. */
export function themeDirectionText({ imagePatch, videoPatch }: StudioTheme): string {
  if (imagePatch) {
    const [style, mood = ''] = [imagePatch.style.trim(), imagePatch.mood?.trim()]
    // The cinematic style already names its mood, so nothing is added; noir gains "Mood:
    // mysterious."
    const saysMood = style.toLowerCase().includes(mood.toLowerCase())
    return saysMood ? style : `${style}. Mood: ${mood}.`
  }
  // Movement, pacing and camera stay out, so the action look gives only its effects.
  const { style, mood, lighting, colorGrading, effects } = videoPatch ?? {}
  return [
    style && `Style: ${style}`,
    mood && `Mood: ${mood}`,
    lighting && `Lighting: ${lighting}`,
    colorGrading && `Color grade: ${colorGrading}`,
    effects && `Effects: ${effects}`,
  ]
    .filter(Boolean)
    .join('. ')
}
