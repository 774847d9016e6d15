/*
 * Checks why a next take is refused and which settings it asks for. Each case is spread over the
 * shared `sources`, resolved by `resolveTakeChoices`, and then handed to `takeProblem` or
 * `takeSettings`.
 */
import { expect, test } from 'vitest'
import { resolveTakeChoices, takeSettings, type TakeSources } from './take-choices'
import { takeProblem } from './take-problem'

const seedance = 'bytedance/seedance-2.5/image-to-video'
/**
 * Without a list of its own, a model offers each whole second from 3 to 30, so 4.5 fails. Veo's
 * list of 4, 6 and 8 goes before this range, so 3 seconds fail there.
 */
const lengths = { min_duration_sec: 3, max_duration_sec: 30 }
const hero = { id: '1', name: 'Ada', profile_image: '/a.png' }
/**
 * The copies share one id and are still counted one by one. What `entity` holds goes over `hero`,
 * so a case can blank just the picture.
 */
const references = (count: number, entity: object = hero) =>
  Array.from({ length: count }, () => ({ entity_type: 'character' as const, entity: { ...hero, ...entity } }))

/**
 * The order of the models matters: where a case names none, the first is taken, Kling for clips
 * and FLUX for Frames.
 */
const sources: TakeSources = {
  shot: {},
  target: 'video',
  local: {},
  stored: {},
  videoModels: [
    {
      model: 'kling-v4',
      label: 'Kling',
      tiers: ['standard', 'pro'],
      supports_generate_audio: true,
      ...lengths,
    },
    {
      model: seedance,
      label: 'Seedance',
      resolutions: ['480p', '720p'],
      max_reference_images: 2,
      ...lengths,
    },
    { model: 'veo', label: 'Veo', duration_options_sec: [4, 6, 8], ...lengths },
  ],
  imageModels: [{ model: 'flux', label: 'FLUX' }],
  references: [],
}

// A blank picture counts as missing only when the references were chosen: one chosen gives 1 - 0 =
// 1 missing. Five that nobody chose count as 0, so they are neither missing nor too many.
test.each<[name: string, given: Partial<TakeSources>, problem: string | undefined]>([
  ['a shot without a length', {}, undefined],
  ['half a second', { shot: { duration: 4.5 } }, 'Choose a duration supported by this model.'],
  [
    'a length of another model',
    { local: { generation_model: 'veo' } },
    'Choose a duration supported by this model.',
  ],
  [
    'a model that is gone',
    { stored: { generation_model: 'old' } },
    'The saved model is unavailable. Choose another model.',
  ],
  [
    'another one chosen for it',
    { stored: { generation_model: 'old' }, local: { generation_model: 'kling-v4' } },
    undefined,
  ],
  [
    'no Clip to continue',
    { stored: { generation_model: seedance, generation_input_mode: 'continue_clip' } },
    'Approve a Clip before continuing it.',
  ],
  [
    'no picture to refer to',
    { stored: { generation_model: seedance, generation_input_mode: 'references' } },
    'Choose a Shot reference with an image.',
  ],
  [
    'too many pictures',
    {
      references: references(3),
      stored: { generation_model: seedance, generation_input_mode: 'references' },
    },
    'This model accepts at most 2 reference images.',
  ],
  [
    'a Frame of five',
    { target: 'image', references: references(5) },
    'This model accepts at most 4 reference images.',
  ],
  [
    'a Frame without a face',
    { target: 'image', areReferencesChosen: true, references: references(1, { profile_image: ' ' }) },
    '1 selected reference image is missing.',
  ],
  [
    'a scene without pictures, of which nobody chose anything',
    { target: 'image', references: references(5, { profile_image: ' ' }) },
    undefined,
  ],
])('%s: the next take', (_name, given, problem) => {
  // The spread is shallow: a `stored` or `local` in a case replaces the whole object of `sources`.
  expect(takeProblem(resolveTakeChoices({ ...sources, ...given }))).toBe(problem)
})

// A stored "720P" comes back as the model spells it, "720p", while "4k" is not in its list and
// drops out. Seedance gets no `generate_audio` even with a stored choice, because its capability
// doesn't offer it.
test.each<[string, Partial<TakeSources>, object]>([
  [
    'kling-v4',
    { stored: { generation_tier: 'pro' } },
    { tier: 'pro', duration: 3, generate_audio: true, audio_prompt: '' },
  ],
  [
    seedance,
    { stored: { generation_resolution: '720P', generation_audio_enabled: false } },
    { resolution: '720p', duration: 3, audio_prompt: '', input_mode: 'automatic', seedance_duration: '3' },
  ],
  [
    seedance,
    { stored: { generation_resolution: '4k' } },
    { duration: 3, audio_prompt: '', input_mode: 'automatic', seedance_duration: '3' },
  ],
])('%s is asked only for what it offers', (generation_model, given, settings) => {
  // `local` comes last and holds over `stored`, so the model under test is the one resolved.
  const choices = resolveTakeChoices({ ...sources, ...given, local: { generation_model } })
  expect(takeSettings(choices)).toEqual(settings)
})
