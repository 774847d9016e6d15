import type { Figure } from '../figures/person'
import type { Idea } from '../idea'
import type { Lamp } from '../render/light'
import type { Mesh } from '../render/mesh'
import type { Landmark } from '../words/settings'

/** Who or what a picture is about. */
export interface Subject extends Pick<Figure, 'mesh' | 'eyes' | 'height'> {
  kind: 'person' | 'animal' | 'thing'
  turn: number
  /** Metres above the ground. */
  lift: number
  /** Metres from left to right, where that matters more than the height. */
  wide?: number
  /** Height of whatever stands there highest. */
  tall?: number
  /** How far a hat stands out above the head. */
  hat?: number
  /** All of it is to be seen. */
  isWhole?: boolean
  /** What it is, if it could also stand behind somebody. */
  landmark?: Landmark
  /** Light that it carries. */
  lamps?: Lamp[]
}

/** Nobody sees a dress on a picture to the waist. */
const longClothes =
  /(?<![a-z])(?:dress|gown|skirt|kilt|boots|shoes|kleid|rock|stiefel|schuhe|robe|jupe|bottes|vestido|falda|botas|vestito|gonna|stivali|saia)(?![a-z])|ドレス|スカート|靴/

/** Without a word about it, people are shown to the waist, and small in a place that was described. */
export function framingOf(idea: Idea, { kind }: Pick<Subject, 'kind'>): NonNullable<Idea['framing']> {
  if (idea.framing) return idea.framing
  if (kind !== 'person') return 'full'
  if (longClothes.test(idea.wish)) return 'full'
  return idea.settings.length > 0 || idea.landmarks.length > 0 ? 'full' : 'medium'
}

/** How far a mesh reaches from its own middle. */
export function boundsOf(mesh: Mesh): {
  left: number
  right: number
  high: number
  front: number
  back: number
} {
  const bounds = { left: 0, right: 0, high: 0, front: 0, back: 0 }
  for (let place = 0; place < mesh.pointCount * 3; place += 3) {
    const [x, y, z] = [mesh.points[place]!, mesh.points[place + 1]!, mesh.points[place + 2]!]
    bounds.left = Math.min(bounds.left, x)
    bounds.right = Math.max(bounds.right, x)
    bounds.high = Math.max(bounds.high, y)
    bounds.front = Math.max(bounds.front, z)
    bounds.back = Math.min(bounds.back, z)
  }
  return bounds
}
