/** Scene units a second, which are metres in most splats. */
const speed = 2.4
const climbingSpeed = 1.6
/** Radians a second. */
const turningSpeed = 1.2

export const flightKeys: ReadonlySet<string> = new Set(
  'w a s d q e shift arrowleft arrowright arrowup arrowdown'.split(' ').concat(' '),
)

export interface Step {
  right: number
  up: number
  forward: number
}

/** In radians. */
export interface Turn {
  left: number
  up: number
}

const pullOf =
  (held: ReadonlySet<string>) =>
  (...keys: string[]) =>
    keys.some((key) => held.has(key)) ? 1 : 0

/** How far the held arrow keys turn the eyes of somebody who flies. */
export function flightTurn(held: ReadonlySet<string>, seconds: number): Turn {
  const pull = pullOf(held)
  const angle = turningSpeed * seconds
  return {
    left: angle * (pull('arrowleft') - pull('arrowright')),
    up: angle * (pull('arrowup') - pull('arrowdown')),
  }
}

/** How far the held keys carry somebody who flies. */
export function flightStep(held: ReadonlySet<string>, seconds: number): Step {
  const pull = pullOf(held)
  const right = pull('d') - pull('a')
  const forward = pull('w') - pull('s')
  // Aslant is no faster than straight on.
  const stride = (speed * seconds) / (Math.hypot(right, forward) || 1)
  const climb = climbingSpeed * seconds * (pull('e', ' ') - pull('q', 'shift'))
  return { right: right * stride, up: climb, forward: forward * stride }
}
