/*
 * Checks hearing from sound to words: FFmpeg speaks each sentence with a synthetic voice, and the
 * ears have to give back its words. The ears are opened once, for a small world of four names, and
 * serve all rows. It takes an `ffmpeg` on the path that has the `flite` source.
 */
import { execFileSync } from 'node:child_process'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { type Ears, openEars } from './hear-sentence'

/**
 * Holds the learned words and the sound. Each `hear` overwrites the same `said.g722`, so the rows
 * have to run one after another.
 */
const folder = mkdtempSync(join(tmpdir(), 'tembrel-ears-'))
afterAll(() => rmSync(folder, { recursive: true }))

const named = (kind: string, name: string) => ({ kind, name, description: '', script: '' })
const known = [
  named('universe', 'Emberlane'),
  named('character', 'Tove Aldern'),
  named('character', 'Milo Fenn'),
  named('place', 'Lantern Row'),
]

let ears: Ears
beforeAll(async () => {
  ears = await openEars({ partner: 'ravo', known }, folder, new AbortController().signal)
})

test.each([
  ['Who is Tove Aldern?', 'who is tove aldern'],
  ['Tell me about Lantern Row.', 'tell me about lantern row'],
  ['Create a character called Mara.', 'create a character called mara'],
  ['Draw Milo in the rain.', 'draw milo in the rain'],
  ['What does Milo know about the lamps?', 'what does milo know about the lamps'],
  // As an English voice reads German.
  ['Ish murkhter ine noyes book shryben.', ''],
])('“%s” is heard as “%s”', async (said, heard) => {
  // The sentence stands in single quotes within the filter, so an apostrophe in it would end the
  // text early.
  const source = `flite=text='${said}':voice=rms,apad=pad_dur=0.5`
  // The final `-` sends the sound to standard output, which comes back as a Buffer.
  const sound = execFileSync('ffmpeg', [
    '-v',
    'error',
    '-f',
    'lavfi',
    '-i',
    source,
    '-ar',
    '16000',
    '-f',
    'g722',
    '-',
  ])
  expect(await ears.hear(sound)).toBe(heard)
})
