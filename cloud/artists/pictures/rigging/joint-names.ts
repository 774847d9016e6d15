/*
 * Holds the names by which `laySkeleton` files its joints and by which each joint refers to its
 * parent, so within one body no two may be equal. The five along the trunk serve both kinds of
 * body.
 */
import { text } from '@/frontend/lib/language/text'

export const hips = text('Hips')
export const spine = text('Spine')
export const chest = text('Chest')
export const neck = text('Neck')
export const head = text('Head')

/** The sides as the figure itself has them. */
export const arms = [
  { side: 1, shoulder: text('Left shoulder'), elbow: text('Left elbow'), hand: text('Left hand') },
  { side: -1, shoulder: text('Right shoulder'), elbow: text('Right elbow'), hand: text('Right hand') },
] as const
export const legs = [
  { side: 1, hip: text('Left hip'), knee: text('Left knee'), foot: text('Left foot') },
  { side: -1, hip: text('Right hip'), knee: text('Right knee'), foot: text('Right foot') },
]

/**
 * Here `side` is combined with the way the animal faces: side 1 lies towards negative z if the
 * head is at positive x, otherwise towards positive z.
 */
export const frontLegs = [
  { side: 1, leg: text('Front left leg'), knee: text('Front left knee'), foot: text('Front left foot') },
  { side: -1, leg: text('Front right leg'), knee: text('Front right knee'), foot: text('Front right foot') },
]
export const hindLegs = [
  { side: 1, leg: text('Hind left leg'), knee: text('Hind left knee'), foot: text('Hind left foot') },
  { side: -1, leg: text('Hind right leg'), knee: text('Hind right knee'), foot: text('Hind right foot') },
]
