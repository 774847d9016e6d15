import type { PictureSize } from '@/cloud/artists/picture-size'
import { randomFrom } from '@/cloud/artists/random'
import { letFall } from '../weather'
import { findFirst, plainText } from '../words/find-words'
import { weathers } from '../words/light'
import { settings } from '../words/settings'
import { cameraPath, type Shift } from './camera-moves'
import { writeFilm } from './film-file'
import { type Face, speak } from './speak'
import { type Match, matchOf, towards } from './towards'
import { look, openStage, type Stage } from './travel'

/** A part of a shot that passes some pictures on its way. */
export interface SceneOrder extends PictureSize {
  prompt: string
  /** Paths. The shot begins with the first and ends with the last. */
  pictures: readonly string[]
  /** Of the whole shot, and which of them are filmed here. */
  frames: number
  from: number
  to: number
  rate: number
  /** How far whoever speaks opens the mouth in each picture of the shot, from 0 to 1. */
  mouth?: readonly number[]
  /** The face that speaks in each of the pictures, where one was seen. */
  faces?: readonly (Face | null | undefined)[]
  /** Size of the finished film, which may be larger than what is drawn. */
  output: PictureSize
  seed: number
  path: string
}

/** Films a part of a shot into an H.264 file. */
export async function filmScene(order: SceneOrder, report: (share: number) => void): Promise<void> {
  const { width, height, pictures, frames, from, to, rate, output, path, prompt, seed, mouth, faces } = order
  const stages = await Promise.all(pictures.map((picture) => openStage(picture, width, height)))
  const paths = pictures.map((_, index) => cameraPath(prompt, randomFrom(`${prompt}${seed}/${index}`)))
  const matches = stages.slice(1).map((stage, index) => matchOf(stages[index]!, stage))
  const said = plainText(prompt)
  // Who watches the rain from a window stays dry.
  const isInside = findFirst(settings, said) === 'room'
  const weather = isInside ? undefined : findFirst(weathers, said)
  const film = writeFilm(path, { width, height }, output, rate)
  const picture = new Uint8ClampedArray(width * height * 3)
  const other = new Uint8ClampedArray(width * height * 3)
  for (let frame = from; frame < to; frame++) {
    const seconds = frame / rate
    const share = frames > 1 ? frame / (frames - 1) : 0
    const open = mouth?.[frame] ?? 0
    show(
      open > 0 ? stages.map((stage, index) => speaking(stage, faces?.[index], open)) : stages,
      matches,
      paths,
      share,
      seconds,
      picture,
      other,
    )
    if (weather) letFall({ width, height, colours: picture, white: 255 }, weather, seed % 97, seconds)
    await film.add(picture)
    report((frame - from + 1) / (to - from))
  }
  await film.end()
}

/** The same place while its figure opens the mouth. */
function speaking(stage: Stage, face: Face | null | undefined, open: number): Stage {
  if (!face) return stage
  const { figure, background, width, height, bounds } = stage
  const isApart = bounds.right >= 0
  return isApart
    ? { ...stage, figure: speak(figure, width, height, face, open) }
    : { ...stage, background: speak(background, width, height, face, open) }
}

/** Between two pictures, the camera leaves the first and arrives at the second while one turns into the other. */
function show(
  stages: readonly Stage[],
  matches: readonly (Match | undefined)[],
  paths: readonly ReturnType<typeof cameraPath>[],
  share: number,
  seconds: number,
  picture: Uint8ClampedArray,
  other: Uint8ClampedArray,
): void {
  const last = stages.length - 1
  if (last === 0) {
    look(stages[0]!, paths[0]!(share, seconds), seconds, picture)
    return
  }
  const place = Math.min(share * last, last - 1e-9)
  const index = Math.floor(place)
  const way = place - index
  const turned = Math.max(0, Math.min(1, (way - 0.3) / 0.4))
  const mix = turned * turned * (3 - 2 * turned)
  const match = matches[index]
  const [leaving, arriving] = match
    ? towards(match, way, paths[index]!(Math.sin(way * Math.PI) * 0.3, seconds))
    : [paths[index]!(way * 0.8, seconds), backwards(paths[index + 1]!((1 - way) * 0.8, seconds))]
  if (mix < 1) look(stages[index]!, leaving, seconds, picture)
  if (mix === 0) return
  const isLast = way > 0.999_999
  look(
    stages[index + 1]!,
    isLast ? { ...arriving, forwards: 0, across: 0, turn: 0, tilt: 0, up: 0, zoom: 1, roll: 0 } : arriving,
    isLast ? 0 : seconds,
    mix === 1 ? picture : other,
  )
  if (mix === 1) return
  for (let value = 0; value < picture.length; value++) {
    picture[value] = picture[value]! + (other[value]! - picture[value]!) * mix
  }
}

/** The camera arrives from where it would have come, so all goes the other way round. */
const backwards = (shift: Shift): Shift => ({
  ...shift,
  forwards: -shift.forwards * 0.5,
  across: -shift.across,
  turn: -shift.turn,
  tilt: -shift.tilt,
  up: -shift.up,
})
