import type { Random } from '@/cloud/artists/random'
import type { Vector } from '@/frontend/lib/space/vector'
import { light } from '../colour'
import type { Colour, Mesh, Surface } from '../render/mesh'

/** Makes a thing up to half a metre high that stands at the origin, in its own colour or another one. */
export type Make = (colour: Colour | undefined, random: Random) => Mesh

export const gold: Surface = { gloss: 0.78, metal: true }
export const wood: Surface = { pattern: 'planks', gloss: 0.25 }
export const glass: Surface = { gloss: 0.95, translucent: 0.8 }
export const dull: Surface = { gloss: 0.15 }
export const brass = light('#d9a441')
export const iron = light('#4a4c52')

/** A circle that stands upright. */
export const ring = (radius: number, y: number, z = 0, sides = 40): Vector[] =>
  Array.from({ length: sides + 1 }, (_, index) => {
    const angle = (index / sides) * Math.PI * 2
    return [Math.cos(angle) * radius, y + Math.sin(angle) * radius, z]
  })
