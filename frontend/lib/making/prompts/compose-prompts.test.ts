/*
 * Pins down the exact wording and order of the texts composed for pictures and clips, and the
 * steps around them: judging whether a prompt has content or details, completing one for its kind
 * of record, and converting older tags. The samples `keyframe` and `dialogue` are spread into
 * variants, so a change to either moves the expectations of several tests.
 */
import { expect, test } from 'vitest'
import { normalizeImagePromptForEntity } from './complete-prompt'
import { composeImagePrompt } from './compose-image-prompt'
import { composeStructuredVideoPrompt } from './compose-video-prompt'
import { createPromptSubject, defaultStructuredImagePrompt } from './empty-prompts'
import { legacyTagsToImagePrompt, legacyTagsToVideoPrompt } from './legacy-tags'
import { hasStructuredImageContent, hasStructuredImageDetails } from './prompt-content'
import type { StructuredImagePrompt, StructuredVideoPrompt } from './structured-prompts'
import { videoPromptText } from './video-prompt-text'

/**
 * Each subject also fills the name that its list must ignore: "no item" on a character, "nobody"
 * on an item. The colors cover a code, a text that already says hex, a plain name and an empty
 * entry, which is dropped.
 */
const keyframe: StructuredImagePrompt = {
  scene: 'Keyframe of @Image_2',
  characters: [{ ...createPromptSubject(), character: 'Mara', item: 'no item', pose: 'Standing' }],
  items: [{ ...createPromptSubject(), character: 'nobody', details: 'rust', position: 'center' }],
  style: 'Cinematic',
  mood: 'Epic',
  pageLayout: 'webtoon',
  lighting: 'Neon lighting',
  colorPalette: ['#1a2b3c', 'Hex 222', 'red', ''],
  camera: { angle: 'Low', fNumber: 'f/2.8', iso: '400' },
  effects: 'Film grain',
}

test('a picture is described in a fixed order, and what is not set says nothing', () => {
  // Splitting at a full stop with a space keeps "f/2.8" whole. The item has no name, so its
  // sentence starts with its details.
  expect(composeImagePrompt(keyframe).split('. ')).toEqual([
    'Keyframe of image 2',
    'Mara, Standing',
    'with rust, in the center',
    'Cinematic style',
    'Epic mood',
    expect.stringContaining('Vertical webtoon episode strip'),
    'Neon lighting',
    'Color palette: color #1a2b3c, Hex 222, color red',
    'Shot with Low angle, f/2.8, ISO 400',
    'Effects: Film grain',
  ])
})

test('a scene that ends with a full stop gets no second one', () => {
  const scene = 'Lamps in the rain.'
  expect(composeImagePrompt({ ...keyframe, scene })).toMatch(/^Lamps in the rain\. Mara, Standing\. /)
  // A question mark ends a sentence too, so no full stop follows it.
  expect(composeStructuredVideoPrompt({ scene: 'Who is there?', movement: 'Push in' })).toBe(
    'Who is there? Push in camera movement',
  )
})

test('stored prompts with gaps are still written', () => {
  // Nulls can't be written under the prompt's type, hence the cast below.
  const stored = { scene: 'Harbour', style: null, camera: null, characters: [null], colorPalette: null }
  const prompt = stored as unknown as StructuredImagePrompt
  expect(composeImagePrompt(prompt)).toBe('Harbour')
  expect(hasStructuredImageContent(prompt)).toBe(true)
  // Null fields are dropped by the copy, so the empty defaults show through: `style` becomes an
  // empty text and `camera` an object with an empty `lens`.
  expect(normalizeImagePromptForEntity(prompt, 'item')).toMatchObject({
    scene: 'Harbour',
    style: '',
    camera: { lens: '' },
  })
})

const dialogue: StructuredVideoPrompt = {
  scene: 'Two people talk',
  movement: 'Slow dolly in',
  pacing: 'Natural',
  camera: { lens: '50mm' },
  mood: 'Tense',
  effects: 'Haze',
}

