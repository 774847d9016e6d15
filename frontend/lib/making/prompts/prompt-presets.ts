import { AUDIO_PROMPT_PRESETS } from './presets/audio-presets'
import { IMAGE_PROMPT_PRESETS } from './presets/image-presets'
import { THREE_D_PROMPT_PRESETS } from './presets/splat-presets'
import { TEXT_PROMPT_PRESETS } from './presets/text-presets'
import { VIDEO_PROMPT_PRESETS } from './presets/video-presets'
import type { PromptPreset, PromptType } from './prompt-template'

/** The prompts that come with the Studio. They are long: import this only where somebody picks one. */
export const PRESETS_BY_TYPE: Readonly<Record<PromptType, readonly PromptPreset[]>> = {
  text: TEXT_PROMPT_PRESETS,
  image: IMAGE_PROMPT_PRESETS,
  video: VIDEO_PROMPT_PRESETS,
  audio: AUDIO_PROMPT_PRESETS,
  '3d': THREE_D_PROMPT_PRESETS,
}

export const PROMPT_PRESETS: readonly PromptPreset[] = [
  ...IMAGE_PROMPT_PRESETS,
  ...VIDEO_PROMPT_PRESETS,
  ...TEXT_PROMPT_PRESETS,
  ...AUDIO_PROMPT_PRESETS,
  ...THREE_D_PROMPT_PRESETS,
]
