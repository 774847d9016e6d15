import { basename, join } from 'node:path'
import { text } from '@/frontend/lib/language/text'
import { Refusal } from '../refusal'
import { draw } from './artists'
import type { SpokenLine } from './change-clip'
import type { FilmFacts } from './film-facts'
import { drawParts, partsOf } from './film-parts'
import { drawnSize } from './make-clip'
import { observe } from './observe'
import type { Place } from './place'
import type { Speaker } from './pictures/moving/speak-film'
import type { FaceBox } from './seeing/find-faces'
import { loudnessOf, speakLines } from './spoken-lines'
import { takeFrame } from './take-from-film'

/** The moment at which the faces of a film are numbered, in seconds. */
export const faceTime = 2

/** What is drawn has as many pixels as that at most. */
const fullHd = 1920 * 1080
const look = 640 * 360

/** The faces of a film from left to right, as they are at that moment. */
export async function facesOfFilm(clip: string, place: Place): Promise<FaceBox[]> {
  const picture = await takeFrame({ clip, time: faceTime }, place)
  return observe('findFaces', { picture }, place.signal)
}

/** Moves the mouth of each face while it speaks, and gives the input by which FFmpeg reads the pictures. */
export async function moveMouths(
  { clip, facts, faces }: { clip: string; facts: FilmFacts; faces: readonly FaceBox[] },
  lines: readonly SpokenLine[],
  { folder, signal, onProgress }: Place,
): Promise<string[]> {
  const { seconds, width, height } = facts
  const rate = Math.min(60, facts.rate)
  const widths = faces.map((face) => face.width)
  const largest = widths.indexOf(Math.max(...widths))
  const speaking = [...new Set(lines.map(({ face = largest }) => face))]
  const speakers: Speaker[] = []
  const followed = await observe(
    'followMouths',
    {
      ...drawnSize(facts, look),
      clip,
      seconds,
      time: Math.min(faceTime, seconds),
      faces: speaking.map((number) => {
        const face = faces[number]
        if (face) return face
        throw new Refusal(422, text('A face that is to speak isn’t in this film. Detect the faces again.'))
      }),
    },
    signal,
    (share) => onProgress?.(share * 0.3),
  )
  for (const [index, mouths] of followed.entries()) {
    const own = lines.filter(({ face = largest }) => face === speaking[index])
    const sound = await speakLines(own, seconds, { folder, signal })
    speakers.push({ mouths, open: await loudnessOf(join(folder, basename(sound)), seconds, rate) })
  }
  const order = {
    ...drawnSize(facts, fullHd),
    output: { width: 2 * Math.floor(width / 2), height: 2 * Math.floor(height / 2) },
    clip,
    speakers,
    rate,
  }
  const watched = { folder, onProgress: (share: number) => onProgress?.(0.3 + share * 0.65) }
  return drawParts(partsOf(Math.round(seconds * rate)), watched, (part, report) =>
    draw('speakFilm', { ...order, ...part }, signal, report),
  )
}
