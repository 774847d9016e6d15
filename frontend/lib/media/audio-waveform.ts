import { resolveAudioUrl } from './audio-urls'
import { soundLoudness } from './sound-loudness'
import { type ClipRange, clipWaveform, fallbackClipWaveform, soundWaveform } from './waveforms'

export interface AudioWaveform {
  /** Heights from 0 to 1. */
  waveform: number[]
  /** Seconds. */
  duration: number
}

/** The waveform of a whole sound. */
export async function loadAudioWaveform(url: string, count = 72): Promise<AudioWaveform> {
  const loudness = await soundLoudness(resolveAudioUrl(url))
  return { waveform: soundWaveform(loudness, count), duration: loudness.duration }
}

export interface ClipWaveformRequest extends ClipRange {
  audioUrl: string
  /** By default as many as suit the clip's length. */
  numBars?: number
}

/** Sounds that are missing or no sound: a clip that is trimmed would ask for them again and again. */
const unreadable = new Set<string>()

/** The waveform of a stretch of a sound, or an invented one where the sound can't be read. Never fails. */
export async function loadClipWaveform({ audioUrl, ...clip }: ClipWaveformRequest): Promise<number[]> {
  const address = resolveAudioUrl(audioUrl)
  if (!address || unreadable.has(address)) return fallbackClipWaveform(clip)
  try {
    return clipWaveform(await soundLoudness(address), clip)
  } catch (failure) {
    // Without a connection, `fetch` fails with this error.
    if (!(failure instanceof TypeError)) unreadable.add(address)
    return fallbackClipWaveform(clip)
  }
}
