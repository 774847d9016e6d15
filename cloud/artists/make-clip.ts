import { join } from 'node:path'
import { draw, mostArtists } from './artists'
import { drawParts, partsOf, rate } from './film-parts'
import { ffmpeg } from './media-tool'
import { observe } from './observe'
import type { PictureSize } from './picture-size'
import type { Known } from './pictures/known'
import type { Style } from './pictures/words/style'
import { finishOne, type Place } from './place'
import { makeSoundtrack } from './soundtrack'
import { castOf } from './take-figures'

export interface Shot {
  prompt: string
  seconds: number
  /** Path of the picture it begins with. */
  picture?: string
}

export interface ClipOrder extends PictureSize {
  /** What happens, and how the camera moves. Not read when there are shots. */
  prompt: string
  seconds: number
  /** One after the other; their lengths add up to `seconds`. */
  shots?: readonly Shot[]
  /** Paths of pictures. The clip begins with the first, passes the middle ones and ends with the last. */
  firstFrame?: string
  middleFrames?: readonly string[]
  lastFrame?: string
  /** Paths of pictures that show who and what appears. */
  references?: readonly string[]
  /** People, places and things of the story that the prompts may speak of. */
  known?: readonly Known[]
  /** Of the pictures that are drawn for it, where the prompts name none. */
  style?: Style
  sound?: boolean
  seed: number
}

/** Moving pictures are drawn at this many points and enlarged. */
const mostPixels = 1280 * 720

/** Path of the finished MP4. */
export function makeClip(order: ClipOrder, place: Place): Promise<string> {
  const { signal } = place
  return finishOne(place, async (folder) => {
    const [scenes, sound] = await Promise.all([
      planScenes(order, folder, signal),
      order.sound ? makeSoundtrack(order, { folder, signal }) : undefined,
    ])
    const faces = sound?.mouth && (await Promise.all(scenes.map((scene) => findSpeakers(scene, signal))))
    const parts = scenes.flatMap((scene, index) => {
      const mouth = sound?.mouth?.slice(scene.start, scene.start + scene.frames)
      const artists = Math.ceil(mostArtists / scenes.length)
      return partsOf(scene.frames, artists).map((part) => ({
        ...scene,
        ...part,
        mouth,
        faces: faces?.[index],
      }))
    })
    const watched = { folder, onProgress: (share: number) => place.onProgress?.(share * 0.95) }
    const film = await drawParts(parts, watched, (part, report) => draw('filmScene', part, signal, report))
    await ffmpeg(
      [
        ...film,
        ...(sound ? ['-i', sound.name, ...'-c:a aac -b:a 160k -map 0:v -map 1:a'.split(' ')] : []),
        ...`-c:v copy -t ${order.seconds} -movflags +faststart clip.mp4`.split(' '),
      ],
      { folder, signal },
    )
    place.onProgress?.(1)
    return 'clip.mp4'
  })
}

interface Scene extends PictureSize {
  prompt: string
  pictures: string[]
  /** The first of its pictures in the whole clip, and how many they are. */
  start: number
  frames: number
  output: PictureSize
  rate: number
  seed: number
}

/** The face that speaks in each picture of a scene; none where nobody looks at the camera. */
const findSpeakers = ({ pictures, width, height }: Scene, signal?: AbortSignal) =>
  Promise.all(pictures.map((picture) => observe('findMouth', { picture, width, height }, signal)))

/** Each shot is a scene of its own; pictures that weren't given are drawn first. */
async function planScenes(order: ClipOrder, folder: string, signal?: AbortSignal): Promise<Scene[]> {
  const {
    width,
    height,
    seed,
    known,
    style,
    references = [],
    firstFrame,
    middleFrames = [],
    lastFrame,
  } = order
  const size = drawnSize({ width, height })
  const shots = order.shots?.length ? order.shots : [{ prompt: order.prompt, seconds: order.seconds }]
  let [time, frame] = [0, 0]
  return Promise.all(
    shots.map(async ({ prompt, seconds, picture }: Shot, index) => {
      time += seconds
      // Shots of odd lengths must not add up to another length than the whole.
      const start = frame
      const frames = Math.round(time * rate) - start
      frame += frames
      const given = [
        picture ?? (index === 0 ? firstFrame : undefined),
        ...(index === 0 ? middleFrames : []),
        index === shots.length - 1 ? lastFrame : undefined,
      ].filter((path) => path !== undefined)
      if (given.length === 0 || (given.length === 1 && given[0] === lastFrame && shots.length === 1)) {
        const path = join(folder, `shot-${index}.png`)
        const take = {
          prompt,
          known,
          style,
          references: await castOf(prompt, references, { folder, signal }),
          ...size,
          format: 'png',
          seed,
          take: index,
          path,
          dry: true,
        } as const
        await draw('drawPicture', take, signal)
        given.unshift(path)
      }
      return {
        ...size,
        prompt,
        pictures: given,
        start,
        frames,
        output: { width, height },
        rate,
        seed: seed + index,
      }
    }),
  )
}

/** The size in which the pictures of a film are drawn. */
export function drawnSize({ width, height }: PictureSize, most = mostPixels): PictureSize {
  const scale = Math.min(1, Math.sqrt(most / (width * height)))
  const even = (length: number) => Math.max(2, 2 * Math.round((length * scale) / 2))
  return { width: even(width), height: even(height) }
}
