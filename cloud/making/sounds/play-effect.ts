import { findAll, plainText } from '../pictures/words/find-words'
import { randomFrom } from '../random'
import { noises } from './noises'
import { noiseWords } from './noise-words'
import { inRoom, silence, writeTrack } from './track'

export interface PlayEffectOrder {
  prompt: string
  seconds: number
  seed: number
  path: string
}

/** At most so many sounds at once: more would be a din. */
const most = 4

/** Plays what the words speak of; without a sound among them, the air of an empty place. */
export async function playEffect({ prompt, seconds, seed, path }: PlayEffectOrder): Promise<void> {
  const random = randomFrom(`${prompt}${seed}`)
  const track = silence(seconds)
  const found = findAll(noiseWords, plainText(prompt)).slice(0, most)
  for (const { meaning } of found) noises[meaning](track, random)
  if (found.length === 0) {
    noises.wind(track, random)
    noises.stillness(track, random)
  }
  const inside =
    /room|hall|cave|church|tunnel|cathedral|raum|halle|hohle|kirche|salle|grotte|eglise|cueva|iglesia|chiesa/.test(
      plainText(prompt),
    )
  inRoom(track, inside ? 0.8 : 0.3, inside ? 0.45 : 0.14)
  await writeTrack(path, track)
}
