/*
 * Checks how a video model finds its lengths and resolutions, and how the service's list and the
 * built-in one work together. The tests go from the capability key to the options built from it,
 * then to a reply that is partly empty, and end with the label of a refined resolution.
 */
import { expect, test } from 'vitest'
import {
  formatVideoResolutionLabel,
  getVideoCapabilityKey,
  getVideoDurationOptions,
  getVideoModelOptions,
  getVideoResolutionOptions,
} from './video-capabilities'

test.each([
  ['kling/v4/video-to-video/edit', 'kling-v4'],
  ['fal-ai/kling-video/o3/pro/video-to-video/edit', 'kling-v4'],
  ['fal-ai/kling-video/v3/pro/image-to-video', 'kling-v3'],
  ['', 'kling-v3'],
  ['minimax/h3-max-turbo/image-to-video', 'minimax-h3-max-turbo'],
  ['minimax/h3/image-to-video', 'minimax/h3/text-to-video/lora'],
  ['bytedance/seedance-2.5/reference-to-video', 'bytedance/seedance-2.5/image-to-video'],
  ['fal-ai/veo3.1/fast', 'fal-ai/veo3.1/fast/image-to-video'],
])('%j has the lengths of %s', (model, key) => {
  expect(getVideoCapabilityKey(model)).toBe(key)
})

// Kling 4 runs from 3 to 30 seconds, which makes 28 lengths. Seedance 2.5 has 27, from 4 to 30,
// and "Auto" is the 28th.
test.each([
  ['kling-v4', 28, ['3 seconds', '4 seconds', '5 seconds (default)']],
  ['bytedance/seedance-2.5/image-to-video', 28, ['Auto', '4 seconds', '5 seconds']],
  ['fal-ai/veo3.1/image-to-video', 3, ['4 seconds', '6 seconds', '8 seconds']],
])('%s offers %i lengths', (model, count, first) => {
  const options = getVideoDurationOptions(model)
  expect(options).toHaveLength(count)
  expect(options.slice(0, 3).map(({ label }) => label)).toEqual(first)
})

test('the service’s own list wins, and its gaps are filled', () => {
  // Shortest and longest are equal, so the single length of 6 becomes the default in place of the
  // usual 5.
  const kling = { model: 'kling-v4', label: 'Kling', latest: true, min_duration_sec: 6, max_duration_sec: 6 }
  const response = { models: [{ ...kling, resolutions: [] }] }
  expect(getVideoDurationOptions('kling-v4', response)).toEqual([
    { value: '6', label: '6 seconds (default)' },
  ])
  expect(getVideoResolutionOptions('kling-v4', response).map(({ label }) => label)).toEqual([
    '720p',
    '1080p',
    '4K',
  ])
  // The reply doesn't mention this model, so the built-in range applies.
  expect(getVideoDurationOptions('kling-v3', response)).toHaveLength(13)
  expect(getVideoModelOptions(response)).toEqual([{ value: 'kling-v4', label: 'Kling', latest: true }])
  // An empty list counts as no answer. Built-in models without a label, such as Seedance 2.0,
  // aren't offered.
  expect(getVideoModelOptions({ models: [] }).map(({ label }) => label)).toEqual([
    'Kling 4',
    'MiniMax H3 LoRA',
    'MiniMax H3 Max Turbo',
    'Seedance 2.5',
    'Veo 3.1',
    'Veo 3.1 Fast',
  ])
})

test('a refined resolution says so', () => {
  expect(formatVideoResolutionLabel('minimax-h3-max-turbo', '1080p')).toBe('1080P · Refined from 768P')
  expect(formatVideoResolutionLabel('minimax-h3-max', '1080P')).toBe('1080P')
})
