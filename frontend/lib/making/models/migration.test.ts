/*
 * Checks how old model identifiers are replaced, alone and inside stored records, and that current
 * records and the caller's own object stay unchanged.
 */
import { expect, test } from 'vitest'
import { migrateModelId, migrateStoredModelSettings } from './migration'

// `constructor` must not be found as an inherited property. An unknown identifier keeps its blanks
// and capitals, although it is compared without them.
test.each([
  [' FAL-AI/Nano-Banana-2 ', 'google/nano-banana-3'],
  ['constructor', 'constructor'],
  [' Some/Model ', ' Some/Model '],
  ['bytedance/seedance-2.0/fast/reference-to-video', 'bytedance/seedance-2.5/reference-to-video'],
  ['bytedance/seedance-2.0/text-to-video', 'bytedance/seedance-2.5/text-to-video'],
  ['mirelo-ai/sfx1.6/video-to-audio', 'mirelo-ai/sfx2.0/video-to-audio'],
  ['kling-o3-reference', 'kling/v4/reference-to-video'],
  ['kling-v3-pro-v2v-edit', 'kling/v4/video-to-video/edit'],
  ['kling-o3-pro', 'kling-v4'],
  ['minimax/h3/text-to-video/lora', 'minimax/h3/text-to-video/lora'],
  ['minimax-h3-max-turbo', 'minimax-h3-max-turbo'],
])('%j is now %j', (before, now) => {
  expect(migrateModelId(before)).toBe(now)
})

// An empty list and a blank address count as no input. Inputs may also lie in `config` or
// `settings`, and a look wins over reference pictures.
test.each([
  [{}, 'minimax-h3-max-turbo'],
  [{ reference_image_urls: [], h3LoraUrl: ' ' }, 'minimax-h3-max-turbo'],
  [{ config: { image_urls: ['/a.png'] } }, 'bytedance/seedance-2.5/reference-to-video'],
  [{ image_urls: ['/a.png'], settings: { lora_url: '/look' } }, 'minimax/h3/text-to-video/lora'],
])('the inputs %j choose what follows on MiniMax H3', (inputs, model) => {
  for (const before of ['minimax/h3/image-to-video', 'minimax/h3-max/reference-to-video']) {
    expect(migrateStoredModelSettings({ ...inputs, model: before }).settings).toMatchObject({ model })
  }
})

test('an old record gets current models, options that they know, and a mark where that happened', () => {
  // The prompt equals a model's name on purpose: words have to stay as they are.
  const stored = {
    model: 'nano-banana-2',
    nanoBananaResolution: '0.5K',
    nanoThinkingLevel: 'off',
    prompt: 'flux-2',
    shots: [{ generation_model: 'kling-v4' }, { generation_model: 'kling-o3', prompt: 'Rain' }],
  }
  const before = structuredClone(stored)
  // The paths of changed options follow those of the models. `thinking_level` is added and not
  // replaced, so it has no path. Only the record whose own model changed is marked, hence the
  // second shot but not the first.
  expect(migrateStoredModelSettings(stored)).toEqual({
    settings: {
      model: 'google/nano-banana-3',
      nanoBananaResolution: '1K',
      nanoThinkingLevel: 'minimal',
      thinking_level: 'minimal',
      model_update_review_required: true,
      prompt: 'flux-2',
      shots: [
        { generation_model: 'kling-v4' },
        { generation_model: 'kling-v4', prompt: 'Rain', model_update_review_required: true },
      ],
    },
    changedPaths: ['/model', '/shots/1/generation_model', '/nanoBananaResolution', '/nanoThinkingLevel'],
    requiresReview: true,
  })
  expect(stored).toEqual(before)
})

test('a current record comes back as it was', () => {
  // `off` survives here, because options are fitted only where a model was replaced.
  const stored = { model: 'google/nano-banana-3', nanoThinkingLevel: 'off', imageSize: null }
  expect(migrateStoredModelSettings(stored)).toEqual({
    settings: stored,
    changedPaths: [],
    requiresReview: false,
  })
})
