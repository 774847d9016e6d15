/*
 * Keeps the video settings consistent when one choice affects others. Each exported function takes
 * settings or a value and returns new settings or a set of changes, without altering its input. A
 * change of model first applies the limits of its family and then carries the start frame and
 * source video over from the previous model. Changes to shots adjust the prompt mode and the
 * clip's duration with them.
 */
import {
  isKlingVideoEditModel,
  isKlingVideoReferenceModel,
  KLING_V3_MODEL,
  KLING_V4_MODEL,
} from '@/frontend/lib/making/models/kling'
import {
  getSeedanceMaxDuration,
  isSeedance25Model,
  isSeedanceModel,
} from '@/frontend/lib/making/models/seedance'
import { VEO_FAST_MODEL, VEO_MODEL } from '@/frontend/lib/making/models/veo'
import { clamp } from '@/frontend/lib/values/clamp'
import { totalKlingShotDuration } from './kling-shots'
import { keepStartFrame } from './start-frame'
import {
  DEFAULT_VIDEO_GENERATION_SETTINGS,
  emptyShot,
  type KlingShotPrompt,
  type VideoGenerationSettings,
} from './video-settings'
import { keepVideoSource } from './video-source'

type Changes = Partial<VideoGenerationSettings>

/** Every family has its own lengths and defaults. */
export function withVideoModel(settings: VideoGenerationSettings, model: string): VideoGenerationSettings {
  // The family's changes are spread last, so they win over the values carried from the old
  // settings.
  const next = { ...settings, model, ...familyChanges(settings, model) }
  // Both helpers need the previous model, because `next` already names the new one. Going from lip
  // sync to another video model, for example, copies `lipSyncVideoUrl` into `videoUrl`.
  return keepVideoSource(keepStartFrame(next, settings.model), settings.model)
}

function familyChanges(settings: VideoGenerationSettings, model: string): Changes {
  const { duration, aspectRatio } = settings
  if ([KLING_V4_MODEL, KLING_V3_MODEL].includes(model)) {
    // A duration of 20 becomes 15 on V3 and stays 20 on V4. An emptied negative prompt gets the
    // default back.
    return {
      duration: clamp(duration, 3, model === KLING_V3_MODEL ? 15 : 30),
      negativePrompt: settings.negativePrompt || DEFAULT_VIDEO_GENERATION_SETTINGS.negativePrompt,
      aspectRatio: aspectRatio === 'auto' ? '16:9' : aspectRatio,
      ...(model === KLING_V3_MODEL && { cfgScale: 0.5 }),
    }
  }
  if (isSeedanceModel(model)) {
    const isTooFine = isSeedance25Model(model) && settings.seedanceResolution === '1080p'
    return {
      ...withSeedanceDuration(model, settings.seedanceDuration),
      ...(isTooFine && { seedanceResolution: '720p' }),
    }
  }
  if ([VEO_MODEL, VEO_FAST_MODEL].includes(model)) {
    return { cfgScale: 0.75, veo3Mode: model === VEO_FAST_MODEL ? 'fast' : 'normal' }
  }
  if (isKlingVideoEditModel(model)) return { duration: clamp(duration, 3, 10) }
  // On a reference model an empty or '16:9' ratio gives way to 'auto', while another choice such
  // as '9:16' stays.
  return {
    duration: clamp(duration, 3, 30),
    ...(isKlingVideoReferenceModel(model) && ['', '16:9'].includes(aspectRatio) && { aspectRatio: 'auto' }),
  }
}

/** The clip's length follows, unless the model is to choose it. */
export function withSeedanceDuration(model: string, seedanceDuration: string): Changes {
  const seconds = Number.parseInt(seedanceDuration, 10)
  // 'auto' isn't a number, so only the text is stored and `duration` keeps its value. '2' is
  // stored as typed but gives a duration of 4.
  if (Number.isNaN(seconds)) return { seedanceDuration }
  return { seedanceDuration, duration: clamp(seconds, 4, getSeedanceMaxDuration(model)) }
}

export function withKlingShots(
  settings: VideoGenerationSettings,
  klingMultiPrompt: KlingShotPrompt[],
): VideoGenerationSettings {
  const next = { ...settings, klingMultiPrompt }
  // Other models just store the list; their mode and duration don't follow the shots.
  if (![KLING_V4_MODEL, KLING_V3_MODEL].includes(settings.model)) return next
  if (klingMultiPrompt.length <= 1) return { ...next, klingPromptMode: 'single' }
  return { ...next, klingPromptMode: 'multi', duration: totalKlingShotDuration(klingMultiPrompt) }
}

/** One prompt tells the whole clip, or each shot has its own. Further shots would be sent, so they wait aside. */
export function withKlingPromptMode(
  settings: VideoGenerationSettings,
  klingPromptMode: string,
): VideoGenerationSettings {
  // Going to 'single' with shots A, B, C sends A and sets B, C aside; going back to 'multi'
  // restores A, B, C and empties the waiting list. An empty list starts from a blank shot.
  const [first = emptyShot(), ...others] = settings.klingMultiPrompt
  const isMulti = klingPromptMode === 'multi'
  const shots = isMulti ? [first, ...others, ...settings.klingWaitingShots] : [first]
  // The mode is written after `withKlingShots`, which would turn a lone shot back to 'single' even
  // when 'multi' was asked for.
  return { ...withKlingShots(settings, shots), klingPromptMode, klingWaitingShots: isMulti ? [] : others }
}
