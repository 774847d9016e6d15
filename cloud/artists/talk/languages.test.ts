/*
 * Checks which language wins when a text mixes scripts, or is a title so short that its small
 * words may fit several languages.
 */
import { expect, test } from 'vitest'
import { languageOf } from './languages'

test.each([
  ['Describe the ramen shop “ラーメン”', 'en'],
  ['Describe “ラーメン”', 'en'],
  ['El barco 黒船 sale del puerto de noche.', 'es'],
  ['Tove AldernとMilo Fennはいつも一緒。', 'ja'],
  ['「The Lamp」という本を読んだ。', 'ja'],
  ['La plage', 'fr'],
  ['La lune', 'fr'],
  ['La guerre', 'fr'],
  ['La muerte', 'es'],
  ['La casa sul mare', 'it'],
  ['O velho porto', 'pt'],
])('the language of most of a text counts: %s', (text, language) => {
  expect(languageOf(text)).toBe(language)
})
