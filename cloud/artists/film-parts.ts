import { writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { mostArtists } from './artists'
import type { Place } from './place'

/** Pictures a second of all films that are made here. */
export const rate = 24

/** Which pictures of a film one artist works on. */
export interface Part {
  from: number
  to: number
}

/** Several artists share the work on a film; each goes on where the one before ends. */
export function partsOf(frames: number, artists = mostArtists): Part[] {
  const count = Math.max(1, Math.min(artists, Math.floor(frames / rate)))
  return Array.from({ length: count }, (_, part) => ({
    from: Math.round((frames * part) / count),
    to: Math.round((frames * (part + 1)) / count),
  }))
}

/** Has each part drawn into a file and gives the input by which FFmpeg reads them as one film. */
export async function drawParts<Kind extends Part>(
  parts: readonly Kind[],
  { folder, onProgress }: Place,
  film: (part: Kind & { path: string }, onProgress: (share: number) => void) => Promise<void>,
): Promise<string[]> {
  const finished = parts.map(() => 0)
  const sum = parts.reduce((total, { from, to }) => total + to - from, 0)
  await Promise.all(
    parts.map((part, index) =>
      film({ ...part, path: join(folder, `part-${index}.mp4`) }, (share) => {
        finished[index] = (share * (part.to - part.from)) / sum
        onProgress?.(finished.reduce((total, done) => total + done))
      }),
    ),
  )
  await writeFile(join(folder, 'parts.txt'), parts.map((_, index) => `file part-${index}.mp4\n`).join(''))
  return '-f concat -safe 0 -i parts.txt'.split(' ')
}
