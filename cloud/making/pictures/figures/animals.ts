/*
 * Builds the mesh of an animal along with its height and eye level, which the camera needs.
 * `animal` picks one of four builders: `fourLegged` for kinds with an entry in `builds`, and
 * separate ones for the dragon, the swimmers and the birds. Bodies are formed in clay and turned
 * into a mesh first; eyes, and smaller parts such as noses and wing skin, are then painted
 * straight onto that mesh. The builders work with y upwards and the face towards positive z, and
 * turn the finished mesh a little at the end.
 */
import { dimmed, light, mixed } from '../colour'
import { Clay, egg, type Form, limb, rippled } from '../render/clay'
import { type Colour, Mesh, type Surface } from '../render/mesh'
import { face, ball } from '../render/shapes'
import type { Vector } from '../render/vector'
import type { Animal } from '../words/subjects'
import type { Figure } from './person'

/**
 * Shared by the coats of the four-legged animals and by the plumage of birds.
 */
const fur: Surface = { pattern: 'cloth', gloss: 0.1, translucent: 0.15 }
const shiny: Surface = { gloss: 0.9, sheltered: true }

/** A four-legged animal, in metres. */
interface Build {
  /** Shoulder height, length of the trunk and its thickness. */
  high: number
  long: number
  thick: number
  /**
   * Thickness of the legs. Paws, and the distance between the feet of one pair, are multiples of
   * it.
   */
  legs: number
  neck: number
  /** How steeply the neck rises, from 0 to 1. */
  proud: number
  /**
   * The unit of the whole head: ears, muzzle, eyes, mane and antlers are multiples of it, so
   * changing it scales them together.
   */
  head: number
  /**
   * How far the muzzle reaches beyond the skull, in head sizes. Above 1 it also makes the skull
   * narrower and the nose end thicker.
   */
  muzzle: number
  ears: 'pointed' | 'round' | 'long' | 'floppy' | 'huge'
  tail: 'thin' | 'bushy' | 'short' | 'hair'
  /**
   * Gives way to a colour passed to `animal`.
   */
  colour: string
  belly: string
}

/**
 * Having an entry here is what makes a kind four-legged: `animal` looks here first, before it
 * considers the other builders.
 */
const builds: Partial<Record<Animal, Build>> = {
  cat: {
    high: 0.29,
    long: 0.34,
    thick: 0.064,
    legs: 0.021,
    neck: 0.06,
    proud: 0.9,
    head: 0.062,
    muzzle: 0.24,
    ears: 'pointed',
    tail: 'thin',
    colour: '#8a6a4a',
    belly: '#e9dcc8',
  },
  dog: {
    high: 0.46,
    long: 0.52,
    thick: 0.12,
    legs: 0.04,
    neck: 0.13,
    proud: 0.85,
    head: 0.085,
    muzzle: 0.85,
    ears: 'floppy',
    tail: 'thin',
    colour: '#b07c46',
    belly: '#ecdfc8',
  },
  fox: {
    high: 0.34,
    long: 0.46,
    thick: 0.082,
    legs: 0.025,
    neck: 0.08,
    proud: 0.75,
    head: 0.066,
    muzzle: 0.85,
    ears: 'pointed',
    tail: 'bushy',
    colour: '#c4602a',
    belly: '#f0e4d2',
  },
  wolf: {
    high: 0.62,
    long: 0.74,
    thick: 0.155,
    legs: 0.046,
    neck: 0.16,
    proud: 0.5,
    head: 0.1,
    muzzle: 0.95,
    ears: 'pointed',
    tail: 'bushy',
    colour: '#77767a',
    belly: '#cfcac2',
  },
  bear: {
    high: 0.92,
    long: 1.1,
    thick: 0.34,
    legs: 0.12,
    neck: 0.2,
    proud: 0.35,
    head: 0.19,
    muzzle: 0.6,
    ears: 'round',
    tail: 'short',
    colour: '#5f4129',
    belly: '#7d5a3c',
  },
  rabbit: {
    high: 0.17,
    long: 0.22,
    thick: 0.078,
    legs: 0.026,
    neck: 0.035,
    proud: 0.9,
    head: 0.048,
    muzzle: 0.3,
    ears: 'long',
    tail: 'short',
    colour: '#a08a70',
    belly: '#efe7da',
  },
  deer: {
    high: 1,
    long: 0.95,
    thick: 0.19,
    legs: 0.042,
    neck: 0.42,
    proud: 1,
    head: 0.1,
    muzzle: 0.95,
    ears: 'long',
    tail: 'short',
    colour: '#9a6a40',
    belly: '#e2d0b4',
  },
  horse: {
    high: 1.45,
    long: 1.35,
    thick: 0.3,
    legs: 0.07,
    neck: 0.66,
    proud: 0.95,
    head: 0.155,
    muzzle: 1.35,
    ears: 'pointed',
    tail: 'hair',
    colour: '#6f432a',
    belly: '#7d4f33',
  },
  lion: {
    high: 0.9,
    long: 1.15,
    thick: 0.235,
    legs: 0.078,
    neck: 0.2,
    proud: 0.6,
    head: 0.165,
    muzzle: 0.5,
    ears: 'round',
    tail: 'thin',
    colour: '#c8924e',
    belly: '#e8cfa2',
  },
  mouse: {
    high: 0.06,
    long: 0.085,
    thick: 0.028,
    legs: 0.007,
    neck: 0.01,
    proud: 0.5,
    head: 0.0215,
    muzzle: 0.75,
    ears: 'round',
    tail: 'thin',
    colour: '#8d8078',
    belly: '#ded5cc',
  },
  elephant: {
    high: 2.3,
    long: 2.1,
    thick: 0.72,
    legs: 0.24,
    neck: 0.3,
    proud: 0.45,
    head: 0.43,
    muzzle: 0.3,
    ears: 'huge',
    tail: 'thin',
    colour: '#8a8784',
    belly: '#98948f',
  },
}

