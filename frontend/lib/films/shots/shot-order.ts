import type { Shot } from './shot'

/** The order once a Shot has taken another one's place; nothing when that changes nothing. */
export function movedOrder(order: readonly string[], shotId: string, targetId: string): string[] | undefined {
  const [from, to] = [order.indexOf(shotId), order.indexOf(targetId)]
  if (from < 0 || to < 0 || from === to) return undefined
  return order.toSpliced(from, 1).toSpliced(to, 0, shotId)
}

/** How the service is told of a Shot's new place. */
export function placeInOrder(order: readonly string[], shotId: string) {
  const index = order.indexOf(shotId)
  if (index === 0) return { toFirst: true }
  if (index === order.length - 1) return { toLast: true }
  return { beforeShotId: order[index + 1], afterShotId: order[index - 1] }
}

/** The Shots in the wanted order, as long as it names exactly them; else as the service has them. */
export function orderedShots(shots: readonly Shot[], wanted: readonly string[] | undefined): Shot[] {
  const stored = shots.toSorted((one, other) => (one.position ?? 0) - (other.position ?? 0))
  if (wanted?.length !== shots.length) return stored
  const moved = wanted.flatMap((id) => stored.find((shot) => shot.id === id) ?? [])
  return moved.length === shots.length ? moved : stored
}
