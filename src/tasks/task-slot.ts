/** Room for one long task, which can be ended from outside. */
export interface TaskSlot {
  readonly isTaken: boolean
  /** Runs a task in the free slot. Whoever offers the slot says why it is taken before asking. */
  run<T>(task: (signal: AbortSignal) => Promise<T>): Promise<T>
  /** Aborts the running task and waits until it has cleaned up. */
  cancel(): Promise<void>
}

export function taskSlot(): TaskSlot {
  let running: { abort: AbortController; settled: Promise<unknown> } | null = null

  return {
    get isTaken() {
      return running !== null
    },
    run(task) {
      if (running) return Promise.reject(new Error('Another task is still running.'))
      const abort = new AbortController()
      const result = task(abort.signal).finally(() => (running = null))
      running = { abort, settled: result.catch(() => {}) }
      return result
    },
    async cancel() {
      running?.abort.abort()
      await running?.settled
    },
  }
}
