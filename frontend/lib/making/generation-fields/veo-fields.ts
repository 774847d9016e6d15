/*
 * Groups the settings that only Veo models have, namely mode, sound and resolution, in one
 * advanced block. The test on the block covers all three fields, so none of them needs its own.
 * Each control names its setting, and no values are converted here.
 */
import { text } from '@/frontend/lib/language/text'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import type { VideoGenerationSettings } from '@/frontend/lib/making/generation-settings/video-settings'
import { isVeoModel } from '@/frontend/lib/making/models/veo'
import type { FieldBlock } from './generation-field'
import { asWritten, SPEED_MODE_OPTIONS } from './shared-options'

/**
 * Exported because the video form uses the same test to pick the Veo aspect field, to show the
 * seed and to hide the CFG scale and prompt optimizer.
 */
export const isVeo = ({ model }: VideoGenerationSettings) => isVeoModel(model)

export const veoOptions: FieldBlock<VideoSettingsStore> = {
  key: 'video-audio-resolution',
  section: 'controls',
  isAdvanced: true,
  shows: isVeo,
  fields: [
    {
      key: 'veo-mode',
      label: text('Veo Mode'),
      hint: text('Choose Fast for iteration speed, or Normal for higher quality.'),
      control: {
        kind: 'choice',
        options: SPEED_MODE_OPTIONS,
        setting: 'veo3Mode',
      },
    },
    {
      key: 'veo-sound',
      label: text('Generate audio'),
      hint: text('Whether to generate audio for the video. If false, 33% less credits will be used.'),
      control: { kind: 'flag', setting: 'veo3GenerateAudio' },
    },
    {
      key: 'veo-resolution',
      label: text('Resolution'),
      hint: text('Resolution of the generated video'),
      control: {
        kind: 'choice',
        options: asWritten(['720p', '1080p']),
        setting: 'veo3Resolution',
      },
    },
  ],
}
