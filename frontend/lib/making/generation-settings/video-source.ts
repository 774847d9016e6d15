import { LIP_SYNC_MODEL } from '@/frontend/lib/making/models/video-tools'
import type { VideoGenerationSettings } from './video-settings'

const sourceField = (model: string) => (model === LIP_SYNC_MODEL ? 'lipSyncVideoUrl' : 'videoUrl')

/** The video that a model works on. */
export const videoSource = (settings: VideoGenerationSettings) => settings[sourceField(settings.model)]

export const withVideoSource = (
  settings: VideoGenerationSettings,
  address: string,
): VideoGenerationSettings => ({ ...settings, [sourceField(settings.model)]: address })

/** Whoever tries another way to change a video keeps the video. */
export function keepVideoSource(
  next: VideoGenerationSettings,
  previousModel: string,
): VideoGenerationSettings {
  const address = next[sourceField(previousModel)]
  return address ? withVideoSource(next, address) : next
}
