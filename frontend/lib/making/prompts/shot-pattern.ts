/*
 * Merges a named video preset into a clip's prompt, and finds the preset that a clip matches. Both
 * look a preset up by its id and leave the given prompt as it is. The merge sets formatMode and
 * cameraMode, and this pair is what the match goes by later.
 */
import { SHOT_PATTERN_PRESETS } from './presets/shot-patterns'
import { getVideoPresetPrompt } from './presets/video-presets'
import type { StructuredVideoPrompt } from './structured-prompts'

/** What a pattern directs anew. */
const directed = [
  'formatMode',
  'actionTiming',
  'acting',
  'positiveLocks',
  'locationMap',
  'firstFrame',
  'physics',
] as const

/** What it says only where the person hasn't. */
const basic = ['scene', 'movement', 'secondaryMovement', 'pacing', 'lighting', 'audioNotes'] as const

const cameraKeys = ['angle', 'lens', 'distance', 'fNumber', 'focus', 'iso'] as const

export function applyShotPatternPreset(
  prompt: StructuredVideoPrompt = {},
  presetId: string,
): StructuredVideoPrompt {
  const pattern = getVideoPresetPrompt(presetId)
  if (!pattern) return { ...prompt }
  // Later spreads win, so the order counts. Directed fields are compared with an empty record, so
  // the pattern's text replaces the clip's; basic and camera fields are compared with the clip's
  // own and only fill its gaps.
  return {
    ...prompt,
    ...fillGaps({}, pattern, directed),
    ...(pattern.cameraMode && { cameraMode: pattern.cameraMode }),
    ...fillGaps(prompt, pattern, basic),
    camera: { ...prompt.camera, ...fillGaps(prompt.camera ?? {}, pattern.camera, cameraKeys) },
  }
}

function fillGaps<Key extends string>(
  own: Partial<Record<Key, string>>,
  pattern: Partial<Record<Key, string>>,
  keys: readonly Key[],
): Partial<Record<Key, string>> {
  // Blank counts as missing on both sides: an own " " gives way to "Orbit", while a blank pattern
  // text adds no key and so never erases anything.
  const gaps = keys.filter((key) => !own[key]?.trim() && pattern[key]?.trim())
  return Object.fromEntries(gaps.map((key) => [key, pattern[key]?.trim()])) as Partial<Record<Key, string>>
}

/** The pattern that a clip still follows. */
export function shotPatternOf({ formatMode, cameraMode }: StructuredVideoPrompt): string | undefined {
  return SHOT_PATTERN_PRESETS.find(({ id }) => {
    const pattern = getVideoPresetPrompt(id)
    // A clip without a formatMode matches nothing. If two presets share both values, the first in
    // the list is named.
    return formatMode && pattern?.formatMode === formatMode && pattern.cameraMode === cameraMode
  })?.id
}
