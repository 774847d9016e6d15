import { join } from 'node:path'
import { readLabeledLine } from '@/frontend/lib/making/prompts/audio-direction'
import { rate } from './film-parts'
import { atLevel, levels } from './levels'
import { makeEffect, makeMusic, mixSounds } from './make-sound'
import { checkSpeakable } from './make-speech'
import type { Place } from './place'
import { loudnessOf, speakLines } from './spoken-lines'

export interface Soundtrack {
  /** Its name in the place's folder. */
  name: string
  /** How far whoever speaks opens the mouth in each picture, from 0 to 1. */
  mouth?: number[]
}

/** What the prompts of a clip tell. */
interface Told {
  prompt: string
  seconds: number
  /** What each shot tells, in place of the whole. */
  shots?: readonly { prompt: string; seconds: number }[]
}

/** What is heard in a clip: the words that its prompts give to speak, and whatever else they speak of. */
export async function makeSoundtrack(order: Told & { seed: number }, place: Place): Promise<Soundtrack> {
  const { seconds, seed } = order
  const scenes = scenesOf(order)
  const heard = scenes.map(({ prompt: text }) => readLabeledLine(text, 'Sound') || text).join('\n')
  const music = scenes.map(({ prompt: text }) => readLabeledLine(text, 'Music')).find(Boolean)
  const sound = { seconds, seed, format: 'wav' } as const
  const background = await Promise.all([
    makeEffect({ prompt: heard, ...sound }, place).then((path) => atLevel(path, levels.noises, place)),
    ...(music
      ? [makeMusic({ prompt: music, ...sound }, place).then((path) => atLevel(path, levels.music, place))]
      : []),
  ])

  const lines = linesIn(order)
  if (lines.length === 0) return { name: await mixSounds(background, seconds, place) }
  const words = await speakLines(lines, seconds, place)
  const mouth = await loudnessOf(join(place.folder, words), seconds, rate)
  return {
    name: await mixSounds([{ path: words, loud: 1 }, ...background], seconds, place),
    mouth,
  }
}

const scenesOf = ({ prompt, seconds, shots = [] }: Told) => (shots.length > 0 ? shots : [{ prompt, seconds }])

/** What is said in a clip, and from when to when there is time for it. */
export function linesIn(clip: Told) {
  let from = 0
  return scenesOf(clip).flatMap(({ prompt, seconds }) => {
    const start = from
    from += seconds
    const text = spokenWords(prompt)
    const voice = readLabeledLine(prompt, 'Voice') || undefined
    return text ? [{ text, voice, from: start + 0.3, to: start + seconds }] : []
  })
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
