/*
 * Translates a technique's direction into shot operations, leaving it to the caller to judge and
 * apply them. Framing and angle become patches of their own, while the remaining families are
 * merged with the intent the shot already has.
 */
import type { Fields } from '@/cloud/records/store'
import type { ShotAction } from '@/frontend/lib/films/shots/shot-action'
import type { Technique } from './technique-catalogue'

type Change = Pick<ShotAction, 'operation' | 'patch'>

const intentOperations = {
  lens: 'shot.set_lens_intent',
  movement: 'shot.set_movement',
  composition: 'shot.set_composition_intent',
  lighting: 'shot.set_lighting_intent',
} as const

/** The changes of a shot that a technique stands for. What it says nothing about stays as it is. */
export function expandTechnique(
  { direction }: Pick<Technique, 'direction'>,
  shot: Fields,
  target?: Fields,
): Change[] {
  const { framing, angle, ...intents } = direction
  const changes: Change[] = []
  if (framing) changes.push({ operation: 'shot.set_framing_scale', patch: { key: framing } })
  if (angle) changes.push({ operation: 'shot.set_camera_angle', patch: { angle } })
  for (const [family, wanted] of Object.entries(intents)) {
    // An intent can still be stored without being in force. It then counts as absent, so its old
    // values don't slip into the new one.
    const isInForce = (shot.normalized_directing_fields as string[]).includes(family)
    const present = isInForce ? (shot[`${family}_intent`] as Fields | null) : null
    // Later spreads win: `{ a: 1, b: 2 }` with a wanted `{ b: 3 }` gives `{ a: 1, b: 3, v: 1 }`. A
    // target replaces one that was there.
    changes.push({
      operation: intentOperations[family as keyof typeof intentOperations],
      patch: { intent: { ...present, v: 1, ...wanted, ...(target && { target }) } },
    })
  }
  return changes
}
