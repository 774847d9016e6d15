interface Waiting {
  turn: number
  goOn: () => void
}

/** Each job has its turn after the others: one of sixteen pictures keeps nobody waiting for all of them. */
export function createWaitingLine() {
  const waiting: Waiting[] = []
  /** The last one that each job has taken. A job is known by its signal. */
  const turns = new WeakMap<AbortSignal, number>()
  let current = 0

  function callIn(one: Waiting): void {
    const place = waiting.indexOf(one)
    if (place >= 0) waiting.splice(place, 1)
    one.goOn()
  }

  return {
    takeTurn(signal?: AbortSignal): number {
      const turn = Math.max(current, (signal && turns.get(signal)) ?? 0) + 1
      if (signal) turns.set(signal, turn)
      return turn
    },
    begin(turn: number): void {
      current = Math.max(current, turn)
    },
    /** Until it is called, or cancelled. */
    wait: (turn: number, signal?: AbortSignal): Promise<void> =>
      new Promise((resolve) => {
        const one = { turn, goOn: resolve }
        const place = waiting.findIndex((other) => other.turn > turn)
        waiting.splice(place < 0 ? waiting.length : place, 0, one)
        signal?.addEventListener('abort', () => callIn(one), { once: true })
      }),
    callNext(): void {
      const [next] = waiting
      if (next) callIn(next)
    },
  }
}
