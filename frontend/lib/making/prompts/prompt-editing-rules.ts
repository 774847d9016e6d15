import { clonePrompt, normalizeImagePromptForEntity } from './complete-prompt'
import { composeImagePrompt } from './compose-image-prompt'
import { composeStructuredVideoPrompt } from './compose-video-prompt'
import { defaultStructuredImagePrompt, defaultStructuredVideoPrompt } from './empty-prompts'
import { isLegacyStructuredScenePlaceholder } from './old-placeholders'
import { promptEditing } from './prompt-editing'
import type { StructuredImagePrompt, StructuredVideoPrompt } from './structured-prompts'

const composerWords = /(?:^|\.\s+)(?:background:|color palette:|style:|mood:|shot with |effects:)/i

/** Whether a text carries the words that the composer of pictures writes around its fields. */
export const isComposedImagePromptText = (text: string) => composerWords.test(text.trim())

/** A picture's scene follows the prompt text until the person writes one. */
export const imagePromptEditing = (entityType?: string, isSceneApart = false) =>
  promptEditing<StructuredImagePrompt>({
    open: (record) =>
      record ? normalizeImagePromptForEntity(record, entityType) : defaultStructuredImagePrompt(entityType),
    compose: composeImagePrompt,
    sceneAfterText: (scene, text) => (isLegacyStructuredScenePlaceholder(text) ? scene : text),
    looksComposed: isComposedImagePromptText,
    fillsEmptyHost: true,
    isSceneApart,
  })

/** A clip's scene takes a text only while it is empty. */
export const videoPromptEditing = promptEditing<StructuredVideoPrompt>({
  open: (record) => (record ? clonePrompt(record) : defaultStructuredVideoPrompt()),
  compose: composeStructuredVideoPrompt,
  sceneAfterText(scene, text) {
    if (isLegacyStructuredScenePlaceholder(text)) return scene
    if (isLegacyStructuredScenePlaceholder(scene)) return ''
    return scene.trim() ? scene : text.trim()
  },
})
