/*
 * Checks which pixel size the settings lead to, and that a size out of range or without meaning is
 * refused with its message.
 */
import { expect, test } from 'vitest'
import { pictureSize } from './picture-size'

test.each([
  [{ aspect_ratio: '16:9' }, 1376, 774],
  [{ resolution: '2k', aspect_ratio: '1:1' }, 2048, 2048],
  [{ resolution: '1K', aspect_ratio: '8:1' }, 2896, 362],
  [{ image_size: 'landscape_16_9_hd' }, 1920, 1080],
  [{ image_size: { width: 1000, height: 600 } }, 1000, 600],
])('%j makes a picture of %i × %i', (settings, width, height) => {
  expect(pictureSize(settings)).toEqual({ width, height })
})

test('takes the shape of the source when the model may choose, and refuses what cannot be drawn', () => {
  expect(pictureSize({ aspect_ratio: 'auto' }, { width: 900, height: 1600 })).toEqual({
    width: 768,
    height: 1366,
  })
  expect(() => pictureSize({ image_size: { width: 100_000, height: 600 } })).toThrow(
    'Choose a width and height',
  )
  expect(() => pictureSize({ image_size: null })).toThrow('Choose one of the offered picture sizes.')
  // Shape and resolution are both known here, so the refusal comes from the limits of the sides:
  // at 8:1 the long one passes 8192.
  expect(() => pictureSize({ resolution: '8K', aspect_ratio: '8:1' })).toThrow('Choose a width and height')
})
