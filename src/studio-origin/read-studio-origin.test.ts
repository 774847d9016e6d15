/*
 * Reads the Studio's address the way both kinds of run do and compares the results. The table puts
 * each address in the development argument and also in a real configuration file in a temporary
 * folder, so one row covers both sources. The tests share that one file: each writes the content
 * it needs before reading, and the folder goes when all are done.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, test } from 'vitest'
import { defaultStudioOrigin } from '@/settings/addresses'
import { readStudioOrigin } from './read-studio-origin'

const resourcesFolder = mkdtempSync(join(tmpdir(), 'resources-'))
const config = join(resourcesFolder, 'desktop-config.json')
afterAll(() => rmSync(resourcesFolder, { recursive: true }))

const invalid = 'Tembrel Studio requires a valid Studio origin.'

test.each([
  ['https://studio.example', 'https://studio.example', 'https://studio.example'],
  ['https://studio.example:8443/', 'https://studio.example:8443', 'https://studio.example:8443'],
  ['http://127.0.0.1:4000', 'http://127.0.0.1:4000', invalid],
  ['http://localhost:4000', 'http://localhost:4000', invalid],
  ['http://studio.example', invalid, invalid],
  ['https://studio.example/studio', invalid, invalid],
  ['https://studio.example/?a=b', invalid, invalid],
  ['https://studio.example/#a', invalid, invalid],
  ['https://user@studio.example', invalid, invalid],
  ['studio.example', invalid, invalid],
  ['', defaultStudioOrigin, defaultStudioOrigin],
])('"%s" gives %s in development and %s when packaged', (address, inDevelopment, packaged) => {
  const read = (isPackaged: boolean) => {
    try {
      // A valid address that appears in no column, so a packaged run that used it instead of the
      // file would fail its row.
      const developmentOrigin = isPackaged ? 'https://ignored.example' : address
      return readStudioOrigin({ packaged: isPackaged, resourcesFolder, developmentOrigin })
    } catch (error) {
      return (error as Error).message
    }
  }
  writeFileSync(config, JSON.stringify({ studioOrigin: address }))
  expect([read(false), read(true)]).toEqual([inDevelopment, packaged])
})

test('a missing configuration means the default, a damaged one stops the start', () => {
  const packaged = { packaged: true, resourcesFolder, developmentOrigin: undefined }
  // Cut-off JSON makes `JSON.parse` throw, and only ENOENT counts as "not configured", so the
  // error gets out.
  writeFileSync(config, '{"studioOrigin":')
  expect(() => readStudioOrigin(packaged)).toThrow(SyntaxError)
  rmSync(config)
  expect(readStudioOrigin(packaged)).toBe(defaultStudioOrigin)
})
