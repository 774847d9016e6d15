/*
 * Turns an idea into a scene, with its mesh, light and camera, and the settings for developing it.
 * `compose` first picks the subject, since the scenery depends on whether there is one, then adds
 * landmarks and lamps, and finally places the camera and the subject. With a subject, the camera
 * is fitted to its size; without one, it starts from the view that the world suggests. The steps
 * share `idea.random`, so adding or moving a call to it changes which numbers the later steps get.
 */
import { dimmed } from './colour'
import { animal } from './figures/animals'
import { cast } from './figures/cast'
import { type Figure, person } from './figures/person'
import { makeThing } from './figures/things'
import type { Idea } from './idea'
import type { View } from './render/camera'
import type { Development } from './render/develop'
import { type Colour, Mesh } from './render/mesh'
import type { Scene } from './render/render'
import { between, minus, type Vector } from './render/vector'
import { sceneryOf } from './scenery/all-sceneries'
import { buildLandmark } from './scenery/landmarks'
import { developmentOf, isDark, lightOf } from './scenery/lighting'
import type { World } from './scenery/world'
import { colourOf } from './words/colours'
import type { Animal } from './words/subjects'

export interface Composition {
  scene: Scene
  development: Development
}

/** Decides what stands where and how the camera sees it. `shape` is the picture's width by its height. */
export function compose(idea: Idea, shape: number): Composition {
  const { random } = idea
  const subject = subjectOf(idea)
  const world = sceneryOf(idea, subject !== undefined)(idea)
  const light = lightOf(idea)
  const development = developmentOf(idea)
  // A room replaces the daylight in place: its own light comes from above and from the horizon,
  // and sky features such as clouds, stars and the disc are switched off.
  if (world.indoors) {
    const { light: inside, sun, direction } = world.indoors
    Object.assign(light, {
      direction,
      sun,
      zenith: inside,
      horizon: inside,
      bounce: dimmed(inside, 0.8),
      glow: [0, 0, 0],
      clouds: 0,
      stars: 0,
      haze: 60,
      hazeColour: inside,
      disc: undefined,
    })
    light.softness = 0.12
  }
  light.lamps.push(...world.lamps)
  const { mesh } = world
  // Two landmarks at most. Those with a reach below 3 stand near the origin, beside the subject if
  // there is one; larger ones take the world's landmark place. That place is drawn nearer if it
  // lies too far back: without a subject, a height of 20 limits z to -44, so -80 becomes -44 while
  // -30 stays.
  for (const landmark of idea.landmarks.slice(0, 2)) {
    const built = buildLandmark[landmark](idea)
    const small = built.reach < 3
    const main = subject === undefined
    const side = random() > 0.5 ? 1 : -1
    const at: Vector = small
      ? [side * (main ? 0.6 : 2.3), 0, main ? -1 : -2.6]
      : [world.landmark.at[0], 0, Math.max(world.landmark.at[2], main ? -built.height * 1.9 - 6 : -60)]
    // A floating landmark is measured from the water, or from the ground where the world has no
    // water level.
    const floor =
      built.floats === undefined
        ? world.floor(at[0], at[2])
        : (world.waterLevel ?? world.floor(at[0], at[2])) + built.floats
    mesh.add(built.mesh, { at: [at[0], floor, at[2]] })
    // Placing the mesh doesn't move its lamps, so they get the same offset here. By day they are
    // left out.
    if (isDark(idea)) {
      light.lamps.push(
        ...(built.lamps ?? []).map((lamp) => ({
          ...lamp,
          at: [lamp.at[0] + at[0], lamp.at[1] + floor, lamp.at[2] + at[2]] as Vector,
        })),
      )
    }
  }

  const view = subject ? viewOf(idea, world, subject, shape) : wideView(idea, world, shape)
  if (subject) {
    const { at, turn } = subject
    mesh.add(subject.mesh, { at: [at[0], world.floor(at[0], at[2]) + subject.lift, at[2]], turn })
  }
  const middle: Vector = subject
    ? [subject.at[0], subject.height * 0.6, subject.at[2]]
    : between(view.eye, view.target, 0.6)
  const wet = (idea.weather === 'rain' || idea.weather === 'storm') && !world.indoors
  const close = subject && subject.height < 3 && framingOf(idea, subject) !== 'wide'
  // The focus lies on the subject, and the blur grows as the camera comes near. A distance of 5
  // gives 2.6 / 5.6 = 0.46; about 2.1 or less reaches the limit of 0.95, and 9.8 or more stays at
  // 0.25.
  if (close) {
    const distance = Math.hypot(...minus(view.eye, middle))
    development.focus = distance
    development.blur = Math.max(0.25, Math.min(0.95, 2.6 / (distance + 0.6)))
  }
  // A wet scene without a water level of its own gets one at 0. The shadow radius has a floor of 5
  // for close subjects and 26 for others, and is 42 without a subject.
  return {
    scene: {
      mesh,
      light,
      view,
      middle,
      shadowRadius: subject ? Math.max(subject.height * 3.2, close ? 5 : 26) : 42,
      waterLevel: world.waterLevel ?? (wet ? 0 : undefined),
      snow: idea.weather === 'snow' && !world.indoors ? 0.9 : 0,
      wet: wet ? 0.85 : 0,
    },
    development,
  }
}

