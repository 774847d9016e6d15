import { composeImagePrompt } from './compose-image-prompt'
import { composeStructuredVideoPrompt } from './compose-video-prompt'
import { type LegacyPromptTags, legacyTagsPromptText } from './legacy-tags'
import type { PromptTemplate } from './prompt-template'

/** The whole prompt in words, as a person reads and copies it. */
export function promptFullText(prompt: PromptTemplate & { tags?: LegacyPromptTags }): string {
  const { type, content, structuredPrompt, tags } = prompt
  if (type === 'image' && structuredPrompt) return composeImagePrompt(structuredPrompt)
  // Older prompts keep a clip's record where a picture's would stand.
  const clip = prompt.structuredVideoPrompt ?? structuredPrompt
  if (type === 'video' && clip) return composeStructuredVideoPrompt(clip)
  if (content) return content
  return type === 'image' || type === 'video' ? legacyTagsPromptText(tags ?? {}, type) : ''
}
