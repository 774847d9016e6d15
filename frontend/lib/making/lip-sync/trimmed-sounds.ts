import { changeRecord, saidIn } from '@/frontend/lib/api/record-request'
import { text } from '@/frontend/lib/language/text'
import { resolveAudioUrl } from '@/frontend/lib/media/audio-urls'
import { decodeSound } from '@/frontend/lib/media/decode-sound'
import { encodeWav } from './encode-wav'
import { isTrimmed, type LipSyncClip } from './lip-sync-tracks'

const failure = text('A trimmed sound could not be prepared. Try again.')

/** An order that is repeated has to be the same one. The service keeps these files for a day. */
const uploaded = new WeakMap<LipSyncClip, { address: string; until: number }>()
const keptFor = 12 * 60 * 60_000

/**
 * Sends what trimmed clips play as sounds of their own, since a face speaks each sound from its start. Gives their
 * addresses by clip.
 */
export async function uploadTrimmedSounds(clips: readonly LipSyncClip[]): Promise<Map<string, string>> {
  const addresses = new Map<string, string>()
  // One after another: each sound is in memory as a whole while it is cut.
  for (const clip of clips.filter(isTrimmed)) addresses.set(clip.id, await uploadOnce(clip))
  return addresses
}

async function uploadOnce(clip: LipSyncClip): Promise<string> {
  const known = uploaded.get(clip)
  if (known && known.until > Date.now()) return known.address
  const address = await uploadStretch(clip)
  uploaded.set(clip, { address, until: Date.now() + keptFor })
  return address
}

async function uploadStretch({ audioUrl, in: start, duration }: LipSyncClip): Promise<string> {
  const sound = await decodeSound(resolveAudioUrl(audioUrl)).catch((cause: unknown) => {
    throw new Error(failure, { cause })
  })
  const [from, to] = [start, start + duration].map((time) => Math.round(time * sound.sampleRate))
  const channels = Array.from({ length: sound.numberOfChannels }, (_, channel) =>
    sound.getChannelData(channel).subarray(from, to),
  )
  const form = new FormData()
  form.append('file', new Blob([encodeWav(channels, sound.sampleRate)], { type: 'audio/wav' }), 'speech.wav')
  const { url } = await changeRecord<{ url: string }>('/api/upload-temp', {
    method: 'POST',
    body: form,
    failure: saidIn(['message', 'error'], failure),
  })
  return url
}
