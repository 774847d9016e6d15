/*
 * Checks that the line leaves out what is unknown or unusable, and how lengths are rounded and
 * written.
 */
import { expect, test } from 'vitest'
import { finalCutMetaLine, formatDurationShort } from './final-cut-meta-line'

test('a film tells its size, length and day as far as they are known', () => {
  const film = {
    export_settings: { resolution: '1920x1080' },
    duration: 95,
    created_at: '2026-03-05T12:00:00Z',
  }
  expect(finalCutMetaLine(film)).toBe('1920×1080 · 1:35 · Mar 5, 2026')
  expect(finalCutMetaLine({ export_settings: film.export_settings }, { width: 64, height: 36 })).toBe('64×36')
  // Measured, and found unreadable.
  expect(finalCutMetaLine({ export_settings: film.export_settings }, { width: 0, height: 0 })).toBe(
    '1920×1080',
  )
  // No resolution, no length and an unreadable date leave an empty string, without stray
  // separators.
  expect(finalCutMetaLine({ export_settings: {}, duration: 0, created_at: 'soon' })).toBe('')
})

// Negative lengths become zero. 59.6 is rounded to 60 before the form is chosen, which gives
// "1:00" and not "60s".
test.each([
  [-5, '0s'],
  [59.6, '1:00'],
  [3600, '1:00:00'],
])('%d seconds are %s', (seconds, text) => expect(formatDurationShort(seconds)).toBe(text))
