import { type LegacyPromptTags, legacyTagsToImagePrompt, legacyTagsToVideoPrompt } from './legacy-tags'
import type { PromptTemplate } from './prompt-template'

/**
 * The prompt with its record in today's place. What older pictures and clips hold as tags or as plain text becomes a
 * structured prompt, so that editing or duplicating one loses nothing.
 */
export function withStructuredPrompt(prompt: PromptTemplate & { tags?: LegacyPromptTags }): PromptTemplate {
  const { type, tags = {}, content, structuredPrompt, structuredVideoPrompt } = prompt
  if (type === 'image') {
    return { ...prompt, structuredPrompt: structuredPrompt ?? legacyTagsToImagePrompt(tags, content) }
  }
  if (type !== 'video') return prompt
  const clip = structuredVideoPrompt ?? structuredPrompt ?? legacyTagsToVideoPrompt(tags, content)
  return { ...prompt, structuredPrompt: undefined, structuredVideoPrompt: clip }
}
