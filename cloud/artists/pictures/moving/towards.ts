import type { Shift } from './camera-moves'
import type { Stage } from './travel'

/** How one picture has to be enlarged and moved to lie on another one. In heights of the picture, from its middle. */
export interface Match {
  scale: number
  x: number
  y: number
}

type Scene = Pick<Stage, 'width' | 'height' | 'figure' | 'cover'>

/** Points of a picture that are compared, and how much each of them counts. */
const across = 48

function pointsOf({ width, height, figure, cover }: Scene) {
  const step = width / across
  return Array.from({ length: across * Math.floor(height / step) }, (_, index) => {
    const column = Math.floor(((index % across) + 0.5) * step)
    const row = Math.floor((Math.floor(index / across) + 0.5) * step)
    const at = row * width + column
    const colour = [...figure.subarray(at * 3, at * 3 + 3)]
    return {
      x: (column - width / 2) / height,
      y: (row - height / 2) / height,
      colour,
      weight: 1 + 4 * cover[at]!,
    }
  })
}

/** From 0, where both are the same. What would lie beyond the other picture's edge isn't compared. */
function difference(points: ReturnType<typeof pointsOf>, other: Scene, { scale, x, y }: Match): number {
  const { width, height, figure } = other
  let [sum, weights, all] = [0, 0, 0]
  for (const point of points) {
    all += point.weight
    const column = Math.round((point.x * scale + x) * height + width / 2)
    const row = Math.round((point.y * scale + y) * height + height / 2)
    if (column < 0 || row < 0 || column >= width || row >= height) continue
    const at = (row * width + column) * 3
    const [red = 0, green = 0, blue = 0] = point.colour
    const miss =
      Math.abs(figure[at]! - red) + Math.abs(figure[at + 1]! - green) + Math.abs(figure[at + 2]! - blue)
    sum += miss * point.weight
    weights += point.weight
  }
  return weights < all * 0.6 ? Infinity : sum / weights / 765
}

/** Pictures that differ more show something else. */
const mostDifference = 0.06

/** Finds what the camera has done between two pictures of the same moment, if they are such. */
export function matchOf(from: Scene, to: Scene): Match | undefined {
  const points = pointsOf(from)
  let best = { scale: 1, x: 0, y: 0 }
  let least = difference(points, to, best)
  const look = (centre: Match, reach: number, step: number) => {
    for (let size = -reach; size <= reach; size++) {
      for (let right = -reach; right <= reach; right++) {
        for (let down = -reach; down <= reach; down++) {
          const match = {
            scale: centre.scale * (1 + step) ** size,
            x: centre.x + right * step,
            y: centre.y + down * step,
          }
          const found = difference(points, to, match)
          if (found < least) [best, least] = [match, found]
        }
      }
    }
  }
  look(best, 6, 0.05)
  for (const step of [0.025, 0.012, 0.006, 0.003]) look(best, 1, step)
  return least < mostDifference ? best : undefined
}

/**
 * How the camera gets from the framing of one picture to that of the next, as each of them is seen from there: all that
 * is on both stands in one place while one turns into the other.
 */
export function towards({ scale, x, y }: Match, way: number, own: Shift): [from: Shift, to: Shift] {
  const share = way * way * (3 - 2 * way)
  const seen = (zoom: number, right: number, down: number): Shift => ({
    ...own,
    zoom: own.zoom * zoom,
    turn: own.turn - right / zoom,
    tilt: own.tilt + down / zoom,
  })
  const zoom = scale ** share
  const back = share - zoom / scale
  return [seen(zoom, x * share, y * share), seen(zoom / scale, x * back, y * back)]
}
