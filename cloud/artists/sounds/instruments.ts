/*
 * Turns notes into sound. `perform` picks an instrument by name, which works out a pitch from the
 * note's key, builds a wave as a function of age and hands it to `play` with loudness and side.
 * Drums have no key and are called directly with a time. Several waves keep state between samples,
 * so they must be asked for one age after the other, and each note needs its own.
 */
import type { Random } from '../random'
import { hiss, play, rate, sawtooth, type Sound, struck, tone, type Track } from './track'

export interface Note {
  /** Seconds from the start, and how long it is held. */
  at: number
  /**
   * Instruments that heed it sound on a little longer and fade out meanwhile; the bell rings its
   * three seconds regardless.
   */
  length: number
  /** Half tones above the lowest A of a piano. */
  key: number
  loud: number
}

/**
 * Twelve keys double the pitch: key 48 gives 27.5 * 16 = 440 hertz.
 */
const pitchOf = (key: number): number => 27.5 * 2 ** (key / 12)

type Instrument = (track: Track, note: Note, random: Random) => void

/** Several tones together, each with its own strength and decay. */
function layered(
  pitch: number,
  parts: readonly (readonly [ratio: number, loud: number, fall: number])[],
): Sound {
  // Each part has a tone of its own, as they run at different speeds. `fall` is the time in
  // seconds after which 37 percent is left.
  const voices = parts.map(([ratio, loud, fall]) => ({ voice: tone(() => pitch * ratio), loud, fall }))
  return (age) =>
    voices.reduce((sum, { voice, loud, fall }) => sum + voice(age) * loud * Math.exp(-age / fall), 0)
}