/** Stands on the ground, turned a little aside, and looks to the viewer. */
export function animal(kind: Animal, colour?: Colour): Figure {
  // The table decides before the names do, so an entry added for a dragon or a fish would bypass
  // its own builder.
  const build = builds[kind]
  if (build) return fourLegged(kind, build, colour)
  if (kind === 'dragon') return dragon(colour ?? light('#5d7f4a'))
  if (kind === 'whale' || kind === 'fish')
    return fish(kind === 'whale', colour ?? light(kind === 'whale' ? '#3d5568' : '#d9772f'))
  // The fallback: a kind that nothing above has claimed is drawn as a bird, so a new animal needs
  // an entry in `builds` or a case of its own before this line.
  return bird(kind, colour ?? light(kind === 'raven' ? '#24242a' : kind === 'owl' ? '#8a6a48' : '#d9d6cf'))
}

/**
 * Three balls, each a bit further along z: the iris, the dark pupil and a small glowing glint. The
 * glint is shifted to the same side in both eyes, as from a single light. It leaves the glint's
 * paint on the mesh, so whoever draws a ball or face next has to call `paint` first.
 */
function eye(mesh: Mesh, at: Vector, size: number, iris: Colour): void {
  mesh.paint(iris, shiny)
  ball(mesh, at, [size, size, size], 16)
  mesh.paint([0.004, 0.004, 0.005], shiny)
  ball(mesh, [at[0] * 1.02, at[1], at[2] + size * 0.5], [size * 0.62, size * 0.72, size * 0.62], 14)
  mesh.paint([1, 1, 1], { glow: 0.8, sheltered: true })
  ball(
    mesh,
    [at[0] + size * 0.3, at[1] + size * 0.4, at[2] + size * 1.02],
    [size * 0.17, size * 0.17, size * 0.17],
    8,
  )
}

