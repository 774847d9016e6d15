/*
 * Checks the way of a model's answer from raw text to a filled prompt, and of a prompt to the
 * question asked. The cases fix what counts as empty, which answers are usable, and that a later
 * fill replaces only what the earlier one left untouched.
 */
import { expect, test } from 'vitest'
import { createPromptSubject } from '../prompts/empty-prompts'
import type { StructuredImagePrompt } from '../prompts/structured-prompts'
import { buildAutofillContext, clearPreviousAutofill, mergeAutofillResult } from './fill'
import { IMAGE_FILL } from './image-fill'
import { readJsonReply } from './json-reply'
import { VIDEO_FILL } from './video-fill'

const fill = (prompt: StructuredImagePrompt, answer: Record<string, unknown>) =>
  mergeAutofillResult(IMAGE_FILL, prompt, answer)

// In the second case the span from the first to the last brace takes in `{it}` and can't be
// parsed, so the fenced block has to be found.
test.each([
  '{"style":"Noir"}',
  'Here you are:\n```json\n{"style":"Noir"}\n```\nEnjoy {it}!',
  'Of course: {"style":"Noir"} Good luck!',
])('the answer %j is read', (answer) => {
  expect(readJsonReply(answer)).toEqual({ style: 'Noir' })
})

test('an answer without a record is none', () => {
  // The quoted word and the list are valid JSON but no records; the last has no closing brace.
  expect(['Noir', '"Noir"', '["Noir"]', '{"style":'].map(readJsonReply)).toEqual(Array(4).fill(undefined))
})

test('only empty fields are filled, and only with what they can hold', () => {
  // The blank mood counts as empty and is filled, while the lens is kept although its neighbour,
  // the angle, is set.
  const own = { scene: 'A harbour', style: 'My own', mood: ' ', camera: { lens: '35mm' } }
  // `red` is dropped before the cut to five, so `#555` still gets in and `#666` doesn't. The
  // number and the empty focus are no usable texts.
  const answer = {
    scene: 'Another scene',
    style: 'Noir',
    mood: ' Tense ',
    lighting: 5,
    colorPalette: ['#111', 'red', '#222', '#333', '#444', '#555', '#666'],
    camera: { lens: '85mm', angle: 'Low', focus: '' },
  }
  expect(fill(own, answer)).toEqual({
    ...own,
    mood: 'Tense',
    colorPalette: ['#111', '#222', '#333', '#444', '#555'],
    camera: { lens: '35mm', angle: 'Low' },
  })
  expect(fill({ colorPalette: ['#fff'] }, answer).colorPalette).toEqual(['#fff'])
})

test("a clip's people and objects are told in one text each, and stay as they were written", () => {
  const answer = { characters: 'A stranger', items: 'A lantern' }
  const characters = [{ ...createPromptSubject(), character: 'Mara' }]
  expect(mergeAutofillResult(VIDEO_FILL, { characters }, answer)).toEqual({
    characters,
    items: [{ ...createPromptSubject(), details: 'A lantern' }],
  })
})

test('the next answer can replace the last one where nobody has written since', () => {
  const last = { style: 'Noir', mood: 'Tense', camera: { angle: 'Low' } }
  // Style and angle still match the last answer and are emptied; the mood no longer does, so
  // `Epic` can't replace it.
  const edited = { ...fill({}, last), mood: 'Calm' }
  expect(fill(clearPreviousAutofill(IMAGE_FILL, edited, last), { style: 'Anime', mood: 'Epic' })).toEqual({
    style: 'Anime',
    mood: 'Calm',
    camera: {},
  })
})

test('the model hears the scene, the page and the filled fields', () => {
  // The lens is filled but marked as untold, so it is missing from the list below.
  const request = { prompt: { scene: ' A harbour ', mood: 'Calm', camera: { lens: '35mm' } } }
  const asked = buildAutofillContext(IMAGE_FILL, {
    ...request,
    entityType: 'place',
    pageContext: ' Old town ',
  })
  expect(asked.slice(asked.indexOf('Subject type'))).toBe(
    'Subject type: place\nUser intent (scene):\nA harbour\n\nAdditional context:\nOld town\n\n' +
      'Already filled (do not contradict):\n- mood: Calm\n\nReturn JSON now:',
  )
  expect(buildAutofillContext(IMAGE_FILL, { prompt: {} })).toContain(
    'Subject type: image\nUser intent (scene): (none provided — infer from context)\n\nReturn JSON now:',
  )
})
