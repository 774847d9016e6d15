import { basename, join } from 'node:path'
import { readLabeledLine } from '@/frontend/lib/making/prompts/audio-direction'
import { rate } from './film-parts'
import { makeEffect, mixSounds } from './make-sound'
import { checkSpeakable } from './make-speech'
import type { Place } from './place'
import { loudnessOf, speakLines } from './spoken-lines'

export interface Soundtrack {
  /** Its name in the place's folder. */
  name: string
  /** How far whoever speaks opens the mouth in each picture, from 0 to 1. */
  mouth?: number[]
}

interface Heard {
  prompt: string
  seconds: number
  /** What each shot tells, in place of the whole. */
  shots?: readonly { prompt: string; seconds: number }[]
  seed: number
}

/** What is heard in a clip: the words that its prompts give to speak, and whatever else they speak of. */
export async function makeSoundtrack(order: Heard, place: Place): Promise<Soundtrack> {
  const { prompt, shots, seconds, seed } = order
  const scenes = shots?.length ? shots : [{ prompt, seconds }]
  const heard = scenes.map(({ prompt: text }) => readLabeledLine(text, 'Sound') || text).join('\n')
  const music = scenes.map(({ prompt: text }) => readLabeledLine(text, 'Music')).find(Boolean)
  const effects = basename(await makeEffect({ prompt: heard, music, seconds, seed, format: 'wav' }, place))

  let from = 0
  const lines = scenes.flatMap(({ prompt: text, seconds: length }) => {
    const start = from
    from += length
    const words = spokenWords(text)
    const voice = readLabeledLine(text, 'Voice') || undefined
    return words ? [{ text: words, voice, from: start + 0.3, to: start + length }] : []
  })
  if (lines.length === 0) return { name: effects }
  const words = await speakLines(lines, seconds, place)
  const mouth = await loudnessOf(join(place.folder, words), seconds, rate)
  return {
    name: await mixSounds(
      [
        { name: words, loud: 1 },
        { name: effects, loud: 0.4 },
      ],
      seconds,
      place,
    ),
    mouth,
  }
}

/** Words that no voice here can speak are left out: the clip is worth more than its failure. */
function spokenWords(prompt: string): string {
  const value = readLabeledLine(prompt, 'Spoken words')
  try {
    const words = value.startsWith('"') ? String(JSON.parse(value)) : value
    if (words) checkSpeakable(words)
    return words
  } catch {
    return ''
  }
}
