import { options, readOutput } from './media-process'
import { findEnd, packetTimes, toldEnd, type ToldTimes } from './picture-end'

type ColorMatrix = 'bt709' | 'bt601' | 'bt2020'

const colorMatrices: Record<string, ColorMatrix> = {
  bt709: 'bt709',
  bt470bg: 'bt601',
  smpte170m: 'bt601',
  bt2020nc: 'bt2020',
}

/** Files that don't name their colours have those that a browser shows, which goes by the height. */
export const colorMatrixOf = ({ color_space = '', height = 0 }: Partial<ProbedStream>): ColorMatrix =>
  colorMatrices[color_space] ?? (height >= 720 ? 'bt709' : 'bt601')

interface PictureLook {
  /** Width over height as it is shown, turned and with its pixels' shape. */
  aspect: number
  width: number
  height: number
  colorMatrix: ColorMatrix
}

/** What a film needs to know of a source before it is played. */
export interface SourceFacts {
  picture?: PictureLook & {
    /** When the last picture ends, in seconds. The sound may last longer. */
    end: number
  }
  channels: number
  /** Whether its times begin with the delay of its encoder, which browsers leave out. */
  countsDelay: boolean
}

/**
 * Sources come from elsewhere. Only plain media files are read, so that a playlist in a film's clothing can't make the
 * media tool open other files or addresses.
 */
export const sourceLimits = options(
  '-protocol_whitelist file -format_whitelist mov,matroska,webm,mp3,wav,aac,flac,ogg',
)

interface ProbedStream extends ToldTimes {
  codec_type: string
  width?: number
  height?: number
  channels?: number
  sample_aspect_ratio?: string
  color_space?: string
  side_data_list?: { rotation?: number }[]
}

interface Probe {
  streams?: ProbedStream[]
  format?: { duration?: string; format_name?: string }
}

export async function readSourceFacts(
  ffprobe: string,
  path: string,
  signal: AbortSignal,
): Promise<SourceFacts> {
  const shown = [
    'format=duration,format_name',
    'stream=codec_type,width,height,channels,sample_aspect_ratio,color_space,start_time,duration',
    'stream_side_data=rotation',
    'stream_tags=DURATION',
  ]
  const read = (...shown: string[]) =>
    readOutput(ffprobe, [...options('-v error'), ...sourceLimits, ...shown, '-i', path], signal)
  const output = await read('-show_entries', shown.join(':'), ...options('-of json'))
  const { streams = [], format } = JSON.parse(output.toString()) as Probe
  const channels = streams.find((stream) => stream.codec_type === 'audio')?.channels ?? 0
  const video = streams.find((stream) => stream.codec_type === 'video')
  const countsDelay = format?.format_name === 'mp3'
  const look = video && readLook(video)
  if (!look) return { channels, countsDelay }
  const end = toldEnd(video) ?? findEnd(await read(...packetTimes), format?.duration)
  return { channels, countsDelay, picture: { ...look, end } }
}

function readLook(stream: ProbedStream): PictureLook | undefined {
  const { width = 0, height = 0, sample_aspect_ratio = '1:1' } = stream
  if (!(width > 0 && height > 0)) return undefined
  const [across = 1, down = 1] = sample_aspect_ratio.split(':').map(Number)
  const pixelAspect = across > 0 && down > 0 ? across / down : 1
  const rotation = stream.side_data_list?.find((data) => data.rotation !== undefined)?.rotation ?? 0
  const turned = Math.abs(rotation) % 180 === 90
  const aspect = (width * pixelAspect) / height
  return {
    aspect: turned ? 1 / aspect : aspect,
    width: turned ? height : width,
    height: turned ? width : height,
    colorMatrix: colorMatrixOf(stream),
  }
}
