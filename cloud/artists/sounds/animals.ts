/*
 * Makes cries from a buzzing tone and some breath, both sent through a filter that opens and
 * closes like a mouth. Each entry of the table is a function that spreads such cries over a whole
 * track: `calling` builds it from a voice and picks the moments, `call` adds a single cry.
 */
import type { Random } from '../random'
import { again, type Noise } from './events'
import { hiss, play, sawtooth, tone, type Track } from './track'

interface Voice {
  /** In seconds. */
  length: number
  /** In hertz, by its course from 0 to 1. */
  pitch: (course: number) => number
  /** How far the mouth is open, from 0 to 1: an open one lets the high tones out. */
  open?: (course: number) => number
  /** The breath in it. */
  rough?: number
  loud?: number
}

function call(track: Track, random: Random, at: number, voice: Voice): void {
  const { length, pitch, open = (course) => Math.sin(Math.PI * course), rough = 0.15, loud = 0.7 } = voice
  const throat = tone((age) => pitch(Math.min(1, Math.max(0, age / length))), sawtooth)
  const breath = hiss(random, 400, 3200)
  let soft = 0
  play(
    track,
    at,
    length,
    (age) => {
      const course = age / length
      // Goes only part of the way to each new value, from 0.05 with the mouth shut to 0.35 with it
      // wide open, which dulls or brightens the sound. `soft` carries over, so ages must come in
      // order.
      soft += (throat(age) + breath() * rough * 4 - soft) * (0.05 + 0.3 * open(course))
      // Fades in over the first twelfth and out over the last sixth, so that no cry starts or ends
      // with a click.
      return soft * Math.min(1, course * 12, (1 - course) * 6)
    },
    loud,
    random() * 0.8 - 0.4,
  )
}

/** Calls the same again and again, each time a little higher or lower. */
const calling =
  (apart: number, voice: Voice, times = 1): Noise =>
  (track, random) =>
    again(
      track,
      random,
      apart,
      (at) => {
        const height = 0.92 + random() * 0.16
        for (let time = 0; time < times; time++) {
          const pitch = (course: number) => voice.pitch(course) * height * (1 - time * 0.03)
          // At a length of 0.42 seconds the next one starts after 0.525, which leaves a short
          // pause between them.
          call(track, random, at + time * voice.length * 1.25, { ...voice, pitch })
        }
      },
      0.9,
    )

const arch = (course: number) => Math.sin(Math.PI * course)

/** Voices of animals, and of people who don't speak. */
export const voices = {
  cat: calling(2.2, { length: 0.75, pitch: (course) => 480 + 300 * arch(course ** 0.7), rough: 0.1 }),
  wolf: calling(5, {
    length: 3,
    // Climbs from 300 to 560 in the first quarter, holds, and from 0.7 on sinks to 425.
    pitch: (course) => 300 + 260 * Math.min(1, course * 4) - 150 * Math.max(0, course - 0.7) * 3,
    open: () => 0.25,
    rough: 0.05,
  }),
  owl: calling(3.4, { length: 0.42, pitch: () => 340, open: () => 0.05, rough: 0.12, loud: 1 }, 2),
  gull: calling(1.9, { length: 0.34, pitch: (course) => 1500 - 620 * course, rough: 0.25, loud: 0.4 }, 3),
  cow: calling(4, { length: 1.7, pitch: (course) => 130 + 45 * arch(course), rough: 0.2, loud: 1 }),
  sheep: calling(2.3, {
    length: 0.8,
    // About seven wobbles in each bleat.
    pitch: (course) => 360 + 45 * Math.sin(course * 44),
    rough: 0.3,
  }),
  rooster: calling(5, {
    length: 1.6,
    pitch: (course) => 620 + 380 * arch(course) + 60 * Math.sin(course * 30),
    rough: 0.25,
  }),
  frogs: calling(0.7, { length: 0.2, pitch: (course) => 170 + 110 * course, rough: 0.5 }, 2),
  baby: calling(1.5, { length: 1, pitch: (course) => 420 + 130 * arch(course), rough: 0.2 }),
  laughter: calling(1.7, { length: 0.16, pitch: (course) => 300 - 60 * course, rough: 0.5 }, 6),
} satisfies Record<string, Noise>
