/*
 * Checks how text is broken into lines, shrunk to its box, balanced when centred and marked for
 * its direction. Fixed widths per sign stand in for real fonts, so the expected lines can be
 * counted by hand.
 */
import { expect, test } from 'vitest'
import { setText, wrapText } from './wrap-text'

/** Ten signs fill a line. */
const measure = (text: string) => text.length * 10
/**
 * Takes the size from the third word of the font string, so style and weight must come before it.
 */
const measureIn = (font: string) => (text: string) =>
  text.length * Number.parseFloat(font.split(' ')[2] ?? '')

// Width counts UTF-16 units: a family of emoji has 8 and takes 80 of the 100, so two never share a
// line.
test.each([
  ['words break between them', 'one two three four', ['one two', 'three four']],
  ['a space at the end of a line takes no room', 'one two tw three', ['one two tw', 'three']],
  ['empty lines and indents stay', 'one\n\n  two', ['one', '', '  two']],
  [
    'a word wider than the box is broken, and goes on',
    'so extraordinarily big',
    ['so', 'extraordin', 'arily big'],
  ],
  ['a family of emoji stays together', '👩‍👩‍👧👩‍👩‍👧', ['👩‍👩‍👧', '👩‍👩‍👧']],
  ['nor is one cut in an endless word', `a${'👩‍👩‍👧'.repeat(99)}`, ['a👩‍👩‍👧', ...Array(98).fill('👩‍👩‍👧')]],
  [
    'long words may part at their hyphen',
    'the lamp-keeper at forty-one',
    ['the lamp-', 'keeper at', 'forty-one'],
  ],
  [
    'Japanese breaks between signs, but no full stop begins a line',
    '吾輩は猫である。名前はまだ',
    ['吾輩は猫である。名前', 'はまだ'],
  ],
  [
    'nor does an opening bracket end one',
    '一二三四五六七八九。「はい」',
    ['一二三四五六七八九。', '「はい」'],
  ],
  [
    'French signs stay with their words',
    'Tu viens où ?! « Ici », dit-il.',
    ['Tu viens', 'où ?!', '« Ici »,', 'dit-il.'],
  ],
  ['so do words that a space holds together', 'un deux\u00A0trois', ['un', 'deux\u00A0trois']],
  ['unless there is no room for both', 'extraordin ! Oui', ['extraordin', '! Oui']],
  ['German quotation marks stand the other way', '»Oh nein!« sagt »er«', ['»Oh nein!«', 'sagt »er«']],
  ['no words are one empty line', '', ['']],
])('%s', (_rule, text, lines) => {
  expect(wrapText(text, 100, measure)).toEqual(lines)
})

test('a text that shrinks to fit never gets smaller than two fifths', () => {
  const settings = { text: 'abcd '.repeat(8).trim(), fontSize: 100, lineHeight: 1, autoFit: true }
  const sizeIn = (height: number) => setText(settings, { width: 500, height }, measureIn).fontSize
  // At 60 each word still needs its own line, and eight lines would take 480.
  expect(sizeIn(800)).toBe(100)
  expect(sizeIn(420)).toBeLessThan(60)
  expect(sizeIn(10)).toBe(40)
})

// Lines hold 20 signs. `big` stays alone because `extraordinarily big` takes 19, one more than `so
// extraordinarily`.
test.each([
  ['Of wind and of rather odd questions', ['Of wind and of', 'rather odd questions']],
  ['A lamp\nso extraordinarily big', ['A lamp', 'so extraordinarily', 'big']],
])('centred words are spread over their lines: %s', (text, lines) => {
  const settings = { text, fontSize: 10, align: 'center' }
  expect(setText(settings, { width: 200, height: 900 }, measureIn).lines).toEqual(lines)
})

test('each paragraph begins on the side of its letters', () => {
  const settings = { text: '«שלום, Maya!»\nHello!', fontSize: 10 }
  const { lines } = setText(settings, { width: 200, height: 900 }, measureIn)
  // The first letter decides, not the quotation mark before it; the Hebrew line is wrapped in a
  // right-to-left isolate.
  expect(lines).toEqual(['\u2067«שלום, Maya!»\u2069', 'Hello!'])
})
