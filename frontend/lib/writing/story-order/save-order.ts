import { apiPath } from '@/frontend/lib/api/api-client'
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'

interface Placed {
  id: string
  order?: number
}

interface Reordering {
  /** The places that the service holds, as far as known. */
  held: Map<string, number | undefined>
  /** The order that was asked for last. */
  wanted: readonly Placed[]
  end: Promise<void>
}

/** By the address of the list. */
const underWay = new Map<string, Reordering>()

/**
 * Brings the scenes of a movie or the chapters of a book to the order in `wanted`, by moving only those whose place
 * differs from `held`. A drag asks for a new order at every step: while one is being saved, the newest waits and those
 * between are never sent.
 */
export function saveOrder(path: string, held: readonly Placed[], wanted: readonly Placed[]): Promise<void> {
  const running = underWay.get(path)
  if (running) {
    running.wanted = wanted
    return running.end
  }
  const reordering: Reordering = {
    held: new Map(held.map(({ id, order }) => [id, order])),
    wanted,
    end: Promise.resolve(),
  }
  underWay.set(path, reordering)
  reordering.end = reorder(path, reordering)
  return reordering.end
}

async function reorder(path: string, reordering: Reordering): Promise<void> {
  const misplaced = () => reordering.wanted.filter(({ id, order }) => reordering.held.get(id) !== order)
  try {
    for (let moved = misplaced(); moved.length > 0; moved = misplaced()) {
      await moveParts(path, moved, reordering.held)
    }
  } finally {
    underWay.delete(path)
  }
}

/** Waits for all of them, also after a failure: who then reads the list sees how it ended. */
async function moveParts(path: string, moved: readonly Placed[], held: Reordering['held']): Promise<void> {
  const moves = await Promise.allSettled(
    moved.map(async ({ id, order }) => {
      await fetchWithTimeout(path + apiPath`/${id}`, { method: 'PATCH', body: { order } }, 10_000)
      held.set(id, order)
    }),
  )
  const failed = moves.find((move) => move.status === 'rejected')
  if (failed) throw failed.reason
}
