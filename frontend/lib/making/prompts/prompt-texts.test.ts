/*
 * Covers the small functions that build and sort prompt texts: context, comma lists, entity types,
 * storyboard frames, first prompts and joined parts. They take plain values and return their
 * result, so most cases are tables of input and expected output. Many rows guard against saying
 * something twice or against stray blanks.
 */
import { expect, test } from 'vitest'
import { mergePromptPartsWithNoTextClause, NO_TEXT_IMAGE_CLAUSE } from '../generations/prompt-blocks'
import { toggleCommaListValue } from './comma-list'
import { readEditableText } from './editable-text'
import { initializeTemplate } from './first-prompt'
import { applyPromptContext, replaceContextPlaceholder } from './prompt-context'
import {
  matchesPromptEntityType,
  promptEntityTypeLabel,
  promptMatchesEntityFilter,
  resolvePromptEntityType,
} from './prompt-entity-types'
import { getStoryboardEndFramePrompt, getStoryboardFirstFramePrompt } from './storyboard-frame-prompts'

// The context "$&" has a special meaning in a replacement string of JavaScript and must come out
// literally, in both places. Without a placeholder the context is added as a paragraph, unless the
// template already says it.
test.each([
  [' {context} and {context}', ' $& ', '$& and $&'],
  ['In {context}', '', 'In'],
  ['A city at night ', 'at night', 'A city at night'],
  ['A city', 'at night', 'A city\n\nat night'],
  ['', 'at night', 'at night'],
])('the template %j takes in the context %j', (template, context, prompt) => {
  // Trimmed here because blanks at the ends aren't the point of these rows.
  expect(applyPromptContext(template, context).trim()).toBe(prompt)
})

test('a template without the placeholder keeps its blanks', () => {
  expect(replaceContextPlaceholder(' as it is ', 'x')).toBe(' as it is ')
})

// Letter case is ignored when a value is looked up: "Bokeh" takes out "bokeh", and the empty entry
// between the commas goes as well.
test.each([
  ['Film grain, , bokeh', 'Bokeh', 'Film grain'],
  ['Haze', 'Bokeh', 'Haze, Bokeh'],
  ['', 'Bokeh', 'Bokeh'],
])('%j toggled with %s is %j', (list, value, toggled) => {
  expect(toggleCommaListValue(list, value)).toBe(toggled)
})

test.each([
  // [prompt's type, record or filter, offered for it, shown by the filter]
  ['project', 'book', true, true],
  ['project', 'universe', false, false],
  ['general', 'place', true, false],
  [undefined, 'general', true, true],
  ['scene', 'place', false, false],
])('a prompt for %s beside a %s', (promptType, entityType, isOffered, isShown) => {
  // The two answers differ for general prompts: one is offered for a place, yet a list filtered by
  // places leaves it out. A prompt without a type counts as general.
  expect(matchesPromptEntityType(promptType, entityType)).toBe(isOffered)
  expect(promptMatchesEntityFilter(promptType, entityType)).toBe(isShown)
})

test('prompts of older records keep their place', () => {
  // "project" has a label of its own although it isn't among the options, and the unknown "galaxy"
  // falls back to the general one.
  expect(['project', 'storyboard', 'galaxy'].map(promptEntityTypeLabel)).toEqual([
    'Movie / Book',
    'Storyboard',
    'General',
  ])
  // An empty list still marks a storyboard; null counts as no field at all.
  expect(resolvePromptEntityType('scene', { storyboard_urls: [] })).toBe('storyboard')
  expect(resolvePromptEntityType('scene', { storyboard_urls: null })).toBe('scene')
})

test('the first and last frame of a panel are asked for once, without its header', () => {
  const panel =
    'Generate the first frame of this sequence. generate the first frame of this sequence:\nPanel 1: Intro\nHero runs'
  // The request stands twice in the panel, differing in case and in its last sign. Both go, along
  // with the header line, before one request is put in front.
  const first = getStoryboardFirstFramePrompt(panel)
  expect(first).toBe('Generate the first frame of this sequence.\n\nHero runs')
  // Fed with the result above, so the request for the first frame must be replaced and not joined
  // by a second one.
  expect(getStoryboardEndFramePrompt(first)).toBe('Generate the final frame of this sequence.\n\nHero runs')
  expect(getStoryboardFirstFramePrompt(' ')).toBe('Generate the first frame of this sequence.')
})

// The same entity can begin differently by model: some image rows start empty where the row
// without a model has words. Other rows lose a list dash or outer blanks, while a description
// keeps its blanks.
test.each([
  [{ type: 'image', entityType: 'scene' }, 'Generate the first frame of this sequence.'],
  [{ type: 'image', entityType: 'scene', model: 'google/nano-banana-3' }, ''],
  [{ type: 'image', entityType: 'item', description: '- Axe', model: 'google/nano-banana-3/edit' }, ''],
  [{ type: 'image', entityType: 'item', description: '- Axe' }, 'Axe'],
  [{ type: 'video', entityType: 'item', description: ' x ', model: 'kling-v4' }, 'x'],
  [{ type: 'description', entityType: 'universe', description: ' x ', selectedGenre: '' }, ' x '],
])('a form of %j begins with %j', (form, prompt) => {
  expect(initializeTemplate(form)).toBe(prompt)
})

test('parts are joined without repeating one, and lettering is kept out once', () => {
  // Parts are compared without case and outer blanks, so the second one is dropped, and empty or
  // missing parts leave no separator behind.
  expect(mergePromptPartsWithNoTextClause('Mood calm', ' mood calm ', '', undefined)).toBe(
    `Mood calm. ${NO_TEXT_IMAGE_CLAUSE}`,
  )
  // The clause is recognized in capitals too and isn't added again.
  expect(mergePromptPartsWithNoTextClause(NO_TEXT_IMAGE_CLAUSE.toUpperCase())).toBe(
    NO_TEXT_IMAGE_CLAUSE.toUpperCase(),
  )
})

test.each([
  [{ textContent: ' Tove ' }, 'Tove'],
  [{ textContent: ' ' }, 'Unnamed'],
  [null, 'Unnamed'],
])('of the field %j its form reads %j', (element, words) => {
  // Only `textContent` matters here, so a bare object can stand for the element. Blank text and a
  // missing element both lead to the fallback, which is trimmed too.
  expect(readEditableText({ current: element as Element | null }, ' Unnamed ')).toBe(words)
})
