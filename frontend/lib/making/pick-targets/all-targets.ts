import type { AudioGenerationSettings } from '@/frontend/lib/making/generation-settings/audio-settings'
import type { TextGenerationSettings } from '@/frontend/lib/making/generation-settings/text-settings'
import type { UpscalingSettings } from '@/frontend/lib/making/generation-settings/upscaling-settings'
import type { FormType } from '@/frontend/lib/making/generations/settings-snapshot'
import { imageTargets } from './image-targets'
import type { PickTarget } from './pick-target'
import { singleTarget } from './single-target'
import { videoTargets } from './video-targets'

export const voiceSample: PickTarget<AudioGenerationSettings> = singleTarget(
  'audio',
  'voice-clone',
  'voiceFile',
)
export const referenceSong: PickTarget<AudioGenerationSettings> = singleTarget('audio', 'song', 'songFile')
/** The clip that a sound is made for. */
export const silentVideo: PickTarget<AudioGenerationSettings> = singleTarget('video', 'input', 'videoUrl')

export const upscaledImage: PickTarget<UpscalingSettings> = singleTarget('image', 'input', 'inputImageUrl')

/** The pictures that a text model looks at. The first is also sent by itself. */
export const textImages: PickTarget<TextGenerationSettings> = {
  kind: 'image',
  name: 'text-image-',
  most: 10,
  read: ({ imageInput }) => imageInput as string[],
  write: (_, imageInput) => ({ imageInput, imageUrl: imageInput[0] ?? '' }),
}

/** The first of them by itself. Without it there are no others. */
export const primaryTextImage: PickTarget<TextGenerationSettings> = {
  kind: 'image',
  name: 'text-image-0',
  read: ({ imageUrl }) => [imageUrl],
  write: ({ imageInput }, [imageUrl = '']) => ({
    imageUrl,
    imageInput: imageUrl ? [imageUrl, ...imageInput.slice(1)] : [],
  }),
}

/** All that a picker can be opened for, by the medium of the form. */
export const allTargets = {
  image: () => imageTargets,
  video: videoTargets,
  audio: () => [voiceSample, referenceSong, silentVideo],
  text: () => [primaryTextImage, textImages],
  upscale: () => [upscaledImage],
} as unknown as Record<FormType, (settings: object) => readonly PickTarget<object>[]>
