import { isMinimaxH3OrMaxModel } from '@/frontend/lib/making/models/minimax-h3'
import { isSeedance25Model, isSeedanceModel } from '@/frontend/lib/making/models/seedance'
import { isVeoModel } from '@/frontend/lib/making/models/veo'
import type { VideoGenerationSettings } from './video-settings'

/** Where a model takes several pictures of reference, and how many. */
export function referencePictures(model: string) {
  if (isSeedanceModel(model)) {
    return { field: 'seedanceReferenceImageUrls', most: isSeedance25Model(model) ? 30 : 9 } as const
  }
  return isMinimaxH3OrMaxModel(model) ? ({ field: 'h3ReferenceImageUrls', most: 9 } as const) : undefined
}

/** Begins the clip with a picture; where the last one was to lead is over. */
export const beginWith = (settings: VideoGenerationSettings, address: string) =>
  withStartFrame({ ...settings, klingMiddleImageUrls: [], endImageUrl: '' }, address)

/** A frame chosen for one family goes along to the others. */
export function keepStartFrame(
  next: VideoGenerationSettings,
  previousModel: string,
): VideoGenerationSettings {
  const address = isVeoModel(previousModel) ? next.inputImageUrl : next.startImageUrl
  return address ? withStartFrame(next, address) : next
}

/** Writes the first frame where the model reads it: once it has references, some look at nothing else. */
function withStartFrame(settings: VideoGenerationSettings, address: string): VideoGenerationSettings {
  const { model } = settings
  if (isVeoModel(model)) return { ...settings, inputImageUrl: address, startImageUrl: '' }
  const { field, most } = referencePictures(model) ?? {}
  const references = field ? settings[field].filter((reference) => reference.trim()) : []
  return {
    ...settings,
    inputImageUrl: '',
    startImageUrl: address,
    ...(field &&
      references.length > 0 && {
        [field]: [address, ...references.filter((reference) => reference !== address)].slice(0, most),
      }),
  }
}
