import { expect, test } from 'vitest'
import { downloadName } from './gallery-file-names'

test.each([
  ['Old Mill', 'old-mill-image-3.png'],
  [' Élan Vital 2! ', 'lan-vital-2-image-3.png'],
  [' ', 'image-image-3.png'],
])('a picture of "%s" is downloaded as %s', (entity, name) => {
  expect(downloadName('image', entity, '/images/a.png', 2)).toBe(name)
})