/** A head at the origin that looks along the z axis. */
function furryHead(kind: Animal, build: Build, coat: Colour, pale: Colour): Mesh {
  // Everything is a multiple of `size`. The clay parts are finished before nose and eyes are
  // painted on, and mane and antlers get a clay of their own because they need a different step or
  // surface.
  const { head: size, muzzle, ears } = build
  const mesh = new Mesh()
  const clay = new Clay()
  // A longer muzzle reaches further and hangs lower. For the dog this gives y = -0.085 * 0.352,
  // about -0.03, and z = 0.085 * 1.7, about 0.145.
  const nose: Vector = [0, -size * (0.25 + muzzle * 0.12), size * (0.85 + muzzle)]
  clay.add(egg([0, 0, 0], [size * (muzzle > 1 ? 0.72 : 1), size * 0.95, size]), coat)
  // Wide at the skull and narrow at the nose. Bear and horse get a tone near their coat here,
  // where the others have a pale muzzle.
  clay.add(
    limb([0, -size * 0.25, size * 0.45], nose, size * 0.52, size * (muzzle > 1 ? 0.36 : 0.27)),
    kind === 'bear' || kind === 'horse' ? mixed(coat, pale, 0.35) : pale,
    size * 0.5,
  )
  // The bridge of the nose, laid in the coat's colour over the pale muzzle and ending just short
  // of the nose.
  clay.add(
    limb(
      [0, size * 0.2, size * 0.5],
      [0, nose[1] + size * 0.2, nose[2] - size * 0.15],
      size * 0.36,
      size * 0.18,
    ),
    coat,
    size * 0.3,
  )
  for (const side of [-1, 1]) {
    // Cheeks round out the face; horse and deer go without them and stay slender.
    if (kind !== 'horse' && kind !== 'deer')
      clay.add(
        egg([side * size * 0.55, -size * 0.35, size * 0.25], size * 0.5),
        kind === 'fox' || kind === 'cat' ? pale : coat,
        size * 0.4,
      )
    // The five forms are all made for each side and one is used. The record type makes the
    // compiler ask for a form when a new kind of ear is added.
    const shape: Record<Build['ears'], Form> = {
      pointed: limb(
        [side * size * 0.58, size * 0.6, -size * 0.1],
        [side * size * 0.86, size * 1.55, -size * 0.12],
        size * 0.34,
        size * 0.06,
      ),
      round: egg([side * size * 0.78, size * 0.78, -size * 0.1], [size * 0.36, size * 0.36, size * 0.16]),
      long: limb(
        [side * size * 0.42, size * 0.7, -size * 0.15],
        [side * size * (kind === 'deer' ? 1.5 : 0.62), size * (kind === 'deer' ? 1.4 : 2.6), -size * 0.3],
        size * 0.2,
        size * 0.17,
      ),
      floppy: limb(
        [side * size * 0.82, size * 0.5, -size * 0.05],
        [side * size * 1.12, -size * 0.6, size * 0.12],
        size * 0.22,
        size * 0.28,
      ),
      huge: egg([side * size * 1.35, size * 0.05, -size * 0.25], [size * 0.85, size * 1.05, size * 0.13]),
    }
    clay.add(shape[ears], coat, size * 0.2)
  }
  if (kind === 'elephant') {
    // Hangs down from the face and curls forward at the tip. At 0.43 per head size, the tip lies
    // about 1.25 metres below the middle of the head, which leaves it roughly 0.94 above the
    // ground.
    const trunk: Vector[] = [
      [0, -size * 0.2, size * 0.8],
      [0, -size * 1.1, size * 1.25],
      [0, -size * 2.3, size * 1.15],
      [0, -size * 2.9, size * 1.5],
    ]
    // Each piece is thinner than the one before, in head sizes: 0.38 to 0.31, 0.30 to 0.24, then
    // 0.22 to 0.17.
    for (let index = 1; index < trunk.length; index++)
      clay.add(
        limb(trunk[index - 1]!, trunk[index]!, size * (0.46 - index * 0.08), size * (0.38 - index * 0.07)),
        coat,
        size * 0.25,
      )
  }
  clay.into(mesh, size * 0.062, fur)
  if (kind === 'lion') {
    // The mane is a large egg behind the face, with 24 ripples around the z axis as strands.
    const mane = new Clay()
    mane.add(
      rippled(
        egg([0, -size * 0.1, -size * 0.5], [size * 1.75, size * 1.8, size * 0.95]),
        (x, y) => size * 0.09 * Math.sin(Math.atan2(y, x) * 24),
        size * 0.1,
      ),
      light('#7a4522'),
    )
    // Cuts the front of the mane open, since it is larger than the head and would otherwise cover
    // the face. The cut gets a lighter brown.
    mane.carve(egg([0, 0, size * 0.9], [size * 1.12, size * 1.12, size * 1.3]), size * 0.2, light('#8a5228'))
    mane.into(mesh, size * 0.09, fur)
  }
  // The nose sits at the end of the muzzle; the elephant has its trunk there instead.
  if (kind !== 'elephant') {
    mesh.paint([0.012, 0.01, 0.012], { gloss: 0.7, sheltered: true })
    ball(mesh, [0, nose[1] + size * 0.14, nose[2] + size * 0.2], [size * 0.16, size * 0.115, size * 0.1], 14)
  }
  // Kinds without a colour of their own have dark brown eyes.
  const iris = light(
    { cat: '#b7c24a', wolf: '#e0b34a', fox: '#b87a2a', lion: '#d9a23c' }[kind as string] ?? '#3a2415',
  )
  // Horse and deer have their eyes at the sides of the head, wider apart and further back. The
  // others look forward with both eyes.
  const apart = muzzle > 0.9 && (kind === 'horse' || kind === 'deer') ? 0.66 : 0.47
  for (const side of [-1, 1]) {
    eye(
      mesh,
      [side * size * apart, size * 0.2, size * (apart > 0.6 ? 0.52 : 0.83)],
      size * (kind === 'cat' ? 0.215 : kind === 'elephant' ? 0.09 : 0.165),
      iris,
    )
  }
  if (kind === 'deer') {
    const horn = new Clay()
    const bone = light('#b8a078')
    for (const side of [-1, 1]) {
      // The main beam of one antler, from the skull outwards, up and forward again. It ends 5.6
      // head sizes up, which is 0.56 metres for the deer.
      const beam: Vector[] = [
        [side * size * 0.35, size * 0.85, 0],
        [side * size * 1.5, size * 2.6, -size * 0.7],
        [side * size * 2, size * 4.4, size * 0.1],
        [side * size * 1.5, size * 5.6, size * 0.9],
      ]
      for (let index = 1; index < beam.length; index++)
        horn.add(limb(beam[index - 1]!, beam[index]!, size * 0.14, size * 0.1), bone, size * 0.05)
      // Each tine names the beam point it grows from, how far it rises and how far it leans out,
      // the latter in half head sizes. A negative lean points inwards, so the third point carries
      // one tine to each side.
      for (const [from, up, out] of [
        [1, 1.1, 1.2],
        [2, 0.9, -0.9],
        [2, 1.2, 1],
      ] as const) {
        const [x, y, z] = beam[from]!
        horn.add(
          limb(
            [x, y, z],
            [x + side * out * size * 0.5, y + up * size, z + size * 0.8],
            size * 0.1,
            size * 0.03,
          ),
          bone,
          size * 0.05,
        )
      }
    }
    horn.into(mesh, size * 0.06, { gloss: 0.2 })
  }
  return mesh
}

