/*
 * Holds the MiniMax H3 identifiers and ready-made looks, and sorts a model string into the LoRA,
 * Max or Max Turbo line. Those three tests never overlap; the two broader ones are built from
 * them.
 */
import { lookWeights } from '@/settings/models'

export const MINIMAX_H3_LORA_MODEL = 'minimax/h3/text-to-video/lora'
export const MINIMAX_H3_MAX_MODEL = 'minimax-h3-max'
export const MINIMAX_H3_MAX_TURBO_MODEL = 'minimax-h3-max-turbo'

/** Ready-made looks. Settings keep a look's address, never its id. */
export const MINIMAX_H3_LORA_PRESETS = [
  { id: 'studio-1939', label: 'Studio 1939 (old animation)', url: lookWeights.studio1939, scale: 1 },
  { id: 'vh5tape', label: 'VH5 Tape (VHS)', url: lookWeights.vh5tape, scale: 1 },
  { id: 'realism-people', label: 'Realism (people)', url: lookWeights.realismPeople, scale: 1 },
]

export function findLoraPresetByUrl(url: string) {
  // Trims only the address looked for, and gives undefined for one that belongs to no preset.
  return MINIMAX_H3_LORA_PRESETS.find((preset) => preset.url === url.trim())
}

export function isMinimaxH3LoraModel(model: string): boolean {
  // The short name is compared whole, as the Max names begin with it too.
  return model === 'minimax-h3' || model.startsWith('minimax/h3/')
}

export function isMinimaxH3MaxModel(model: string): boolean {
  // The closing slash keeps `minimax/h3-max-turbo/` out.
  return model === MINIMAX_H3_MAX_MODEL || model.startsWith('minimax/h3-max/')
}

export function isMinimaxH3OrMaxModel(model: string): boolean {
  // Turbo isn't included here; isMinimaxH3FamilyModel adds it.
  return isMinimaxH3LoraModel(model) || isMinimaxH3MaxModel(model)
}

export function isMinimaxH3MaxTurboModel(model: string): boolean {
  return model === MINIMAX_H3_MAX_TURBO_MODEL || model.startsWith('minimax/h3-max-turbo/')
}

export function isMinimaxH3FamilyModel(model: string): boolean {
  return isMinimaxH3OrMaxModel(model) || isMinimaxH3MaxTurboModel(model)
}