const instruments = {
  piano: (track, { at, length, key, loud }) => {
    const pitch = pitchOf(key)
    // Low strings ring longer: 2.4 seconds at key 36, half of that 26 keys higher.
    const fall = 2.4 * 2 ** (-(key - 36) / 26)
    const string = layered(pitch, [
      [1, 0.62, fall],
      [2.003, 0.3, fall * 0.7],
      [3.01, 0.15, fall * 0.45],
      [4.03, 0.09, fall * 0.3],
      [6.1, 0.04, fall * 0.15],
    ])
    // The rise takes 2.5 milliseconds, enough to avoid a click. Once released, about 1 percent is
    // left after the extra half second, so the cut at the end isn't heard. Low keys sit on the
    // left, high ones on the right.
    play(
      track,
      at,
      length + 0.5,
      (age) => string(age) * Math.min(1, age * 400) * (age > length ? Math.exp(-(age - length) * 9) : 1),
      loud * 0.4,
      (key - 42) / 70,
    )
  },
  strings: (track, { at, length, key, loud }, random) => {
    for (const side of [-0.6, 0, 0.6]) {
      // Up to 0.35 percent too high or too low, so that the three sound like several players and
      // not like one louder one.
      const pitch = pitchOf(key) * (1 + (random() - 0.5) * 0.007)
      const bow = tone((age) => pitch * (1 + 0.0035 * Math.sin(age * 34 + side * 9)), sawtooth)
      // Share of the way that a simple low-pass filter goes with each sample. It cuts at four
      // times the pitch, but never above 2600 hertz, which takes the edge off high notes.
      const bright = 1 - Math.exp((-2 * Math.PI * Math.min(2600, pitch * 4)) / rate)
      let [first, second] = [0, 0]
      play(
        track,
        at,
        length + 0.7,
        (age) => {
          // Two filters in a row, since one alone would leave too much of the sawtooth's buzz.
          first += (bow(age) - first) * bright
          second += (first - second) * bright
          return second * Math.min(1, age / 0.24) * (age > length ? Math.exp(-(age - length) * 5) : 1)
        },
        loud * 0.13,
        side,
      )
    }
  },
  pad: (track, { at, length, key, loud }, random) => {
    for (const side of [-0.7, 0.7]) {
      // The sides lie about 0.4 percent apart, at 440 hertz a slow beat of some 1.7 a second.
      const pitch = pitchOf(key) * (1 + side * 0.0028)
      const shift = random() * 6
      // With a fall of 99 seconds the parts hardly fade while the note is held; the release below
      // ends them.
      const soft = layered(pitch, [
        [1, 0.6, 99],
        [2, 0.22, 99],
        [3, 0.08, 99],
      ])
      play(
        track,
        at,
        length + 1.4,
        (age) =>
          soft(age) *
          Math.min(1, age / 0.9) *
          (0.8 + 0.2 * Math.sin(age * 1.3 + shift)) *
          (age > length ? Math.exp(-(age - length) * 2.5) : 1),
        loud * 0.16,
        side,
      )
    }
  },
  guitar: (track, { at, length, key, loud }, random) => {
    // A plucked string: a ring of noise as long as one wave, read round and round, so its size
    // sets the pitch. Two places are the least, or a sample would have no neighbour.
    const size = Math.max(2, Math.round(rate / pitchOf(key)))
    const pick = hiss(random, 100, 6500)
    const string = Float32Array.from({ length: size }, () => pick() * 3)
    let place = 0
    play(
      track,
      at,
      length + 0.9,
      (age) => {
        const next = place + 1 === size ? 0 : place + 1
        const heard = string[place]!
        // The mean with the next sample wears down high tones first, as in a real string; the
        // factor lets the rest die too. What is heard was read before this, so the first round is
        // the pure pick.
        string[place] = (heard * 0.5 + string[next]! * 0.5) * 0.9965
        place = next
        return heard * (age > length ? Math.exp(-(age - length) * 5) : 1)
      },
      loud * 0.5,
      (key % 5) * 0.16 - 0.32,
    )
  },
  bell: (track, { at, key, loud }) => {
    // Ratios that aren't whole numbers make it sound like metal.
    const rung = layered(pitchOf(key + 12), [
      [1, 0.5, 1.1],
      [2.76, 0.24, 0.5],
      [5.4, 0.1, 0.2],
    ])
    play(track, at, 3, (age) => rung(age) * Math.min(1, age * 500), loud * 0.22, (key % 7) * 0.2 - 0.6)
  },
  lead: (track, { at, length, key, loud }) => {
    const pitch = pitchOf(key)
    // The second is 0.6 percent higher and has no vibrato, so the two keep drifting against each
    // other.
    const [one, two] = [
      tone((age) => pitch * (1 + 0.004 * Math.sin(age * 32)), sawtooth),
      tone(() => pitch * 1.006, sawtooth),
    ]
    let soft = 0
    play(
      track,
      at,
      length + 0.25,
      (age) => {
        // The filter starts at 0.26 and closes towards 0.06, so each note begins bright and grows
        // duller.
        soft += ((one(age) + two(age)) * 0.5 - soft) * (0.06 + 0.2 * Math.exp(-age * 5))
        return soft * Math.min(1, age * 90) * (age > length ? Math.exp(-(age - length) * 16) : 1)
      },
      loud * 0.24,
    )
  },
  flute: (track, { at, length, key, loud }, random) => {
    const pitch = pitchOf(key + 12)
    // The vibrato only reaches its full depth after half a second, so short notes stay nearly
    // straight.
    const voice = tone(
      (age) => pitch * (1 + 0.005 * Math.min(1, age * 2) * Math.sin(age * 33)),
      (phase) => Math.sin(phase) + 0.18 * Math.sin(2 * phase),
    )
    const breath = hiss(random, pitch * 0.8, pitch * 2.4)
    play(
      track,
      at,
      length + 0.2,
      (age) =>
        (voice(age) * 0.5 + breath() * 0.05) *
        Math.min(1, age * 14) *
        (age > length ? Math.exp(-(age - length) * 16) : 1),
      loud * 0.28,
      0.15,
    )
  },
  bass: (track, { at, length, key, loud }) => {
    const pitch = pitchOf(key)
    const string = layered(pitch, [
      [1, 0.75, 1.6],
      [2, 0.3, 0.7],
      [3, 0.12, 0.3],
    ])
    // `tanh` rounds off the peaks: a sum of 1.17 becomes 0.94 instead of 1.76, which adds
    // overtones to the first moments.
    play(
      track,
      at,
      length + 0.15,
      (age) =>
        Math.tanh(string(age) * 1.5) *
        Math.min(1, age * 220) *
        (age > length ? Math.exp(-(age - length) * 25) : 1),
      loud * 0.42,
    )
  },
} satisfies Record<string, Instrument>

export type InstrumentName = keyof typeof instruments

export function perform(name: InstrumentName, track: Track, note: Note, random: Random): void {
  // Those that need no chance simply leave `random` aside.
  const instrument: Instrument = instruments[name]
  instrument(track, note, random)
}

export const drums = {
  kick: (track: Track, at: number, loud: number): void => {
    // Drops from 176 to about 65 hertz within 0.05 seconds; that fall is the thump.
    const skin = tone((age) => 46 + 130 * Math.exp(-age * 38))
    const shape = struck(0.002, 0.13)
    play(track, at, 0.6, (age) => skin(age) * shape(age), loud * 0.9)
  },
  snare: (track: Track, at: number, loud: number, random: Random): void => {
    const wires = hiss(random, 900, 8500)
    const skin = tone((age) => 185 + 60 * Math.exp(-age * 50))
    const shape = struck(0.001, 0.065)
    play(track, at, 0.35, (age) => (wires() * 2 + skin(age) * 0.5) * shape(age), loud * 0.42)
  },
  hat: (track: Track, at: number, loud: number, random: Random): void => {
    const metal = hiss(random, 6500, 16_000)
    const shape = struck(0.0006, 0.018)
    play(track, at, 0.1, (age) => metal() * shape(age), loud * 1.1, 0.25)
  },
  tom: (track: Track, at: number, loud: number): void => {
    const skin = tone((age) => 68 + 55 * Math.exp(-age * 14))
    const shape = struck(0.003, 0.34)
    play(track, at, 1.4, (age) => skin(age) * shape(age), loud)
  },
}
