/*
 * Holds the settings of the video form: loads them from a saved record, repairs what older records
 * contain and offers the actions that change them. A load runs from the stored record through
 * migration and model normalization, and then a starting model is picked for the entity type.
 * Later changes go through the store's `change`, which hands the current settings to a rule and
 * takes back a new object. Rules that touch several fields at once live in the imported helpers,
 * so one action can also move the duration, the prompt mode or the video's field.
 */
import { isKlingVideoToVideoModel, KLING_V4_MODEL } from '@/frontend/lib/making/models/kling'
import { migrateStoredModelSettings } from '@/frontend/lib/making/models/migration'
import { VEO_FAST_MODEL, VEO_MODEL } from '@/frontend/lib/making/models/veo'
import { SFX_VIDEO_TO_VIDEO_MODEL } from '@/frontend/lib/making/models/video-tools'
import { loadRecord } from './saved-record'
import {
  createSettings,
  type FieldSetters,
  type GenerationSettingsStore,
  type SharedActions,
  useSettingsStore,
} from './settings-store'
import { beginWith } from './start-frame'
import { withKlingShots, withSeedanceDuration, withVideoModel } from './video-rules'
import {
  DEFAULT_VIDEO_GENERATION_SETTINGS,
  emptyShot,
  lastingVideoFields,
  type VideoGenerationSettings,
} from './video-settings'
import { withVideoSource } from './video-source'

export interface VideoSettingsActions extends FieldSetters<VideoGenerationSettings>, SharedActions {
  updateVeedSubtitlesSettings: (subtitles: Partial<VideoGenerationSettings>) => void
  /** The picture that the clip begins with. */
  updateStartFrame: (address: string) => void
  /** The video that the model works on. */
  updateVideoSource: (address: string) => void
  /** Takes over settings that were kept elsewhere, as with a shot. */
  applySettingsSnapshot: (snapshot: Partial<VideoGenerationSettings>) => void
}

export type VideoSettingsStore = GenerationSettingsStore<VideoGenerationSettings, VideoSettingsActions>

const storageKey = 'tembrel_video_generation_settings'

/**
 * A deep copy, because the defaults hold nested arrays and shots that would otherwise be shared
 * between stores.
 */
const defaults = () => structuredClone(DEFAULT_VIDEO_GENERATION_SETTINGS)

export function useVideoGenerationSettings(entityType?: string): VideoSettingsStore {
  return useSettingsStore(() => createVideoSettings(entityType))
}

export function createVideoSettings(entityType?: string) {
  const store = createSettings({
    defaults,
    load: () => getInitialVideoGenerationSettings(entityType),
    storageKey,
    kept: lastingVideoFields,
  })
  // `setFirst` cuts from the end: ten addresses for `klingMiddleImageUrls` leave the first eight.
  // Called without a list, it empties the field.
  const { change } = store
  /** Models refuse more references than these. */
  const setFirst =
    (field: keyof VideoGenerationSettings, most: number) =>
    (addresses: string[] = []) =>
      change((settings) => ({ ...settings, [field]: addresses.slice(0, most) }))
  const merge = (changes: Partial<VideoGenerationSettings>) =>
    change((settings) => ({ ...settings, ...changes }))

  // The spread comes first so that the setters below replace those of the same name in
  // `store.actions`.
  const actions: VideoSettingsActions = {
    ...store.actions,
    updateModel: (model) => change((settings) => withVideoModel(settings, model)),
    updateKlingMultiPrompt: (shots) => change((settings) => withKlingShots(settings, shots)),
    // Passes the current model along, since the longest allowed clip depends on it.
    updateSeedanceDuration: (duration) =>
      change((settings) => ({ ...settings, ...withSeedanceDuration(settings.model, duration) })),
    updateKlingMiddleImageUrls: setFirst('klingMiddleImageUrls', 8),
    updateKlingV2VImageUrls: setFirst('klingV2VImageUrls', 10),
    updateH3ReferenceImageUrls: setFirst('h3ReferenceImageUrls', 9),
    updateH3ReferenceVideoUrls: setFirst('h3ReferenceVideoUrls', 3),
    updateH3ReferenceAudioUrls: setFirst('h3ReferenceAudioUrls', 3),
    updateVeedSubtitlesSettings: merge,
    updateStartFrame: (address) => change((settings) => beginWith(settings, address)),
    updateVideoSource: (address) => change((settings) => withVideoSource(settings, address)),
    // Ignores the current settings: a field missing from the snapshot falls back to its default,
    // not to what the form held before.
    applySettingsSnapshot: (snapshot) => change(() => ({ ...defaults(), ...snapshot })),
  }
  return { ...store, actions }
}

