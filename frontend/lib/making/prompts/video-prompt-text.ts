import {
  composeStructuredVideoPrompt,
  hasVideoDirectingFields,
  type PromptSections,
  writeSections,
} from './compose-video-prompt'
import type { StructuredVideoPrompt } from './structured-prompts'

const neverComposed: PromptSections = [
  ['PEOPLE & PERFORMANCE', 'characters'],
  ['KEY OBJECTS', 'items'],
]

/** The composer writes these only for a prompt in sections. */
const composedInSections: PromptSections = [
  ['STYLE', 'style'],
  ['LIGHTING', 'lighting', 'mood'],
  ['BACKGROUND', 'background'],
]

/**
 * All that a clip's prompt says: what its form shows is what the model is asked with. Whoever compares a text with
 * the form's own compares it with this one.
 */
export function videoPromptText(prompt: StructuredVideoPrompt): string {
  const others = hasVideoDirectingFields(prompt) ? [] : composedInSections
  return [composeStructuredVideoPrompt(prompt), writeSections(prompt, [...neverComposed, ...others])]
    .filter(Boolean)
    .join('\n\n')
}