function fourLegged(kind: Animal, build: Build, own?: Colour): Figure {
  // Trunk, legs, neck and tail go into one clay so that their joints can merge. Mane and head are
  // added to the mesh afterwards, in the body's own coordinates, and so turn along with it at the
  // end.
  const { high, long, thick, legs, neck, proud, tail } = build
  const coat = own ?? light(build.colour)
  const pale = own ? mixed(own, [0.85, 0.8, 0.72], 0.55) : light(build.belly)
  const mesh = new Mesh()
  const clay = new Clay()
  const trunk = high - thick * 0.85
  // Shoulder and hip lie at 0.42 of the length on either side of the middle, so the origin is
  // under the belly and the animal turns about its centre.
  const [front, back] = [long * 0.42, -long * 0.42]
  clay.add(limb([0, trunk, back], [0, trunk + thick * 0.12, front], thick * 0.96, thick), coat, thick * 0.5)
  // The underside, half way between coat and belly colour, which softens the change between them.
  clay.add(
    egg([0, trunk - thick * 0.2, 0], [thick * 0.86, thick * 0.9, long * 0.4]),
    mixed(coat, pale, 0.5),
    thick * 0.6,
  )
  for (const side of [-1, 1]) {
    const dark = kind === 'fox' ? light('#2c1f1a') : dimmed(coat, 0.72)
    const x = side * thick * 0.6
    // Upper front leg, from the trunk to a knee at 0.45 of the trunk's height. It is wide at the
    // top, to pass for a shoulder, and down to leg thickness at the knee.
    clay.add(
      limb(
        [x, trunk, front - thick * 0.1],
        [x, trunk * 0.45, front + legs * side * 0.6],
        thick * 0.45,
        legs * 1.05,
      ),
      coat,
      thick * 0.4,
    )
    clay.add(
      limb(
        [x, trunk * 0.45, front + legs * side * 0.6],
        [x, legs * 0.9, front + legs * side * 1.5],
        legs * 1.05,
        legs * 0.9,
      ),
      dark,
      legs,
    )
    // The hind leg bends backwards: its joint lies 1.6 leg thicknesses behind the hip, and the
    // lower part comes forward again from there.
    clay.add(
      limb([x, trunk, back], [x, trunk * 0.5, back - legs * 1.6], thick * 0.6, legs * 1.15),
      coat,
      thick * 0.4,
    )
    clay.add(
      limb(
        [x, trunk * 0.5, back - legs * 1.6],
        [x, legs * 0.9, back - legs * side * 0.8],
        legs * 1.1,
        legs * 0.9,
      ),
      dark,
      legs,
    )
    // One front and one hind paw for this side. Each repeats the end of its lower leg and adds 0.6
    // leg thicknesses, so that the paw points forward.
    for (const z of [front + legs * side * 1.5 + legs * 0.6, back - legs * side * 0.8 + legs * 0.6]) {
      clay.add(egg([x, legs * 0.75, z], [legs * 1.15, legs * 0.8, legs * 1.5]), dark, legs * 0.6)
    }
  }
  // Where the neck ends and the head is attached. For the horse, height is 1.195 + 0.15 + 0.627 =
  // 1.972, and z is about 1.08.
  const top: Vector = [
    0,
    trunk + thick * 0.5 + neck * proud,
    front + thick * 0.55 + neck * (1.05 - proud * 0.55),
  ]
  clay.add(limb([0, trunk + thick * 0.25, front], top, thick * 0.78, build.head * 0.74), coat, thick * 0.45)
  // A cat carries its tail up by its full shoulder height; the other thin tails rise by 0.35 of
  // it. Tails lean to one side, except the short and the hair ones, which stay in the middle.
  const ends: Record<Build['tail'], Vector[]> = {
    thin: [
      [0, trunk + thick * 0.5, back - thick * 0.8],
      [thick, trunk + thick * 0.3, back - long * 0.55],
      [thick * 1.8, trunk + high * (kind === 'cat' ? 1 : 0.35), back - long * 0.7],
    ],
    bushy: [
      [0, trunk + thick * 0.4, back - thick * 0.8],
      [thick * 0.9, trunk - thick * 0.4, back - long * 0.45],
      [thick * 1.6, trunk * 0.7, back - long * 0.8],
    ],
    short: [
      [0, trunk + thick * 0.4, back - thick * 0.85],
      [0, trunk + thick * 0.5, back - thick * 1.25],
    ],
    hair: [
      [0, trunk + thick * 0.6, back - thick * 0.9],
      [0, trunk * 0.75, back - thick * 1.7],
      [0, trunk * 0.3, back - thick * 1.7],
    ],
  }
  const curve = ends[tail]
  // Thin tails are measured by the legs, the others by the trunk.
  const width = { thin: legs * 0.55, bushy: thick * 0.62, short: thick * 0.3, hair: thick * 0.28 }[tail]
  for (let index = 1; index < curve.length; index++) {
    clay.add(
      limb(
        curve[index - 1]!,
        curve[index]!,
        width * (tail === 'bushy' && index === 1 ? 0.5 : 1),
        width * 0.8,
      ),
      tail === 'bushy' && index === 2 ? pale : coat,
      width,
    )
  }
  clay.into(mesh, Math.max(high, long) / 85, fur)
  // Made apart from the body, with a fixed step and a different gloss. Its locks follow the neck
  // up to 0.35 trunk thicknesses above `top`, which is about 2.08 metres.
  if (kind === 'horse') {
    const mane = new Clay()
    for (let lock = 0; lock < 9; lock++) {
      const share = lock / 8
      const y = trunk + thick * 0.7 + (top[1] - trunk - thick * 0.35) * share
      const z = front - thick * 0.45 + (top[2] - front - thick * 0.1) * share
      mane.add(
        limb([0, y, z], [thick * 0.42, y - thick * 0.55, z + thick * 0.06], thick * 0.15, thick * 0.06),
        light('#2b1a12'),
        0.03,
      )
    }
    mane.into(mesh, 0.018, { gloss: 0.25 })
  }
  // Added only now because the head brings its own paint and eyes. Turning it back by 0.42 makes
  // the animal look more towards the viewer than its body does.
  mesh.add(furryHead(kind, build, coat, pale), { at: top, turn: -0.42 })
  const whole = new Mesh().add(mesh, { turn: 0.78 })
  // Leaves 1.6 head sizes above the neck, just enough for pointed ears, which end at 1.55. The
  // horse comes to 1.972 + 0.248 = 2.22 metres.
  const height = top[1] + build.head * 1.6
  return { mesh: whole, eyes: top[1], height, hand: [0, high * 1.1, 0] }
}

