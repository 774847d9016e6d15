import { randomFrom } from '../random'
import { noises } from './noises'
import { inRoom, silence, writeTrack } from './track'
import { wishedSounds } from './wished-sounds'

export interface PlayEffectOrder {
  prompt: string
  seconds: number
  seed: number
  path: string
}

/** Plays what the words speak of; without a sound among them, the air of an empty place. */
export async function playEffect({ prompt, seconds, seed, path }: PlayEffectOrder): Promise<void> {
  const random = randomFrom(`${prompt}${seed}`)
  const track = silence(seconds)
  const { noises: wished, isInside } = wishedSounds(prompt)
  for (const name of wished) noises[name](track, random)
  if (wished.length === 0) {
    noises.wind(track, random)
    noises.stillness(track, random)
  }
  inRoom(track, isInside ? 0.8 : 0.3, isInside ? 0.45 : 0.14)
  await writeTrack(path, track)
}
