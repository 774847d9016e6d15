import type { VideoGenerationSettings } from './video-settings'

const isVeo = (model: string) => model.includes('veo3')

/** The first frame, in the field that the model reads. Two families name it differently. */
export function withStartFrame(settings: VideoGenerationSettings, address: string): VideoGenerationSettings {
  return isVeo(settings.model)
    ? { ...settings, inputImageUrl: address, startImageUrl: '' }
    : { ...settings, inputImageUrl: '', startImageUrl: address }
}

/** A frame chosen for one family goes along to the other. */
export function keepStartFrame(
  next: VideoGenerationSettings,
  previousModel: string,
): VideoGenerationSettings {
  if (isVeo(next.model) === isVeo(previousModel)) return next
  return withStartFrame(next, next.startImageUrl || next.inputImageUrl)
}
