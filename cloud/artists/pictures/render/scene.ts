import type { Vector } from '@/frontend/lib/space/vector'
import type { View } from './camera'
import type { Light } from './light'
import type { Mesh } from './mesh'

/** All that the picture of a small world needs. */
export interface Scene {
  mesh: Mesh
  /** Throws its shadow, but is put into the picture later. */
  standIn?: Mesh
  /** The subject's triangles are those from this one on. */
  subjectFrom?: number
  light: Light
  view: View
  /** Nothing shows behind things, not even the sky. */
  bare?: boolean
  /** What the picture is about: shadows are fine around it, and it is in focus. */
  middle: Vector
  /** Metres around the middle in which things throw shadows. */
  shadowRadius: number
  /** Height of the water, if there is any that mirrors. */
  waterLevel?: number
  /** From 0 to 1: how much snow lies on what faces up, and how wet things are. */
  snow?: number
  wet?: number
}

/** A finished picture in linear light, with what is known of each of its points. */
export interface Render {
  width: number
  height: number
  /** Red, green and blue. */
  colours: Float32Array
  /** Metres; Infinity is the sky. */
  depth: Float32Array
  normals: Float32Array
  /** How much of each point is covered by things, and how much by the subject. */
  cover: Float32Array
  subject: Float32Array
}
