/*
 * Checks where setProse breaks pages, in a column so small that each break can be counted by hand,
 * as every sign measures 1. The table holds one rule per row with its exact pages; the last test
 * sends a long mixed text through and looks for lost or moved signs.
 */
import { expect, test } from 'vitest'
import { setProse } from './set-prose'

/** Ten signs fill a line, and four lines a page. */
const column = { width: 10, lines: 4, measure: (text: string) => text.length, isIndented: true }

// Five verse lines show the rule for page ends: breaking after four would leave "e" alone, so the
// page ends after three. The *** gets three spaces, as half of the seven free signs is rounded
// down.
test.each([
  ['paragraphs are indented, save the first', 'One.\n\nTwo.\n \nThree.', ['One.\n\u2003Two.\n\u2003Three.']],
  [
    'verses stand alone, and signs between scenes in the middle',
    'One.\n\nA\nB\n\n***\n\nTwo.',
    ['One.\n\nA\nB', '   ***\n\nTwo.'],
  ],
  ['no page begins with an empty line', 'a\nb\nc\nd\n\ne', ['a\nb\nc\nd', 'e']],
  [
    'the first line of a paragraph waits for the second',
    'a\n\nb\n\nc\n\nseven eight nine',
    ['a\n\u2003b\n\u2003c', '\u2003seven eight nine'],
  ],
  [
    'the last line of a paragraph takes one along',
    'aaaaaaa bbbbbbb ccccccc ddddddd eeeeeee',
    ['aaaaaaa bbbbbbb ccccccc', 'ddddddd eeeeeee'],
  ],
  [
    'a paragraph of three lines moves as a whole',
    'a\n\nb\n\naaaaaaa bbbbbbb ccccccc',
    ['a\n\u2003b', '\u2003aaaaaaa bbbbbbb ccccccc'],
  ],
  [
    'long lines are paragraphs without an empty one, too',
    'One two three\nTwo.',
    ['One two three\n\u2003Two.'],
  ],
  ['no verse is left alone', 'a\nb\nc\nd\ne', ['a\nb\nc', 'd\ne']],
  ['silence is spoken', 'One.\n\n“…”', ['One.\n\u2003“…”']],
  ['nothing gives no page', ' \n\n ', []],
])('%s', (_rule, text, pages) => {
  expect(setProse(text, column)).toEqual(pages)
})

const withoutGaps = (written: string) => written.replace(/\s/g, '')

test('all of a text is on its pages, in its order', () => {
  const gaps = ['\n\n', ' ', '\n', '  ', '\t', ' ', ' ']
  // Lengths vary, and some words, such as "lamp-keeper0" with twelve signs, are wider than a line.
  const words = Array.from({ length: 900 }, (_, place) => 'lamp-keeper'.slice((place * 7) % 12) + place)
  const text = words.map((word, place) => word + gaps[(place * 3) % 7]).join('')
  expect(withoutGaps(setProse(text, column).join(''))).toBe(withoutGaps(text))
})
