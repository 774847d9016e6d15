import { between, minus, plus, type Vector } from '@/frontend/lib/space/vector'
import { dimmed, mixed } from './colour'
import type { Idea } from './idea'
import { buildLandmark } from './landmarks/all-landmarks'
import type { Built } from './landmarks/built'
import type { View } from './render/camera'
import type { Development } from './render/develop'
import type { Lamp, Light } from './render/light'
import { Mesh } from './render/mesh'
import type { Scene } from './render/scene'
import { buildPlace, settingOf } from './scenery/all-sceneries'
import { developmentOf, isDark, isWhite, lightOf } from './scenery/lighting'
import type { World } from './scenery/world'
import { subjectOf } from './subjects/all-subjects'
import { framingOf } from './subjects/subject'
import { viewOf, wideView } from './view'
import type { Landmark, Setting } from './words/settings'

export interface Composition {
  scene: Scene
  development: Development
  /** What kind of place it is; none is a mere backdrop. */
  setting?: Setting
  /** Where figures of given pictures stand, and how tall the first is. */
  stage: { feet: Vector; height: number }
}

export interface Staging {
  /** The subject without a place around it. */
  alone?: boolean
  /** The subject is put in later, from a given picture. */
  given?: boolean
}

/** Decides what stands where and how the camera sees it. `shape` is the picture's width by its height. */
export function compose(idea: Idea, shape: number, { alone, given }: Staging = {}): Composition {
  if (given && idea.people.length === 0) idea.people.push({ callings: ['person'], count: 1, told: '' })
  const subject = subjectOf(idea)
  const setting = settingOf(idea, subject !== undefined)
  const world = buildPlace(idea, setting)
  const light = world.indoors ? lightInside(idea, world.indoors) : lightOf(idea)
  light.lamps.push(...world.lamps)
  if (world.airless) Object.assign(light, vacuum)
  const mesh = alone && (subject || idea.landmarks.length > 0) ? new Mesh() : world.mesh
  const isEmpty = mesh !== world.mesh
  const behind = idea.landmarks.filter((landmark) => landmark !== subject?.landmark)
  placeLandmarks(idea, behind, world, mesh, light, subject === undefined, shape)

  const view = subject ? viewOf(idea, world, subject, shape, alone) : wideView(idea, world, shape)
  const away = subject ? moveBack(view, world) : 0
  const ground = world.floor(0, -away)
  const middle: Vector = subject ? [0, subject.height * 0.6, -away] : between(view.eye, view.target, 0.6)
  const development = developmentOf(idea)
  // Under a roof or without air, the hour changes less.
  if (world.airless) development.exposure = 0.8
  if (world.indoors) development.exposure = isDark(idea) ? 1.35 : 0.95
  const close = subject && subject.height < 3 && framingOf(idea, subject) !== 'wide'
  if (close && !alone) {
    development.focus = Math.hypot(...minus(view.eye, middle))
    development.blur = Math.max(0.25, Math.min(0.95, 2.6 / (development.focus + 0.6)))
  }
  const outside = !world.indoors && !isEmpty
  const wet = outside && (idea.weather === 'rain' || idea.weather === 'storm' || idea.touches.includes('wet'))
  const scene: Scene = {
    mesh,
    light: isEmpty ? { ...light, haze: 1e6, clouds: 0, stars: 0, disc: undefined } : light,
    view,
    bare: alone,
    middle,
    shadowRadius: subject ? Math.max(subject.height * 3.2, close ? 5 : 26) : 42,
    waterLevel: isEmpty ? undefined : (world.waterLevel ?? (wet ? 0 : undefined)),
    snow: outside && isWhite(idea) ? 0.9 : 0,
    wet: wet ? 0.85 : 0,
  }
  const feet: Vector = [0, ground + (subject?.lift ?? 0), -away]
  if (subject) {
    light.lamps.push(
      ...(subject.lamps ?? []).map((lamp) => ({ ...lamp, at: plus(lamp.at, feet) })),
      fillLight(view, light, middle, isDark(idea)),
    )
    scene.subjectFrom = mesh.triangleCount
    const placed = { at: feet, turn: subject.turn }
    if (given) scene.standIn = new Mesh().add(subject.mesh, placed)
    else mesh.add(subject.mesh, placed)
  }
  return { scene, development, setting, stage: { feet, height: subject?.height ?? 1.7 } }
}

/** Places end behind the viewer: for something large, the subject steps back instead of the camera. Gives the metres. */
function moveBack(view: View, world: World): number {
  const away = Math.max(0, view.eye[2] - 11)
  const rise = world.floor(0, -away) - world.floor(0, 0)
  view.eye = plus(view.eye, [0, rise, -away])
  view.target = plus(view.target, [0, rise, -away])
  return away
}

