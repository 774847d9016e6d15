/*
 * Synthesises everyday sounds by adding layers of filtered noise and pitched tones to a stereo
 * track. Small builders shape a knock, a chirp, a ringing or a boom, while again, once and steady
 * spread them over the track's length; the table of noises combines both. Nothing is returned:
 * each noise adds to the track it is given, so several can be laid over one another. Chance comes
 * from the random function that is passed in, and an added or removed draw changes what later
 * draws yield.
 */
import type { Random } from '../random'
import { hiss, play, sawtooth, secondsOf, struck, tone, type Track } from './track'

/** Adds a sound to a track from its start to its end. */
type Noise = (track: Track, random: Random) => void

/** Things that happen again and again, `apart` seconds on average. */
function again(track: Track, random: Random, apart: number, happen: (at: number) => void, even = 0): void {
  // The brackets average 1, which keeps the mean gap at apart. With even at 0 a gap is 0.35 to
  // 1.65 times apart; with 0.999, as for the clock's 0.5 seconds, it stays between 0.4997 and
  // 0.5003. The gap must be above zero, or the loop never ends.
  for (
    let at = random() * apart * (1 - even);
    at < secondsOf(track);
    at += apart * (even + (1 - even) * (0.35 + random() * 1.3))
  ) {
    happen(at)
  }
}

/** Once at the start, and for long tracks now and then again. */
const once = (track: Track, random: Random, happen: (at: number) => void, apart = 7): void => {
  // The first one comes without a draw, so even a very short track gets its sound: at 0.05 seconds
  // in a track of half a second.
  happen(Math.min(0.12, secondsOf(track) * 0.1))
  // Repeats stop 1.5 seconds before the end, so that few are cut off. With apart at 9 the second
  // comes after 7.2 to 11.7 seconds, and a track of 5 seconds has just the first.
  for (
    let at = apart * (0.8 + random() * 0.5);
    at < secondsOf(track) - 1.5;
    at += apart * (0.7 + random() * 0.7)
  )
    happen(at)
}

/**
 * A noise over the whole track whose loudness follows swell. Both sides get their own hiss and
 * their own shift of up to 9 seconds, which makes the sound wide instead of a single source in the
 * middle. Swell therefore starts at a random point of its course.
 */
function steady(
  track: Track,
  random: Random,
  low: number,
  high: number,
  loud: number,
  swell: (age: number) => number,
): void {
  for (const side of [-0.85, 0.85]) {
    const air = hiss(random, low, high)
    const shift = random() * 9
    play(track, 0, secondsOf(track), (age) => air() * swell(age + shift), loud, side)
  }
}

/**
 * Two sines whose periods don't fit together, so the swelling doesn't seem to repeat. It stays
 * between 0.03 and 1.07, and so never turns negative.
 */
const gust = (age: number) => 0.55 + 0.3 * Math.sin(age * 0.55) + 0.22 * Math.sin(age * 1.31 + 1)

/**
 * Two to six notes, 0.115 seconds apart and 0.12 long, so that they just touch. All share one
 * rise, drawn between -640 and 960, which makes the notes of a bird glide alike.
 */
function chirp(track: Track, random: Random, at: number, pitch: number): void {
  const side = random() * 1.6 - 0.8
  const notes = 2 + Math.floor(random() * 5)
  const rise = (random() - 0.4) * 1600
  for (let note = 0; note < notes; note++) {
    const shape = struck(0.012, 0.035)
    const voice = tone((age) => pitch + rise * age * 9 + 260 * Math.sin(age * 160))
    play(track, at + note * 0.115, 0.12, (age) => voice(age) * shape(age), 0.12, side)
  }
}

/**
 * The pitch starts at twice deep and drops to it within a few hundredths of a second, which gives
 * the thump; the hiss fades faster still and is heard as the contact.
 */
