import { decodeSound, soundSampleRate } from './decode-sound'

/** How loud a sound is from moment to moment: all that drawings of it need, in a thousandth of its memory. */
export interface SoundLoudness {
  /** Seconds. */
  duration: number
  /** The mean square of every moment's samples, `momentsPerSecond` of them a second. */
  powers: Float32Array
}

export const momentsPerSecond = 300

/** A whole number. */
const samplesPerMoment = soundSampleRate / momentsPerSecond

interface WaitingSound {
  address: string
  resolve: (loudness: SoundLoudness) => void
  reject: (failure: unknown) => void
}

const known = new Map<string, Promise<SoundLoudness>>()
const waiting: WaitingSound[] = []
let isReading = false

/** Reads each sound once for the life of the page, whoever draws it. One that failed may be asked for again. */
export function soundLoudness(address: string): Promise<SoundLoudness> {
  const found = known.get(address)
  if (found) return found
  const loudness = new Promise<SoundLoudness>((resolve, reject) => {
    waiting.push({ address, resolve, reject })
  })
  known.set(address, loudness)
  loudness.catch(() => known.delete(address))
  void readWaiting()
  return loudness
}

/** One at a time: three minutes of sound take 80 MB while they are read. */
async function readWaiting() {
  if (isReading) return
  isReading = true
  // What was asked for last is what the person has scrolled to.
  for (let next = waiting.pop(); next; next = waiting.pop()) {
    await readSound(next.address).then(next.resolve, next.reject)
  }
  isReading = false
}

async function readSound(address: string): Promise<SoundLoudness> {
  const sound = await decodeSound(address)
  return { duration: sound.duration, powers: momentPowers(sound.getChannelData(0)) }
}

function momentPowers(samples: Float32Array): Float32Array {
  const powers = new Float32Array(Math.ceil(samples.length / samplesPerMoment))
  for (let moment = 0; moment < powers.length; moment++) {
    const start = moment * samplesPerMoment
    const end = Math.min(start + samplesPerMoment, samples.length)
    let sum = 0
    for (let at = start; at < end; at++) sum += (samples[at] ?? 0) ** 2
    powers[moment] = sum / (end - start)
  }
  return powers
}
