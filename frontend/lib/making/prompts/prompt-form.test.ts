/*
 * Saved prompts of several ages are opened in the form state and turned back into what is saved,
 * to show that no words get lost on the way. Further cases change the type of an open form and
 * check which fields survive, and find the least that makes a prompt valid. No form is drawn: the
 * state is a plain object, changed by spreading.
 */
import { expect, test } from 'vitest'
import {
  buildUserPromptPayload,
  initialPromptFormState,
  isPromptFormValid,
  type PromptFormSource,
} from './prompt-form'
import type { UserPrompt } from './stored-prompt'

const saved = (fields: Partial<UserPrompt>): UserPrompt => ({
  id: '7',
  title: 'Harbour',
  type: 'image',
  created_at: '2024-05-01',
  ...fields,
})
/**
 * Opens and saves with no edit between, so any difference comes from the conversion alone.
 */
const save = (source: PromptFormSource) => buildUserPromptPayload(initialPromptFormState(source))

// Each row holds a name, the stored fields and the part of the payload that must come out.
test.each<[string, Partial<UserPrompt>, object]>([
  [
    'a picture from before prompts were structured',
    { content: 'A harbour', tags: { shotType: 'Close-up', style: 'Noir', composition: 'Centered' } },
    {
      structuredPrompt: {
        scene: 'A harbour',
        style: 'Noir',
        composition: 'Centered',
        camera: { distance: 'Close-up' },
      },
    },
  ],
  [
    'a picture that is only a text',
    { tags: { text: 'A misty harbour at dawn' }, entityType: 'project' },
    { entityType: 'movie', structuredPrompt: { scene: 'A misty harbour at dawn' } },
  ],
  [
    'a clip that is kept where pictures are',
    { type: 'video', structuredPrompt: { scene: 'A chase' } },
    { structuredVideoPrompt: { scene: 'A chase' } },
  ],
  [
    'a clip of tags',
    { type: 'video', tags: { notes: 'Rain' } },
    { structuredVideoPrompt: { notes: 'Rain' } },
  ],
])('%s keeps its words when it is edited or duplicated', (_what, fields, stored) => {
  const prompt = saved(fields)
  expect(save({ editingPrompt: prompt })).toMatchObject({ ...stored, tags: {} })
  // A duplicate enters as a seed, another way into the same conversion, and must keep the same
  // words.
  expect(save({ initialPromptSeed: { ...prompt, title: 'Harbour Copy' } })).toMatchObject(stored)
})

test('only what belongs to the type is saved', () => {
  const form = {
    ...initialPromptFormState({ editingPrompt: saved({ structuredPrompt: { scene: 'Fog' } }) }),
    title: ' Names ',
    content: ' Twelve names ',
    genre: 'Fantasy',
    audioUse: 'music' as const,
  }
  // The scene "Fog" and the audio use are still in the state but stay out of the payload, and the
  // blanks around title and content go.
  expect(buildUserPromptPayload({ ...form, type: 'text' })).toEqual({
    title: 'Names',
    type: 'text',
    entityType: 'general',
    tags: {},
    content: 'Twelve names',
    genre: 'Fantasy',
  })
  const sound = buildUserPromptPayload({ ...form, type: 'audio' })
  expect(sound).toMatchObject({ audioUse: 'music' })
  expect(sound).not.toHaveProperty('genre')
  // The form itself is still a picture, so its content is dropped although it is filled.
  expect(buildUserPromptPayload(form)).not.toHaveProperty('content')
})

test('a prompt needs a name and something to say', () => {
  const empty = initialPromptFormState({ initialPromptSeed: { type: 'image', entityType: 'general' } })
  // The empty prompt already holds one blank character, which must not count as something to say.
  expect(empty.imagePrompt.characters).toHaveLength(1)
  const named = { ...empty, title: 'Fog' }
  expect(isPromptFormValid(named)).toBe(false)
  const colored = { ...named, imagePrompt: { ...named.imagePrompt, colorPalette: ['#1a2b3c'] } }
  expect(isPromptFormValid(colored)).toBe(true)
  expect(isPromptFormValid({ ...colored, title: ' ' })).toBe(false)
  // The color no longer helps once the type is text: only the content counts then, and blanks are
  // none.
  expect(isPromptFormValid({ ...colored, type: 'text', content: ' ' })).toBe(false)
  expect(isPromptFormValid({ ...named, type: 'video', videoPrompt: { cameraMode: 'kinetic' } })).toBe(true)
})
