/*
 * Asks ffprobe for JSON about a film and works out the size at which a player shows it, along with
 * its length, frame rate and sound. Only the first video and the first audio stream count; without
 * a video stream the size is 0 by 0.
 */
import { ffprobe, onlyFilms } from './media-tool'
import type { PictureSize } from './picture-size'

export interface FilmFacts extends PictureSize {
  seconds: number
  /** Pictures a second, on average. */
  rate?: number
  hasSound: boolean
  soundCodec?: string
}

/** What a film looks like on the screen: turned and stretched as a player does it. */
export async function readFilm(path: string, signal?: AbortSignal, formats = onlyFilms): Promise<FilmFacts> {
  const wanted =
    'format=duration:stream=codec_type,codec_name,width,height,sample_aspect_ratio,avg_frame_rate:stream_side_data=rotation'
  const answer = await ffprobe(['-show_entries', wanted, '-of', 'json', ...formats, `file:${path}`], {
    signal,
  })
  const { format, streams = [] } = JSON.parse(answer) as ProbeAnswer
  const picture = streams.find(({ codec_type: type }) => type === 'video')
  const sound = streams.find(({ codec_type: type }) => type === 'audio')
  // Pixels needn't be square: 1440 wide at 4:3 is shown 1920 wide. An unknown ratio such as 0:1
  // leaves the width alone.
  const [across = 1, down = 1] = (picture?.sample_aspect_ratio ?? '1:1').split(':').map(Number)
  const width = Math.round((picture?.width ?? 0) * (across > 0 && down > 0 ? across / down : 1))
  const height = picture?.height ?? 0
  // The rate comes as a fraction: 30000/1001 is about 29.97, while 0/0 gives NaN and so no rate.
  const [frames = 0, seconds = 0] = (picture?.avg_frame_rate ?? '').split('/').map(Number)
  // Turned by 90, -90 or 270 degrees, width and height trade places; by 180 they stay.
  const turned =
    Math.abs(picture?.side_data_list?.find(({ rotation }) => rotation)?.rotation ?? 0) % 180 === 90
  return {
    ...(turned ? { width: height, height: width } : { width, height }),
    seconds: Number(format?.duration ?? 0),
    rate: frames / seconds || undefined,
    hasSound: sound !== undefined,
    soundCodec: sound?.codec_name,
  }
}

interface ProbeAnswer {
  format?: { duration?: string }
  streams?: {
    codec_type?: string
    codec_name?: string
    width?: number
    height?: number
    sample_aspect_ratio?: string
    avg_frame_rate?: string
    side_data_list?: { rotation?: number }[]
  }[]
}
