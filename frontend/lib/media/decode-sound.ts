import { exchange } from '@/frontend/lib/api/exchange'
import { RequestError } from '@/frontend/lib/api/request-error'
import { soundLength } from './sound-length'

/** Every sound is brought to this rate, whatever its file has. */
export const soundSampleRate = 44_100

/** Seconds. An hour fills more than a gigabyte while it is read, which could end the page. */
const longestSound = 20 * 60

/** All samples of a sound: three minutes take 80 MB. */
export async function decodeSound(address: string): Promise<AudioBuffer> {
  if ((await soundLength(address)) > longestSound) throw new RangeError('This sound is too long to be read')
  // A media host lets everybody read, but refuses to be sent a session.
  const answer = await exchange(address, { credentials: 'same-origin' })
  if (!answer.ok) {
    throw new RequestError(`Audio fetch failed (${answer.status})`, { status: answer.status })
  }
  const context = new OfflineAudioContext(1, 1, soundSampleRate)
  return context.decodeAudioData(await answer.arrayBuffer())
}
