/*
 * Replaces outdated model identifiers in stored data of any depth. The walk copies each record,
 * looks up the string under every model key and gathers the paths of changes in one list that is
 * handed down. Some MiniMax H3 identifiers have no single successor, so migrateModelId returns a
 * marker for them, and currentModel settles it from the inputs in the same record. Options are
 * fitted last, and only in a record whose own model changed.
 */
import { KLING_V4_MODEL, KLING_VIDEO_EDIT_MODEL, KLING_VIDEO_REFERENCE_MODEL } from './kling'
import { MINIMAX_H3_LORA_MODEL, MINIMAX_H3_MAX_MODEL, MINIMAX_H3_MAX_TURBO_MODEL } from './minimax-h3'
import { MODEL_ID_ALIASES } from './model-id-aliases'
import { NANO_BANANA_MODEL } from './nano-banana'

type PlainRecord = Record<string, unknown>

/**
 * Only a string under one of these keys is read as a model; a list or record there is walked like
 * any other value.
 */
const modelKeys = new Set([
  'model',
  'model_id',
  'image_model',
  'video_model',
  'generation_model',
  'frame_generation_model',
  'generationModel',
  'frameGenerationModel',
])

/** They hold a person's words or history, where an old model's name is no choice of a model. */
const keptKeys = new Set(['prompt', 'text', 'messages', 'provenance'])

const referenceKeys = ['reference_image_urls', 'image_urls', 'video_urls', 'audio_urls']
const loraKeys = ['lora_url', 'h3LoraUrl']
const nestedSettings = ['settings', 'config']

/** Stands for an H3 model whose successor depends on the inputs that lie beside it. */
const successorByInput = 'minimax-h3:by-input'

const oldSeedance = /^bytedance\/seedance-2\.0\/(?:fast\/)?((?:text|image|reference)-to-video)$/

/**
 * Trimming and lower case serve the comparison only: an identifier without a successor comes back
 * exactly as it was. The result may be successorByInput, which names no model and has to be
 * resolved with the record.
 */
export function migrateModelId(id: string): string {
  const key = id.trim().toLowerCase()
  // The aliases come first, so an entry there overrules every pattern below.
  const successor = MODEL_ID_ALIASES.get(key)
  if (successor !== undefined) return successor
  // The fast variant has no counterpart, so only the mode is carried over.
  const seedanceMode = oldSeedance.exec(key)?.[1]
  if (seedanceMode) return `bytedance/seedance-2.5/${seedanceMode}`
  if (key.startsWith('mirelo-ai/sfx1.6/')) return key.replace('sfx1.6/', 'sfx2.0/')
  if (dependsOnInputs(key)) return successorByInput
  // The closing hyphen keeps a bare `kling-v3` out of this rule.
  if (key.startsWith('kling-o3-') || key.startsWith('kling-v3-')) {
    if (key.includes('v2v-edit')) return KLING_VIDEO_EDIT_MODEL
    return key.includes('reference') ? KLING_VIDEO_REFERENCE_MODEL : KLING_V4_MODEL
  }
  return id
}

/**
 * The slash in `minimax/h3-max/` keeps Max Turbo out, and the LoRA identifier is already current.
 */
function dependsOnInputs(key: string): boolean {
  return (
    (key.startsWith('minimax/h3/') && !key.endsWith('/lora')) ||
    key.startsWith('minimax/h3-max/') ||
    key === 'minimax-h3' ||
    key === MINIMAX_H3_MAX_MODEL
  )
}

/** Brings every model named in a stored record up to date, and says where it did. */
export function migrateStoredModelSettings(record: unknown) {
  const changedPaths: string[] = []
  const settings = migrateValue(record, '', changedPaths)
  return { settings, changedPaths, requiresReview: changedPaths.length > 0 }
}

function migrateValue(value: unknown, path: string, changedPaths: string[]): unknown {
  if (Array.isArray(value)) {
    return value.map((item, index) => migrateValue(item, `${path}/${index}`, changedPaths))
  }
  return isPlainRecord(value) ? migrateRecord(value, path, changedPaths) : value
}

function migrateRecord(record: PlainRecord, path: string, changedPaths: string[]): PlainRecord {
  // Changes go to the copy, so the stored record stays as it was; values under kept keys are
  // shared with it.
  const copy = { ...record }
  let replaced = false
  // Sorting makes the order of the reported paths independent of the order in which keys were
  // stored.
  for (const key of Object.keys(record).sort()) {
    const value = record[key]
    if (modelKeys.has(key) && typeof value === 'string') {
      const model = currentModel(value, record)
      if (model === value) continue
      copy[key] = model
      changedPaths.push(`${path}/${key}`)
      replaced = true
    } else if (!keptKeys.has(key)) {
      copy[key] = migrateValue(value, `${path}/${key}`, changedPaths)
    }
  }
  // This has to wait for the loop, which would write the old options back over the fitted ones. It
  // also needs the new model in the copy.
  if (replaced) {
    copy.model_update_review_required = true
    changedPaths.push(...fitNanoBananaOptions(copy).map((key) => `${path}/${key}`))
  }
  return copy
}

function currentModel(stored: string, record: PlainRecord): string {
  const model = migrateModelId(stored)
  if (model !== successorByInput) return model
  // A look is asked first, so it wins where there are references too.
  if (hasInput(record, loraKeys, isFilledText)) return MINIMAX_H3_LORA_MODEL
  return hasInput(record, referenceKeys, isFilledList)
    ? 'bytedance/seedance-2.5/reference-to-video'
    : MINIMAX_H3_MAX_TURBO_MODEL
}

function hasInput(record: PlainRecord, keys: string[], isFilled: (value: unknown) => boolean): boolean {
  return (
    keys.some((key) => isFilled(record[key])) ||
    nestedSettings.some((key) => {
      const nested = record[key]
      return isPlainRecord(nested) && hasInput(nested, keys, isFilled)
    })
  )
}

/** Nano Banana 3 no longer knows some options of its predecessor. Changes the record and returns the changed keys. */
function fitNanoBananaOptions(record: PlainRecord): string[] {
  const usesNanoBanana = [...modelKeys].some((key) => {
    const model = record[key]
    return typeof model === 'string' && model.startsWith(NANO_BANANA_MODEL)
  })
  if (!usesNanoBanana) return []
  // Only a missing key is filled, and it isn't reported as a change.
  if (!Object.hasOwn(record, 'thinking_level')) record.thinking_level = 'minimal'
  const retired = [
    ['resolution', '0.5K', '1K'],
    ['nanoBananaResolution', '0.5K', '1K'],
    ['nanoThinkingLevel', 'off', 'minimal'],
  ] as const
  return retired.flatMap(([key, before, now]) => {
    if (record[key] !== before) return []
    record[key] = now
    return [key]
  })
}

function isPlainRecord(value: unknown): value is PlainRecord {
  return typeof value === 'object' && value !== null && !Array.isArray(value)
}

const isFilledText = (value: unknown) => typeof value === 'string' && value.trim() !== ''
const isFilledList = (value: unknown) => Array.isArray(value) && value.length > 0
