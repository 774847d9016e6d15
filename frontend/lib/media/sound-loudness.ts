import { exchange } from '../api/exchange'
import { RequestError } from '../api/request-error'

/** How loud a sound is from moment to moment: all that drawings of it need, in a thousandth of its memory. */
export interface SoundLoudness {
  /** Seconds. */
  duration: number
  /** The mean square of every moment's samples, `momentsPerSecond` of them a second. */
  powers: Float32Array
}

export const momentsPerSecond = 300

/** Every sound is brought to this rate, so a moment is a whole number of samples. */
const sampleRate = 44_100
const samplesPerMoment = sampleRate / momentsPerSecond

/** Seconds. An hour fills more than a gigabyte while it is read, which could end the page. */
const longestSound = 20 * 60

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
  const length = await lengthOf(address)
  if (Number.isFinite(length) && length > longestSound) throw new RangeError('This sound is too long to draw')
  // A media host lets everybody read, but refuses to be sent a session.
  const answer = await exchange(address, { credentials: 'same-origin' })
  if (!answer.ok) {
    throw new RequestError(`Audio fetch failed (${answer.status})`, { status: answer.status })
  }
  const context = new OfflineAudioContext(1, 1, sampleRate)
  const sound = await context.decodeAudioData(await answer.arrayBuffer())
  return { duration: sound.duration, powers: momentPowers(sound.getChannelData(0)) }
}

/** In seconds, from the beginning of the file alone; not a finite number where that doesn't tell. */
function lengthOf(address: string): Promise<number> {
  const sound = new Audio()
  sound.preload = 'metadata'
  return new Promise((resolve) => {
    const end = () => {
      resolve(sound.duration)
      // Without a source the web view stops loading it.
      sound.removeAttribute('src')
      sound.load()
    }
    sound.addEventListener('loadedmetadata', end, { once: true })
    sound.addEventListener('error', end, { once: true })
    sound.src = address
  })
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