export function getInitialVideoGenerationSettings(entityType?: string): VideoGenerationSettings {
  const settings = loadVideoGenerationSettings()
  // The video that these two work from isn't kept, and without one they make nothing.
  const startsOnKling = entityType === 'finalCut' || isKlingVideoToVideoModel(settings.model)
  return startsOnKling ? { ...settings, model: KLING_V4_MODEL } : settings
}

export function loadVideoGenerationSettings(): VideoGenerationSettings {
  const loaded = loadRecord(storageKey, defaults(), (stored) => {
    // The older `klingV26GenerateAudio` is placed before the spread, so it counts only where the
    // record has no `klingNativeGenerateAudio` of its own.
    const settings = migrateStoredModelSettings(stored).settings as Record<string, unknown>
    // Taken from the migrated record before either override below. A fast model stored without a
    // mode therefore becomes `VEO_MODEL` with mode 'fast', while one stored with a mode keeps its
    // model and has the mode set to 'fast'.
    const isFastVeo = settings.model === VEO_FAST_MODEL
    return {
      klingNativeGenerateAudio: settings.klingV26GenerateAudio,
      ...settings,
      ...(isFastVeo && settings.veo3Mode === undefined && { model: VEO_MODEL }),
      // Older versions saved the usual mode beside the fast model, and price and request follow the mode.
      ...(isFastVeo && { veo3Mode: 'fast' }),
    }
  })
  // The model is normalized after the defaults have come into play, so an empty name is caught
  // here too.
  return { ...loaded, model: normalizeStoredVideoModel(loaded.model), structuredPrompt: null }
}

export const RETIRED_VIDEO_MODELS: readonly string[] = [
  'hailuo-02',
  'fal-ai/kling-video/v2.1/standard/image-to-video',
  'fal-ai/kling-video/v2.5-turbo/pro/image-to-video',
  'fal-ai/kling-video/v2.6/pro/image-to-video',
  'wan/v2.6/image-to-video',
]

export function normalizeStoredVideoModel(model: string): string {
  if (model === 'mirelo-ai/sfx1.6/video-to-video') return SFX_VIDEO_TO_VIDEO_MODEL
  // The two substring tests already cover the Kling v2 and Hailuo names in the list; for this
  // function only the Wan entry depends on it. An empty model counts as retired and becomes
  // `KLING_V4_MODEL`.
  const isRetired =
    !model ||
    RETIRED_VIDEO_MODELS.includes(model) ||
    model.includes('kling-video/v2') ||
    model.includes('hailuo')
  return isRetired ? KLING_V4_MODEL : model
}

/** Leaves nothing of the last clip that would be sent, and charged, with the next one. */
export function clearVideoSourceInputs(actions: VideoSettingsActions) {
  // Several fields emptied below, such as the prompt, `klingElements` and the H3 lists, belong to
  // the lasting ones, so they need clearing as much as the passing ones do.
  actions.updateStructuredPrompt(null)
  actions.updatePrompt('')
  // With the Kling V4 and V3 models this already sets the prompt mode to 'single'. Other models
  // leave the mode alone, which is why it is also set below.
  actions.updateKlingMultiPrompt([emptyShot()])
  actions.updateKlingWaitingShots([])
  actions.updateKlingPromptMode('single')
  actions.updateKlingElements([])
  actions.updateKlingV2VImageUrls([])
  actions.updateKlingV2VElements([])
  actions.updateKlingMiddleImageUrls([])
  actions.updateMotionPreservation(false)
  actions.updateStartImageUrl('')
  actions.updateEndImageUrl('')
  actions.updateInputImageUrl('')
  actions.updateSeedanceReferenceImageUrls([])
  actions.updateSeedanceReferenceVideoUrls([])
  actions.updateSeedanceReferenceAudioUrls([])
  actions.updateH3ReferenceImageUrls([])
  actions.updateH3ReferenceVideoUrls([])
  actions.updateH3ReferenceAudioUrls([])
  // The source video sits in `videoUrl` or `lipSyncVideoUrl` depending on the model.
  // `updateVideoSource` would empty only the current model's field, so both are named.
  actions.updateVideoUrl('')
  actions.updateLipSyncVideoUrl('')
  actions.updateLipSyncAudioFile('')
  actions.updateVeedSubtitlesSettings({
    veedSrtFileUrl: '',
    veedSrtContent: '',
    veedSourceDurationSeconds: 0,
  })
}
