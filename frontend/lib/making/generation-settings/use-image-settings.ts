/*
 * Keeps the settings for pictures and for 3D models, each mode under its own storage key. Loading
 * migrates the stored record, lays it over the defaults and settles which model may go on; from
 * then on `settleImageSettings` runs over every change before it is published and saved. A few
 * setters are replaced because their field affects others or has a range.
 */
import {
  FLUX_FAST_EDIT_MODEL,
  FLUX_FAST_TEXT_TO_IMAGE_MODEL,
  FLUX_PRO_EDIT_MODEL,
  FLUX_PRO_TEXT_TO_IMAGE_MODEL,
} from '@/frontend/lib/making/models/flux'
import { migrateStoredModelSettings } from '@/frontend/lib/making/models/migration'
import { HUNYUAN3D_PRO_MODEL } from '@/frontend/lib/making/models/models-3d'
import { readLocalStorage } from '@/frontend/lib/values/device-storage'
import { RETIRED_HUNYUAN_MODEL, settleImageSettings, withImageModel } from './image-rules'
import {
  getDefaultImageGenerationSettings,
  type ImageGenerationSettings,
  type ImageStoreMode,
  lastingImageFields,
  resolveImageStoreModel,
} from './image-settings'
import { loadRecord } from './saved-record'
import {
  createSettings,
  type FieldSetters,
  type GenerationSettingsStore,
  type SharedActions,
  useSettingsStore,
} from './settings-store'

export interface ImageSettingsActions extends FieldSetters<ImageGenerationSettings>, SharedActions {
  /**
   * Sets several fields in one change, so listeners hear of it once.
   */
  updateCurrentImageOptions: (options: Partial<ImageGenerationSettings>) => void
}

export type ImageSettingsStore = GenerationSettingsStore<ImageGenerationSettings, ImageSettingsActions>

const storageKeys = {
  image: 'tembrel_image_generation_settings',
  '3d': 'tembrel_3d_generation_settings',
}

/** The settings of pictures, or in mode "3d" those of models made from a picture. */
export function useImageGenerationSettings(
  entityType?: string,
  mode: ImageStoreMode = 'image',
): ImageSettingsStore {
  // Both arguments are read on the first render alone; another record type or mode needs a newly
  // mounted component.
  return useSettingsStore(() => createImageSettings(entityType, mode))
}

export function createImageSettings(entityType?: string, mode: ImageStoreMode = 'image') {
  const store = createSettings({
    defaults: () => getDefaultImageGenerationSettings(entityType, mode),
    load: () => loadImageGenerationSettings(entityType, mode),
    storageKey: storageKeys[mode],
    kept: lastingImageFields,
    settle: settleImageSettings,
  })
  const { change } = store
  const actions: ImageSettingsActions = {
    ...store.actions,
    // Replaces the generated setter, which would write the name and leave the fields that depend
    // on it to `settle` alone.
    updateModel: (model) => change((settings) => withImageModel(settings, model)),
    updateHunyuanGenerateType: (hunyuanGenerateType) =>
      change((settings) => ({
        ...settings,
        hunyuanGenerateType,
        // A bare shape has no surface to shade.
        hunyuanEnablePbr: hunyuanGenerateType !== 'Geometry' && settings.hunyuanEnablePbr,
      })),
    // Held between 40,000 and 1,500,000: a count of 10,000 becomes 40,000.
    updateHunyuanFaceCount: (count) =>
      change((settings) => ({
        ...settings,
        hunyuanFaceCount: Math.min(1_500_000, Math.max(40_000, count)),
      })),
    // The options are written as they stand. A model among them skips `withImageModel`, though
    // `settleImageSettings` still sees the result.
    updateCurrentImageOptions: (options) => change((settings) => ({ ...settings, ...options })),
  }
  return { ...store, actions }
}

const qualities = ['auto', 'low', 'medium', 'high', 'xhigh', 'max']

/**
 * Each step narrows what the record may bring in. When a first 3D form for a place reads the
 * picture record, for example, the picture model gives way to "atlas" while shared fields such as
 * the seed carry over.
 */
export function loadImageGenerationSettings(
  entityType?: string,
  mode: ImageStoreMode = 'image',
): ImageGenerationSettings {
  // The first 3D model starts from what was chosen for pictures.
  const key = mode === '3d' && !readLocalStorage(storageKeys['3d']) ? storageKeys.image : storageKeys[mode]
  const defaults = getDefaultImageGenerationSettings(entityType, mode)
  const loaded = loadRecord(key, defaults, (stored) => {
    const { settings, requiresReview } = migrateStoredModelSettings(stored)
    // Dropped here because `loadRecord` keeps fields that it doesn't know, and they would be saved
    // again.
    const current = Object.entries(settings as object).filter(([field]) => !field.startsWith('seedream'))
    return { ...Object.fromEntries(current), modelUpdateReviewRequired: requiresReview }
  })
  // Comes before `resolveImageStoreModel`, whose list of current models names the fast FLUX models
  // and not the full ones.
  const { model, ...tier } = fluxTier(loaded)
  // Later entries win: the tier and the blanked inputs replace what was loaded, and the last three
  // fields are checked one by one. An unknown quality becomes "high", and any type other than
  // "Geometry" becomes "Normal".
  return {
    ...loaded,
    ...tier,
    ...withoutOneRequestsInputs(defaults),
    model: resolveImageStoreModel(
      model === RETIRED_HUNYUAN_MODEL ? HUNYUAN3D_PRO_MODEL : model,
      entityType,
      mode,
    ),
    hunyuanGenerateType: loaded.hunyuanGenerateType === 'Geometry' ? 'Geometry' : 'Normal',
    gptImage2Quality: qualities.includes(loaded.gptImage2Quality) ? loaded.gptImage2Quality : 'high',
  }
}

/** The full FLUX models are the fast ones with a better tier. */
function fluxTier({ model, flux2Quality }: ImageGenerationSettings) {
  // A saved full model turns into the fast one with "pro", whatever tier was saved beside it;
  // other models keep theirs.
  if (model === FLUX_PRO_TEXT_TO_IMAGE_MODEL) {
    return { model: FLUX_FAST_TEXT_TO_IMAGE_MODEL, flux2Quality: 'pro' }
  }
  if (model === FLUX_PRO_EDIT_MODEL) return { model: FLUX_FAST_EDIT_MODEL, flux2Quality: 'pro' }
  return { model, flux2Quality }
}

/** Older versions saved these, too. */
function withoutOneRequestsInputs(defaults: ImageGenerationSettings): Partial<ImageGenerationSettings> {
  // Taken from the defaults, so that what an old record holds in these fields is overwritten.
  // `saveRecord` already blanks every field outside `lastingImageFields`, so this matters only for
  // records written without that step.
  const {
    structuredPrompt,
    flux2EditImageUrls,
    flux2EditBackgroundImageUrl,
    flux2EditCharacterImageUrls,
    flux2EditItemImageUrls,
    backgroundInputMode,
    characterInputModes,
    itemInputModes,
  } = defaults
  return {
    structuredPrompt,
    flux2EditImageUrls,
    flux2EditBackgroundImageUrl,
    flux2EditCharacterImageUrls,
    flux2EditItemImageUrls,
    backgroundInputMode,
    characterInputModes,
    itemInputModes,
  }
}
