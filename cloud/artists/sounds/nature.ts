/*
 * Builds the sounds of weather, water, fire and small animals from two layers: a steady bed of
 * filtered noise that swells, and many short events strewn over it by chance. Some entries have
 * only one of them. Each takes a track and fills it from start to end, so several can be laid over
 * one another.
 */
import type { Random } from '../random'
import { again, boom, gust, once, steady, type Noise } from './events'
import { hiss, play, secondsOf, struck, tone, type Track } from './track'

function chirp(track: Track, random: Random, at: number, pitch: number): void {
  const side = random() * 1.6 - 0.8
  const notes = 2 + Math.floor(random() * 5)
  const rise = (random() - 0.4) * 1600
  for (let note = 0; note < notes; note++) {
    const shape = struck(0.012, 0.035)
    const voice = tone((age) => pitch + rise * age * 9 + 260 * Math.sin(age * 160))
    // Notes start 0.115 seconds apart and last 0.12, so they touch without a gap.
    play(track, at + note * 0.115, 0.12, (age) => voice(age) * shape(age), 0.12, side)
  }
}

const water: Noise = (track, random) => {
  steady(track, random, 350, 3800, 0.3, () => 0.9)
  again(track, random, 0.05, (at) => {
    const pitch = 420 + random() * 900
    // The pitch climbs by about 60 percent while the drop sounds, which makes it a bubble and not
    // a beep.
    const drop = tone((age) => pitch * (1 + age * 7))
    const shape = struck(0.006, 0.022)
    play(track, at, 0.09, (age) => drop(age) * shape(age), 0.09, random() * 1.6 - 0.8)
  })
}

/** What is heard outside. */
export const nature = {
  rain: (track, random) => {
    steady(track, random, 900, 9000, 0.34, () => 1)
    steady(track, random, 150, 700, 0.14, gust)
    again(track, random, 0.02, (at) => {
      // `random` is asked again for each sample here, which roughens the tone a little.
      const drop = tone((age) => 1500 + random() * 10 + age * 9000)
      const shape = struck(0.001, 0.005)
      play(track, at, 0.03, (age) => drop(age) * shape(age), 0.035 + random() * 0.06, random() * 2 - 1)
    })
  },
  thunder: (track, random) => once(track, random, (at) => boom(track, random, at, 3.4, 1), 9),
  wind: (track, random) => {
    steady(track, random, 160, 620, 0.8, gust)
    const whistle = hiss(random, 780, 1150)
    // Heard only in strong gusts: below 0.55 nothing is left, and at the peak of 1.07 about half.
    play(track, 0, secondsOf(track), (age) => whistle() * Math.max(0, gust(age * 0.8 + 2) - 0.55), 0.5)
  },
  sea: (track, random) => {
    // One wave in just under eight seconds. The negative half of the sine is cut to 0, so the sea
    // rests at 0.22 for as long as a wave lasts.
    const wave = (age: number) => 0.22 + 0.78 * Math.max(0, Math.sin(age * 0.8)) ** 2
    steady(track, random, 90, 1100, 0.7, wave)
    steady(track, random, 1500, 6500, 0.24, (age) => wave(age - 0.5) ** 2)
  },
  water,
  fire: (track, random) => {
    steady(track, random, 50, 380, 0.55, (age) => 0.7 + 0.3 * Math.sin(age * 3.3))
    again(track, random, 0.075, (at) => {
      const crack = hiss(random, 900, 7500)
      const shape = struck(0.0006, 0.003 + random() * 0.007)
      // The fourth power keeps most cracks quiet: a chance of 0.5 gives 0.46, and only one near 1
      // comes close to 2.9.
      play(track, at, 0.05, (age) => crack() * shape(age), 0.3 + random() ** 4 * 2.6, random() * 1.2 - 0.6)
    })
  },
  birds: (track, random) =>
    again(track, random, 0.75, (at) => chirp(track, random, at, 2300 + random() * 2600)),
  crickets: (track, random) => {
    for (let cricket = 0; cricket < 4; cricket++) {
      const [pitch, pace, shift] = [4100 + random() * 700, 0.9 + random() * 0.5, random() * 3]
      const voice = tone(() => pitch)
      // The slow sine switches the chirping on and off, the fast one cuts it into 31 pulses a
      // second. Without `Math.max` two negative halves would multiply to a sound.
      const pulse = (age: number) =>
        Math.max(0, Math.sin((age + shift) * 2 * Math.PI * pace) - 0.1) *
        Math.max(0, Math.sin(age * 2 * Math.PI * 31))
      play(track, 0, secondsOf(track), (age) => voice(age) * pulse(age), 0.06, random() * 1.8 - 0.9)
    }
  },
  splash: (track, random) =>
    once(
      track,
      random,
      (at) => {
        const spray = hiss(random, 350, 5200)
        const shape = struck(0.02, 0.26)
        play(track, at, 1.4, (age) => spray() * shape(age), 1.9)
        // Parts made by `subarray` share their memory with the track, so the water lands in it
        // from the splash on. Seconds become samples by 44,100, which has to be the track's rate.
        water(
          {
            left: track.left.subarray(Math.floor(at * 44_100)),
            right: track.right.subarray(Math.floor(at * 44_100)),
          },
          random,
        )
      },
      5,
    ),
  stillness: (track, random) => steady(track, random, 40, 330, 0.3, gust),
} satisfies Record<string, Noise>
