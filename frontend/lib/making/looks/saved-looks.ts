/*
 * Turns saved prompts into looks for one medium. Prompts are filtered by type and category, then
 * reduced to the fields a look may set; those with nothing left are dropped.
 */
import { isFilled } from '../prompts/prompt-field'
import type { UserPrompt } from '../prompts/stored-prompt'
import { type ImagePatch, type StudioTheme, VIDEO_PATCH_KEYS, type VideoPatch } from './studio-theme'

export const THEME_TEMPLATE_CATEGORY = 'Theme'

/**
 * A prompt without a category is never a look.
 */
const isThemeCategory = (category = '') =>
  category.trim().toLowerCase() === THEME_TEMPLATE_CATEGORY.toLowerCase()

/** The looks among a person's saved prompts. */
export function getTemplateThemes(
  prompts: readonly UserPrompt[] | undefined,
  mediaType: 'image' | 'video',
): StudioTheme[] {
  return (prompts ?? [])
    .filter(({ type, category }) => type === mediaType && isThemeCategory(category))
    .flatMap((prompt) => {
      const look = { id: prompt.id, label: prompt.title, source: 'custom' as const }
      const imagePatch = mediaType === 'image' ? imagePatchOf(prompt) : undefined
      const videoPatch = mediaType === 'video' ? videoPatchOf(prompt) : undefined
      // At most one of the two patches is set, since each is made for its own medium only.
      return imagePatch || videoPatch ? [{ ...look, imagePatch, videoPatch }] : []
    })
}

function imagePatchOf({ structuredPrompt }: UserPrompt): ImagePatch | undefined {
  const style = structuredPrompt?.style?.trim()
  const mood = structuredPrompt?.mood?.trim()
  // The mood is left out when blank, so that no empty field enters the patch.
  return style ? { style, ...(mood && { mood }) } : undefined
}

/** Clips were once stored where pictures are. */
function videoPatchOf({ structuredVideoPrompt, structuredPrompt }: UserPrompt): VideoPatch | undefined {
  // An empty object for clips still wins over the older field, as only null or undefined falls
  // through.
  const source: VideoPatch = structuredVideoPrompt ?? structuredPrompt ?? {}
  const set = VIDEO_PATCH_KEYS.filter((name) => isFilled(source[name]))
  return set.length > 0 ? Object.fromEntries(set.map((name) => [name, source[name]])) : undefined
}
