import { colorMatrixOf } from '@/cut-renderer/source-facts'
import { ffmpeg, ffprobe, film } from './media-tool'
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
    const told = await ffprobe(
      ['-select_streams', 'v:0', '-show_entries', 'stream=height,color_space', '-of', 'json', ...film(clip)],
      place,
    )
    const { streams = [] } = JSON.parse(told) as { streams?: { height?: number; color_space?: string }[] }
    // A smaller picture that doesn't name its colours would be shown with others.
    const colors = `in_color_matrix=${colorMatrixOf(streams[0] ?? {})}:out_color_matrix=bt709:out_range=tv`
    const size = `scale=iw*sar:ih,setsar=1,scale=${fit}:force_divisible_by=2:${colors}`
    const named = ['-colorspace', '-color_primaries', '-color_trc'].flatMap((name) => [name, 'bt709'])
    const picture = ['-c:v', 'libx264', '-preset', 'veryfast', '-crf', '26', '-g', '6', '-bf', '0']
    const form = ['-pix_fmt', 'yuv420p', '-c:a', 'aac', '-b:a', '128k', '-movflags', '+faststart']
    await ffmpeg(
      [
        ...film(clip),
        '-map',
        '0:v:0',
        '-map',
        '0:a:0?',
        '-vf',
        size,
        ...picture,
        ...named,
        ...form,
        'proxy.mp4',
      ],
      {
        folder,
        signal: place.signal,
        onTime: (time) => place.onProgress?.(Math.min(1, time / Math.max(seconds, 0.1))),
      },
    )
    return 'proxy.mp4'
  })
}