function placeLandmarks(
  idea: Idea,
  landmarks: readonly Landmark[],
  world: World,
  mesh: Mesh,
  light: Light,
  isMain: boolean,
  shape: number,
): void {
  let first: Standing | undefined
  for (const landmark of landmarks.slice(0, 2)) {
    const { mesh: built, reach, height, floats, lamps = [] } = buildLandmark(idea, landmark)
    if (world.indoors && reach > world.landmark.room) continue
    const side = idea.random() > 0.5 ? 1 : -1
    const [x, z] = isMain
      ? first && Math.min(first.reach, reach) >= 3
        ? besideFirst(first, reach)
        : mainPlace(world, { reach, height, floats }, side, shape)
      : reach < 3
        ? [side * 2.3, -2.6]
        : placeBehind(idea, world, { reach, height }, shape)
    first ??= { x, z, reach }
    const { count = 1 } = idea.named[landmark] ?? {}
    for (let number = 0; number < Math.min(count, 4); number++) {
      const [across, back] = [x - Math.sign(x || 1) * number * reach * 1.7, z - number * reach * 0.9]
      // A bridge stands in the water, not on its bed.
      const ground = Math.max(world.floor(across, back), (world.waterLevel ?? -Infinity) - 0.4)
      const at: Vector = [across, floats === undefined ? ground : (world.waterLevel ?? ground) + floats, back]
      mesh.add(built, { at })
      if (isDark(idea)) light.lamps.push(...lamps.map((lamp) => ({ ...lamp, at: plus(lamp.at, at) })))
    }
  }
}

const streets = new Set<Setting>(['town', 'city', 'harbour'])

/** Where a landmark stands behind the subject. That of a known place comes near enough to be recognised, also a hut. */
function placeBehind(
  { place, settings }: Idea,
  { landmark, floor, waterLevel = -Infinity }: World,
  { reach, height }: Pick<Built, 'reach' | 'height'>,
  shape: number,
): [x: number, z: number] {
  const [x, , z] = landmark.at
  const usual: [number, number] = [x * Math.min(1, shape / 1.5), Math.max(z, -60)]
  const near = -height * 2 - reach
  if (!place || near < usual[1] || settings.some((setting) => streets.has(setting))) return usual
  const aside = Math.sign(x || 1) * Math.max(reach, Math.abs((x * near) / z))
  return floor(aside, near) > waterLevel ? [aside, near] : usual
}

interface Standing {
  x: number
  z: number
  reach: number
}

/** Of two landmarks, neither hides the other. */
const besideFirst = (first: Standing, reach: number): [x: number, z: number] => [
  first.x - Math.sign(first.x || 1) * (first.reach + reach) * 0.9,
  first.z - reach * 0.5,
]

/** Where a landmark stands that the picture is about: near enough to fill it, and not at its edge. */
function mainPlace(
  { landmark: { at } }: World,
  { reach, height, floats }: Pick<Built, 'reach' | 'height' | 'floats'>,
  side: number,
  shape: number,
): [x: number, z: number] {
  if (reach > 12) return [0, -height * 1.9 - reach * 1.4]
  if (floats !== undefined && height < 12) return [side * 1.5, 4 - height * 2.2]
  if (reach < 3) return [side * 0.6, -1]
  return [at[0] * Math.min(1, shape / 1.5), Math.max(at[2], -height * 1.9 - 6)]
}

/** Faces must not drown when the sun stands behind them: photographers hold up a white board. */
function fillLight({ eye }: View, { horizon, sun }: Light, middle: Vector, dark: boolean): Lamp {
  const reach = Math.hypot(...minus(eye, middle)) * 1.1
  const colour = dark ? mixed(sun, [0.34, 0.32, 0.3], 0.85) : mixed(horizon, sun, 0.25)
  return {
    at: plus(eye, [reach * 0.75, reach * 0.45, -reach * 0.25]),
    colour: dimmed(colour, dark ? 3.3 : 1.05),
    reach,
  }
}

const vacuum: Partial<Light> = {
  sun: [3, 2.9, 2.7],
  softness: 0.02,
  disc: undefined,
  zenith: [0.012, 0.012, 0.02],
  horizon: [0.012, 0.013, 0.022],
  glow: [0, 0, 0],
  bounce: [0.12, 0.115, 0.11],
  clouds: 0,
  stars: 1,
  haze: 1e6,
}

/** Under a roof, the sky's light is that of the walls. */
function lightInside(idea: Idea, { light, sun, direction }: NonNullable<World['indoors']>): Light {
  return {
    ...lightOf(idea),
    direction,
    sun,
    softness: 0.12,
    disc: undefined,
    zenith: light,
    horizon: light,
    glow: [0, 0, 0],
    bounce: dimmed(light, 0.8),
    clouds: 0,
    stars: 0,
    haze: 60,
    hazeColour: light,
  }
}
