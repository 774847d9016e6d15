import { levelFloorAt } from '@/frontend/lib/sets/stages/ground-plane'
import type { StageLayoutSuggestion, SuggestedPlacement } from '@/frontend/lib/sets/stages/layout-suggestion'
import { modelHeight } from '@/frontend/lib/sets/stages/stage-placement'
import { pickFloorPoint } from '@/frontend/lib/sets/stages/work-floor'
import { up } from '@/frontend/lib/space/rotation'
import { plus, times } from '@/frontend/lib/space/vector'
import { type Pixel, pixelShowing, type View } from '@/frontend/lib/space/view-ray'
import type { PictureSize } from '../artists/picture-size'
import { type Known, spokenNames } from '../artists/pictures/known'
import { type Direction, directions } from '../artists/pictures/words/directions'
import { findEvery, type Found, plainText } from '../artists/pictures/words/find-words'

type Model = Pick<Known, 'id' | 'name' | 'kind'>

/** In parts of the picture, from its upper left corner. */
interface Spot {
  x: number
  y: number
  facing?: 'left' | 'right'
}

/** Sentences, and parts that speak of something of their own. */
const clause = /(?:(?! (?:and|und|et|e|y) )[^.;,!?\n、。])+/g

/**
 * Puts models on the lower part of a picture, where the floor is in most views. What the words leave open is spread
 * evenly.
 */
export function placeModels(models: readonly Model[], wish: string, view: View): StageLayoutSuggestion {
  const spots = models.map((_, index): Spot => ({ x: (index + 1) / (models.length + 1), y: 0.76 }))
  const text = plainText(wish)
  const words = findEvery(directions, text)
  const called = namesOf(models)
  let last: Spot | undefined
  for (const { index: from, 0: part } of text.matchAll(clause)) {
    const named = models
      .flatMap((_, index) => {
        const at = Math.min(...(called[index] ?? []).map((name) => placeOf(name, part)))
        const spot = spots[index]
        return spot && at < Infinity ? { spot, at: from + at } : []
      })
      .toSorted((one, other) => one.at - other.at)
    last = named[0]?.spot ?? last
    const said = words.filter(({ at }) => at >= from && at < from + part.length)
    if (last) place(last, said, named[1])
  }
  return {
    // It knows the floor by its height in the picture alone.
    ground: { floorSamplePixels: spots.flatMap((spot) => floorAround(spot, view)), confidence: 0.5 },
    placements: spots.map(({ x, y, facing }, index): SuggestedPlacement => {
      const model = models[index]
      const footPixel = { x: Math.round(x * view.width), y: Math.round(y * view.height) }
      const headPixel = model?.kind === 'character' ? headOver(footPixel, view) : undefined
      return { entityId: model?.id ?? '', footPixel, headPixel, facing }
    }),
  }
}

/** How each may be called. Among a few models, "the barrel" is enough for "The Cooper’s Barrel". */
function namesOf(models: readonly Model[]): string[][] {
  const words = models.map(({ name }) => [...new Set(plainText(name).match(/\p{L}{4,}/gu))])
  const uses = new Map<string, number>()
  for (const word of words.flat()) uses.set(word, (uses.get(word) ?? 0) + 1)
  return models.map((model, index) => [
    ...spokenNames(model).map((name) => plainText(name).trim()),
    ...(words[index] ?? []).filter((word) => uses.get(word) === 1),
  ])
}

const placeOf = (name: string, text: string): number => {
  const at = text.indexOf(name)
  return at < 0 ? Infinity : at
}

/** Sets that are built here are as large as life, with their floor at the height 0. */
function headOver(foot: Pixel, view: View): Pixel | undefined {
  const point = pickFloorPoint(view, foot, levelFloorAt(0))
  return point && pixelShowing(view, plus(point, times(up, modelHeight)))
}

const steps: Record<
  Exclude<Direction, 'facing'>,
  { x?: number; across?: number; y?: number; down?: number }
> = {
  left: { x: 0.24, across: -0.16 },
  right: { x: 0.76, across: 0.16 },
  middle: { x: 0.5 },
  before: { y: 0.88, down: 0.1 },
  behind: { y: 0.64, down: -0.1 },
}

/** "Left of the barrel" goes by the barrel, "on the left" by the picture, and "facing left" tells of the face. */
function place(spot: Spot, found: readonly Found<Direction>[], beside?: { spot: Spot; at: number }): void {
  const turn = found.find(({ meaning }) => meaning === 'facing')?.at ?? Infinity
  const near = beside && found.some(({ at }) => at < beside.at && at < turn) ? beside.spot : undefined
  if (near) Object.assign(spot, { x: near.x, y: near.y })
  for (const { meaning, at } of found) {
    if (meaning === 'facing') continue
    if (at > turn) {
      if (meaning === 'left' || meaning === 'right') spot.facing = meaning
      continue
    }
    const { x = spot.x, across = 0, y = spot.y, down = 0 } = steps[meaning]
    spot.x = near ? within(spot.x + across) : x
    spot.y = near ? within(spot.y + down) : y
  }
}

const within = (place: number) => Math.max(0.06, Math.min(0.94, place))

/** The feet and what lies around them. */
const floorAround = ({ x, y }: Spot, { width, height }: PictureSize) =>
  [
    [0, 0],
    [-0.05, 0.03],
    [0.05, 0.03],
  ].map(([across = 0, down = 0]) => ({
    x: Math.round(within(x + across) * width),
    y: Math.round(within(y + down) * height),
  }))