/** Skin between long fingers, spread upwards. */
function wing(mesh: Mesh, side: number, root: Vector, span: number, colour: Colour): void {
  // One wing as a hand: an arm from `root` to the wrist, five fingers spreading from there, and
  // skin between them. `side` is 1 or -1 and mirrors it. Lengths are shares of `span`, so with 2.6
  // the first tip lies 2.65 metres out and 1.61 up.
  const wrist: Vector = [root[0] + side * span * 0.42, root[1] + span * 0.5, root[2] - span * 0.08]
  const tips = (
    [
      [1.02, 0.62],
      [1.1, 0.16],
      [0.92, -0.2],
      [0.6, -0.38],
      [0.16, -0.3],
    ] as const
  ).map(([out, up]): Vector => [root[0] + side * span * out, root[1] + span * up, root[2] - span * 0.22])
  const bones = new Clay().add(limb(root, wrist, 0.085, 0.05), colour)
  // The fingers start thinner than the arm ends and run out almost to a point.
  for (const tip of tips) bones.add(limb(wrist, tip, 0.036, 0.012), colour, 0.03)
  bones.into(mesh, 0.03, { gloss: 0.3 })
  // Light shines through the skin, unlike the bones. The paint holds for all the faces below.
  mesh.paint(mixed(colour, light('#a8452e'), 0.55), { translucent: 0.8, gloss: 0.2 })
  // Each pair of neighbouring fingers gets a fan of six triangles around the wrist.
  for (let index = 1; index < tips.length; index++) {
    const [a, b] = [tips[index - 1]!, tips[index]!]
    // The edge hangs in between the fingers.
    const hem = Array.from({ length: 7 }, (_, step): Vector => {
      const share = step / 6
      // The sag is 0 at both tips and largest in the middle, at 0.17 of the way to the wrist.
      // Neighbouring pieces of skin therefore still meet exactly at the finger.
      const sag = Math.sin(share * Math.PI) * 0.17
      const part = (axis: 0 | 1 | 2) => a[axis] + (b[axis] - a[axis]) * share + (wrist[axis] - a[axis]) * sag
      return [part(0), part(1), part(2)]
    })
    for (let step = 1; step < hem.length; step++) face(mesh, wrist, hem[step - 1]!, hem[step]!)
  }
  // Closes the gap between the arm, the last finger and the body.
  face(mesh, root, wrist, tips.at(-1)!)
}

