/** Scene units a second, which are metres in most splats. */
const speed = 2.4
const climbingSpeed = 1.6

export const flightKeys: ReadonlySet<string> = new Set(['w', 'a', 's', 'd', 'q', 'e', ' ', 'shift'])

export interface Step {
  right: number
  up: number
  forward: number
}

/** How far the held keys carry somebody who flies. */
export function flightStep(held: ReadonlySet<string>, seconds: number): Step {
  const pull = (...keys: string[]) => (keys.some((key) => held.has(key)) ? 1 : 0)
  const right = pull('d') - pull('a')
  const forward = pull('w') - pull('s')
  // Aslant is no faster than straight on.
  const stride = (speed * seconds) / (Math.hypot(right, forward) || 1)
  const climb = climbingSpeed * seconds * (pull('e', ' ') - pull('q', 'shift'))
  return { right: right * stride, up: climb, forward: forward * stride }
}
