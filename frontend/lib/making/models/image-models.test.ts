/*
 * Checks the options built for a request in each image family, the settings that are refused, the
 * choice of a nearest shape and the limits on counts.
 */
import { expect, test } from 'vitest'
import { buildCurrentImageOptions, getImageCount, getMaxReferenceImages } from './image-models'

/**
 * Ten pictures are more than two of the families make, `jpg` has to become `jpeg`, and the ratio
 * `auto` lets FLUX take 9:16 from the preset's name.
 */
const settings = {
  numImages: 10,
  outputFormat: 'jpg',
  imageSize: 'portrait_16_9',
  aspectRatio: 'auto',
  enablePromptExpansion: true,
  nanoThinkingLevel: 'high',
  nanoEnableWebSearch: false,
  gptImage2Quality: 'high',
}

test('each family gets its own options and as many pictures as it makes', () => {
  expect(buildCurrentImageOptions('blackforestlabs/flux-3.1/text-to-image', settings)).toEqual({
    num_images: 4,
    output_format: 'jpeg',
    resolution: '1k',
    aspect_ratio: '9:16',
    enable_prompt_expansion: true,
  })
  // Blank and undefined references have to vanish from the request, leaving one address.
  const wide = { ...settings, imageSize: { width: 5000, height: 2000 } }
  expect(buildCurrentImageOptions('google/nano-banana-3/edit', wide, [' ', '/a.png', undefined])).toEqual({
    num_images: 4,
    output_format: 'jpeg',
    image_urls: ['/a.png'],
    max_cost_usd: 1,
    background: 'auto',
    aspect_ratio: 'auto',
    resolution: '4K',
    thinking_level: 'high',
    enable_web_search: false,
  })
  expect(buildCurrentImageOptions('openai/gpt-image-2.6/flare/text-to-image', settings)).toEqual({
    num_images: 10,
    output_format: 'jpeg',
    max_cost_usd: 1,
    background: 'auto',
    image_size: 'portrait_16_9',
    quality: 'high',
    reasoning_effort: 'low',
  })
})

// The first case fails because no references are passed, the second because 0 lies below $0.01,
// and the third because the shared settings ask for JPEG. The reason need only be part of the
// message.
test.each([
  ['google/nano-banana-3/edit', {}, 'Select reference images'],
  ['google/nano-banana-3', { imageMaxCostUSD: 0 }, 'between $0.01 and $100'],
  ['openai/gpt-image-2.6/flare/text-to-image', { imageBackground: 'transparent' }, 'Select PNG'],
])('%s with %j can’t be sent', (model, change, reason) => {
  expect(() => buildCurrentImageOptions(model, { ...settings, ...change })).toThrow(reason)
})

// `tall` can't be read as a ratio, so it isn't compared with any shape.
test.each([
  ['blackforestlabs/flux-3.1/text-to-image', '5:4', '4:3'],
  ['google/nano-banana-3', '1:2', '9:16'],
  ['google/nano-banana-3', 'tall', 'auto'],
])('%s makes a picture of %s as %s', (model, aspectRatio, made) => {
  expect(buildCurrentImageOptions(model, { ...settings, aspectRatio })).toMatchObject({ aspect_ratio: made })
})

test('a count that nobody could type still makes one picture', () => {
  // 2.9 is rounded down, and NaN falls to 1. A model of no family gets the general limit of 4.
  expect([undefined, 0, -2, Number.NaN, 2.9].map((count) => getImageCount('another', count))).toEqual([
    1, 1, 1, 1, 2,
  ])
  expect(getMaxReferenceImages('another')).toBe(4)
})
