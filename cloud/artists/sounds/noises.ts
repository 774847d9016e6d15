/*
 * Makes noises by calculation: under each name stands a function that adds samples to a track,
 * with chance drawn from the source it is given. playEffect calls the wished ones one after
 * another on the same track, and since play adds to what is there, they mix instead of replacing
 * each other. Lasting noises span the whole track, while passing ones get their moment `at` from
 * once or again. What tone and hiss return remembers its last sample, so passing noises make
 * theirs anew inside the callback.
 */
import { voices } from './animals'
import { again, boom, gust, knock, once, rung, steady, type Noise } from './events'
import { nature } from './nature'
import { hiss, play, sawtooth, secondsOf, struck, tone } from './track'

/**
 * The spreads come first, so an entry written below wins over one of the same name from nature or
 * voices.
 */
export const noises = {
  ...nature,
  ...voices,
  crowd: (track, random) => {
    for (let person = 0; person < 13; person++) {
      const throat = hiss(random, 180 + random() * 260, 900 + random() * 1300)
      const [pace, shift] = [2.4 + random() * 2.4, random() * 9]
      // The product of two sines dips below 0 and is cut off there, which makes the pauses between
      // words. The shift keeps the 13 people from speaking in step.
      const speaks = (age: number) =>
        Math.max(0, Math.sin((age + shift) * pace) * Math.sin((age + shift) * pace * 2.7) + 0.15) *
        (0.5 + 0.5 * Math.sin((age + shift) * 0.7))
      play(track, 0, secondsOf(track), (age) => throat() * speaks(age), 0.42, random() * 1.8 - 0.9)
    }
  },
  city: (track, random) => {
    steady(track, random, 40, 260, 0.8, gust)
    again(track, random, 3.2, (at) => {
      const tyres = hiss(random, 180, 1900)
      // The two sides swell at different times, and that is heard as movement. With way 1 the left
      // peaks at 1.42 s and the right at 1.98 s; with -1 it is the other way round.
      const way = random() > 0.5 ? 1 : -1
      for (const side of [-1, 1])
        play(
          track,
          at,
          3.4,
          (age) => tyres() * Math.exp(-(((age - 1.7 - side * way * 0.28) / 0.62) ** 2)),
          0.42,
          side * 0.9,
        )
    })
  },
  engine: (track, random) => {
    const speed = (age: number) => 44 + 9 * Math.sin(age * 0.9) + 5 * Math.sin(age * 2.3)
    const motor = tone(speed, sawtooth)
    // The factor is a little off 2, so this tone drifts against the first one's overtone: at 44
    // hertz the two lie 0.44 hertz apart and throb slowly.
    const second = tone((age) => speed(age) * 2.01, sawtooth)
    const rough = hiss(random, 60, 900)
    let soft = 0
    play(
      track,
      0,
      secondsOf(track),
      (age) => {
        // Each sample moves only 9% of the way to the new value, which dulls the buzz. This relies
        // on play asking for the samples in order.
        soft += (motor(age) * 0.5 + second(age) * 0.28 + rough() * 0.7 - soft) * 0.09
        return soft
      },
      0.9,
    )
  },
  screech: (track, random) =>
    once(track, random, (at) => {
      // Both tones slide down while they wobble: this one from 1180 to about 620 hertz in 1.7 s,
      // the second from 1735 to about 1000.
      const slide = tone((age) => 1180 - age * 330 + 45 * Math.sin(age * 61), sawtooth)
      const second = tone((age) => 1735 - age * 430 + 60 * Math.sin(age * 47))
      const rubber = hiss(random, 900, 5200)
      play(
        track,
        at,
        1.7,
        (age) =>
          (slide(age) * 0.3 + second(age) * 0.32 + rubber() * 1.1) *
          Math.min(1, age * 18) *
          Math.max(0, 1 - age / 1.7) ** 0.6,
        0.6,
      )
    }),
  steps: (track, random) =>
    again(
      track,
      random,
      0.56,
      (at) => {
        // Two steps 0.56 s apart differ by 3.14 inside the sine, half a turn, so left and right
        // take turns. The grit below uses the same side.
        knock(track, random, at, 92, 0.5, Math.sin(at * 5.6) * 0.2)
        const grit = hiss(random, 1300, 6500)
        const shape = struck(0.01, 0.03)
        play(track, at + 0.035, 0.13, (age) => grit() * shape(age), 0.5, Math.sin(at * 5.6) * 0.2)
      },
      0.9,
    ),
  hooves: (track, random) =>
    again(
      track,
      random,
      0.62,
      (at) => {
        for (const [shift, deep] of [
          [0, 520],
          [0.13, 610],
          [0.29, 560],
        ] as const)
          knock(track, random, at + shift, deep, 0.5)
      },
      0.97,
    ),
  knocking: (track, random) =>
    once(
      track,
      random,
      (at) => [0, 0.24, 0.48].forEach((shift) => knock(track, random, at + shift, 150, 0.95)),
      3,
    ),
  door: (track, random) =>
    once(
      track,
      random,
      (at) => {
        let stick = 0
        const creak = tone((age) => 190 + 150 * Math.sin(age * 2.1) + 24 * Math.sin(age * 33), sawtooth)
        play(
          track,
          at,
          1.5,
          (age) => {
            stick += (creak(age) - stick) * 0.25
            return (creak(age) - stick) * Math.sin((Math.PI * age) / 1.5) * (0.6 + 0.4 * Math.sin(age * 57))
          },
          0.3,
        )
        // Falls 0.12 s after the creak has ended, so the door is heard to shut.
        knock(track, random, at + 1.62, 74, 1.3)
      },
      5,
    ),
  bell: (track, random) => again(track, random, 2.1, (at) => rung(track, at, 420, 1.5, 0.9), 0.95),
  // The factors are 0, 2, 4, 7 and 9 half tones above 1050 hertz. No two are a half tone apart, so
  // chimes that ring into each other do not rub.
  chimes: (track, random) =>
    again(track, random, 0.32, (at) =>
      rung(
        track,
        at,
        1050 * [1, 1.122, 1.26, 1.498, 1.682][Math.floor(random() * 5)]!,
        0.7,
        0.34,
        random() * 1.6 - 0.8,
      ),
    ),
  // Tick and tock follow from the time alone: 0.5 s gives 1, odd, so 1900; 1 s gives 2, even, so
  // 1500. Rounding forgives a beat that is slightly early or late.
  clock: (track, random) =>
    again(
      track,
      random,
      0.5,
      (at) => knock(track, random, at, Math.round(at * 2) % 2 ? 1900 : 1500, 0.4),
      0.999,
    ),
  heartbeat: (track, random) =>
    again(
      track,
      random,
      0.92,
      (at) =>
        [0, 0.27].forEach((shift, second) => {
          // The pitch drops from 74 to nearly 48 hertz within a tenth of a second, which gives the
          // thump. `second` is the index, so the later beat is the softer one.
          const body = tone((age) => 48 + 26 * Math.exp(-age * 40))
          const shape = struck(0.01, 0.07)
          play(track, at + shift, 0.4, (age) => body(age) * shape(age), second ? 0.6 : 1)
        }),
      0.999,
    ),
  explosion: (track, random) => once(track, random, (at) => boom(track, random, at, 2.2, 1.5), 6),
  shot: (track, random) =>
    once(
      track,
      random,
      (at) => {
        const crack = hiss(random, 200, 9000)
        const shape = struck(0.0008, 0.035)
        // A loudness above 1 does not clip here: the track holds floats, and writeTrack scales
        // everything by the highest peak. It only sets the crack against the other sounds.
        play(track, at, 0.4, (age) => crack() * shape(age), 3)
        boom(track, random, at + 0.01, 0.6, 0.5)
      },
      2.4,
    ),
  laser: (track, random) =>
    again(track, random, 0.6, (at) => {
      // Starts at 2840 hertz and falls towards 240; after 0.1 s it is already near 950.
      const beam = tone((age) => 240 + 2600 * Math.exp(-age * 13), sawtooth)
      const shape = struck(0.003, 0.09)
      play(track, at, 0.4, (age) => beam(age) * shape(age), 0.4, random() - 0.5)
    }),
  magic: (track, random) => {
    steady(track, random, 2600, 9000, 0.07, (age) => 0.6 + 0.4 * Math.sin(age * 2))
    // Twelve whole-tone steps, 0 to 11, spread the sparks from 1400 to about 4990 hertz.
    again(track, random, 0.09, (at) =>
      rung(track, at, 1400 * 2 ** (Math.floor(random() * 12) / 6), 0.35, 0.14, random() * 1.8 - 0.9),
    )
  },
  whoosh: (track, random) =>
    again(track, random, 1.5, (at) => {
      // One source of air serves both sides, but its swell peaks at 0.30 s on the left and 0.42 s
      // on the right, so it flies from left to right.
      const air = hiss(random, 250, 2600)
      for (const side of [-1, 1])
        play(
          track,
          at,
          0.8,
          (age) => air() * Math.exp(-(((age - 0.36 - side * 0.06) / 0.13) ** 2)),
          1.6,
          side * 0.8,
        )
    }),
  glass: (track, random) =>
    once(
      track,
      random,
      (at) => {
        const crash = hiss(random, 1800, 12_000)
        const shape = struck(0.001, 0.08)
        play(track, at, 0.5, (age) => crash() * shape(age), 2)
        // Squaring the chance crowds the shards towards the crash: a draw of 0.5 lands at 0.225 s,
        // not at 0.45.
        for (let shard = 0; shard < 22; shard++)
          rung(track, at + random() ** 2 * 0.9, 2200 + random() * 4200, 0.1, 0.3, random() * 1.6 - 0.8)
      },
      4,
    ),
  bark: (track, random) =>
    again(track, random, 0.85, (at) => {
      // The pitch leaps from 330 to 550 hertz and is back after 0.11 s; from there the minimum
      // holds it level.
      const throat = tone((age) => 330 + 220 * Math.sin(Math.min(1, age * 9) * Math.PI), sawtooth)
      const rough = hiss(random, 350, 2300)
      const shape = struck(0.012, 0.055)
      play(track, at, 0.3, (age) => (throat(age) * 0.4 + rough() * 1.2) * shape(age), 0.9)
    }),
  siren: (track) => {
    const horn = tone((age) => 640 + 260 * Math.sin(age * 2.1))
    // tanh flattens the tops of the wave, which adds overtones and makes the horn harsher.
    play(track, 0, secondsOf(track), (age) => Math.tanh(horn(age) * 1.8), 0.4)
  },
  phone: (track, random) =>
    again(
      track,
      random,
      3,
      (at) => {
        // The two tones are chopped 20 times a second between full and quarter loudness, and the
        // last thirtieth of a second fades out to avoid a click.
        const [low, high] = [tone(() => 440), tone(() => 480)]
        play(
          track,
          at,
          1.4,
          (age) =>
            (low(age) + high(age)) *
            (Math.sin(age * 2 * Math.PI * 20) > 0 ? 1 : 0.25) *
            Math.min(1, (1.4 - age) * 30),
          0.3,
        )
      },
      0.999,
    ),
  typing: (track, random) =>
    again(track, random, 0.13, (at) =>
      knock(track, random, at, 900 + random() * 500, 0.28 + random() * 0.2, random() * 0.6 - 0.3),
    ),
  train: (track, random) => {
    steady(track, random, 40, 420, 0.8, () => 1)
    again(
      track,
      random,
      0.9,
      (at) => [0, 0.12].forEach((shift) => knock(track, random, at + shift, 130, 0.85)),
      0.999,
    )
  },
  applause: (track, random) =>
    again(track, random, 0.006, (at) => {
      // Every clap has its own noise, loudness and side, so many of them blend into a crowd
      // instead of one repeated sound.
      const hand = hiss(random, 700 + random() * 500, 3600)
      const shape = struck(0.001, 0.009)
      play(track, at, 0.04, (age) => hand() * shape(age), 0.6 * random(), random() * 2 - 1)
    }),
  machine: (track, random) => {
    // The overtones are whole multiples of the phase, so the wave repeats 55 times a second and
    // stays a steady hum.
    const hum = tone(
      () => 55,
      (phase) => Math.sin(phase) + 0.4 * Math.sin(phase * 2) + 0.2 * Math.sin(phase * 5),
    )
    play(track, 0, secondsOf(track), hum, 0.25)
    steady(track, random, 300, 1400, 0.16, (age) => 0.7 + 0.3 * Math.sin(age * 14))
  },
} satisfies Record<string, Noise>

/**
 * Follows the object by itself, since satisfies checks the entries without widening their names.
 * Removing a noise breaks the word lists that still name it.
 */
export type NoiseName = keyof typeof noises
