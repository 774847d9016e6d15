/*
 * Models a head with its face and turns it into mesh part by part. `addHead` first shapes skull,
 * jaw, nose, cheeks and ears in one clay, then asks that clay how far forward it reaches at a
 * given place, and hands this lookup to the helpers for eyes, brows and mouth. The features
 * therefore follow whatever shape age and build give the head. The row of numbers for the
 * expression steers these helpers, and each of them bakes its own small clays with finer fixed
 * steps.
 */
import type { Vector } from '@/frontend/lib/space/vector'
import { dimmed, light, mixed } from '../colour'
import { Clay, egg, limb } from '../render/clay'
import type { Colour, Mesh, Surface } from '../render/mesh'

export type Expression = 'calm' | 'smile' | 'sad' | 'stern' | 'surprised' | 'asleep'

interface Face {
  age: 'child' | 'adult' | 'old'
  build: number
  skin: Colour
  hair: { colour: Colour }
  eyes: Colour
  expression: Expression
}

const skinSurface: Surface = { gloss: 0.13, translucent: 0.45, sheltered: true }
const wetSurface: Surface = { gloss: 0.85, sheltered: true }

/** How the brows tilt, how high they are, how the mouth bends and opens, and how far the eyes are open. */
const expressions: Record<
  Expression,
  [tilt: number, lift: number, bend: number, open: number, eyes: number]
> = {
  calm: [0.05, 0, 0.12, 0, 1],
  smile: [0.1, 0.003, 0.75, 0, 0.88],
  sad: [0.55, 0.002, -0.5, 0, 0.9],
  stern: [-0.45, -0.004, -0.22, 0, 0.86],
  surprised: [0.15, 0.011, 0, 1, 1.18],
  asleep: [0.05, -0.002, 0.2, 0, 0],
}

/** The middle of the head lies at the origin; it looks along the z axis. */
export function addHead(mesh: Mesh, face: Face, step: number): void {
  const { skin, age, build } = face
  // Cheeks show their blood the more, the lighter the skin is.
  const warm = mixed(skin, light('#d8604a'), 0.06 + 0.3 * Math.min(1, skin[1] * 1.8))
  // A child's jaw ignores `build`; for the others it goes from 0.94 at build 0 to 1.1 at build 1.
  const jaw = age === 'child' ? 0.9 : 0.94 + build * 0.16
  const head = new Clay()
    .add(egg([0, 0.024, -0.004], [0.093, 0.116, 0.106]), skin)
    .add(egg([0, -0.05, 0.018], [0.073 * jaw, 0.074, 0.076]), skin, 0.09)
    .add(egg([0, -0.104, 0.05], [0.026 * jaw, 0.02, 0.022]), skin, 0.06)
    .add(limb([0, 0.014, 0.097], [0, -0.026, 0.119], 0.009, age === 'child' ? 0.0115 : 0.0145), skin, 0.024)
  // One pass for each half of the face, mirrored by the sign of x. The carved socket lies at x =
  // 0.036, and `addEyes` puts the eye at 0.0365, so move the two together.
  for (const side of [-1, 1]) {
    head.add(egg([side * 0.041, -0.034, 0.07], [0.028, 0.026, 0.024]), warm, 0.045)
    head.add(egg([side * 0.0115, -0.031, 0.109], 0.0085), mixed(skin, warm, 0.6), 0.012)
    head.add(egg([side * 0.095, -0.008, -0.004], [0.011, 0.029, 0.018]), mixed(skin, warm, 0.5), 0.012)
    head.carve(egg([side * 0.036, 0.01, 0.112], [0.024, 0.017, 0.018]), 0.03, skin)
  }
  head.into(mesh, step, skinSurface)

  const [tilt, lift, bend, open, wide] = expressions[face.expression]
  // Reads the depth from the finished clay, so shapes added to `head` later would leave the
  // features at the wrong depth. A negative `out` sinks a feature into the skin.
  const onFace: OnFace = (x, y, out = 0) => [x, y, head.front(x, y) + out]
  addEyes(mesh, face, wide, onFace)
  addBrows(mesh, face, tilt, lift, onFace)
  addMouth(mesh, face, bend, open, onFace)
}

/** A place on the face, or that far in front of it. */
type OnFace = (x: number, y: number, out?: number) => Vector

/** A thin bar that follows a line and tapers towards its ends. */
function line(clay: Clay, points: readonly Vector[], size: number, colour: Colour, taper = 0.6): Clay {
  // `share` runs from -1 to 1 along the line, so the middle has the full size and the ends keep 1
  // - taper of it: 40 percent with the usual 0.6. A single point would divide by zero here, but
  // then the loop below doesn't run.
  const thick = (index: number) => {
    const share = (index / (points.length - 1)) * 2 - 1
    return size * (1 - taper * share * share)
  }
  for (let index = 1; index < points.length; index++) {
    clay.add(limb(points[index - 1]!, points[index]!, thick(index - 1), thick(index)), colour, size * 0.4)
  }
  return clay
}