function knock(track: Track, random: Random, at: number, deep: number, loud: number, side = 0): void {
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

/**
 * Seven partials at uneven ratios give the metallic colour. Higher ones get a shorter fade: with
 * fall at 1.5 it is 1.7 seconds for the lowest and 0.5 for the highest. The strengths add up to
 * 2.99, so the factor 0.3 keeps their sum near loud.
 */
function rung(track: Track, at: number, pitch: number, fall: number, loud: number, side = 0): void {
  for (const [ratio, strength] of [
    [0.5, 0.4],
    [1, 1],
    [1.19, 0.55],
    [1.56, 0.32],
    [2, 0.42],
    [2.66, 0.2],
    [4.1, 0.1],
  ] as const) {
    const shape = struck(0.002, fall / (0.6 + ratio * 0.55))
    const voice = tone(() => pitch * ratio)
    play(track, at, fall * 4, (age) => voice(age) * shape(age) * strength, loud * 0.3, side)
  }
}

/**
 * The wide noise dies away quickly as the first crack, while the low one rolls on. Playing for 1.6
 * times length leaves room for the fade: 5.4 seconds for thunder's 3.4.
 */
function boom(track: Track, random: Random, at: number, length: number, loud: number): void {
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

/**
 * Keys are the meanings in noiseWords. With satisfies the entries are checked as Noise, yet the
 * exact names are kept for NoiseName.
 */
export const noises = {
  rain: (track, random) => {
    steady(track, random, 900, 9000, 0.34, () => 1)
    steady(track, random, 150, 700, 0.14, gust)
    again(track, random, 0.02, (at) => {
      const drop = tone((age) => 1500 + random() * 10 + age * 9000)
      const shape = struck(0.001, 0.005)
      play(track, at, 0.03, (age) => drop(age) * shape(age), 0.035 + random() * 0.06, random() * 2 - 1)
    })
  },
  thunder: (track, random) => once(track, random, (at) => boom(track, random, at, 3.4, 1), 9),
  wind: (track, random) => {
    steady(track, random, 160, 620, 0.8, gust)
    const whistle = hiss(random, 780, 1150)
    // The whistle is heard only while the gust is above its middle of 0.55, so it comes and goes.
    play(track, 0, secondsOf(track), (age) => whistle() * Math.max(0, gust(age * 0.8 + 2) - 0.55), 0.5)
  },
  sea: (track, random) => {
    // A wave comes about every 7.9 seconds. For half of that time the sine is negative and is cut
    // to zero, which leaves the calm of 0.22 between waves.
    const wave = (age: number) => 0.22 + 0.78 * Math.max(0, Math.sin(age * 0.8)) ** 2
    steady(track, random, 90, 1100, 0.7, wave)
    steady(track, random, 1500, 6500, 0.24, (age) => wave(age - 0.5) ** 2)
  },
  water: (track, random) => {
    steady(track, random, 350, 3800, 0.3, () => 0.9)
    again(track, random, 0.05, (at) => {
      const pitch = 420 + random() * 900
      const drop = tone((age) => pitch * (1 + age * 7))
      const shape = struck(0.006, 0.022)
      play(track, at, 0.09, (age) => drop(age) * shape(age), 0.09, random() * 1.6 - 0.8)
    })
  },
  fire: (track, random) => {
    steady(track, random, 50, 380, 0.55, (age) => 0.7 + 0.3 * Math.sin(age * 3.3))
    again(track, random, 0.075, (at) => {
      const crack = hiss(random, 900, 7500)
      const shape = struck(0.0006, 0.003 + random() * 0.007)
      // The fourth power keeps most cracks soft and a few loud: a draw of 0.5 gives 0.46, one near
      // 1 gives 2.9.
      play(track, at, 0.05, (age) => crack() * shape(age), 0.3 + random() ** 4 * 2.6, random() * 1.2 - 0.6)
    })
  },
  birds: (track, random) =>
    again(track, random, 0.75, (at) => chirp(track, random, at, 2300 + random() * 2600)),
  crickets: (track, random) => {
    for (let cricket = 0; cricket < 4; cricket++) {
      const [pitch, pace, shift] = [4100 + random() * 700, 0.9 + random() * 0.5, random() * 3]
      const voice = tone(() => pitch)
      // A slow gate opens about once a second and lets through a trill of 31 pulses a second. Both
      // are cut at zero, since two negative halves would multiply to an unwanted pulse.
      const pulse = (age: number) =>
        Math.max(0, Math.sin((age + shift) * 2 * Math.PI * pace) - 0.1) *
        Math.max(0, Math.sin(age * 2 * Math.PI * 31))
      play(track, 0, secondsOf(track), (age) => voice(age) * pulse(age), 0.06, random() * 1.8 - 0.9)
    }
  },
  crowd: (track, random) => {
    for (let person = 0; person < 13; person++) {
      const throat = hiss(random, 180 + random() * 260, 900 + random() * 1300)
      const [pace, shift] = [2.4 + random() * 2.4, random() * 9]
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
      const way = random() > 0.5 ? 1 : -1
      // The passing car peaks at different times on the two sides: with way at 1, after 1.42
      // seconds on side -1 and 1.98 on side 1. That difference makes it move.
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
    const second = tone((age) => speed(age) * 2.01, sawtooth)
    const rough = hiss(random, 60, 900)
    // Holds the smoothed value from one sample to the next, moving 9 percent of the way each time.
    // This dulls the buzz of the sawtooth waves.
    let soft = 0
    play(
      track,
      0,
      secondsOf(track),
      (age) => {
        soft += (motor(age) * 0.5 + second(age) * 0.28 + rough() * 0.7 - soft) * 0.09
        return soft
      },
      0.9,
    )
  },
  screech: (track, random) =>
    once(track, random, (at) => {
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
        // The gap of 0.56 seconds times 5.6 is close to pi, so the sine changes sign with each
        // step and the feet alternate between the sides. Change both numbers together.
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
        // Follows the tone slowly; subtracting it below leaves the thin, fast part of the creak.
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
        // The door falls shut 0.12 seconds after the creak has ended.
        knock(track, random, at + 1.62, 74, 1.3)
      },
      5,
    ),
  bell: (track, random) => again(track, random, 2.1, (at) => rung(track, at, 420, 1.5, 0.9), 0.95),
  // The five ratios form a pentatonic scale, so notes that ring together don't clash. The index is
  // 0 to 4, hence the assertion.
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
  // Rounding twice the time gives the number of the tick, odd ones being higher. This relies on
  // the gap of 0.5 and on hardly any unevenness.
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
          const body = tone((age) => 48 + 26 * Math.exp(-age * 40))
          const shape = struck(0.01, 0.07)
          // Here second is the index of the beat: 0 is the strong one, 1 the weaker.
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
        play(track, at, 0.4, (age) => crack() * shape(age), 3)
        boom(track, random, at + 0.01, 0.6, 0.5)
      },
      2.4,
    ),
  laser: (track, random) =>
    again(track, random, 0.6, (at) => {
      const beam = tone((age) => 240 + 2600 * Math.exp(-age * 13), sawtooth)
      const shape = struck(0.003, 0.09)
      play(track, at, 0.4, (age) => beam(age) * shape(age), 0.4, random() - 0.5)
    }),
  magic: (track, random) => {
    steady(track, random, 2600, 9000, 0.07, (age) => 0.6 + 0.4 * Math.sin(age * 2))
    // Pitches lie whole tones apart, from 1400 up to about 4990 Hz.
    again(track, random, 0.09, (at) =>
      rung(track, at, 1400 * 2 ** (Math.floor(random() * 12) / 6), 0.35, 0.14, random() * 1.8 - 0.9),
    )
  },
  whoosh: (track, random) =>
    again(track, random, 1.5, (at) => {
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
        // Squaring the draw crowds the shards towards the crash: half of them fall within 0.23
        // seconds.
        for (let shard = 0; shard < 22; shard++)
          rung(track, at + random() ** 2 * 0.9, 2200 + random() * 4200, 0.1, 0.3, random() * 1.6 - 0.8)
      },
      4,
    ),
  splash: (track, random) =>
    once(
      track,
      random,
      (at) => {
        const spray = hiss(random, 350, 5200)
        const shape = struck(0.02, 0.26)
        play(track, at, 1.4, (age) => spray() * shape(age), 1.9)
        // The subarrays share memory with the track, so the water is added to it from the splash
        // to the end. Seconds become samples at 44,100 each, which must match the track's rate.
        noises.water(
          {
            left: track.left.subarray(Math.floor(at * 44_100)),
            right: track.right.subarray(Math.floor(at * 44_100)),
          },
          random,
        )
      },
      5,
    ),
  bark: (track, random) =>
    again(track, random, 0.85, (at) => {
      // The pitch leaps from 330 to 550 Hz and is back after a ninth of a second, where the
      // minimum holds it.
      const throat = tone((age) => 330 + 220 * Math.sin(Math.min(1, age * 9) * Math.PI), sawtooth)
      const rough = hiss(random, 350, 2300)
      const shape = struck(0.012, 0.055)
      play(track, at, 0.3, (age) => (throat(age) * 0.4 + rough() * 1.2) * shape(age), 0.9)
    }),
  siren: (track) => {
    const horn = tone((age) => 640 + 260 * Math.sin(age * 2.1))
    // The tanh flattens the tops of the wave, which makes the horn harsher without letting it
    // exceed 1.
    play(track, 0, secondsOf(track), (age) => Math.tanh(horn(age) * 1.8), 0.4)
  },
  phone: (track, random) =>
    again(
      track,
      random,
      3,
      (at) => {
        // Two close tones beat against each other. Below, they are switched 20 times a second
        // between full and a quarter, and the last thirtieth of a second fades out to avoid a
        // click.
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
  // About 167 claps start each second, and each builds its own hiss, so the work grows quickly
  // with the track's length.
  applause: (track, random) =>
    again(track, random, 0.006, (at) => {
      const hand = hiss(random, 700 + random() * 500, 3600)
      const shape = struck(0.001, 0.009)
      play(track, at, 0.04, (age) => hand() * shape(age), 0.6 * random(), random() * 2 - 1)
    }),
  machine: (track, random) => {
    // The wave adds the second and fifth harmonics, 110 and 275 Hz, to the 55 Hz hum.
    const hum = tone(
      () => 55,
      (phase) => Math.sin(phase) + 0.4 * Math.sin(phase * 2) + 0.2 * Math.sin(phase * 5),
    )
    play(track, 0, secondsOf(track), hum, 0.25)
    steady(track, random, 300, 1400, 0.16, (age) => 0.7 + 0.3 * Math.sin(age * 14))
  },
  stillness: (track, random) => steady(track, random, 40, 330, 0.3, gust),
} satisfies Record<string, Noise>

export type NoiseName = keyof typeof noises
