/*
 * Describes the audio file, voice and voice speed that lip sync asks for in the video form. The
 * three blocks share one test on the model, so they appear and vanish together, but each is
 * exported by itself and can be placed apart from the others.
 */
import { text } from '@/frontend/lib/language/text'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import type { VideoGenerationSettings } from '@/frontend/lib/making/generation-settings/video-settings'
import { LIP_SYNC_MODEL } from '@/frontend/lib/making/models/video-tools'
import { lipSyncSound } from '@/frontend/lib/making/pick-targets/video-targets'
import { type FieldBlock, single } from './generation-field'

type VideoBlock = FieldBlock<VideoSettingsStore>

const isLipSync = ({ model }: VideoGenerationSettings) => model === LIP_SYNC_MODEL

/** For the studio that edits videos. */
export const lipSyncAudio: VideoBlock = single({
  key: 'lipsync-audio',
  section: 'media',
  shows: isLipSync,
  label: text('Audio File'),
  hint: text(
    'Optional: Provide an audio file URL for lip sync. If not provided, text-to-speech will be used.',
  ),
  control: { kind: 'media', target: lipSyncSound },
})

/** For the studio that edits videos. */
export const lipSyncVoice: VideoBlock = {
  key: 'lipsync-voice',
  section: 'voice',
  shows: isLipSync,
  fields: [{ key: 'lipsync-voice', draws: 'lip-sync-voice' }],
}

/**
 * Runs from 0.8 to 2 in steps of 0.1, which makes 13 positions. With `setting` and no `write`, the
 * slider's number goes into `lipSyncVoiceSpeed` as it is.
 */
export const lipSyncSpeed: VideoBlock = single({
  key: 'lipsync-voice-speed',
  section: 'voice',
  isAdvanced: true,
  shows: isLipSync,
  label: text('Voice Speed'),
  hint: text('Speech rate (text-only). 0.8-2.0'),
  control: {
    kind: 'slider',
    min: 0.8,
    max: 2,
    step: 0.1,
    suffix: 'x',
    setting: 'lipSyncVoiceSpeed',
  },
})
