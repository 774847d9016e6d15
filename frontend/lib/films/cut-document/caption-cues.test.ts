/*
 * Checks how a speech becomes captions within one clip, and how a long sentence is split into
 * lines and timed cues.
 */
import { expect, it } from 'vitest'
import { clipCaptions, splitCaptionCues, splitCaptionLines } from './caption-cues'
import { normalizeClip } from './normalize-timeline'

/**
 * Plays seconds 1.5 to 4 of its file from second 10 on, so file time plus 8.5 is timeline time.
 */
const clip = normalizeClip({ id: 'c', start: 10, in: 1.5, out: 4 }, { kind: 'video' })

it('shows what a clip plays of a speech, long enough to be read and never two lines at once', () => {
  const captions = clipCaptions(
    [
      { start: 0, end: 1.52, text: 'Before' },
      { start: 1, end: 2, text: ' Hello ' },
      { start: 2, end: 3.5, text: 'there' },
      { start: 3.6, end: 3.7, text: '  ' },
      { start: 3.9, end: 9, text: 'and beyond' },
    ],
    clip,
  )
  // "Before" has only 0.02 seconds left and goes. "Hello" is stretched from 0.5 to 0.6, which
  // moves the start of "there" from 10.5 to 10.6. The blank text makes no line.
  expect(captions.map(({ start, duration, text }) => [start.toFixed(2), duration.toFixed(2), text])).toEqual([
    ['10.00', '0.60', 'Hello'],
    ['10.60', '1.40', 'there'],
    ['12.40', '0.60', 'and beyond'],
  ])
})

it('breaks long sentences into lines that share their time', () => {
  // Longer than the 42 letters of a line, so it must stand alone.
  const giant = 'x'.repeat(50)
  const text = `The lamps go out one after another ${giant} and nobody says a word`
  expect(splitCaptionLines(text)).toEqual([
    'The lamps go out one after another',
    giant,
    'and nobody says a word',
  ])
  const [first, second, third] = splitCaptionCues({ start: 2, duration: 10, text })
  expect(second?.start).toBeCloseTo((first?.start ?? 0) + (first?.duration ?? 0))
  expect(second?.duration).toBeGreaterThan(first?.duration ?? Infinity)
  expect((third?.start ?? 0) + (third?.duration ?? 0)).toBeCloseTo(12)
})