function addEyes(mesh: Mesh, { eyes, skin, age }: Face, wide: number, onFace: OnFace): void {
  const size = age === 'child' ? 1.2 : 1.06
  for (const side of [-1, 1]) {
    const [x, y, face] = onFace(side * 0.0365, 0.006)
    // The eyeball's middle lies 0.0075 behind the skin and its depth is 0.0135, so it stands out
    // by 0.006.
    const z = face - 0.0075
    // Exactly 0 means asleep; a small opening would still be drawn as an open eye.
    if (wide === 0) {
      addClosedEye(mesh, skin, [x, y, z], size)
      continue
    }
    const [across, tall, deep] = [0.0195 * size, 0.0152 * size * wide, 0.0135]
    new Clay().add(egg([x, y, z], [across, tall, deep]), light('#e9e3d8')).into(mesh, 0.0022, wetSurface)
    const [ix, iy, iz] = [x - side * 0.001, y + 0.0006, z + deep]
    // Keeps the iris within the opening of the eye. The cap takes hold when `wide` falls below
    // about 0.77; the open expressions in the table start at 0.86.
    const iris = Math.min(0.0108 * size, tall * 0.92)
    // Iris, pupil and glint end 0.0022, 0.0036 and 0.0049 in front of the eyeball. This order
    // keeps each one visible over the one before.
    new Clay().add(egg([ix, iy, iz - 0.0024], [iris, iris, 0.0046]), eyes).into(mesh, 0.0012, wetSurface)
    new Clay()
      .add(egg([ix, iy, iz + 0.0004], [iris * 0.6, iris * 0.63, 0.0032]), [0.006, 0.005, 0.005])
      .into(mesh, 0.0009, wetSurface)
    // The offset isn't mirrored by `side`, so both eyes catch the light on the same side.
    new Clay()
      .add(egg([ix + 0.0036, iy + 0.0042, iz + 0.0029], 0.002), [1, 1, 1])
      .into(mesh, 0.0008, { glow: 0.7, sheltered: true })
    // The upper lid shades the eye and gives it its line; the lower one only rounds it off.
    const rim = (up: number) =>
      Array.from({ length: 9 }, (_, index): Vector => {
        // Nine points from corner to corner. `rise` is 0 at the corners and 1 in the middle, so
        // the lid arches like half an ellipse and comes forward over the ball.
        const share = index / 4 - 1
        const rise = Math.sqrt(Math.max(0, 1 - share * share))
        return [x + share * across * 1.03, y + up * tall * rise, z + deep * (0.25 + 0.5 * rise)]
      })
    const lids = line(new Clay(), rim(0.96), 0.0034, dimmed(skin, 0.16))
    line(lids, rim(-0.98), 0.0019, mixed(skin, light('#b0604a'), 0.35))
    lids.into(mesh, 0.0014, skinSurface)
  }
}

function addClosedEye(mesh: Mesh, skin: Colour, [x, y, z]: Vector, size: number): void {
  const [across, tall, deep] = [0.0195 * size, 0.0142 * size, 0.0125]
  new Clay().add(egg([x, y, z], [across, tall, deep]), skin).into(mesh, 0.0022, skinSurface)
  // The lashes sag below the middle of the eye, the reverse of an open upper lid.
  const lashes = Array.from({ length: 9 }, (_, index): Vector => {
    const share = index / 4 - 1
    const fall = Math.sqrt(Math.max(0, 1 - share * share))
    return [x + share * across, y - tall * 0.62 * fall, z + deep * (0.15 + 0.72 * fall)]
  })
  line(new Clay(), lashes, 0.0036, dimmed(skin, 0.12)).into(mesh, 0.0014, skinSurface)
}

function addBrows(mesh: Mesh, { hair }: Face, tilt: number, lift: number, onFace: OnFace): void {
  const brows = new Clay()
  for (const side of [-1, 1]) {
    const arch = Array.from({ length: 7 }, (_, index) => {
      const share = index / 6
      const away = share - 0.45
      // `away` is negative at the inner end and positive at the outer one. With the 0.55 of 'sad'
      // the inner end rises by 0.0064 and the outer one sinks by 0.0079; the negative tilt of
      // 'stern' does the opposite.
      const y = 0.0335 + lift + (0.25 - away * away) * 0.02 - away * tilt * 0.026
      return onFace(side * (0.0165 + share * 0.0405), y, 0.0015)
    })
    line(brows, arch, 0.0049, dimmed(hair.colour, 0.6), 0.45)
  }
  brows.into(mesh, 0.0022, { gloss: 0.1 })
}

function addMouth(mesh: Mesh, { skin }: Face, bend: number, open: number, onFace: OnFace): void {
  const lips = mixed(dimmed(skin, 0.5), light('#a03a32'), 0.45)
  const mouth = new Clay()
  if (open > 0) {
    mouth.add(egg(onFace(0, -0.069), [0.0125, 0.015, 0.006]), dimmed(lips, 0.3))
  } else {
    // A smile of 0.75 widens half the mouth from 0.0255 to 0.03; a negative bend doesn't narrow
    // it.
    const wide = 0.0255 + Math.max(0, bend) * 0.006
    const parting = Array.from({ length: 11 }, (_, index) => {
      const share = index / 5 - 1
      // The square leaves the middle in place and moves the corners: up by about 0.008 for
      // 'smile', down by 0.0055 for 'sad'.
      return onFace(share * wide, -0.0665 + share * share * bend * 0.011, 0.0004)
    })
    line(mouth, parting, 0.0031, dimmed(lips, 0.55))
    mouth.add(egg(onFace(0, -0.0712, -0.0018), [0.017, 0.0045, 0.005]), mixed(skin, lips, 0.34), 0.004)
  }
  mouth.into(mesh, 0.0018, { gloss: 0.25, sheltered: true })
}
