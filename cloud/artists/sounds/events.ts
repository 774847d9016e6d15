/*
 * Times and builds noises for others to combine. `again` and `once` choose the moments and leave
 * the sound to a callback; the other functions shape tones and filtered noise and hand them to
 * `play`. Chance comes from the `random` passed in, so the order of calls to it decides the
 * outcome.
 */
import type { Random } from '../random'
import { hiss, play, secondsOf, struck, tone, type Track } from './track'

/** Adds a sound to a track from its start to its end. */
export type Noise = (track: Track, random: Random) => void

/** Things that happen again and again, `apart` seconds on average. */
export function again(
  track: Track,
  random: Random,
  apart: number,
  happen: (at: number) => void,
  even = 0,
): void {
  // With `even` at 0 a gap lasts 0.35 to 1.65 times `apart`, at 0.9 only 0.935 to 1.065 times.
  // `apart` has to be above 0, or the loop would never end.
  for (
    let at = random() * apart * (1 - even);
    at < secondsOf(track);
    at += apart * (even + (1 - even) * (0.35 + random() * 1.3))
  ) {
    happen(at)
  }
}

/** Once at the start, and for long tracks now and then again. */
export const once = (track: Track, random: Random, happen: (at: number) => void, apart = 7): void => {
  // A track of half a second starts at 0.05. With `apart` at 7, one of up to 7.1 seconds gets no
  // repetition.
  happen(Math.min(0.12, secondsOf(track) * 0.1))
  for (
    let at = apart * (0.8 + random() * 0.5);
    at < secondsOf(track) - 1.5;
    at += apart * (0.7 + random() * 0.7)
  )
    happen(at)
}

export function steady(
  track: Track,
  random: Random,
  low: number,
  high: number,
  loud: number,
  swell: (age: number) => number,
): void {
  // Each side has its own noise and its own shift of the swell, or both would melt into one sound
  // in the middle.
  for (const side of [-0.85, 0.85]) {
    const air = hiss(random, low, high)
    const shift = random() * 9
    play(track, 0, secondsOf(track), (age) => air() * swell(age + shift), loud, side)
  }
}

/**
 * Stays between 0.03 and 1.07, so it never turns a sound upside down.
 */
export const gust = (age: number) => 0.55 + 0.3 * Math.sin(age * 0.55) + 0.22 * Math.sin(age * 1.31 + 1)

export function knock(track: Track, random: Random, at: number, deep: number, loud: number, side = 0): void {
  const shape = struck(0.002, 0.045)
  const body = tone((age) => deep * (1 + Math.exp(-age * 60)))
  const click = hiss(random, 500, 4200)
  play(
    track,
    at,
    0.3,
    (age) => (body(age) * 0.8 + click() * Math.exp(-age * 90) * 2) * shape(age),
    loud,
    side,
  )
}

export function rung(track: Track, at: number, pitch: number, fall: number, loud: number, side = 0): void {
  for (const [ratio, strength] of [
    [0.5, 0.4],
    [1, 1],
    [1.19, 0.55],
    [1.56, 0.32],
    [2, 0.42],
    [2.66, 0.2],
    [4.1, 0.1],
  ] as const) {
    // High partials fade sooner: the one at 4.1 gets about 0.35 times `fall`, the lowest 1.14
    // times.
    const shape = struck(0.002, fall / (0.6 + ratio * 0.55))
    const voice = tone(() => pitch * ratio)
    play(track, at, fall * 4, (age) => voice(age) * shape(age) * strength, loud * 0.3, side)
  }
}

export function boom(track: Track, random: Random, at: number, length: number, loud: number): void {
  const low = hiss(random, 18, 130)
  const wide = hiss(random, 60, 1900)
  const shape = struck(0.012, length * 0.3)
  const roll = random() * 6
  play(
    track,
    at,
    length * 1.6,
    (age) =>
      (low() * 6 * (0.7 + 0.3 * Math.sin(age * 7 + roll)) + wide() * 2.2 * Math.exp(-age * 5)) * shape(age),
    loud,
  )
}