function dragon(colour: Colour): Figure {
  const mesh = new Mesh()
  const clay = new Clay()
  const belly = mixed(colour, light('#e6cf8f'), 0.65)
  // Runs from the tip of the tail over the back to the head. `thick` gives the thickness at the
  // same points, so both lists need the same length and order.
  const spine: Vector[] = [
    [0.9, 0.2, -2.6],
    [0.55, 0.35, -1.7],
    [0, 0.95, -0.8],
    [0, 1.25, 0.1],
    [0, 1.75, 0.62],
    [0, 2.5, 0.75],
    [0, 2.95, 1.1],
  ]
  const thick = [0.05, 0.16, 0.38, 0.45, 0.27, 0.18, 0.17]
  for (let index = 1; index < spine.length; index++) {
    clay.add(limb(spine[index - 1]!, spine[index]!, thick[index - 1]!, thick[index]), colour, 0.18)
  }
  // A lighter egg in front of and below the back forms the chest and belly.
  clay.add(egg([0, 1.05, 0.2], [0.34, 0.42, 0.42]), belly, 0.2)
  // Per side: a front and a hind leg in two pieces, a foot under each, and one horn.
  for (const side of [-1, 1]) {
    clay
      .add(limb([side * 0.28, 1, 0.35], [side * 0.42, 0.5, 0.55], 0.17, 0.11), colour, 0.12)
      .add(limb([side * 0.42, 0.5, 0.55], [side * 0.42, 0.08, 0.7], 0.1, 0.085), colour, 0.06)
    clay
      .add(limb([side * 0.3, 0.85, -0.65], [side * 0.52, 0.5, -0.4], 0.28, 0.15), colour, 0.14)
      .add(limb([side * 0.52, 0.5, -0.4], [side * 0.5, 0.08, -0.5], 0.13, 0.1), colour, 0.08)
    for (const [x, z] of [
      [0.42, 0.82],
      [0.5, -0.36],
    ] as const)
      clay.add(egg([side * x, 0.075, z], [0.12, 0.07, 0.18]), colour, 0.06)
    clay.add(limb([side * 0.13, 3.1, 0.98], [side * 0.26, 3.48, 0.7], 0.055, 0.012), light('#e8dcc0'), 0.02)
  }
  clay
    .add(egg([0, 2.98, 1.16], [0.22, 0.2, 0.27]), colour, 0.1)
    .add(limb([0, 2.9, 1.3], [0, 2.8, 1.68], 0.155, 0.1), colour, 0.1)
  // Fourteen spikes at equal steps of the spine's index, not of its length. Spike 7 has place 2.8,
  // so it stands 0.8 of the way from point 2 to point 3.
  for (let spike = 1; spike < 15; spike++) {
    const place = (spike / 15) * (spine.length - 1)
    const [from, to] = [spine[Math.floor(place)]!, spine[Math.min(spine.length - 1, Math.floor(place) + 1)]!]
    const share = place % 1
    // Raised by 0.8 of the nearest point's thickness, and set back a little, so that the spike
    // starts near the surface rather than inside the body. Near point 3 that is 0.45 * 0.8 = 0.36.
    const at: Vector = [
      from[0] + (to[0] - from[0]) * share,
      from[1] + (to[1] - from[1]) * share + thick[Math.round(place)]! * 0.8,
      from[2] + (to[2] - from[2]) * share - thick[Math.round(place)]! * 0.35,
    ]
    clay.add(limb(at, [at[0], at[1] + 0.16, at[2] - 0.11], 0.05, 0.008), light('#c9a04e'), 0.02)
  }
  clay.into(mesh, 0.032, { gloss: 0.38, pattern: 'cloth' })
  // Eyes and wings are drawn on the mesh itself, after the body's clay has become part of it.
  // `wing` sets its own paint, so the glint left by `eye` doesn't reach the skin.
  for (const side of [-1, 1]) {
    eye(mesh, [side * 0.155, 3.05, 1.33], 0.045, light('#f2b32e'))
    wing(mesh, side, [side * 0.22, 1.6, -0.1], 2.6, colour)
  }
  // Fixed metres, as the dragon has no table of proportions. The height of 3.5 just covers the
  // horns, which end at 3.48.
  return { mesh: new Mesh().add(mesh, { turn: 0.4 }), eyes: 2.5, height: 3.5, hand: [0, 2, 0] }
}

