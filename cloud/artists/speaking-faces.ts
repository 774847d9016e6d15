import { basename, join } from 'node:path'
import { text } from '@/frontend/lib/language/text'
import { Refusal } from '../records/refusal'
import { draw, mostArtists } from './artists'
import type { FilmFacts } from './film-facts'
import { drawParts, partsOf, rate as usualRate } from './film-parts'
import { drawnSize } from './make-clip'
import { observe } from './observe'
import type { Speaker } from './pictures/moving/speak-film'
import type { Place } from './place'
import type { FaceBox } from './seeing/find-faces'
import { loudnessOf, speakLines, type SpokenLine } from './spoken-lines'
import { takeFrame } from './take-from-film'

/** The moment at which the faces of a film are numbered, in seconds. */
const faceTime = 2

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
  const rate = Math.min(60, facts.rate ?? usualRate)
  const spoken = linesByFace(lines, faces)
  const followed = { ...drawnSize(facts, look), clip, seconds, time: Math.min(faceTime, seconds) }
  const [mouths, open] = await Promise.all([
    observe('followMouths', { ...followed, faces: [...spoken.keys()] }, signal, (share) =>
      onProgress?.(share * 0.3),
    ),
    loudnessOfEach([...spoken.values()], { seconds, rate }, { folder, signal }),
  ])
  const order = {
    ...drawnSize(facts, fullHd),
    output: { width: 2 * Math.floor(width / 2), height: 2 * Math.floor(height / 2) },
    clip,
    speakers: mouths.map((way, index): Speaker => ({ mouths: way, open: open[index] ?? [] })),
    rate,
  }
  const watched = { folder, onProgress: (share: number) => onProgress?.(0.3 + share * 0.65) }
  // Mouths are moved so fast that a further artist only pays in longer films.
  const artists = Math.min(mostArtists, Math.ceil(seconds / 10))
  return drawParts(partsOf(Math.round(seconds * rate), artists), watched, (part, report) =>
    draw('speakFilm', { ...order, ...part }, signal, report),
  )
}

/** Who says what. Lines for nobody in particular are the largest face's. */
function linesByFace(
  lines: readonly SpokenLine[],
  faces: readonly FaceBox[],
): Map<FaceBox, readonly SpokenLine[]> {
  const widths = faces.map(({ width }) => width)
  const largest = widths.indexOf(Math.max(...widths))
  const spoken = new Map<FaceBox, readonly SpokenLine[]>()
  for (const line of lines) {
    const face = faces[line.face ?? largest]
    if (!face) {
      throw new Refusal(422, text('A face that is to speak isn’t in this film. Detect the faces again.'))
    }
    spoken.set(face, [...(spoken.get(face) ?? []), line])
  }
  return spoken
}

/** One after the other, since each lies in the same file for a moment. */
async function loudnessOfEach(
  speakers: readonly (readonly SpokenLine[])[],
  { seconds, rate }: { seconds: number; rate: number },
  place: Place,
): Promise<number[][]> {
  const loudness: number[][] = []
  for (const lines of speakers) {
    const sound = await speakLines(lines, seconds, place)
    loudness.push(await loudnessOf(join(place.folder, basename(sound)), seconds, rate))
  }
  return loudness
}
