/*
 * Writes a picture's prompt field by field and joins the results into sentences.
 */
import { IMAGE_PROMPT_FIELDS } from './image-fields'
import { joinSentences } from './prompt-clause'
import { writeField } from './prompt-field'
import type { StructuredImagePrompt } from './structured-prompts'

/**
 * The order of keys in `IMAGE_PROMPT_FIELDS` is the order of sentences.
 */
const keys = Object.keys(IMAGE_PROMPT_FIELDS) as (keyof StructuredImagePrompt)[]

/** The text that a picture model is asked with. */
export function composeImagePrompt(prompt: StructuredImagePrompt): string {
  return joinSentences(keys.map((key) => writeField(IMAGE_PROMPT_FIELDS, prompt, key)))
}
