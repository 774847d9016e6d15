import { ffmpeg, film } from './media-tool'
import { finishOne, type Place } from './place'

/** Frames a second of films that were taken in a window. */
export const settledRate = 30

/**
 * Path of an H.264 film that lasts so many seconds and shows its pictures at an even pace. What a window records comes
 * as fast as that could draw, and says nothing of its length. Its last picture stays until the end.
 */
export function settleFilm(
  { clip, seconds }: { clip: string; seconds: number },
  place: Place,
): Promise<string> {
  return finishOne(place, async (folder) => {
    const even = `scale=trunc(iw/2)*2:trunc(ih/2)*2,fps=${settledRate},tpad=stop=-1:stop_mode=clone`
    const form = ['-c:v', 'libx264', '-preset', 'veryfast', '-crf', '18', '-pix_fmt', 'yuv420p']
    await ffmpeg(
      [
        ...film(clip),
        '-map',
        '0:v:0',
        '-an',
        '-vf',
        even,
        '-t',
        `${seconds}`,
        ...form,
        '-movflags',
        '+faststart',
        'film.mp4',
      ],
      { folder, signal: place.signal, onTime: (time) => place.onProgress?.(Math.min(1, time / seconds)) },
    )
    return 'film.mp4'
  })
}
