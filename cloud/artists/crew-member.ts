/** What a process can do. Each takes plain data and may report how far it is, from 0 to 1. */
export type Skills = Record<string, (order: never, onProgress: (share: number) => void) => Promise<unknown>>

export interface Answer {
  /** Comes again and again before the others. */
  progress?: number
  result?: unknown
  error?: string
}

const answer = (message: Answer) => process.send?.(message)

/** Does what the service asks for, until the service is gone. */
export function serveCrew(skills: Skills): void {
  process.on('message', ({ name, order }: { name: string; order: never }) => {
    const work = skills[name]
    work?.(order, (progress) => answer({ progress })).then(
      (result) => answer({ result }),
      (error: unknown) =>
        answer({ error: error instanceof Error ? error.message : `Failure ${String(error)}` }),
    )
  })
  process.once('disconnect', () => process.exit())
}
