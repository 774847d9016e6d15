import { ffmpeg, film } from './media-tool'
import { finishOne, type Place } from './place'

/** Longer sides of more pixels only make seeking slower. */
const longestSide = 960

/** Path of a small form of a film in which any frame is found at once. */
export function makeProxy(
  { clip, seconds }: { clip: string; seconds: number },
  place: Place,
): Promise<string> {
  return finishOne(place, async (folder) => {
    const fit = `w='min(${longestSide},iw*sar)':h='min(${longestSide},ih)':force_original_aspect_ratio=decrease`
    const size = `scale=iw*sar:ih,setsar=1,scale=${fit}:force_divisible_by=2`
    const picture = ['-c:v', 'libx264', '-preset', 'veryfast', '-crf', '26', '-g', '6', '-bf', '0']
    const form = ['-pix_fmt', 'yuv420p', '-c:a', 'aac', '-b:a', '128k', '-movflags', '+faststart']
    await ffmpeg(
      [...film(clip), '-map', '0:v:0', '-map', '0:a:0?', '-vf', size, ...picture, ...form, 'proxy.mp4'],
      {
        folder,
        signal: place.signal,
        onTime: (time) => place.onProgress?.(Math.min(1, time / Math.max(seconds, 0.1))),
      },
    )
    return 'proxy.mp4'
  })
}
