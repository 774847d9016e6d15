import { IMAGE_PROMPT_FIELDS } from './image-fields'
import { isFilled } from './prompt-field'
import type { StructuredImagePrompt, StructuredVideoPrompt } from './structured-prompts'
import { VIDEO_PROMPT_FIELDS } from './video-fields'

type Stored<Prompt> = Prompt | null | undefined

export function hasStructuredImageContent(prompt: Stored<StructuredImagePrompt>): boolean {
  return hasContent(IMAGE_PROMPT_FIELDS, prompt)
}

export function hasStructuredVideoContent(prompt: Stored<StructuredVideoPrompt>): boolean {
  return hasContent(VIDEO_PROMPT_FIELDS, prompt)
}

function hasContent(fields: object, prompt: Stored<StructuredImagePrompt & StructuredVideoPrompt>): boolean {
  // An item has no character, whatever its record holds.
  const items = prompt?.items?.map((item) => ({ ...item, character: '' }))
  const values = new Map<string, unknown>(Object.entries({ ...prompt, items }))
  return Object.keys(fields).some((name) => isFilled(values.get(name)))
}

/**
 * Whether a prompt says more than its scene. Subjects count even while they are empty, and a prompt that says
 * nothing at all counts too: only a scene alone still needs the fields of its kind.
 */
export function hasStructuredImageDetails(
  prompt: Stored<StructuredImagePrompt>,
  entityType?: string,
): boolean {
  if (!prompt) return false
  const { scene, style, mood, background, lighting, effects, colorPalette, characters, items } = prompt
  const { angle, lens, distance } = prompt.camera ?? {}
  const hasLook = isFilled([
    style,
    mood,
    background,
    lighting,
    effects,
    angle,
    lens,
    distance,
    colorPalette?.length,
  ])
  if (entityType === 'place') return hasLook || Boolean(scene)
  return hasLook || Boolean(characters?.length || items?.length) || !scene
}
