export const median = (times: readonly number[]): number =>
  times.toSorted((one, other) => one - other)[Math.floor(times.length / 2)] ?? 0

/** How long work takes as a rule, in milliseconds. */
export async function usualTime(runs: number, work: (run: number) => unknown): Promise<number> {
  const times: number[] = []
  for (let run = 0; run < runs; run++) {
    const begin = performance.now()
    await work(run)
    times.push(performance.now() - begin)
  }
  return median(times)
}
