import { writeFile } from 'node:fs/promises'
import type { Random } from '../random'

export const rate = 44_100

/** Two channels of samples, around 0. */
export interface Track {
  left: Float32Array
  right: Float32Array
}

export function silence(seconds: number): Track {
  const length = Math.max(1, Math.round(seconds * rate))
  return { left: new Float32Array(length), right: new Float32Array(length) }
}

export const secondsOf = (track: Track): number => track.left.length / rate

/** A sound by its age in seconds. It is asked for each sample in turn, so it may remember the one before. */
export type Sound = (age: number) => number

/** Lets a sound be heard from a moment on. `side` goes from -1, left, to 1, right. */
export function play(
  { left, right }: Track,
  at: number,
  seconds: number,
  sound: Sound,
  loud = 1,
  side = 0,
): void {
  const first = Math.max(0, Math.round(at * rate))
  const last = Math.min(left.length, Math.round((at + seconds) * rate))
  const onLeft = loud * Math.min(1, 1 - side)
  const onRight = loud * Math.min(1, 1 + side)
  for (let index = first; index < last; index++) {
    const sample = sound(index / rate - at)
    left[index] = left[index]! + sample * onLeft
    right[index] = right[index]! + sample * onRight
  }
}

/** Noise between two pitches, in hertz. */
export function hiss(random: Random, low: number, high: number): () => number {
  // Chance itself is too slow for every sample.
  let state = Math.floor(random() * 2 ** 31) | 1
  const soft = 1 - Math.exp((-2 * Math.PI * high) / rate)
  const hard = 1 - Math.exp((-2 * Math.PI * low) / rate)
  let [first, second, deep] = [0, 0, 0]
  return () => {
    state ^= state << 13
    state ^= state >>> 17
    state ^= state << 5
    first += (state / 2 ** 31 - first) * soft
    second += (first - second) * soft
    deep += (second - deep) * hard
    return second - deep
  }
}

/** Rises in `rise` seconds and is gone after about three times `fall`. */
export const struck =
  (rise: number, fall: number) =>
  (age: number): number =>
    Math.min(1, age / rise) * Math.exp(-Math.max(0, age - rise) / fall)

/** A tone whose pitch may slide. It keeps its place in the wave, so nothing clicks. */
export function tone(pitch: (age: number) => number, shape: (phase: number) => number = Math.sin): Sound {
  let phase = 0
  return (age) => {
    phase += (2 * Math.PI * pitch(age)) / rate
    return shape(phase)
  }
}

export const sawtooth = (phase: number): number => {
  const share = phase / (2 * Math.PI)
  return 2 * (share - Math.floor(share)) - 1
}

/** The echo of a room: `size` from 0, a wardrobe, to 1, a cathedral. */
export function inRoom({ left, right }: Track, size: number, share: number): void {
  const delays = [0.0297, 0.0371, 0.0411, 0.0437, 0.0533, 0.0617]
  for (const [channel, samples] of [left, right].entries()) {
    const dry = samples.slice()
    const wet = new Float32Array(samples.length)
    for (const [line, delay] of delays.entries()) {
      const length = Math.round((delay * (0.5 + size) + channel * 0.0013 * (line + 1)) * rate)
      const memory = new Float32Array(length)
      const kept = 0.62 + size * 0.3
      let [place, dull] = [0, 0]
      for (let index = 0; index < dry.length; index++) {
        const heard = memory[place]!
        // Walls swallow the high tones first.
        dull += (heard - dull) * 0.45
        memory[place] = dry[index]! + dull * kept
        wet[index] = wet[index]! + heard / delays.length
        place = place + 1 === length ? 0 : place + 1
      }
    }
    for (let index = 0; index < dry.length; index++) {
      samples[index] = dry[index]! * (1 - share * 0.5) + wet[index]! * share
    }
  }
}

/** Brings a track to a good loudness, with soft ends, and writes it as a WAV file. */
export async function writeTrack(path: string, { left, right }: Track, fade = 0.02): Promise<void> {
  let peak = 0.05
  for (let index = 0; index < left.length; index++) {
    peak = Math.max(peak, Math.abs(left[index]!), Math.abs(right[index]!))
  }
  const samples = new Int16Array(left.length * 2)
  const edge = Math.min(left.length / 2, fade * rate)
  for (let index = 0; index < left.length; index++) {
    const end = Math.min(1, index / 200, (left.length - index) / edge)
    const loud = (0.92 / peak) * end
    samples[index * 2] = left[index]! * loud * 32_767
    samples[index * 2 + 1] = right[index]! * loud * 32_767
  }
  const head = Buffer.alloc(44)
  head.write('RIFF', 0)
  head.writeUInt32LE(36 + samples.byteLength, 4)
  head.write('WAVEfmt ', 8)
  head.writeUInt32LE(16, 16)
  head.writeUInt16LE(1, 20)
  head.writeUInt16LE(2, 22)
  head.writeUInt32LE(rate, 24)
  head.writeUInt32LE(rate * 4, 28)
  head.writeUInt16LE(4, 32)
  head.writeUInt16LE(16, 34)
  head.write('data', 36)
  head.writeUInt32LE(samples.byteLength, 40)
  await writeFile(path, Buffer.concat([head, Buffer.from(samples.buffer)]))
}
