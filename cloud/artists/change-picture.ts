/*
 * Turns one order for a changed picture into `count` files. What the takes share, such as a mask,
 * a cut-out figure or the list of references, is prepared once in the folder; that step also picks
 * how to draw and gives back a function for a single take. The takes then run side by side through
 * that function. Wishes that can't be understood are refused before anything is drawn, while a
 * target that can't be found may be refused only after the picture was searched.
 */
import { join } from 'node:path'
import { text } from '@/frontend/lib/language/text'
import { wishOf } from '@/frontend/lib/making/generations/wish'
import { Refusal } from '../records/refusal'
import { draw } from './artists'
import { unknownChange } from './change-part'
import type { PictureOrder } from './make-pictures'
import { observe } from './observe'
import { wantedSide } from './pictures/references/add-figure'
import { wantedEdit } from './pictures/references/wanted-edit'
import type { Noun } from './pictures/words/nouns'
import { finishIn, type Place } from './place'
import { takeFigures } from './take-figures'

export interface ChangeOrder extends PictureOrder {
  /**
   * At least one path: the first is the picture to change, the others show what comes in.
   */
  references: readonly [string, ...string[]]
}

/** One of the ordered pictures. */
interface Take {
  take: number
  path: string
}

/**
 * The paths of pictures that are made of given ones: the first, changed as the wish says, or its figure in another place.
 * What can't be done without harm is refused.
 */
export function changePicture({ count = 1, ...order }: ChangeOrder, place: Place): Promise<string[]> {
  return finishIn(place, async (folder) => {
    const drawTake = await prepare(order, folder, place.signal)
    // Shared by all takes, which may end in any order: with four of them, progress goes 0.25, 0.5,
    // 0.75, 1. The names keep the order of the takes regardless.
    let finished = 0
    const names = Array.from({ length: count }, (_, take) => `${take}.${order.format}`)
    await Promise.all(
      names.map(async (name, take) => {
        await drawTake({ take, path: join(folder, name) })
        place.onProgress?.(++finished / count)
      }),
    )
    return names
  })
}

type Draw = (take: Take) => Promise<void>

/**
 * The order of the cases matters, as each relies on the earlier ones having returned. Once the
 * figures are taken, the wish is a move or there is more than one reference.
 */
async function prepare(
  order: Omit<ChangeOrder, 'count'>,
  folder: string,
  signal?: AbortSignal,
): Promise<Draw> {
  const { prompt, known, seed, format, width, height, references } = order
  const [picture, ...others] = references
  const size = { width, height }
  const wanted = wantedEdit(prompt, known)
  const drawFrom = (paths: string[]) => (take: Take) =>
    draw('drawPicture', { ...order, references: paths, ...take }, signal)

  // Draws the newcomer alone on a transparent ground, once and with take 0, so every take places
  // the same figure.
  const add = async (to: string, { kind, what }: Noun, wish: string): Promise<Draw> => {
    const isSomebody = kind === 'role'
    const figure = join(folder, 'figure.png')
    // Whose page it is on is there already.
    const others = known?.map((one) => ({ ...one, isMain: false }))
    const alone = { prompt: isSomebody ? `${wish}. Full body` : wish, known: others, seed, take: 0 }
    const canvas = { width: isSomebody ? 480 : 800, height: isSomebody ? 1200 : 800 }
    await draw('drawPicture', { ...alone, ...canvas, format: 'png', transparent: true, path: figure }, signal)
    const faces = await observe('findFaces', { picture: to }, signal)
    // Widest face first.
    faces.sort((one, other) => other.width - one.width)
    // The height falls back by kind: a child 1.2, any other person 1.7, an animal 0.7, a thing
    // 0.45.
    const added = {
      figure,
      faces,
      metres: isSomebody ? (what === 'child' ? 1.2 : 1.7) : kind === 'animal' ? 0.7 : 0.45,
      isWorn: what === 'hat' || what === 'crown',
      side: wantedSide(prompt),
    }
    return ({ path }) => draw('addFigure', { picture: to, ...added, ...size, format, path }, signal)
  }

  if (wanted.edit === 'unknown') throw unknownChange()
  if (wanted.edit === 'unfindable') throw notFound()
  if (wanted.edit === 'extend') {
    const extension = { picture, sides: wanted.sides, seed, format, ...size }
    return (take) => draw('extendPicture', { ...extension, ...take }, signal)
  }
  if (wanted.edit === 'part') {
    const mask = join(folder, 'mask.png')
    const sought = { picture, target: wanted.target, isGone: wanted.isGone, path: mask }
    // Has to end before any take begins, as all of them read this one mask.
    if (!(await observe('maskTarget', sought, signal))) throw notFound()
    const change = { picture, mask, references: others, prompt, seed, format, size }
    return (take) => draw('changeWithin', { ...change, ...take }, signal)
  }
  if (wanted.edit === 'add' && others.length === 0) return add(picture, wanted.what, wanted.wish)
  if (wanted.edit !== 'move' && others.length === 0) return drawFrom([picture])

  const { figures, places } = await takeFigures(references, { folder, signal })
  const [place] = places
  if (wanted.edit === 'move') {
    if (figures.length > 0) return drawFrom(place ? [place, ...figures] : figures)
    if (wanted.what) return add(picture, wanted.what, wishOf(prompt))
    if (!wanted.isLook) throw notFound()
  }
  // Without a place, the picture itself stands in for the first figure: figures a and b give the
  // picture and b.
  return drawFrom(place ? [place, ...figures] : [picture, ...figures.slice(1)])
}

const notFound = () =>
  new Refusal(
    422,
    text('It isn’t clear which part of the picture is meant. Choose Inpaint or Remove and paint over it.'),
  )
