/*
 * Takes one store through an empty folder, a leftover unfinished file, a refused code and an
 * altered file.
 */
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { studioLanguagePreference } from './language-store'

test('keeps one of the seven codes and nothing else', () => {
  const folder = mkdtempSync(join(tmpdir(), 'language-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  const store = studioLanguagePreference(folder)
  expect(store.read()).toBeNull()

  // A write has to clear this leftover first, since it creates the unfinished file with wx, which
  // fails on an existing one.
  writeFileSync(join(folder, 'studio-language.tmp'), 'left by a crash')
  store.write('ja')
  expect(() => store.write('EN')).toThrow('Unsupported Studio language.')
  expect(readFileSync(join(folder, 'studio-language'), 'utf8')).toBe('ja')
  expect(readdirSync(folder)).toEqual(['studio-language'])
  expect(store.read()).toBe('ja')

  // The line break alone makes the content differ from fr, so it counts as no choice.
  writeFileSync(join(folder, 'studio-language'), 'fr\n')
  expect(store.read()).toBeNull()
})
