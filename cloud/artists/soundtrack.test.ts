/*
 * Renders real sounds into a temporary folder and compares their measured levels, with one spoken
 * sentence as the yardstick for the noises, the music and the mixes.
 */
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { heardAt } from './levels'
import { makeEffect } from './make-sound'
import { makeSpeech } from './make-speech'
import { makeSoundtrack } from './soundtrack'

test('whoever speaks over a clip is heard above its noises', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'soundtrack-'))
  try {
    const heard = async (prompt: string) =>
      heardAt(join(folder, (await makeSoundtrack({ prompt, seconds: 3, seed: 1 }, { folder })).name))
    const voice = await heardAt(await makeSpeech({ text: 'The boats are late tonight.' }, { folder }))
    for (const noise of ['Rain on the harbour', 'A light breeze', 'Steps\nMusic: epic orchestra']) {
      // The third prompt adds music, so noises and music together must also stay more than 6 below
      // the voice.
      expect(await heard(noise), noise).toBeLessThan(voice - 6)
    }
    const effect = { prompt: 'Thunder and an explosion', seconds: 3, seed: 1, format: 'wav' } as const
    expect(await heardAt(await makeEffect(effect, { folder }))).toBeLessThan(-17)
    const clip = await makeSpeech({ text: 'The boats are late tonight.' }, { folder })
    const both = await makeEffect({ ...effect, clip, keepSpeech: true }, { folder })
    // Precision 0 allows a difference below 0.5.
    expect(await heardAt(both)).toBeCloseTo(voice, 0)
    // Precision -1 allows a difference below 5, as rain is mixed in here.
    expect(await heard('Rain\nSpoken words: "The boats are late tonight."')).toBeCloseTo(voice, -1)
  } finally {
    // Runs after a failed expectation too, so no folder stays behind.
    await rm(folder, { recursive: true })
  }
})
