import { basename, join } from 'node:path'
import { readLabeledLine } from '@/frontend/lib/making/prompts/audio-direction'
import { rate } from './film-parts'
import { makeEffect, makeMusic, mixSounds } from './make-sound'
import { checkSpeakable } from './make-speech'
import { ffmpegOutput, film } from './media-tool'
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

/**
 * How loud people hear them, in LUFS. Voices lie between -19 and -14, and those of a film may speak over any clip: its
 * noises stay well below them.
 */
const loudness = { noises: -30, music: -24 }

/** What is heard in a clip: the words that its prompts give to speak, and whatever else they speak of. */
export async function makeSoundtrack(order: Heard, place: Place): Promise<Soundtrack> {
  const { prompt, shots, seconds, seed } = order
  const scenes = shots?.length ? shots : [{ prompt, seconds }]
  const heard = scenes.map(({ prompt: text }) => readLabeledLine(text, 'Sound') || text).join('\n')
  const music = scenes.map(({ prompt: text }) => readLabeledLine(text, 'Music')).find(Boolean)
  const sound = { seconds, seed, format: 'wav' } as const
  const background = await Promise.all([
    makeEffect({ prompt: heard, ...sound }, place).then((path) => atLevel(path, loudness.noises, place)),
    ...(music
      ? [makeMusic({ prompt: music, ...sound }, place).then((path) => atLevel(path, loudness.music, place))]
      : []),
  ])

  let from = 0
  const lines = scenes.flatMap(({ prompt: text, seconds: length }) => {
    const start = from
    from += length
    const words = spokenWords(text)
    const voice = readLabeledLine(text, 'Voice') || undefined
    return words ? [{ text: words, voice, from: start + 0.3, to: start + length }] : []
  })
  if (lines.length === 0) return { name: await mixSounds(background, seconds, place) }
  const words = await speakLines(lines, seconds, place)
  const mouth = await loudnessOf(join(place.folder, words), seconds, rate)
  return {
    name: await mixSounds([{ name: words, loud: 1 }, ...background], seconds, place),
    mouth,
  }
}

/** By how much a sound is turned down to be heard at that level. */
async function atLevel(path: string, level: number, place: Place) {
  return { name: basename(path), loud: Math.min(1, 10 ** ((level - (await heardAt(path, place))) / 20)) }
}

/** How loud people hear a sound, in LUFS. */
export async function heardAt(path: string, { signal }: Pick<Place, 'signal'> = {}): Promise<number> {
  const measure = 'ebur128=metadata=1,ametadata=print:key=lavfi.r128.I:file=-'
  const told = await ffmpegOutput([...film(path), '-af', measure, '-f', 'null', '-'], { signal })
  return Number(told.trim().split('=').at(-1))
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
