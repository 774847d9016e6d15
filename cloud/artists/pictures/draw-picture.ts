import { writeFile } from 'node:fs/promises'
import sharp, { type Sharp } from 'sharp'
import type { PictureFormat, PictureSize } from '../picture-size'
import { compose } from './compose'
import { drawAlone } from './draw-alone'
import { lookOf } from './figures/look'
import { type Idea, readIdea } from './idea'
import { keptSite } from './kept-site'
import type { Known } from './known'
import { isCutOut } from './references/cut-out'
import { openPicture, relight } from './references/edit'
import { shapesText } from './references/kept-shapes'
import { putBefore, putOnStage } from './references/put-figures'
import { develop } from './render/develop'
import { render } from './render/render'
import type { Render } from './render/scene'
import type { Site } from './site'
import { styled } from './styles/all-styles'
import { bytesOf, type Sheet, sheetOf } from './styles/sheet'
import { letFall } from './weather'
import type { Style } from './words/style'

export interface DrawOrder extends PictureSize {
  /** May be empty when there are references. */
  prompt: string
  format: PictureFormat
  /** The subject alone, cut out. JPEG can't hold that. */
  transparent?: boolean
  /** Where the prompt names none. */
  style?: Style
  /** People, places and things of the story that the prompt may speak of. */
  known?: readonly Known[]
  /** Paths of pictures. The first is what an edit changes, the others take part in it. */
  references?: readonly string[]
  /** The same order with the same seed gives the same pictures. */
  seed: number
  take: number
  path: string
  /** Without the rain or snow in the air: in a clip, it falls. */
  dry?: boolean
}

/** Larger pictures are drawn at this many pixels and enlarged: more would take minutes and show nothing new. */
const mostPixels = 2_200_000

interface Drawn {
  sheet: Sheet
  view?: Render
  site?: Site
}

export async function drawPicture(order: DrawOrder): Promise<void> {
  const { width, height, path, format, prompt, seed, take, known, references = [], transparent, dry } = order
  const scale = Math.min(1, Math.sqrt(mostPixels / (width * height)))
  const across = Math.max(1, Math.round(width * scale))
  const down = Math.max(1, Math.round(height * scale))
  const idea = readIdea(prompt, seed, take, known)
  idea.style ??= order.style
  const picture = transparent
    ? sharp(await drawAlone(idea, references, across, down), {
        raw: { width: across, height: down, channels: 4 },
      })
    : await drawWhole(idea, references, across, down, dry)
  // Told of a quality, a PNG would keep no more than 256 colours.
  await writeFile(
    path,
    await picture
      .resize(width, height, { fit: 'fill' })
      .toFormat(format, format === 'png' ? {} : { quality: 92 })
      .toBuffer(),
  )
}

async function drawWhole(
  idea: Idea,
  references: readonly string[],
  width: number,
  height: number,
  dry?: boolean,
): Promise<Sharp> {
  const drawn =
    references.length > 0
      ? fromReferences(idea, references, width, height)
      : fromWords(idea, width, height, dry)
  const { sheet, view, site } = await drawn
  // A given picture has its own grain.
  const style = idea.style ?? (view ? 'film' : undefined)
  const colours = bytesOf(style ? styled[style](sheet) : sheet)
  const picture = sharp(colours, { raw: { width, height, channels: 3 } })
  const [subject] = idea.people.length > 0 ? ['person'] : [...idea.animals, ...idea.things, ...idea.landmarks]
  const [alone, ...others] = idea.drawn
  const look = alone && others.length === 0 ? lookOf(alone) : undefined
  return view ? picture.withXmp(await shapesText(view, subject, { look, site })) : picture
}

function fromWords(idea: Idea, width: number, height: number, dry?: boolean): Drawn {
  const { scene, development, setting } = compose(idea, width / height)
  const view = render(scene, width, height)
  const sheet = sheetOf(develop(view, development), width, height, view)
  if (!dry && (scene.wet || idea.weather === 'blizzard'))
    letFall(sheet, idea.weather, Math.floor(idea.random() * 1000))
  return { sheet, view, site: setting && keptSite(idea, setting) }
}

/** A figure without background gets a place of its own; any other first picture is the place, and is changed. */
async function fromReferences(
  idea: Idea,
  paths: readonly string[],
  width: number,
  height: number,
): Promise<Drawn> {
  const [first = '', ...others] = paths
  const small = await sharp(first).resize(64, 64).ensureAlpha().raw().toBuffer()
  if (isCutOut(small)) {
    const composition = compose(idea, width / height, { given: true })
    const view = render(composition.scene, width, height)
    const sheet = sheetOf(develop(view, composition.development), width, height, view)
    await putOnStage(sheet, composition, paths)
    return { sheet, view }
  }
  const sheet = await openPicture(first, width, height)
  await putBefore(sheet, others)
  await relight(sheet, idea, first)
  return { sheet }
}
