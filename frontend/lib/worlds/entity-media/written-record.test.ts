/*
 * Checks how writtenRecord adjusts a record for the service, by entity type and by which fields
 * are present.
 */
import { expect, test } from 'vitest'
import { writtenRecord } from './written-record'

// ' Comic ' is trimmed and lowercased to a known book format, while 'feature' is unknown for a
// book and becomes the first option, 'book'. A movie's 'custom' holds only with text in
// custom_format; a blank one gives 'feature'. Without a format none is added, and a character's is
// left alone. A scene is normalized only when title and content are both strings, even empty ones,
// so the one with just profile_video passes unchanged.
test.each([
  ['book', { format: ' Comic ' }, { format: 'comic' }],
  ['book', { format: 'feature' }, { format: 'book' }],
  ['movie', { format: 'custom', custom_format: ' ' }, { format: 'feature', custom_format: ' ' }],
  ['movie', { format: 'custom', custom_format: 'Play' }, { format: 'custom', custom_format: 'Play' }],
  ['movie', { profile_image: '' }, { profile_image: '' }],
  ['character', { format: 'tall' }, { format: 'tall' }],
  ['scene', { title: 'Pier', content: '', focal_point: 'left' }, { title: 'Pier', content: '' }],
  ['scene', { profile_video: '' }, { profile_video: '' }],
])('a %s with %j is sent as %j', (type, record, sent) => {
  // toEqual ignores keys whose value is undefined, so a field may be left out or set to undefined.
  expect(writtenRecord(type, record)).toEqual(sent)
})
