import type { Random } from '@/cloud/artists/random'
import type { SceneLayoutObject } from '@/frontend/lib/sets/building/layout-document'
import { isColor, plainColor } from '@/frontend/lib/sets/building/layout-document'
import { layoutShapeParts, type ShapePart } from '@/frontend/lib/sets/building/layout-shapes'
import type { Vector } from '@/frontend/lib/space/vector'
import { light } from '../colour'
import { type Colour, Mesh, type Surface } from '../render/mesh'
import { ball, box, cone, cylinder, lathe } from '../render/shapes'
import { makeThing } from '../things/all-things'
import { dyed } from '../words/colour-near'
import { colourNames } from '../words/colours'
import { findFirst, patternOf, plainText } from '../words/find-words'
import { type Material, materials } from '../words/materials'
import { things } from '../words/subjects'

/** What people say of an object, and where it stands. */
export type Described = Pick<
  SceneLayoutObject,
  'name' | 'kind' | 'appearance' | 'position' | 'rotation' | 'scale' | 'color' | 'color_explicit'
>

const looks: Record<Material, { colour: string; surface: Surface }> = {
  wood: { colour: '#8a6238', surface: { pattern: 'planks', gloss: 0.2 } },
  stone: { colour: '#8b8880', surface: { pattern: 'stones', gloss: 0.1 } },
  brick: { colour: '#97503c', surface: { pattern: 'bricks', gloss: 0.08 } },
  metal: { colour: '#55585e', surface: { gloss: 0.6, metal: true } },
  brass: { colour: '#c9963f', surface: { gloss: 0.75, metal: true } },
  glass: { colour: '#a9c6cc', surface: { gloss: 0.95, translucent: 0.7 } },
  cloth: { colour: '#8f4038', surface: { pattern: 'cloth', gloss: 0.05 } },
  tiles: { colour: '#cfc8b8', surface: { pattern: 'tiles', gloss: 0.5 } },
  plaster: { colour: '#d8cfbd', surface: { gloss: 0.05 } },
  grass: { colour: '#5d7a3a', surface: { pattern: 'grass' } },
  sand: { colour: '#b89a6a', surface: { pattern: 'sand' } },
  water: { colour: '#3c6470', surface: { gloss: 0.95 } },
  leather: { colour: '#6b4128', surface: { gloss: 0.35 } },
}

/** Of what things are made when nobody says so. */
const usual: Partial<Record<Described['kind'], Material>> = {
  cauldron: 'metal',
  fireplace: 'stone',
  shelf: 'wood',
  workbench: 'wood',
}

/** What an object's words, its colour and, where these leave it open, the direction make of it. */
export function lookOf(object: Described, direction: string): { colour: Colour; surface: Surface } {
  const told = plainText(`${object.appearance ?? ''}. ${object.name}`)
  // "A stone cottage with oak floors" tells of floors only what stands beside the word.
  const material = materialIn(told) ?? usual[object.kind] ?? materialIn(plainText(direction))
  const { colour, surface } = looks[material ?? (isFloor(object) ? 'wood' : 'plaster')]
  return { colour: chosenColour(object, told) ?? light(colour), surface }
}

/** A few words rarely tell their language, so they may be of any. */
function materialIn(told: string): Material | undefined {
  const names = Object.keys(materials) as Material[]
  return findFirst(materials, told) ?? names.find((name) => patternOf(materials[name]).test(told))
}

const isFloor = ({ kind, scale: [width, height, depth] }: Described) =>
  kind === 'box' && height < Math.min(width, depth) / 4

function chosenColour({ color, color_explicit }: Described, told: string): Colour | undefined {
  if (isColor(color) && (color_explicit || color.toLowerCase() !== plainColor)) return light(color)
  const named = findFirst(colourNames, told)
  return named && dyed(named)
}

/** What shapes are called until somebody names them: a "Box 4" is any block, and no chest. */
const unnamed = /^(box|sphere|cylinder) \d+( copy)*$/i

/** What a block is to become, if its name tells. */
export function thingOf({ kind, name }: Described) {
  const isPlain = kind === 'box' || kind === 'sphere' || kind === 'cylinder'
  return isPlain && !unnamed.test(name) ? findFirst(things, plainText(name)) : undefined
}

/** The finished thing that an object of a layout stands for, within its box. */
export function meshOfObject(object: Described, direction: string, random: Random): Mesh {
  const { colour, surface } = lookOf(object, direction)
  const thing = thingOf(object)
  if (thing) return fitted(makeThing[thing](chosenColour(object, plainText(object.appearance ?? '')), random))
  const mesh = new Mesh()
  const kind = Object.hasOwn(layoutShapeParts, object.kind)
    ? (object.kind as keyof typeof layoutShapeParts)
    : 'box'
  for (const part of layoutShapeParts[kind]) {
    mesh.paint(part.color ? light(part.color) : colour, part.color ? {} : surface)
    addPart(mesh, part)
  }
  if (kind === 'fireplace') addFlames(mesh)
  return mesh
}

function addPart(mesh: Mesh, part: ShapePart): void {
  const [x, y, z] = part.at
  if (part.form === 'box') {
    const [width, height, depth] = part.size.map((side) => side / 2) as unknown as Vector
    box(mesh, [x - width, y - height, z - depth], [x + width, y + height, z + depth])
  } else if (part.form === 'turned') lathe(mesh, part.at, part.profile, 48)
  else if (part.form === 'cylinder') cylinder(mesh, [x, y - 0.5, z], part.radius, 1, 32)
  else ball(mesh, part.at, [part.radius, part.radius, part.radius], 32)
}

function addFlames(mesh: Mesh): void {
  mesh.paint(light('#ffa43a'), { glow: 2.2 })
  for (const [x, height] of [
    [-0.12, 0.26],
    [0, 0.36],
    [0.11, 0.22],
  ] as const) {
    cone(mesh, [x, -0.33, 0.02], 0.07, height, 10)
  }
}

/** From the least to the greatest of each axis. */
export function boundsOf({ points, pointCount }: Mesh): { from: Vector; to: Vector } {
  const [from, to] = [
    [Infinity, Infinity, Infinity],
    [-Infinity, -Infinity, -Infinity],
  ] as [number[], number[]]
  for (let place = 0; place < pointCount * 3; place++) {
    from[place % 3] = Math.min(from[place % 3]!, points[place]!)
    to[place % 3] = Math.max(to[place % 3]!, points[place]!)
  }
  return { from: from as unknown as Vector, to: to as unknown as Vector }
}

/** Fills the box of its object. */
function fitted(mesh: Mesh): Mesh {
  const { from, to } = boundsOf(mesh)
  const scale = from.map((least, axis) => 1 / Math.max(0.01, to[axis]! - least)) as unknown as Vector
  const at = from.map((least, axis) => (-(least + to[axis]!) / 2) * scale[axis]!) as unknown as Vector
  return new Mesh().add(mesh, { at, scale })
}
