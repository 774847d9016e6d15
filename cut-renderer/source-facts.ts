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
}

export async function readSourceFacts(
  ffprobe: string,
  path: string,
  signal: AbortSignal,
): Promise<SourceFacts> {
  const entries = 'codec_type,width,height,channels,sample_aspect_ratio,color_space:stream_side_data=rotation'
  const args = [
    '-v',
    'error',
    ...sourceLimits,
    '-show_entries',
    `stream=${entries}`,
    '-of',
    'json',
    '-i',
    path,
  ]
  const output = await readOutput(ffprobe, args, signal)
  const { streams = [] } = JSON.parse(output.toString()) as { streams?: ProbedStream[] }
  const picture = streams.find((stream) => stream.codec_type === 'video')
  return {
    ...(picture && { picture: readPicture(picture) }),
    channels: streams.find((stream) => stream.codec_type === 'audio')?.channels ?? 0,
  }
}

function readPicture(stream: ProbedStream): SourceFacts['picture'] {
  const { width = 0, height = 0, sample_aspect_ratio = '1:1', color_space = '' } = stream
  if (!(width > 0 && height > 0)) return undefined
  const [across = 1, down = 1] = sample_aspect_ratio.split(':').map(Number)
  const pixelAspect = across > 0 && down > 0 ? across / down : 1
  const rotation = stream.side_data_list?.find((data) => data.rotation !== undefined)?.rotation ?? 0
  const turned = Math.abs(rotation) % 180 === 90
  const aspect = (width * pixelAspect) / height
  // Files that don't name their colours follow the custom of their size.
  const custom = Math.min(width, height) >= 720 ? 'bt709' : 'bt601'
  return {
    aspect: turned ? 1 / aspect : aspect,
    width: turned ? height : width,
    height: turned ? width : height,
    colorMatrix: colorMatrices[color_space] ?? custom,
  }
}
