/*
 * Lays out the part of the video form where a Kling clip is split into shots and given elements.
 * The block is plain data: its own `shows` decides by the model whether it appears, and then each
 * field's `shows` decides by the settings. Fields with a `control` are tied to a setting, while
 * those with `draws` only name what is to be drawn in their place.
 */
import { text } from '@/frontend/lib/language/text'
import { hasKlingShots } from '@/frontend/lib/making/generation-settings/clip-length'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import type { VideoGenerationSettings } from '@/frontend/lib/making/generation-settings/video-settings'
import {
  isKlingVideoToVideoModel,
  KLING_V3_MODEL,
  KLING_V4_MODEL,
  KLING_VIDEO_REFERENCE_MODEL,
} from '@/frontend/lib/making/models/kling'
import type { FieldBlock } from './generation-field'

/** Kling 3 isn't offered shots, but has to show, and end, those that were written for Kling 4. */
const takesShots = (settings: VideoGenerationSettings) =>
  [KLING_V4_MODEL, KLING_VIDEO_REFERENCE_MODEL].includes(settings.model) || hasKlingShots(settings)

export const klingShotsAndElements: FieldBlock<VideoSettingsStore> = {
  key: 'kling-elements',
  section: 'elements',
  isAdvanced: true,
  // A field can narrow this test but not widen it. Kling 3 without written shots passes here, yet
  // only the elements field remains, because the other three fields ask for shots or for a model
  // that takes them.
  shows: ({ model }) => [KLING_V4_MODEL, KLING_V3_MODEL].includes(model) || isKlingVideoToVideoModel(model),
  fields: [
    { key: 'kling-prompt-mode', shows: takesShots, draws: 'kling-prompt-mode' },
    {
      key: 'kling-shot-type',
      shows: hasKlingShots,
      label: text('Shot type'),
      hint: text('Required when using multi-shot.'),
      control: {
        kind: 'choice',
        options: [
          { value: 'customize', label: text('Customize') },
          { value: 'intelligent', label: text('Intelligent') },
        ],
        setting: 'klingShotType',
      },
    },
    { key: 'kling-shots', shows: hasKlingShots, draws: 'kling-shots' },
    { key: 'kling-elements', draws: 'kling-elements' },
  ],
}
