/*
 * Checks the file names that `downloadName` builds from entity, medium and position. The index
 * counts from zero, so the 2 passed here gives the 3 in each expected name.
 */
import { expect, test } from 'vitest'
import { downloadName } from './gallery-file-names'

test.each([
  ['place', 'Old Mill', 'image', 'old-mill-image-3.png'],
  ['place', ' Élan Vital 2! ', 'image', 'lan-vital-2-image-3.png'],
  ['place', ' ', 'image', 'image-image-3.png'],
  ['scene', 'Night  Market', 'image', 'night-market-image-3.png'],
  ['scene', 'Night  Market', 'audio', 'scene-night-market-audio-3.mp3'],
] as const)('of the %s "%s", the third %s is saved as %s', (entityType, entityName, mediaType, name) => {
  expect(downloadName({ mediaType, entityType, entityName }, '/files/a.png', 2)).toBe(name)
})
