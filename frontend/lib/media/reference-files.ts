import { text } from '@/frontend/lib/language/text'
import { readSoundDuration, readVideoDuration } from './media-length'

const mebibyte = 1024 * 1024

/** Fails with the sentence that people read when Kling can't follow a video. */
export async function checkReferenceVideo(file: File): Promise<void> {
  if (!/\.(mp4|mov)$/i.test(file.name)) throw new Error(text('Choose an MP4 or MOV video.'))
  if (file.size > 200 * mebibyte) throw new Error(text('Reference videos must be 200 MB or smaller.'))
  const length = await withAddress(file, readVideoDuration)
  if (length < 3 || length > 15) {
    throw new Error(text('Reference videos must be between 3 and 15 seconds.'))
  }
}

/** Fails for a clip or a sound that is too short or too long to guide another clip. */
export async function checkReferenceClip(file: File, kind: 'video' | 'audio'): Promise<void> {
  const length = await withAddress(file, kind === 'video' ? readVideoDuration : readSoundDuration)
  if (length === undefined) throw new Error(text('Could not read the audio duration.'))
  if (length < 1.8 || length > 30.2) {
    throw new Error(text('Reference clips must be between 1.8 and 30.2 seconds.'))
  }
}

async function withAddress<Found>(file: File, read: (address: string) => Promise<Found>): Promise<Found> {
  const address = URL.createObjectURL(file)
  try {
    return await read(address)
  } finally {
    URL.revokeObjectURL(address)
  }
}
