export type Random = () => number

export interface Chance extends Random {
  /** From here, it goes on alike each time. */
  state: number
}

/** Numbers from 0 to 1 that follow from a text, always the same ones. */
export const randomFrom = (text: string): Chance => randomAt(hash(text))

export function randomAt(start: number): Chance {
  const random = () => {
    const state = (random.state + 0x6d2b79f5) | 0
    random.state = state
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4_294_967_296
  }
  random.state = start
  return random
}

export function hash(text: string): number {
  let sum = 2_166_136_261
  for (let index = 0; index < text.length; index++) {
    sum = Math.imul(sum ^ text.charCodeAt(index), 16_777_619)
  }
  return sum >>> 0
}
