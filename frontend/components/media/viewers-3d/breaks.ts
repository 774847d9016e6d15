/**
 * Models are drawn while the page waits, without a graphics card for up to a second. After each piece of work the page
 * gets as much time for itself.
 */
let end = 0

/** Does a piece of work, and tells how many milliseconds it took. */
export function work(task: () => void): number {
  const start = performance.now()
  task()
  const now = performance.now()
  end = now + now - start
  return now - start
}

export const isBreak = () => performance.now() < end
