/*
 * Checks how translators fill in placeholders and fall back to English, and how the language to
 * start with is chosen.
 */
import { expect, test } from 'vitest'
import { isSupportedLanguage, preferredLanguage } from './languages'
import { createTranslator, englishTranslator } from './translator'

/**
 * Swaps the order of its placeholders and holds an empty translation, which has to win over the
 * English text.
 */
const german = createTranslator({ '{0} of {1}': '{1}: {0}', Empty: '' }, 'de')

test.each([
  [englishTranslator('{0} × {1} px', 1920, 1080), '1,920 × 1,080 px'],
  [englishTranslator('{0} × {1} px', 1920), '1,920 × {1} px'],
  [englishTranslator('{0} × {1} px'), '{0} × {1} px'],
  [englishTranslator('Short length'), 'Short'],
  [german('{0} of {1}', '{1}', 12345), '12.345: {1}'],
  [german('{0} missing', 12345), '12.345 missing'],
  [german('Empty'), ''],
  [german('constructor'), 'constructor'],
])('%j', (text, expected) => {
  expect(text).toBe(expected)
})

test('starts in the first preferred language that the Studio speaks', () => {
  // Dutch isn't offered, so "pt-BR", cut to "pt", comes first.
  expect(preferredLanguage(['nl-NL', 'pt-BR', 'de'])).toBe('pt')
  expect(preferredLanguage(['nl'])).toBe('en')
  // `toString` is inherited by `languageNames`, not one of its own keys.
  expect(isSupportedLanguage('toString')).toBe(false)
})
