import { measureFilm } from './describe-media'
import { rate } from './film-parts'
import { ffmpeg, film } from './media-tool'
import { finishOne, type Place } from './place'

interface Look {
  width: number
  height: number
  frameRate: number
}

type Measures = Awaited<ReturnType<typeof measureFilm>>

interface JoinOrder {
  clips: readonly string[]
  /** Of the first film, as a player shows it. */
  width: number
  height: number
}

/** Path of one film of several, in their order. Films of another shape get bars; silent ones are silent in it, too. */
export async function joinFilms({ clips, width, height }: JoinOrder, place: Place): Promise<string> {
  const films: Measures[] = []
  for (const clip of clips) films.push(await measureFilm(clip))
  const look = { width: even(width), height: even(height), frameRate: films[0]?.frameRate ?? rate }
  const hasSound = films.some((one) => one.hasSound)
  const seconds = films.reduce((sum, { duration = 0 }) => sum + duration, 0)
  const tracks = films.flatMap((one, place) => [
    pictureTrack(place, look),
    ...(hasSound ? [soundTrack(place, one)] : []),
  ])
  const inputs = films.map((_, place) => (hasSound ? `[v${place}][a${place}]` : `[v${place}]`)).join('')
  const outputs = hasSound ? ['[v]', '[a]'] : ['[v]']
  const joined = `${inputs}concat=n=${films.length}:v=1:a=${hasSound ? 1 : 0}${outputs.join('')}`
  return finishOne(place, async (folder) => {
    const form = ['-c:v', 'libx264', '-preset', 'veryfast', '-crf', '18', '-movflags', '+faststart']
    await ffmpeg(
      [
        ...clips.flatMap(film),
        '-filter_complex',
        [...tracks, joined].join(';'),
        ...outputs.flatMap((output) => ['-map', output]),
        ...form,
        'film.mp4',
      ],
      { folder, signal: place.signal, onTime: (time) => place.onProgress?.(Math.min(1, time / seconds)) },
    )
    return 'film.mp4'
  })
}

/** Films have no odd sides. */
const even = (length: number) => 2 * Math.round(length / 2)

function pictureTrack(place: number, { width, height, frameRate }: Look): string {
  const size = `${width}:${height}`
  return (
    `[${place}:v:0]scale=${size}:force_original_aspect_ratio=decrease,` +
    `pad=${size}:(ow-iw)/2:(oh-ih)/2,setsar=1,fps=${frameRate},format=yuv420p[v${place}]`
  )
}

/** As long as its picture, or all that follows would be heard too early. */
function soundTrack(place: number, { hasSound, duration = 0 }: Measures): string {
  const source = hasSound ? `[${place}:a:0]aresample=48000,apad` : 'anullsrc=r=48000'
  return `${source},aformat=sample_fmts=fltp:channel_layouts=stereo,atrim=duration=${duration}[a${place}]`
}