function bird(kind: Animal, colour: Colour): Figure {
  const mesh = new Mesh()
  const clay = new Clay()
  const owl = kind === 'owl'
  // A raven stays almost black below, while other birds get a clearly lighter breast.
  const pale = mixed(colour, [0.9, 0.85, 0.75], kind === 'raven' ? 0.06 : 0.6)
  // Makes the owl broader but not taller: only widths and depths are multiplied by it.
  const size = owl ? 1.25 : 1
  clay
    .add(egg([0, 0.17, 0], [0.085 * size, 0.12, 0.095 * size]), colour)
    .add(egg([0, 0.15, 0.035], [0.07 * size, 0.1, 0.07]), pale, 0.03)
  clay.add(egg([0, 0.31, 0.03], [0.062 * size, 0.06, 0.064 * size]), colour, 0.05)
  clay.add(limb([0, 0.12, -0.07], [0, 0.02, -0.22], 0.045, 0.025), dimmed(colour, 0.7), 0.04)
  for (const side of [-1, 1]) {
    // The folded wing lies flat against the body, with fine ripples for feathers. They are 0.003
    // high, which is less than the step of 0.0042 used for the body.
    const folded = egg([side * 0.079 * size, 0.17, -0.03], [0.022, 0.1, 0.1])
    clay.add(
      rippled(folded, (_x, y, z) => 0.003 * Math.sin(y * 190 + z * 90), 0.004),
      dimmed(colour, 0.78),
      0.012,
    )
    // The owl alone gets pale discs around its eyes and two tufts on its head.
    if (owl)
      clay
        .add(egg([side * 0.034, 0.315, 0.085], [0.036, 0.036, 0.014]), pale, 0.006)
        .add(limb([side * 0.045, 0.35, 0.04], [side * 0.065, 0.405, 0.035], 0.016, 0.004), colour, 0.01)
  }
  clay.into(mesh, 0.0042, fur)
  // An owl's beak is short and points down, from 0.3 to 0.275 in height; other beaks reach forward
  // to 0.15.
  const beak = new Clay().add(
    limb(
      [0, owl ? 0.3 : 0.305, 0.085 * (owl ? 1.1 : 1)],
      [0, owl ? 0.275 : 0.295, owl ? 0.112 : 0.15],
      0.016,
      0.004,
    ),
    light(kind === 'raven' ? '#2b2a2c' : '#d9912f'),
  )
  beak.into(mesh, 0.003, { gloss: 0.5 })
  for (const side of [-1, 1]) {
    // The owl's eyes sit in front, on the discs, and are larger; other birds have small ones at
    // the sides.
    eye(
      mesh,
      owl ? [side * 0.034, 0.317, 0.098] : [side * 0.047, 0.325, 0.062],
      owl ? 0.017 : 0.0105,
      light(owl ? '#f0a828' : '#3a2a1a'),
    )
    // Needed again for each side, because `eye` has just left the glowing white of the glint.
    mesh.paint(light('#c98a3a'), { gloss: 0.3 })
    ball(mesh, [side * 0.032, 0.03, 0.02], [0.008, 0.045, 0.008], 8)
    ball(mesh, [side * 0.032, 0.004, 0.035], [0.016, 0.006, 0.03], 8)
  }
  // The mesh is enlarged by 1.25 but the measures are not, so they are given at the final size: an
  // eye at 0.325 ends up at 0.406, hence `eyes: 0.4`.
  return {
    mesh: new Mesh().add(mesh, { turn: 0.45, scale: 1.25 }),
    eyes: 0.4,
    height: 0.5,
    hand: [0, 0.5, 0],
  }
}

