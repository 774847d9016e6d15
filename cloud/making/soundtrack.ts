import { basename } from 'node:path'
import type { ClipOrder } from './make-clip'
import { makeEffect } from './make-sound'
import type { Place } from './place'

/** What is heard in a clip. Gives the name of a file in the place's folder. */
export async function makeSoundtrack(
  { prompt, shots, seconds, seed }: ClipOrder,
  place: Place,
): Promise<string> {
  const words = [prompt, ...(shots ?? []).map((shot) => shot.prompt)].join('\n')
  return basename(await makeEffect({ prompt: words, seconds, seed, format: 'wav' }, place))
}