test('a clip gets sections as soon as it is directed', () => {
  // The mood "Tense" is missing here because running sentences leave it out.
  expect(composeStructuredVideoPrompt(dialogue)).toBe(
    'Two people talk. Slow dolly in camera movement. Pacing: Natural. Shot with 50mm lens. Effects: Haze',
  )
  // A camera feel is enough for sections, where the mood now appears under LIGHTING. The spaces
  // around "Wind" are trimmed, and the style gets no STYLE heading because its text begins with
  // that word.
  expect(
    composeStructuredVideoPrompt({
      ...dialogue,
      cameraMode: 'settle',
      audioNotes: ' Wind ',
      style: 'Style of old posters',
    }),
  ).toBe(`SCENE CONTEXT
Two people talk

CAMERA
SETTLE — calm breathing handheld, hold framing.
Slow dolly in camera movement
Pacing: Natural
Shot with 50mm lens

LIGHTING
Tense mood

AUDIO
Wind

EFFECTS
Haze

Style of old posters style`)
})

test("a clip's model learns of people, objects and looks, however little is directed", () => {
  const subject = createPromptSubject()
  const whole = {
    ...dialogue,
    characters: [{ ...subject, details: 'She smiles' }],
    items: [{ ...subject, item: 'Envelope', details: 'red' }],
    lighting: 'Moonlight',
  }
  const people = 'PEOPLE & PERFORMANCE\nShe smiles\n\nKEY OBJECTS\nEnvelope: red'
  // The sentences skip lighting and mood, so both follow in a section of their own, after people
  // and objects.
  expect(videoPromptText(whole)).toBe(
    `${composeStructuredVideoPrompt(dialogue)}\n\n${people}\n\nLIGHTING\nMoonlight\nTense mood`,
  )
  const directed = { ...whole, cameraMode: 'settle' as const }
  // A directed text already has its LIGHTING section, so just people and objects are added.
  expect(videoPromptText(directed)).toBe(`${composeStructuredVideoPrompt(directed)}\n\n${people}`)
  expect(videoPromptText({ scene: 'Harbour' })).toBe('Harbour')
})

// A character's scene needs a subject entry beside it, and an empty list doesn't count, though a
// blank subject does. A place needs its scene, while a prompt for a scene may even be empty.
test.each([
  [undefined, 'scene', false],
  [{ scene: 'A hall' }, 'character', false],
  [{ scene: 'A hall', characters: [] }, 'character', false],
  [{ scene: 'A hall', characters: [], items: [createPromptSubject()] }, 'character', true],
  [{ scene: 'A hall' }, 'place', true],
  [{}, 'scene', true],
  [{}, 'place', false],
])('%j of a %s has details: %s', (prompt, entityType, expected) => {
  expect(hasStructuredImageDetails(prompt, entityType)).toBe(expected)
})

test('an empty subject is no content, a camera feel or a color is', () => {
  expect(hasStructuredImageContent(defaultStructuredImagePrompt('scene'))).toBe(false)
  expect(hasStructuredImageContent({ colorPalette: ['#fff'] })).toBe(true)
  // An item's content isn't looked for in its `character` field.
  expect(hasStructuredImageContent({ items: [{ ...createPromptSubject(), character: 'x' }] })).toBe(false)
})

test('a scene alone is completed for its kind of record, and kept', () => {
  const prompt = normalizeImagePromptForEntity({ scene: 'A hall' }, 'storyboard')
  // A storyboard is completed as a scene is, with one blank character and one blank item.
  expect(prompt).toEqual({ ...defaultStructuredImagePrompt('scene'), scene: 'A hall' })
})

// Text written later wins over `text`, and so does a `scene` tag. Without `text`, the pose and the
// camera's name are added to the scene.
test.each([
  [{ text: 'A misty harbour', style: 'Noir' }, '', 'A misty harbour'],
  [{ text: 'old', scene: 'A pier' }, '', 'A pier'],
  [{ text: 'old' }, 'Written later', 'Written later'],
  [{ scene: 'A pier', pose: 'Sitting', camera: 'Bolex' }, '', 'A pier, Sitting, Shot on Bolex'],
])('older tags %j with the text %j become the scene %j', (tags, content, scene) => {
  expect(legacyTagsToImagePrompt(tags, content).scene).toBe(scene)
  expect(legacyTagsToVideoPrompt(tags, content).scene).toBe(scene)
})

test('older tags keep every field that still exists', () => {
  const tags = { shotType: 'Close-up', composition: 'Symmetrical', notes: 'Slow', transitions: 'Fade' }
  // A picture keeps its shot type as the camera's distance.
  expect(legacyTagsToImagePrompt(tags)).toMatchObject({
    composition: 'Symmetrical',
    camera: { distance: 'Close-up' },
  })
  expect(legacyTagsToVideoPrompt(tags)).toMatchObject({ notes: 'Slow', transitions: 'Fade', movement: '' })
})
