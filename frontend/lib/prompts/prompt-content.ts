import { isFilled } from './prompt-field'
import type { StructuredImagePrompt, StructuredVideoPrompt } from './structured-prompts'

type Stored<Prompt> = Prompt | null | undefined

export function hasStructuredImageContent(prompt: Stored<StructuredImagePrompt>): boolean {
  return hasContent(prompt)
}

export function hasStructuredVideoContent(prompt: Stored<StructuredVideoPrompt>): boolean {
  return hasContent(prompt)
}

/** An item has no character. */
function hasContent(prompt: Stored<StructuredImagePrompt & StructuredVideoPrompt>): boolean {
  const items = prompt?.items?.map((item) => ({ ...item, character: '' }))
  return isFilled({ ...prompt, items })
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
