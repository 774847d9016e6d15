/**
 * Turns coordinates into repeatable pseudo-random values without a table or stored state.
 * Whole-numbered grid corners are hashed to values from 0 to 1, and `noise` blends the corners
 * around a place, one `sheet` of four for each whole z. `clouded` and `ridged` add up octaves of
 * it, each about twice as fine and half as strong. Equal coordinates give equal values, so
 * patterns stay put when a scene is drawn again.
 */
const lattice = (x: number, y: number, z: number): number => {
  let mixed = Math.imul(x, 374_761_393) + Math.imul(y, 668_265_263) + Math.imul(z, 1_274_126_177)
  mixed = Math.imul(mixed ^ (mixed >>> 13), 1_274_126_177)
  return ((mixed ^ (mixed >>> 16)) >>> 0) / 4_294_967_295
}

const smooth = (share: number): number => share * share * (3 - 2 * share)

/** From 0 to 1, changing gently over a distance of about 1. */
export function noise(x: number, y: number, z = 0): number {
  const left = Math.floor(x)
  const low = Math.floor(y)
  const near = Math.floor(z)
  const u = smooth(x - left)
  const v = smooth(y - low)
  const w = smooth(z - near)
  const front = sheet(left, low, near, u, v)
  // At a whole z the second sheet would have no weight, so flat callers, with z at 0, pay for four
  // corners instead of eight.
  return w === 0 ? front : front + (sheet(left, low, near + 1, u, v) - front) * w
}

function sheet(left: number, low: number, near: number, u: number, v: number): number {
  const a = lattice(left, low, near)
  const b = lattice(left, low + 1, near)
  const below = a + (lattice(left + 1, low, near) - a) * u
  const above = b + (lattice(left + 1, low + 1, near) - b) * u
  return below + (above - below) * v
}

/** Noise with ever finer detail, from 0 to 1. */
export function clouded(x: number, y: number, z = 0, octaves = 4): number {
  let sum = 0
  let strength = 0.5
  let size = 1
  for (let octave = 0; octave < octaves; octave++) {
    sum += noise(x * size + octave * 17.3, y * size - octave * 9.1, z * size) * strength
    strength *= 0.5
    size *= 2.03
  }
  // Divides by the sum of the strengths used: four octaves add up to 0.9375, which is 1 - 2 *
  // 0.03125.
  return sum / (1 - strength * 2)
}

/** Sharp crests between soft valleys, from 0 to 1. */
export function ridged(x: number, y: number, octaves = 5): number {
  let sum = 0
  let strength = 0.5
  let size = 1
  let weight = 1
  for (let octave = 0; octave < octaves; octave++) {
    const crest =
      (1 - Math.abs(2 * noise(x * size + octave * 31.7, y * size + octave * 11.9) - 1)) ** 2 * weight
    sum += crest * strength
    // Fine detail gathers on crests: below 0.625, a crest weakens the next octave.
    weight = Math.min(1, crest * 1.6)
    strength *= 0.5
    size *= 2.1
  }
  return Math.min(1, sum)
}
