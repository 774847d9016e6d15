import type { Mask } from '@/frontend/lib/making/masks/mask'
import type { FaceBox } from './find-faces'
import type { Look } from './look'
import { beginningAbove, tidied } from './parts'
import { placed } from './people'
import { tonesOf } from './tones'

/** Where a part surely shows, in widths of the face from its middle and heights below its chin, and how far it reaches. */
const zones = {
  skin: { across: 0.3, from: -0.65, to: -0.15, above: -1, below: 0.3 },
  hair: { across: 0.4, from: -1.45, to: -1.1, above: -3, below: 3 },
  clothes: { across: 0.9, from: 0.5, to: 2.6, above: 0, below: 8 },
  trousers: { across: 0.5, from: 3.6, to: 4.5, above: 2.2, below: 8 },
  shoes: { across: 0.6, from: 5.2, to: 6, above: 4, below: 8 },
}

/** How many heights of their face the feet of grown people are below the chin. Children are nearer to the ground. */
const tall = 6

type Zone = keyof typeof zones

/** Parts that differ less can't be told apart, and the same cloth differs no more in the shade. */
const [alike, shaded] = [8, 24]

/** The part of somebody that a wish means: each pixel belongs to whatever it has the colour of. */
export function findPart(
  part: Exclude<Zone, 'skin' | 'shoes'>,
  person: Mask,
  look: Look,
  face: FaceBox,
  /** Whether their coat is a jacket, where that is known. */
  endsAtHips?: boolean,
): Mask | undefined {
  const { values, width, height } = tonesOf(look, Math.max(look.width, look.height))
  const place = placed(face, look)
  const samples: Record<Zone, number[]> = { skin: [], hair: [], clothes: [], trousers: [], shoes: [] }
  const open: { index: number; height: number }[] = []
  const lowest = Math.floor(person.strengths.findLastIndex((strength) => strength > 127) / width)
  const size = lowest < height * 0.98 ? Math.min(1, place(0, lowest).down / tall) : 1
  for (let y = 0, index = 0; y < height; y++) {
    for (let x = 0; x < width; x++, index++) {
      if (person.strengths[index]! < 128) continue
      const { across, down } = place(x, y)
      for (const [name, { across: wide, from, to }] of Object.entries(zones)) {
        const height = name === 'trousers' || name === 'shoes' ? down / size : down
        if (across < wide && height > from && height < to) samples[name as Zone].push(index)
      }
      const isFace = (across / 0.4) ** 2 + ((down + 0.4) / 0.42) ** 2 < 1
      if (!isFace && down > zones[part].above && down < zones[part].below)
        open.push({ index, height: down / size })
    }
  }
  const usual = Object.fromEntries(
    Object.entries(samples).flatMap(([name, found]) =>
      found.length > 20 ? [[name, usualOf(found, values)]] : [],
    ),
  ) as Partial<Record<Zone, number>>
  const own = usual[part]
  if (own === undefined) return undefined
  const far = (name: Zone) => (usual[name] === undefined ? Infinity : unlike(values, own, usual[name]))
  const isLike = (name: Zone) => far(name) < alike
  if (isLike('skin') || (part !== 'clothes' && isLike('clothes')) || (part === 'trousers' && isLike('shoes')))
    return undefined
  // Below a coat comes more of the coat, perhaps in the shade; below a jacket come trousers.
  const [coat, doubt] =
    endsAtHips === undefined ? [alike, shaded] : endsAtHips ? [0, alike] : [shaded, shaded]
  const isCoat = part === 'clothes' && far('trousers') < coat
  if (part === 'clothes' && !isCoat && far('trousers') < doubt) return undefined
  const others = (Object.keys(zones) as Zone[]).flatMap((name) =>
    name === part || usual[name] === undefined || isLike(name) || (isCoat && name === 'trousers')
      ? []
      : // Nobody has boots or trousers at the shoulders: what looks like them there lies in the shade.
        [
          {
            colour: usual[name],
            above: name === 'shoes' || name === 'trousers' ? zones[name].above : -Infinity,
          },
        ],
  )
  const strengths = new Uint8Array(width * height)
  for (const { index, height } of open) {
    const difference = unlike(values, index, own)
    const isOwn = others.every(
      ({ colour, above }) => height < above || difference < unlike(values, index, colour),
    )
    if (difference < 42 && isOwn) strengths[index] = 255
  }
  const found = tidied({ width, height, strengths })
  // Hands may have the colour of the hair, and boots that of the jacket. They lie apart, and below.
  const lowestStart = { hair: 0, clothes: zones.trousers.from, trousers: Infinity }[part]
  const row = Array.from({ length: height }, (_, y) => y).find((y) => place(0, y).down / size > lowestStart)
  const whole = beginningAbove(found, row ?? height)
  const seen = samples[part].filter((index) => whole.strengths[index]).length
  // Half of the curls in another colour would be worse than none.
  return seen > samples[part].length * 0.75 ? whole : undefined
}

/** Folds and shadows are darker, but hardly of another colour. */
function unlike(values: Uint8Array, one: number, other: number): number {
  const part = (tone: number) => values[one * 3 + tone]! - values[other * 3 + tone]!
  return Math.hypot(part(0) * 0.35, part(1), part(2))
}

/** The pixel that most others resemble. */
function usualOf(indexes: readonly number[], values: Uint8Array): number {
  const some = indexes.filter((_, place) => place % Math.ceil(indexes.length / 120) === 0)
  const likes = some.map((one) => some.filter((other) => unlike(values, one, other) < 10).length)
  return some[likes.indexOf(Math.max(...likes))]!
}
