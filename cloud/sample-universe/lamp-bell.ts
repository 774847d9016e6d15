/**
 * Computes a mono WAV file in memory, sample by sample. For each moment `lampBell` adds slow noise
 * to what `ring` gives for every stroke, fades the end and scales the sum to 16 bits; `wavHeader`
 * then describes the result. `rate` sets the number of samples, their times and the header alike,
 * so that pitch and length agree.
 */
const rate = 22_050
export const lampBellSeconds = 7

/** A bell's tones aren't whole multiples of the lowest one. High ones fade first. */
const partials = [
  { ratio: 0.5, strength: 0.5 },
  { ratio: 1, strength: 1 },
  { ratio: 1.19, strength: 0.7 },
  { ratio: 1.56, strength: 0.4 },
  { ratio: 2, strength: 0.5 },
  { ratio: 2.66, strength: 0.25 },
  { ratio: 4.1, strength: 0.12 },
]

const strokes = [
  { at: 0, pitch: 392 },
  { at: 1.6, pitch: 523.25 },
  { at: 3.2, pitch: 440 },
]

/** The bell that rings the lamps in: three strokes in a windy street, as a WAV file. */
export function lampBell(): Buffer {
  const samples = new Int16Array(rate * lampBellSeconds)
  let wind = 0
  for (let index = 0; index < samples.length; index++) {
    const time = index / rate
    // Moves only 2% of the way to a new random value, which turns hiss into a low rumble.
    wind += (Math.random() * 2 - 1 - wind) * 0.02
    const gust = wind * (0.5 + 0.4 * Math.sin(time * 1.7))
    // Stays 1 until the last half second, then falls evenly to 0: at 6.75 s it is 0.5. Without it
    // the file could end in a click.
    const end = Math.min(1, (lampBellSeconds - time) * 2)
    // An Int16Array wraps numbers that are too large instead of capping them. The strengths of one
    // stroke add up to 3.47, hence the division by 4.
    samples[index] =
      (strokes.reduce((sum, stroke) => sum + ring(stroke, time), gust * 0.6) * end * 32_767) / 4
  }
  return Buffer.concat([wavHeader(samples.byteLength), Buffer.from(samples.buffer)])
}

function ring({ at, pitch }: { at: number; pitch: number }, time: number): number {
  const age = time - at
  // Before its stroke a bell is silent; a negative age would make the exponential grow.
  if (age < 0) return 0
  const tones = partials.map(
    ({ ratio, strength }) =>
      strength * Math.exp(-age * (0.7 + ratio * 0.6)) * Math.sin(2 * Math.PI * pitch * ratio * age),
  )
  return tones.reduce((sum, tone) => sum + tone, 0)
}

/** One channel of 16-bit samples. */
function wavHeader(size: number): Buffer {
  const header = Buffer.alloc(44)
  header.write('RIFF', 0)
  // RIFF counts what follows its first 8 bytes: the other 36 of the header and the samples.
  header.writeUInt32LE(36 + size, 4)
  header.write('WAVEfmt ', 8)
  header.writeUInt32LE(16, 16)
  header.writeUInt16LE(1, 20)
  header.writeUInt16LE(1, 22)
  header.writeUInt32LE(rate, 24)
  header.writeUInt32LE(rate * 2, 28)
  header.writeUInt16LE(2, 32)
  header.writeUInt16LE(16, 34)
  header.write('data', 36)
  header.writeUInt32LE(size, 40)
  return header
}
