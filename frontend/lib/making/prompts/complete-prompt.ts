import { defaultStructuredImagePrompt } from './empty-prompts'
import { hasStructuredImageDetails } from './prompt-content'
import { promptEntityTypeForGeneration } from './prompt-entity-types'
import type { StructuredImagePrompt } from './structured-prompts'

const withValues = (_name: string, value: unknown) =>
  Array.isArray(value) ? value.filter((member) => member !== null) : (value ?? undefined)

/** A copy that shares nothing with the record, and lacks what the record holds no value for. */
export function clonePrompt<Prompt extends object>(prompt: Prompt): Prompt {
  return JSON.parse(JSON.stringify(prompt, withValues)) as Prompt
}

/** A copy for editing: a scene alone gets the empty subjects and camera that its kind of record usually has. */
export function normalizeImagePromptForEntity(
  stored: StructuredImagePrompt,
  entityType = '',
): StructuredImagePrompt {
  const usualType = promptEntityTypeForGeneration(entityType)
  const prompt = clonePrompt(stored)
  if (hasStructuredImageDetails(prompt, usualType)) return prompt
  const empty = defaultStructuredImagePrompt(usualType)
  return {
    ...empty,
    ...prompt,
    camera: { ...empty.camera, ...prompt.camera },
    characters: prompt.characters?.length ? prompt.characters : empty.characters,
    items: prompt.items?.length ? prompt.items : empty.items,
  }
}