interface Subject extends Pick<Figure, 'mesh' | 'eyes' | 'height'> {
  kind: 'person' | 'animal' | 'thing'
  at: Vector
  /**
   * In radians; `Math.PI` shows the back.
   */
  turn: number
  /** Metres above the ground. */
  lift: number
}

/**
 * People come before animals, and animals before things; only the first of each counts. Undefined
 * means that the place itself is the picture.
 */
function subjectOf(idea: Idea): Subject | undefined {
  const { roles, animals, things, random } = idea
  const [role] = roles
  const [beast] = animals
  const [thing] = things
  if (role) {
    const fine = framingOf(idea, { kind: 'person' }) !== 'wide'
    const look = cast(idea, role)
    // The gesture has to be set before `person` builds the figure, because the thing is placed at
    // the hand that it returns.
    if (thing) look.gesture = 'holds'
    const figure = person(look, fine)
    const mesh = new Mesh().add(figure.mesh)
    if (thing) {
      const [x, y, z] = figure.hand
      // How far the thing's origin lies below the hand, so that a staff is gripped well above its
      // foot and a lantern hangs.
      const drop = { lantern: 0.36, umbrella: 0.12, sword: 0.1, staff: 0.95 }[thing as string] ?? 0.02
      mesh.add(makeThing[thing](undefined, random), {
        at: [x, y - drop, z + 0.02],
        scale: thing === 'staff' || thing === 'sword' || thing === 'umbrella' ? 1 : 0.8,
      })
    }
    // The companion keeps the usual colour of its kind and stands further aside the taller it is.
    if (beast) mesh.add(animal(beast).mesh, { at: [0.85 + animal(beast).height * 0.3, 0, 0.15] })
    return {
      ...figure,
      mesh,
      kind: 'person',
      at: [0, 0, 0],
      turn: idea.angle === 'behind' ? Math.PI : idea.angle === 'side' ? 1.35 : (random() - 0.5) * 0.5,
      lift: 0,
    }
  }
  if (beast) {
    const figure = animal(beast, coatOf(idea, beast))
    // Swimmers hang above the ground by a tenth of their height.
    const swims = beast === 'whale' || beast === 'fish'
    return {
      ...figure,
      kind: 'animal',
      at: [0, 0, 0],
      turn: (random() - 0.5) * 0.5,
      lift: swims ? figure.height * 0.1 : 0,
    }
  }
  // A thing is the subject only if no landmark is named and there is no setting either, unless a
  // close picture is asked for.
  if (thing && idea.landmarks.length === 0 && (idea.settings.length === 0 || idea.framing === 'close')) {
    const mesh = new Mesh()
    mesh.add(makeThing[thing](idea.colours[0] ? colourOf(idea.colours[0]) : undefined, random), {
      turn: 0.35,
    })
    // The points are stored as x, y, z in turn, so index % 3 === 1 picks the heights. The cut at
    // `pointCount` leaves out the unused rest of the buffer.
    const top = Math.max(
      ...mesh.points.subarray(0, mesh.pointCount * 3).filter((_, index) => index % 3 === 1),
    )
    return { mesh, eyes: top * 0.55, height: top, kind: 'thing', at: [0, 0, 0], turn: 0, lift: 0 }
  }
  return undefined
}

