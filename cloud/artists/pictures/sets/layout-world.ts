/*
 * Turns a blocked-out set into one mesh with light, view and development, ready to be rendered.
 * The direction is read as an idea first, because ground, lamps and lighting all follow from it.
 * Each object then becomes a mesh around its own origin, from its model or its shape, and is
 * stretched, turned and moved into the common mesh, while lamps are gathered on the way. Bounds
 * are taken after the last object and before the ground.
 */
import sharp from 'sharp'
import { randomFrom } from '@/cloud/artists/random'
import type { Vector } from '@/frontend/lib/space/vector'
import { dimmed, light } from '../colour'
import type { Composition } from '../compose'
import { type Idea, readIdea } from '../idea'
import { meshOfModel } from '../models/model-mesh'
import type { Lamp } from '../render/light'
import { type Colour, Mesh, type Surface } from '../render/mesh'
import { ground } from '../render/shapes'
import { lamplight } from '../scenery/houses'
import { developmentOf, isDark, isWhite, lightOf } from '../scenery/lighting'
import type { Setting } from '../words/settings'
import { boundsOf, type Described, lookOf, meshOfObject, thingOf } from './layout-object'

/** A set that somebody has blocked out. */
export interface LayoutWorld {
  /** Models name their files. */
  objects: readonly (Described & { model?: string })[]
  /** How the finished scene looks. */
  direction: string
  /** A picture whose colours it takes. */
  style?: string
  seed: number
}

/** The size to which the longest side of a model is brought. */
const modelSize = 1.65

export async function openLayout(
  { objects, direction, style, seed }: LayoutWorld,
  deserted: Partial<Idea>,
): Promise<{ composition: Omit<Composition, 'stage'>; idea: Idea }> {
  const idea = Object.assign(readIdea(direction, seed, 0), deserted)
  // Comes after the given changes to the idea, so the style's colour replaces a palette set there.
  if (style) idea.palette = [await mainColour(style)]
  const mesh = new Mesh()
  const lamps: Lamp[] = []
  const lampColour = dimmed(lamplight(idea), 0.4)
  const surfaces = new Map<string, Surface>()
  for (const [index, object] of objects.entries()) {
    // Chance hangs on the seed and the place in the list: changing one object leaves the others as
    // they were, but removing one alters those after it.
    const random = randomFrom(`${seed} ${index}`)
    const part = (await modelOf(object, direction)) ?? meshOfObject(object, direction, random)
    // A mesh tells a few hundred surfaces apart, and many things have the same ones.
    part.surfaces = part.surfaces.map((surface) => {
      // Equal surfaces of different objects become one and the same here. The key keeps the order
      // of properties, so the same values written in another order stay apart.
      const key = JSON.stringify(surface)
      surfaces.set(key, surfaces.get(key) ?? surface)
      return surfaces.get(key) ?? surface
    })
    mesh.add(placed(part, object))
    const thing = thingOf(object)
    // A fireplace burns by day too, while lanterns and candles give light only in the dark.
    if (object.kind === 'fireplace') lamps.push(fireOf(object))
    else if (isDark(idea) && (thing === 'lantern' || thing === 'candle')) {
      lamps.push({ at: object.position, colour: lampColour, reach: 1.4 })
    }
  }
  // Has to precede the ground, which reaches 300 metres each way and would push the radius beyond
  // 400.
  const { from, to } = boundsOf(mesh)
  const middle = from.map((least, axis) => (least + to[axis]!) / 2) as unknown as Vector
  const radius = Math.hypot(to[0] - from[0], to[1] - from[1], to[2] - from[2]) / 2
  // Nobody has walls built to see nothing of them.
  if (lamps.length === 0 && isDark(idea)) {
    // In a room 6 wide, 3 high and 8 deep, the radius is about 5.2, so the lamp hangs 2.1 above
    // the floor and reaches 3.1.
    lamps.push({
      at: [middle[0], from[1] + (to[1] - from[1]) * 0.7, middle[2]],
      colour: lampColour,
      reach: Math.max(2, radius * 0.6),
    })
  }
  // A centimetre below the lowest point, so that a floor at 0 and the ground never share a plane.
  // A set that hangs higher still gets its ground at -0.01.
  layGround(mesh, idea, Math.min(0, from[1]) - 0.01)
  const lit = lightOf(idea)
  lit.lamps.push(...lamps)
  return {
    idea,
    composition: {
      scene: {
        mesh,
        light: lit,
        view: { eye: [0, 1.6, 8], target: middle, angle: 0.9 },
        middle,
        shadowRadius: Math.max(4, radius * 1.2),
        snow: isWhite(idea) ? 0.9 : 0,
      },
      development: {
        ...developmentOf(idea),
        exposure: developmentOf(idea).exposure * (isDark(idea) ? 1.15 : 1),
      },
    },
  }
}

const soils: Partial<Record<Setting, { colour: string; pattern: 'sand' | 'stones' | 'cobbles' | 'rock' }>> = {
  beach: { colour: '#c9b083', pattern: 'sand' },
  desert: { colour: '#c99a5e', pattern: 'sand' },
  city: { colour: '#77777a', pattern: 'stones' },
  town: { colour: '#8b8075', pattern: 'cobbles' },
  harbour: { colour: '#8b8075', pattern: 'stones' },
  mountains: { colour: '#7d7a72', pattern: 'rock' },
  cave: { colour: '#5d5850', pattern: 'rock' },
}

