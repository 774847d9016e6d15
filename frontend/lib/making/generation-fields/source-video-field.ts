/*
 * Describes the field for the video that a model edits, scores, subtitles, lip-syncs or upscales.
 * There is one field for all these models; only its hint changes, and it tells which files and
 * lengths the chosen model takes. Lip sync gets a second entry below it. The limits named in the
 * hints are words for the reader, and nothing here checks a video against them.
 */
import { text } from '@/frontend/lib/language/text'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import type { VideoGenerationSettings } from '@/frontend/lib/making/generation-settings/video-settings'
import { isKlingVideoEditModel, isKlingVideoReferenceModel } from '@/frontend/lib/making/models/kling'
import { isVideoPostProcessingModel } from '@/frontend/lib/making/models/video-models'
import {
  LIP_SYNC_MODEL,
  SFX_VIDEO_TO_VIDEO_MODEL,
  SUBTITLES_MODEL,
  VIDEO_UPSCALER_MODEL,
} from '@/frontend/lib/making/models/video-tools'
import { sourceVideo } from '@/frontend/lib/making/pick-targets/video-targets'
import type { FieldBlock } from './generation-field'

/** Tells which videos a model takes. */
function wantedVideo({ model }: VideoGenerationSettings): string {
  // Goes by a part of the name and comes first, so any model with `mmaudio` in its name gets this
  // hint, whatever the tests below would say.
  if (model.includes('mmaudio')) return text('URL of the video file to add audio to (.mp4/.mov, ≤100MB).')
  if (isKlingVideoReferenceModel(model)) {
    return text(
      'Reference video URL (.mp4/.mov, 3-15s, 720-3840px, max 200MB). Mention in prompt as @Video1.',
    )
  }
  if (isKlingVideoEditModel(model)) {
    return text('Reference video URL to edit (.mp4/.mov, 3-10s, 720-2160px, max 200MB).')
  }
  if (model === SFX_VIDEO_TO_VIDEO_MODEL) {
    return text('URL of the video file to process and add VFX/SFX (.mp4/.mov).')
  }
  if (model === SUBTITLES_MODEL) {
    return text('URL of the source video to burn subtitles into (.mp4/.mov/.webm/.m4v).')
  }
  // Upscaling is what remains after all the tests. A new model that the block shows for but that
  // has no case here would be described as an upscaler, so it needs a case of its own.
  return model === LIP_SYNC_MODEL
    ? text('URL of the video file for lip sync (.mp4/.mov, 2-10s, 720p-1080p, ≤100MB).')
    : text('URL of the video file to upscale (.mp4/.mov, ≤100MB).')
}

/** The video that a model works on. */
export const sourceVideoField: FieldBlock<VideoSettingsStore> = {
  key: 'source-video',
  section: 'media',
  // The upscaler is named besides the post-processing test, so the field shows for it whether or
  // not that test includes it.
  shows: ({ model }) => isVideoPostProcessingModel(model) || model === VIDEO_UPSCALER_MODEL,
  fields: [
    {
      key: 'source-video',
      label: text('Video'),
      hint: wantedVideo,
      isRequired: true,
      control: { kind: 'media', target: sourceVideo },
    },
    { key: 'lip-sync-studio', shows: ({ model }) => model === LIP_SYNC_MODEL, draws: 'lip-sync-studio' },
  ],
}