/** "A red fox" has the colour that foxes have. */
function coatOf({ colours, text }: Idea, beast: Animal): Colour | undefined {
  const [colour] = colours
  const usual = { fox: /red|orange/, bear: /brown/, elephant: /grey/, lion: /gold|yellow/ }[beast as string]
  // Near the start of the text, a word such as "eyes" or "sky" suggests that the colour belongs to
  // that instead, so the coat stays as usual. "A blue fox" does become blue.
  return colour && !usual?.test(colour) && !/eyes|sky|background/.test(text.slice(0, 90))
    ? colourOf(colour)
    : undefined
}

/** Without a word about it, people are shown to the waist, and small in a place that was described. */
function framingOf(idea: Idea, { kind }: Pick<Subject, 'kind'>): NonNullable<Idea['framing']> {
  // Needs no more than the kind, so `subjectOf` can ask before the figure exists.
  if (idea.framing) return idea.framing
  if (kind !== 'person') return 'full'
  return idea.settings.length > 0 || idea.landmarks.length > 0 ? 'full' : 'medium'
}

function viewOf(idea: Idea, world: World, subject: Subject, shape: number): View {
  const { random, angle } = idea
  const { eyes, height, kind } = subject
  const framing = framingOf(idea, subject)
  // How much of the world's height the picture holds around the subject.
  const size =
    kind === 'person'
      ? { close: 0.56, medium: 0.98, full: height * 1.38, wide: height * 3.4 }[framing]
      : height * { close: 1.1, medium: 1.45, full: 1.75, wide: 5 }[framing]
  const centre =
    kind === 'person'
      ? { close: eyes - 0.05, medium: eyes - 0.22, full: height * 0.55, wide: height * 1.25 }[framing]
      : height * (framing === 'wide' ? 1.4 : 0.52)
  const opening = { close: 0.42, medium: 0.5, full: 0.62, wide: 0.8 }[framing]
  // In a picture narrower than 0.78 the width is what runs short, so the span grows: a shape of
  // 0.5 makes it 1.56 times as large.
  const span = size * Math.max(1, 0.78 / shape)
  // From the span and the opening follows how far back the camera stands: a person at medium
  // framing gives 0.49 / tan(0.25), about 1.92 metres.
  const distance = span / 2 / Math.tan(opening / 2)
  const floor = world.floor(0, 0)
  // A little aside, where there is room for it: the eye wanders through the picture.
  const aside =
    shape > 1.2 ? (random() > 0.5 ? 1 : -1) * span * shape * (framing === 'close' ? 0.07 : 0.13) : 0
  // The camera's elevation in radians. Angles not listed here, such as the ones from the side, get
  // nearly eye level, and things are seen somewhat from above.
  const rise =
    { low: -0.42, high: 0.62, 'birds-eye': 1.42 }[angle as string] ??
    (kind === 'thing' ? 0.3 : 0.03 + random() * 0.06)
  const around = (random() - 0.5) * 0.3
  // A low angle could put the eye below the ground, so it is held slightly above the floor, and
  // lower still for small subjects.
  const eye: Vector = [
    Math.sin(around) * Math.cos(rise) * distance + aside * 0.4,
    Math.max(floor + Math.min(0.12, height * 0.2), floor + centre + Math.sin(rise) * distance),
    Math.cos(around) * Math.cos(rise) * distance,
  ]
  // The target moves aside in full but the eye only by 0.4 of it, which puts the subject off the
  // centre.
  return { eye, target: [aside, floor + centre, 0], angle: opening, roll: angle === 'dutch' ? 0.26 : 0 }
}

function wideView({ angle, random, framing }: Idea, world: World, shape: number): View {
  const { eye, target, angle: opening } = world.view
  const lifted: Record<string, number> = { high: 9, 'birds-eye': 34, low: -0.9 }
  const up = lifted[angle ?? ''] ?? 0
  const drop = angle === 'birds-eye' ? 30 : angle === 'high' ? 4 : 0
  // The eye stays at least 0.5 above the ground, even from a low angle. The opening suits a shape
  // of 1.7 and widens for narrower pictures: 9:16 would ask for a factor of 1.74 and is held to
  // 1.55.
  return {
    eye: [
      eye[0],
      Math.max(world.floor(eye[0], eye[2]) + 0.5, eye[1] + up),
      eye[2] + (framing === 'wide' ? 1.5 : 0),
    ],
    target: [target[0], target[1] - drop, target[2]],
    angle: 2 * Math.atan(Math.tan(opening / 2) * Math.min(1.55, Math.max(0.82, Math.sqrt(1.7 / shape)))),
    roll: angle === 'dutch' ? 0.2 : (random() - 0.5) * 0.004,
  }
}