/** The set stands in the open, on what its surroundings are made of. */
function layGround(mesh: Mesh, { settings }: Idea, height: number): void {
  // The first setting with a soil of its own decides; without one, grass is laid.
  const soil = settings.map((setting) => soils[setting]).find(Boolean)
  mesh.paint(light(soil?.colour ?? '#5f7440'), { pattern: soil?.pattern ?? 'grass' })
  ground(mesh, [-300, 300, -300, 300], 24, () => height)
}

/** A model stands on its object's place as high as on a stage, in its own colours unless others were chosen. */
async function modelOf(object: LayoutWorld['objects'][number], direction: string): Promise<Mesh | undefined> {
  const model = object.model ? await meshOfModel(object.model) : undefined
  if (!model) return undefined
  // Words such as "blue" do not recolour a model, only an explicit colour does, and that paints
  // all of its points alike.
  if (object.color_explicit) {
    const { colour } = lookOf(object, direction)
    for (let place = 0; place < model.pointCount * 3; place++) model.colours[place] = colour[place % 3]!
  }
  const { from, to } = boundsOf(model)
  const scale = modelSize / Math.max(0.001, to[0] - from[0], to[1] - from[1], to[2] - from[2])
  // Centres the model on x and z and puts its lowest point at 0, in sizes already scaled. If it
  // spans -10 to 190 in height as its longest side, the scale is 0.00825 and it rises by 0.0825.
  // Stretching it later thus leaves its feet in place.
  const at: Vector = [(-(from[0] + to[0]) / 2) * scale, -from[1] * scale, (-(from[2] + to[2]) / 2) * scale]
  return new Mesh().add(model, { at, scale })
}

/** Stretched, then turned around z, y and x, then brought to its place. */
function placed(mesh: Mesh, { position, rotation, scale }: Described): Mesh {
  // Stretching comes before turning, so it follows the object's own axes. Sides of zero or less
  // become a thin sliver instead of collapsing or mirroring.
  const stretched = new Mesh().add(mesh, {
    scale: scale.map((side) => Math.max(0.001, side)) as unknown as Vector,
  })
  const turn = turning(rotation)
  const { points, normals, pointCount } = stretched
  for (let place = 0; place < pointCount * 3; place += 3) {
    const at = turn([points[place]!, points[place + 1]!, points[place + 2]!])
    // Normals are turned like the points but not moved, since they are directions.
    const facing = turn([normals[place]!, normals[place + 1]!, normals[place + 2]!])
    for (let axis = 0; axis < 3; axis++) {
      points[place + axis] = at[axis]! + position[axis]!
      normals[place + axis] = facing[axis]!
    }
  }
  return stretched
}

/**
 * Angles are in radians, and their order matters: z, then y, then x. A quarter turn around y alone
 * takes [0, 0, 1] to [1, 0, 0].
 */
function turning([aroundX, aroundY, aroundZ]: Vector): (vector: Vector) => Vector {
  const [cx, sx] = [Math.cos(aroundX), Math.sin(aroundX)]
  const [cy, sy] = [Math.cos(aroundY), Math.sin(aroundY)]
  const [cz, sz] = [Math.cos(aroundZ), Math.sin(aroundZ)]
  return ([x, y, z]) => {
    const [x1, y1] = [x * cz - y * sz, x * sz + y * cz]
    const [x2, z2] = [x1 * cy + z * sy, z * cy - x1 * sy]
    return [x2, y1 * cx - z2 * sx, y1 * sx + z2 * cx]
  }
}

/**
 * The light sits a little below the middle and in front of it, and turns with the hearth. Its
 * offset is scaled by hand, as it does not pass through the mesh: a height of 2 and a depth of 1
 * give [0, -0.2, 0.6] before turning.
 */
function fireOf({ position, rotation, scale }: Described): Lamp {
  const [x, y, z] = turning(rotation)([0, -0.1 * scale[1], 0.6 * scale[2]])
  return { at: [position[0] + x, position[1] + y, position[2] + z], colour: [2.2, 1.1, 0.45], reach: 2.5 }
}

/** The colour that a picture leaves behind: that of its colourful parts, not of its greys. */
async function mainColour(path: string): Promise<Colour> {
  const data = await sharp(path)
    .resize(32, 32, { fit: 'fill' })
    .removeAlpha()
    .toColourspace('srgb')
    .raw()
    .toBuffer()
  const sum = [0, 0, 0]
  let weight = 0
  for (let place = 0; place + 2 < data.length; place += 3) {
    const colour = [data[place]!, data[place + 1]!, data[place + 2]!] as const
    // A grey pixel weighs 1, one of 200, 40, 40 weighs 161. The 1 also keeps the sum of weights
    // above zero for a picture that is all grey.
    const share = 1 + Math.max(...colour) - Math.min(...colour)
    weight += share
    // Averaged as linear light, hence the power before the weight.
    colour.forEach((part, index) => (sum[index]! += (part / 255) ** 2.2 * share))
  }
  return sum.map((part) => part / weight) as unknown as Colour
}
