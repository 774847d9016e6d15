// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import { englishTranslator } from '@/frontend/lib/language/translator'
import { getDefaultImageGenerationSettings } from '../generation-settings/image-settings'
import { getDefaultUpscalingSettings } from '../generation-settings/upscaling-settings'
import { DEFAULT_VIDEO_GENERATION_SETTINGS } from '../generation-settings/video-settings'
import { describeUpscaleQuote, formatGenerationPrice } from './price-quote'
import { useGenerationPriceEstimate } from './use-generation-price-estimate'
import { toVideoPriceInputs } from './video-price-inputs'

const video = DEFAULT_VIDEO_GENERATION_SETTINGS

// The settings keep values that the chosen model may not use, and a price must not count them: the
// default model ignores the video left in them.
test('a clip is priced by what is sent for it', () => {
  const withVideo = { ...video, videoUrl: '/rain.mp4', duration: 20 }
  expect(toVideoPriceInputs(withVideo)).toMatchObject({ videoUrl: undefined, textToVideo: true })
  const follow = { ...withVideo, model: 'kling/v4/reference-to-video' }
  expect(toVideoPriceInputs(follow)).toMatchObject({ videoUrl: '/rain.mp4', duration: 20 })
  // Twenty seconds are cut to the 15 that this model is priced for, and the start image makes it
  // more than text to video.
  const turbo = { ...withVideo, model: 'minimax-h3-max-turbo', startImageUrl: '/a.png' }
  expect(toVideoPriceInputs(turbo)).toMatchObject({ duration: 15, textToVideo: false })
  // Here the start and end pictures are counted as two references.
  const frames = { model: 'bytedance/seedance-2.0/image-to-video', startImageUrl: '/a', endImageUrl: '/b' }
  expect(toVideoPriceInputs({ ...video, ...frames })).toMatchObject({ seedanceReferenceImageCount: 2 })
})

test('a price that is only a limit says so', () => {
  const settings = getDefaultImageGenerationSettings()
  expect(formatGenerationPrice({ type: 'image', settings }, 1, englishTranslator)).toBe('Max $1.000')
})

/**
 * Nothing has failed and nothing is under way; each row below changes only what it needs.
 */
const progress = { isUnreadable: false, isFetchingPrices: false, lacksPrices: false }
const sourceSize = { width: 1000, height: 750 }

// The rows follow the order in which an upscale becomes known: source, size, then price. Only the
// two rows where something is still running are busy. The last has its size but no price, which
// leaves it unready with nothing to wait for.
test.each([
  ['', {}, 'Choose a source image to upscale.', false],
  ['/a.png', {}, 'Checking image size…', true],
  ['/a.png', { isUnreadable: true }, 'Could not read the image size.', false],
  ['/a.png', { sourceSize, isFetchingPrices: true }, 'Checking price…', true],
  ['/a.png', { sourceSize }, 'Upscale price unavailable.', false],
])('an upscale of %j with %j waits: %s', (sourceUrl, change, reason, busy) => {
  const upscale = { model: 'tembrel/crystal-upscaler', sourceUrl, factor: 2 }
  expect(describeUpscaleQuote(upscale, { ...progress, ...change })).toMatchObject({
    ready: false,
    reason,
    busy,
  })
})

test('an upscale is only sent at the price that was shown', async () => {
  const client = new QueryClient()
  // The size is put in the cache beforehand, since jsdom loads no pictures to measure.
  client.setQueryData(['media', 'picture-size', '/a.png'], sourceSize)
  let markup_multiplier = 1.2
  // The markup is read at each request, so changing the variable changes what the next fetch
  // answers.
  vi.stubGlobal('fetch', async () => {
    const entry = { catalog_key: 'tembrel/crystal-upscaler', base_amount_usd: 0.05, markup_multiplier }
    return Response.json({ entries: [entry] })
  })
  const settings = { ...getDefaultUpscalingSettings(), inputImageUrl: '/a.png', upscaleFactor: 1.5 }
  const price = renderQueryHook(client, () => useGenerationPriceEstimate({ type: 'upscale', settings }))
  // The result has 1500 × 1125 = 1,687,500 pixels, within the first tier, so the price is 0.05 ×
  // 1.2 = 0.06 dollars.
  await vi.waitFor(() => expect(price.current.upscaleQuote.ready).toBe(true))
  expect(price.current).toMatchObject({
    formattedCost: '$0.060',
    upscaleQuote: { size: '1000 × 750 → 1500 × 1125' },
  })
  expect(await price.current.upscaleQuote.verify()).toBe(true)
  // The quote is kept from before the change, because it must compare new prices with the amount
  // the person saw. At a markup of 1.25 the upscale costs 0.0625 dollars, so it may not be sent.
  const shown = price.current.upscaleQuote
  markup_multiplier = 1.25
  expect(await shown.verify()).toBe(false)
})
