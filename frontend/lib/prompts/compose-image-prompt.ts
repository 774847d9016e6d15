/*
 * Turns a structured image prompt into a single text. Each filled field becomes a piece with a few
 * words around it, empty ones are filtered out, and the rest are joined in a fixed order from
 * scene and subjects to effects.
 */
import { cameraClause } from './camera-clause'
import { comicPageLayoutClause } from './comic-page-layouts'
import type { PromptSubject, StructuredImagePrompt } from './structured-prompts'

/** The text that a picture model is asked with. */
export function composeImagePrompt(prompt: StructuredImagePrompt): string {
  const { scene, characters, items, style, mood, composition, background, lighting, effects } = prompt
  return [
    scene && imageMentionsToText(scene),
    ...(characters ?? []).map((subject) => subjectText(subject.character, subject)),
    ...(items ?? []).map((subject) => subjectText(subject.item, subject)),
    style && `${style} style`,
    mood && `${mood} mood`,
    composition && `Composition: ${composition}`,
    comicPageLayoutClause(prompt.pageLayout),
    background && `Background: ${background}`,
    lighting && `${lighting} lighting`,
    colorsText(prompt.colorPalette),
    cameraClause(prompt.camera),
    effects && `Effects: ${effects}`,
  ]
    .filter(Boolean)
    .join('. ')
}

/**
 * Name "Mara", details "a red coat" and position "background" give "Mara, with a red coat, in the
 * background".
 */
function subjectText(name: string, { details, pose, position }: PromptSubject) {
  return [name, details && `with ${details}`, pose, position && `in the ${position}`]
    .filter(Boolean)
    .join(', ')
}

function colorsText(colors: string[] = []) {
  if (colors.length === 0) return ''
  // Colors that already say "color" or "hex" stay as they are, unless they begin with `#`:
  // "#ff0000" becomes "color #ff0000", "hex ff0000" is kept.
  const named = colors.map((color) => (/^(?!#).*(color|hex)/i.test(color) ? color : `color ${color}`))
  return `Color palette: ${named.join(', ')}`
}

/** Models know attached pictures as "image 2", while people write "@image2" or "@image_2". */
export function imageMentionsToText(text: string): string {
  // A mention without a number doesn't match and stays in the text.
  return text.replaceAll(/@image[_\s]*(\d+)/gi, 'image $1')
}
