/** How many tiles turn their models at once. Each holds a whole model in the graphics memory. */
export const mostLive = 12

/** A tile within the window that waits for its turn or has it. */
export interface Turn {
  /** Has something to show while it rests. */
  hasPicture: boolean
  begin: () => void
  end: () => void
}

const live = new Set<Turn>()
const waiting = new Set<Turn>()

/** Queues a tile. The returned function takes it out again, when it leaves the window. */
export function waitForTurn(turn: Turn): () => void {
  waiting.add(turn)
  passTurnsOn()
  return () => {
    waiting.delete(turn)
    if (live.delete(turn)) passTurnsOn()
  }
}

/** Also to be called once a live tile has been drawn: it then makes room for one that has nothing to show. */
export function passTurnsOn() {
  for (const next of waiting) {
    if (live.size >= mostLive) {
      const drawn = next.hasPicture ? undefined : [...live].find(({ hasPicture }) => hasPicture)
      if (!drawn) continue
      live.delete(drawn)
      waiting.add(drawn)
      drawn.end()
    }
    waiting.delete(next)
    live.add(next)
    next.begin()
  }
}
