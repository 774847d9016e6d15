/*
 * Tests how looks are found among saved prompts, recognised in a prompt and taken out of it again.
 */
import { expect, test } from 'vitest'
import type { UserPrompt } from '../prompts/stored-prompt'
import { BUILTIN_IMAGE_THEMES, BUILTIN_VIDEO_LOOKS } from './built-in-looks'
import { getTemplateThemes } from './saved-looks'
import { clearVideoPatch, imagePatchMatches, videoPatchMatches } from './studio-theme'

/**
 * The blanks and the small letter in the category show that neither keeps a prompt from being a
 * look.
 */
const saved = (id: string, prompt: Partial<UserPrompt>): UserPrompt => ({
  id,
  title: id,
  type: 'image',
  category: ' theme ',
  created_at: '',
  ...prompt,
})

test('a saved prompt is a look when its category and its fields say so', () => {
  const prompts = [
    saved('ink', { structuredPrompt: { style: ' ink ', mood: ' ', scene: 'A harbour' } }),
    saved('mood alone', { structuredPrompt: { style: ' ', mood: 'calm' } }),
    saved('scene', { category: 'Scenes', structuredPrompt: { style: 'ink' } }),
    saved('old clip', {
      type: 'video',
      structuredPrompt: { mood: 'calm', scene: 'A harbour', camera: { lens: '' } },
    }),
    saved('plain clip', { type: 'video', structuredVideoPrompt: { scene: 'A harbour' } }),
  ]
  // A blank mood and the scene are left out, and a mood without a style makes no look for
  // pictures.
  expect(getTemplateThemes(prompts, 'image').map(({ id, imagePatch }) => [id, imagePatch])).toEqual([
    ['ink', { style: 'ink' }],
  ])
  // The old clip is read from the field for pictures, and its camera with an empty lens counts as
  // unset. A scene alone is no look.
  expect(getTemplateThemes(prompts, 'video').map(({ id, videoPatch }) => [id, videoPatch])).toEqual([
    ['old clip', { mood: 'calm' }],
  ])
})

test('a look stays chosen while words are added to its style', () => {
  const noir = 'film noir, high contrast, deep shadows, black and white'
  // Words may follow the whole style, but a part of the style is not enough.
  expect(activeLooks(` ${noir}, rain`)).toEqual(['noir'])
  expect(activeLooks('film noir')).toEqual([])
})

const activeLooks = (style: string) =>
  BUILTIN_IMAGE_THEMES.flatMap(({ id, imagePatch }) =>
    imagePatch && imagePatchMatches(imagePatch, { style }) ? [id] : [],
  )

test('a clip loses all that its look has set, and nothing else', () => {
  const documentary = BUILTIN_VIDEO_LOOKS.find(({ id }) => id === 'documentary')?.videoPatch ?? {}
  const prompt = { scene: 'A harbour', mood: 'calm', ...documentary }
  expect(videoPatchMatches(documentary, prompt)).toBe(true)
  // Equal lighting alone does not make a look count as chosen.
  expect(videoPatchMatches({ lighting: 'soft' }, { lighting: 'soft' })).toBe(false)
  // Texts become empty, while the camera has to be absent or undefined, which `toEqual` treats
  // alike.
  expect(clearVideoPatch(prompt, documentary)).toEqual({
    scene: 'A harbour',
    mood: 'calm',
    style: '',
    pacing: '',
  })
})
