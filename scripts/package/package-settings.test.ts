/*
 * Checks `readPackageSettings` against real files in a temporary folder, which is filled once
 * before the tests and removed after them. Each case passes its own environment object, so
 * variables set on the machine play no part.
 */
import { chmodSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { readPackageSettings } from './package-settings'

/**
 * Made while the module loads, not in `beforeAll`: the tables of `test.each` call `at` before any
 * hook runs.
 */
const folder = mkdtempSync(join(tmpdir(), 'settings-'))
afterAll(() => rmSync(folder, { recursive: true }))

const at = (name: string) => join(folder, name)
const programs = ['ffmpeg', 'ffprobe', 'tembrel-desktop-render']

beforeAll(() => {
  for (const name of ['media', 'tools', 'half/media']) {
    mkdirSync(at(name), { recursive: true })
    for (const program of programs) writeFileSync(join(at(name), program), '', { mode: 0o755 })
  }
  // This folder has the right name and all three files, but one may not be executed, so only the
  // check of the programs can refuse it. The folder `tools` is the reverse: complete, but wrongly
  // named.
  chmodSync(at('half/media/tembrel-desktop-render'), 0o644)
  writeFileSync(at('config.json'), '{}')
  writeFileSync(at('desktop-config.json'), '{ "studioOrigin": "https://studio.example" }')
  writeFileSync(at('updates.json'), '{ "feed": "http://updates.example/" }')
})

const noMedia = 'Supply an absolute directory named media.'
const noConfig = 'Supply an absolute desktop-config.json path.'

// The file `config.json` exists and can be read, so its name alone is refused. The present
// `updates.json` passes the path check and fails later, when its feed is read.
test.each([
  [{ TEMBREL_DESKTOP_MEDIA_DIR: at('tools') }, noMedia],
  [{ TEMBREL_DESKTOP_MEDIA_DIR: at('half/media') }, noMedia],
  [{ TEMBREL_DESKTOP_MEDIA_DIR: 'media' }, noMedia],
  [{ TEMBREL_DESKTOP_CONFIG: 'desktop-config.json' }, noConfig],
  [{ TEMBREL_DESKTOP_CONFIG: at('config.json') }, noConfig],
  [{ TEMBREL_DESKTOP_UPDATES_CONFIG: at('missing/updates.json') }, 'Supply an absolute updates.json path.'],
  [{ TEMBREL_DESKTOP_UPDATES_CONFIG: at('updates.json') }, 'Invalid desktop update feed.'],
  [{ TEMBREL_DESKTOP_SIGN: 'true', APPLE_ID: 'ada' }, 'Signed builds need Apple notarization credentials.'],
])('%o stops the packing', (environment, sentence) => {
  expect(() => readPackageSettings(environment)).toThrow(sentence)
})

// The first row also depends on `defaultStudioOrigin`: it gets a project only while that host ends
// in .example.
test.each([
  ['nothing else is given', {}, true, true],
  ['it is for another system', {}, false, false],
  ['it is made for others', { TEMBREL_DESKTOP_CONFIG: at('desktop-config.json') }, true, false],
])('a package starts the service of its project: %s', (_, environment, isForThisSystem, isLocal) => {
  expect(Boolean(readPackageSettings(environment, isForThisSystem).project)).toBe(isLocal)
})

test('a package gets what it is told to contain', () => {
  const [mediaFolder, desktopConfig] = [at('media'), at('desktop-config.json')]
  const environment = { TEMBREL_DESKTOP_MEDIA_DIR: mediaFolder, TEMBREL_DESKTOP_CONFIG: desktopConfig }
  expect(readPackageSettings(environment)).toMatchObject({ mediaFolder, desktopConfig })
})
