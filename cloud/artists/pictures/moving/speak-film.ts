import type { PictureSize } from '@/cloud/artists/picture-size'
import type { MouthPlace } from '@/cloud/artists/seeing/follow-mouths'
import { readPictures, writeFilm } from './film-file'
import { speak } from './speak'

export interface Speaker {
  /** How far the mouth is open in each picture of the film, from 0 to 1. */
  open: readonly number[]
  /** Where the mouth was seen, in the order of time. */
  mouths: readonly MouthPlace[]
}

interface SpeakOrder extends PictureSize {
  clip: string
  speakers: readonly Speaker[]
  /** Size of the finished film, which may be larger than what is drawn. */
  output: PictureSize
  rate: number
  from: number
  to: number
  path: string
}

/** Moves the mouths in a part of a film. All else stays as it is. */
export async function speakFilm(order: SpeakOrder, report: (share: number) => void): Promise<void> {
  const { clip, speakers, rate, from, to, path, output, width, height } = order
  const film = writeFilm(path, order, output, rate)
  let frame = from
  for await (const bytes of readPictures(clip, order, rate, from, to)) {
    let picture: Uint8Array = bytes
    for (const { open, mouths } of speakers) {
      const place = open[frame] ? mouthAt(mouths, frame / rate) : undefined
      if (!place) continue
      const face = { x: place.x * width, mouth: place.y * height, size: place.size * width }
      picture = speak(picture, width, height, face, open[frame] ?? 0)
    }
    await film.add(picture)
    frame++
    report((frame - from) / (to - from))
  }
  await film.end()
}

/** Longer than that, nobody knows where a face is that isn't seen. */
const patience = 0.6

function mouthAt(mouths: readonly MouthPlace[], time: number): MouthPlace | undefined {
  const after = mouths.find((mouth) => mouth.time >= time)
  const before = mouths.findLast((mouth) => mouth.time <= time)
  const isNear = (mouth?: MouthPlace): mouth is MouthPlace =>
    mouth !== undefined && Math.abs(mouth.time - time) < patience
  if (!isNear(before) || !isNear(after)) return [before, after].find(isNear)
  const share = after.time > before.time ? (time - before.time) / (after.time - before.time) : 0
  const between = (part: 'x' | 'y' | 'size') => before[part] + (after[part] - before[part]) * share
  return { time, x: between('x'), y: between('y'), size: between('size') }
}
