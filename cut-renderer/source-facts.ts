import { options, readOutput } from './media-process'

type ColorMatrix = 'bt709' | 'bt601' | 'bt2020'

const colorMatrices: Record<string, ColorMatrix> = {
  bt709: 'bt709',
  bt470bg: 'bt601',
  smpte170m: 'bt601',
  bt2020nc: 'bt2020',
}

/** What a film needs to know of a source before it is played. */
export interface SourceFacts {
  picture?: {
    /** Width over height as it is shown, turned and with its pixels' shape. */
    aspect: number
    width: number
    height: number
    colorMatrix: ColorMatrix
    /** So many seconds before the source's own end, when its sound lasts longer. */
    missingEnd: number
  }
  channels: number
}

/**
 * Sources come from elsewhere. Only plain media files are read, so that a playlist in a film's clothing can't make the
 * media tool open other files or addresses.
 */
export const sourceLimits = options(
  '-protocol_whitelist file -format_whitelist mov,matroska,webm,mp3,wav,aac',
)

interface ProbedStream {
  codec_type: string
  width?: number
  height?: number
  channels?: number
  sample_aspect_ratio?: string
  color_space?: string
  side_data_list?: { rotation?: number }[]
  duration?: string
  tags?: { DURATION?: string }
}

interface Probe {
  streams?: ProbedStream[]
  format?: { duration?: string }
}

export async function readSourceFacts(
  ffprobe: string,
  path: string,
  signal: AbortSignal,
): Promise<SourceFacts> {
  const shown = [
    'format=duration',
    'stream=codec_type,width,height,channels,sample_aspect_ratio,color_space,duration',
    'stream_side_data=rotation',
    'stream_tags=DURATION',
  ]
  const output = await readOutput(
    ffprobe,
    [
      ...options('-v error'),
      ...sourceLimits,
      ...options(`-show_entries ${shown.join(':')} -of json`),
      '-i',
      path,
    ],
    signal,
  )
  const { streams = [], format } = JSON.parse(output.toString()) as Probe
  const picture = streams.find((stream) => stream.codec_type === 'video')
  return {
    ...(picture && { picture: readPicture(picture, secondsOf(format?.duration)) }),
    channels: streams.find((stream) => stream.codec_type === 'audio')?.channels ?? 0,
  }
}

/** Some files write "3.5", others "00:00:03.5"; not a number when they write neither. */
const secondsOf = (text = '') =>
  text === '' ? NaN : text.split(':').reduce((total, part) => total * 60 + Number(part), 0)

function readPicture(stream: ProbedStream, sourceLength: number): SourceFacts['picture'] {
  const { width = 0, height = 0, sample_aspect_ratio = '1:1', color_space = '' } = stream
  if (!(width > 0 && height > 0)) return undefined
  const [across = 1, down = 1] = sample_aspect_ratio.split(':').map(Number)
  const pixelAspect = across > 0 && down > 0 ? across / down : 1
  const rotation = stream.side_data_list?.find((data) => data.rotation !== undefined)?.rotation ?? 0
  const turned = Math.abs(rotation) % 180 === 90
  const aspect = (width * pixelAspect) / height
  // Files that don't name their colours follow the custom of their size.
  const custom = Math.min(width, height) >= 720 ? 'bt709' : 'bt601'
  const missingEnd = sourceLength - secondsOf(stream.duration ?? stream.tags?.DURATION)
  return {
    aspect: turned ? 1 / aspect : aspect,
    width: turned ? height : width,
    height: turned ? width : height,
    colorMatrix: colorMatrices[color_space] ?? custom,
    missingEnd: missingEnd > 0 ? missingEnd : 0,
  }
}
