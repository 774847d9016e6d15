import type { FilmOverlay } from './film-overlay'
import type { FilmPlan } from './film-plan'
import { options, rawSound, sampleRate } from './media-process'

/** FFmpeg's pipes follow its three standard ones. */
export const picturesPipe = 3
export const overlayPipe = 4
export const soundPipe = (lane: number) => 5 + lane

export type FilmQuality = 'draft' | 'standard' | 'high'

/** High is enough for a clean picture at any size: 16 Mb/s for a Full HD film of 30 frames a second. */
const qualities = {
  draft: { bitsPerPixel: 0.06, preset: 'veryfast', crf: 29 },
  standard: { bitsPerPixel: 0.14, preset: 'faster', crf: 22 },
  high: { bitsPerPixel: 0.25, preset: 'faster', crf: 18 },
}

/** The Mac encodes in hardware, elsewhere the processor does. Fewer frames in flight keep the memory small. */
export function videoEncoder(
  platform: string,
  { width, height, fps }: FilmPlan,
  quality: FilmQuality,
): string[] {
  const { bitsPerPixel, preset, crf } = qualities[quality]
  if (platform === 'darwin') {
    const bitrate = Math.round(width * height * fps * bitsPerPixel)
    return options(`-c:v h264_videotoolbox -allow_sw 1 -b:v ${bitrate}`)
  }
  const calm = 'threads=4:rc-lookahead=4:sync-lookahead=2'
  return options(`-c:v libx264 -preset ${preset} -crf ${crf} -x264-params ${calm}`)
}

/** One graph lays titles over the pictures, mixes the sound and encodes both. */
export function encoderArguments(
  film: FilmPlan,
  overlay: FilmOverlay | undefined,
  platform: string,
  { output, quality = 'high' }: { output: string; quality?: FilmQuality },
): string[] {
  const { width, height, fps, sounds } = film
  const overlayInput = `-thread_queue_size 1 -probesize 32 -f matroska -i pipe:${overlayPipe}`
  return [
    ...options('-hide_banner -v error -nostdin -progress pipe:1'),
    ...options(
      `-thread_queue_size 2 -f rawvideo -pix_fmt yuv420p -video_size ${width}x${height} -framerate ${fps}`,
    ),
    ...options(`-i pipe:${picturesPipe}`),
    ...(overlay ? options(overlayInput) : []),
    // Seconds of sound may wait here, so that the pictures never wait for the start of a short one.
    ...sounds.flatMap((_, lane) => options(`-thread_queue_size 128 ${rawSound} -i pipe:${soundPipe(lane)}`)),
    '-filter_complex',
    filmGraph(film, overlay),
    ...options('-map [picture]'),
    ...(sounds.length > 0 ? options('-map [sound] -c:a aac -b:a 192k') : []),
    ...videoEncoder(platform, film, quality),
    ...options('-pix_fmt yuv420p -color_range tv -colorspace bt709 -color_primaries bt709 -color_trc bt709'),
    ...options('-movflags +faststart -f mp4'),
    output,
  ]
}

function filmGraph(film: FilmPlan, overlay: FilmOverlay | undefined): string {
  const picture = overlay
    ? '[1:v]scale=out_color_matrix=bt709:out_range=tv,format=yuva420p[titles];' +
      `[0:v][titles]overlay=y=${overlay.top}:enable='${overlay.condition}'[picture]`
    : '[0:v]null[picture]'
  if (film.sounds.length === 0) return picture

  const firstLane = overlay ? 2 : 1
  const lanes = film.sounds.map((_, lane) => `[${firstLane + lane}:a]`).join('')
  const length = Math.round((film.frames / film.fps) * sampleRate)
  const mix = `amix=inputs=${film.sounds.length}:normalize=0,apad=whole_len=${length},atrim=end_sample=${length}`
  return `${picture};${lanes}${mix}[sound]`
}