/**
 * Whale and fish share one body of the same length and differ in tail, fins and eyes. Their true
 * size comes from the scale at the end, so the numbers before it are not metres.
 */
function fish(whale: boolean, colour: Colour): Figure {
  const mesh = new Mesh()
  const clay = new Clay()
  const pale = mixed(colour, [0.9, 0.92, 0.92], 0.8)
  clay
    .add(egg([0, 0.5, 0], [0.3, whale ? 0.33 : 0.38, 1]), colour)
    .add(egg([0, 0.36, 0.12], [0.25, 0.24, 0.84]), pale, 0.12)
  clay.add(limb([0, 0.52, -0.7], [0, 0.6, -1.3], 0.16, 0.05), colour, 0.15)
  for (const side of [-1, 1]) {
    // A whale's flukes lie flat, one to each side; a fish has an upright tail, where `side` means
    // above and below.
    clay.add(
      whale
        ? egg([side * 0.24, 0.66, -1.42], [0.26, 0.03, 0.13])
        : egg([0, 0.6 + side * 0.2, -1.4], [0.028, 0.22, 0.16]),
      colour,
      0.06,
    )
    clay.add(egg([side * 0.36, 0.32, 0.2], [0.22, 0.028, 0.11]), dimmed(colour, 0.8), 0.04)
  }
  // The back fin is short on a whale and runs along much of the back on a fish.
  clay.add(egg([0, 0.88, -0.2], [0.024, 0.14, whale ? 0.12 : 0.34]), dimmed(colour, 0.8), 0.05)
  clay.into(mesh, 0.022, { gloss: 0.55 })
  for (const side of [-1, 1]) eye(mesh, [side * 0.235, 0.5, 0.66], whale ? 0.022 : 0.06, light('#2a2018'))
  // Eye level and height are scaled here as well, because the mesh's scale doesn't reach them. The
  // whale gets 2.5 and 5 metres, the fish 0.175 and 0.35.
  const scale = whale ? 5 : 0.35
  return {
    mesh: new Mesh().add(mesh, { turn: 0.95, scale }),
    eyes: 0.5 * scale,
    height: scale,
    hand: [0, scale, 0],
  }
}
