/*
 * Checks how a template becomes prompt text, structured fields or a preview, and which templates a
 * list offers under given filters. One helper supplies a bare text template, so each case names
 * only the fields that matter to it.
 */
import { expect, it } from 'vitest'
import { offeredTemplates, type TemplateFilters } from './offered-templates'
import {
  templatePreviewText,
  templatePromptText,
  templateStructuredImagePrompt,
  templateStructuredVideoPrompt,
  type AnyTemplate,
} from './template-prompts'

const template = (fields: Partial<AnyTemplate>): AnyTemplate => ({
  id: '7f3a',
  title: '',
  type: 'text',
  ...fields,
})

// Each row holds the test's name, the template's fields, the work at hand and the expected text.
// The context is trimmed and goes in literally: "$&" isn't read as a replacement pattern, and the
// quotes around "mage" do no harm.
it.each<[string, Partial<AnyTemplate>, string, string]>([
  [
    'a text takes the work at hand in',
    { content: 'Names for {context}.' },
    ' a desert $& ',
    'Names for a desert $&.',
  ],
  ['a text without a place for it stays', { content: ' Names. ' }, 'a desert', ' Names. '],
  [
    'a picture is composed of its fields',
    { type: 'image', structuredPrompt: { scene: 'Still of {context}', style: 'Noir', mood: null as never } },
    'a "mage"',
    'Still of a "mage". Noir style',
  ],
  [
    'an older picture gives its words',
    { type: 'image', tags: { text: 'Harbour, {context}' } },
    'fog',
    'Harbour, fog',
  ],
  [
    'an older clip keeps its record where pictures do',
    { type: 'video', structuredPrompt: { scene: 'Rain', movement: 'Pan' } as never },
    '',
    'Rain. Pan camera movement',
  ],
])('%s', (_rule, fields, context, text) => {
  expect(templatePromptText(template(fields), context)).toBe(text)
})

it('fills a structured prompt even when there is nothing at hand, and leaves the template alone', () => {
  const noir = template({
    type: 'image',
    structuredPrompt: { scene: 'Still of {context} at dawn', style: 'Noir' },
  })
  // Two spaces remain where the placeholder stood: an empty context is put in as nothing, and the
  // text around it isn't tidied.
  expect(templateStructuredImagePrompt(noir, '')).toEqual({ scene: 'Still of  at dawn', style: 'Noir' })
  expect(noir.structuredPrompt?.scene).toBe('Still of {context} at dawn')
})

it('makes plain words, and those for another medium, the scene', () => {
  const words = template({ content: 'A misty harbour' })
  expect(templateStructuredImagePrompt(words, '')).toEqual({ scene: 'A misty harbour' })
  const picture = template({ type: 'image', structuredPrompt: { scene: 'Harbour', style: 'Noir' } })
  // A picture's fields asked for as a clip are first written out as one text, and that whole text
  // becomes the scene; the style doesn't survive as a field.
  expect(templateStructuredVideoPrompt(picture, '')).toEqual({ scene: 'Harbour. Noir style' })
  // Blank text gives no prompt at all, not one with an empty scene.
  expect(templateStructuredImagePrompt(template({}), '')).toBeUndefined()
})

it('previews a template that only names the work at hand', () => {
  expect(templatePreviewText(template({ content: '{context}' }))).toBe('{context}')
})

// Each row overrides the default filters, text and place, and lists the ids in order, presets
// before saved ones. "any" has neither genre nor audio use and still passes both filters. Genre
// doesn't count for pictures, so "scifi" stays in the third row.
it.each<[Partial<TemplateFilters>, string]>([
  [{ type: 'text', entityType: 'place' }, 'scifi fantasy any'],
  [{ type: 'text', genreFilter: 'fantasy' }, 'fantasy any'],
  [{ type: 'image', genreFilter: 'fantasy' }, 'scifi fantasy any'],
  [{ type: 'audio', audioUseFilter: 'noise' }, 'fantasy any'],
  [{ type: 'text', entityType: 'book' }, 'scifi fantasy any novel'],
])('offers for %o: %s', (filters, ids) => {
  const presets = [template({ id: 'scifi', genre: 'scifi', audioUse: 'music' })]
  // "fantasy" is a picture template, yet it is expected in lists for text and audio too: the
  // medium alone leaves nothing out. "novel" belongs to a project and appears for a book, but not
  // for a place.
  const saved = [
    template({ id: 'fantasy', type: 'image', genre: 'fantasy', audioUse: 'noise' }),
    template({ id: 'any' }),
    template({ id: 'novel', entityType: 'project' }),
  ]
  const offered = offeredTemplates(presets, saved, { type: 'text', entityType: 'place', ...filters })
  expect(offered.map(({ id }) => id).join(' ')).toBe(ids)
})
