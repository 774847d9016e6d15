/** Runs one task after the other. Each looks at what is left to do only when its turn comes. */
export function createTurns() {
  let last: Promise<unknown> = Promise.resolve()
  return <Result>(task: () => Promise<Result>): Promise<Result> => {
    const next = last.then(task)
    last = next.catch(() => undefined)
    return next
  }
}
