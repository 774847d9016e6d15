import { MUSIC_MODEL } from '@/frontend/lib/making/models/audio-models'
import type { AudioGenerationSettings } from './audio-settings'

export interface SoundQualities {
  bitrates: readonly number[]
  sampleRates: readonly number[]
  formats: readonly string[]
  /** What stands in for a quality that was chosen for another model. */
  usual: SoundQuality
}

type SoundQuality = Pick<AudioGenerationSettings, 'bitrate' | 'sampleRate' | 'audioFormat'>

export const speechQualities: SoundQualities = {
  bitrates: [32_000, 64_000, 128_000, 256_000, 320_000],
  sampleRates: [16_000, 24_000, 32_000, 44_100, 48_000],
  formats: ['mp3', 'wav', 'flac', 'pcm'],
  usual: { bitrate: 128_000, sampleRate: 32_000, audioFormat: 'mp3' },
}

export const musicQualities: SoundQualities = {
  bitrates: [32_000, 64_000, 128_000, 256_000],
  sampleRates: [8_000, 16_000, 22_050, 24_000, 32_000, 44_100],
  formats: ['mp3', 'pcm', 'flac'],
  usual: { bitrate: 256_000, sampleRate: 44_100, audioFormat: 'mp3' },
}

/** Speech and music share their settings, but not what can be chosen: so it is shown, and so it is ordered. */
export function getSoundQuality({
  model,
  bitrate,
  sampleRate,
  audioFormat,
}: AudioGenerationSettings): SoundQuality {
  const { bitrates, sampleRates, formats, usual } = model === MUSIC_MODEL ? musicQualities : speechQualities
  return {
    bitrate: bitrates.includes(bitrate) ? bitrate : usual.bitrate,
    sampleRate: sampleRates.includes(sampleRate) ? sampleRate : usual.sampleRate,
    audioFormat: formats.includes(audioFormat) ? audioFormat : usual.audioFormat,
  }
}
