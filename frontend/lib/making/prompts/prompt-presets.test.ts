/*
 * Checks the whole collection of presets as data, so that a new one is covered as soon as it is
 * listed. Most checks gather the ids or paths that break a rule and compare them with an empty
 * list, which makes a failure name its culprits. The rules concern unique ids, composed wording,
 * complete fields, the context placeholder and the variants by genre.
 */
import { expect, test } from 'vitest'
import { composeImagePrompt } from './compose-image-prompt'
import { composeStructuredVideoPrompt } from './compose-video-prompt'
import { CONTEXT_PLACEHOLDER } from './prompt-context'
import { isFilled } from './prompt-field'
import { PRESETS_BY_TYPE, PROMPT_PRESETS } from './prompt-presets'
import type { PromptPreset } from './prompt-template'

const idsWhere = (isWrong: (preset: PromptPreset) => boolean, presets = PROMPT_PRESETS) =>
  presets.filter(isWrong).map(({ id }) => id)

/** The paths of empty texts within a record, and of those that end themselves, which the composer does. */
function gaps(value: unknown, path = ''): string[] {
  // Walks down to the strings. Numbers, null and missing values have no entries and so yield no
  // gap.
  if (typeof value !== 'string') {
    return Object.entries(value ?? {}).flatMap(([name, member]) => gaps(member, `${path}.${name}`))
  }
  // This sentence is an order to keep silent, and counts only as a whole.
  const words = value.replace('No spoken words.', 'silent').trim()
  // A path is reported for an empty text or a final full stop: a scene "Fog." in the preset "a"
  // yields "a.scene".
  return words && !words.endsWith('.') ? [] : [path]
}

/**
 * Searching the JSON finds the placeholder at any depth, in plain content and structured fields
 * alike.
 */
const takesContext = (preset: PromptPreset) => JSON.stringify(preset).includes(CONTEXT_PLACEHOLDER)

test('every preset has a text and an id of its own', () => {
  expect(new Set(PROMPT_PRESETS.map(({ id }) => id)).size).toBe(PROMPT_PRESETS.length)
  expect(idsWhere(({ id }) => !id.startsWith('preset-'))).toEqual([])
  expect(
    idsWhere(({ content, structuredPrompt, structuredVideoPrompt }) => {
      // `join` writes a missing part as nothing, so "undefined" in the result can only come from
      // the words themselves.
      const words = [
        content,
        structuredPrompt && composeImagePrompt(structuredPrompt),
        structuredVideoPrompt && composeStructuredVideoPrompt(structuredVideoPrompt),
      ].join('')
      // Both patterns are traces of a value that was turned into a string without being put into
      // words.
      return words.length < 80 || /undefined|\[object Object/.test(words)
    }),
  ).toEqual([])
})

test('pictures and clips fill all that they promise', () => {
  const subject = { character: 'x', item: 'x' }
  const found = [...PRESETS_BY_TYPE.image, ...PRESETS_BY_TYPE.video].flatMap(
    ({ id, structuredPrompt, structuredVideoPrompt }) => {
      const { characters = [], items = [], ...prompt } = { ...structuredPrompt, ...structuredVideoPrompt }
      const subjects = [...characters, ...items].map((one) => ({ ...one, ...subject }))
      // The id begins each path, so a failure tells both the preset and the field.
      return gaps({ ...prompt, subjects }, id)
    },
  )
  expect(found).toEqual([])
  expect(
    idsWhere(({ structuredVideoPrompt: prompt }) => !isFilled(prompt?.audioNotes), PRESETS_BY_TYPE.video),
  ).toEqual([])
})

test('texts and worlds take in the work at hand; what a request begins with it anyway does not repeat it', () => {
  const { text, image, video, audio, '3d': worlds } = PRESETS_BY_TYPE
  expect(idsWhere((preset) => !takesContext(preset), [...text, ...worlds])).toEqual([])
  expect(idsWhere(takesContext, [...image, ...video, ...audio])).toEqual([])
})

test('each genre brings its own prompts, the general one without a genre', () => {
  // By id, since the same prompt exists once for each genre; a missing id gives undefined and
  // fails the expectation.
  const byId = new Map(PROMPT_PRESETS.map((preset) => [preset.id, preset]))
  const general = byId.get('preset-text-universe-name-general')
  expect(general).toMatchObject({ title: 'General Universe Name', entityType: 'universe' })
  expect(general).not.toHaveProperty('genre')
  expect(byId.get('preset-text-book-chapter-script-general')?.content).toContain('Follow the tone and style')
  expect(byId.get('preset-text-book-chapter-script-scifi')).toMatchObject({
    title: 'Science Fiction Chapter Script',
    genre: 'scifi',
    content: expect.stringContaining('associated with Science Fiction.'),
  })
})
