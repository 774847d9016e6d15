/*
 * Describes each field of a picture's prompt once, for the form and for the text: label, control
 * and suggestions serve the form, `write` turns a value into words. `composeImagePrompt` goes
 * through the table and joins what the writers return. A writer that returns an empty text adds no
 * sentence.
 */
import { text } from '@/frontend/lib/language/text'
import { cameraClause } from './camera-fields'
import { comicPageLayoutClause } from './comic-page-layouts'
import { IMAGE_DIRECTION_OPTIONS } from './direction-options'
import { type PromptFields, withWords } from './prompt-field'
import type { PromptSubject, StructuredImagePrompt } from './structured-prompts'

/**
 * The order of keys is the order of sentences, so moving an entry changes the composed prompts.
 */
export const IMAGE_PROMPT_FIELDS: PromptFields<StructuredImagePrompt> = {
  scene: {
    label: text('What should the image show?'),
    control: 'note',
    placeholder: text('Describe the image to create…'),
    write: imageMentionsToText,
  },
  characters: { label: text('Characters'), control: 'subjects', write: subjectsText('character') },
  items: { label: text('Items'), control: 'subjects', write: subjectsText('item') },
  style: {
    label: text('Style'),
    control: 'combobox',
    ...IMAGE_DIRECTION_OPTIONS.style,
    write: withWords('', ' style'),
  },
  mood: {
    label: text('Mood'),
    control: 'combobox',
    ...IMAGE_DIRECTION_OPTIONS.mood,
    write: withWords('', ' mood'),
  },
  composition: {
    label: text('Composition'),
    control: 'combobox',
    ...IMAGE_DIRECTION_OPTIONS.composition,
    write: withWords('Composition: '),
  },
  pageLayout: { label: text('Comic page layout'), control: 'layout', write: comicPageLayoutClause },
  background: {
    label: text('Background'),
    description: text('Where does the image take place?'),
    control: 'combobox',
    ...IMAGE_DIRECTION_OPTIONS.background,
    write: withWords('Background: '),
  },
  lighting: {
    label: text('Lighting'),
    control: 'combobox',
    ...IMAGE_DIRECTION_OPTIONS.lighting,
    write: withWords('', ' lighting'),
  },
  colorPalette: { label: text('Color palette'), control: 'colors', write: colorsText },
  camera: { label: text('Camera'), control: 'camera', write: cameraClause },
  effects: {
    label: text('Effects'),
    control: 'combobox',
    ...IMAGE_DIRECTION_OPTIONS.effects,
    write: withWords('Effects: '),
  },
}

/** Models know attached pictures as "image 2", while people write "@image2" or "@image_2". */
export function imageMentionsToText(words: string): string {
  return words.replaceAll(/@image[_\s]*(\d+)/gi, 'image $1')
}

/**
 * Called while the table above is built, so it has to stay a hoisted function: a `const` would not
 * be initialized yet.
 */
function subjectsText(name: 'character' | 'item') {
  return (subjects: (PromptSubject | null)[]) =>
    subjects
      .map((subject) => {
        // Stored lists can hold null, which then reads as a subject without values and is filtered
        // out.
        const { details, pose, position } = subject ?? {}
        // An item "Envelope" with the details "red" gives "Envelope, with red".
        const parts = [subject?.[name], details && `with ${details}`, pose, position && `in the ${position}`]
        return parts.filter(Boolean).join(', ')
      })
      .filter(Boolean)
      .join('. ')
}

/**
 * Texts that say color or hex stay as they are, unless they start with "#": "Hex 222" is kept,
 * "#1a2b3c" becomes "color #1a2b3c" and "red" becomes "color red". With nothing but blank entries
 * the heading is left out too.
 */
function colorsText(colors: string[]) {
  const named = colors
    .filter((color) => color.trim())
    .map((color) => (/^(?!#).*(color|hex)/i.test(color) ? color : `color ${color}`))
  return named.length > 0 ? `Color palette: ${named.join(', ')}` : ''
}
