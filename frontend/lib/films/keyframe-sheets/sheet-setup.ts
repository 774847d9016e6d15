import type { Shot } from '../shots/shot'
import { formatShotNumber } from '../shots/shot-labels'
import type { KeyframeChain, KeyframeSheetSetup, KeyframeSheetVersion } from './keyframe-sheet'
import { splitShotsIntoSheets } from './sheet-layout'
import { type KeyframeFormat, KEYFRAME_SHEET_MODELS, keyframeFormat } from './sheet-options'

export const MOST_SHEET_SHOTS = 48

/** What a person has set. Ids stay in the order in which they were ticked. */
export interface SheetChoices extends KeyframeSheetSetup {
  /** The Shots of each sheet of a chain that has begun: Shots that come or go don't move the others. */
  parts?: string[][]
}

export function initialChoices(shots: readonly Shot[], format?: string | null): SheetChoices {
  const first = shots.slice(0, MOST_SHEET_SHOTS)
  return {
    shot_ids: first.map(({ id }) => id),
    continuous_shot_ids: first
      .slice(1)
      .filter(({ continuity_mode }) => continuity_mode === 'chain_from_previous')
      .map(({ id }) => id),
    model: KEYFRAME_SHEET_MODELS[0].value,
    format: keyframeFormat(format),
    resolution: '4K',
    quality: 'high',
    direction: '',
    max_frames_per_sheet: 12,
    sheet_index: 0,
    previous_sheet_id: '',
  }
}

export interface PlannedSheets {
  /** What is asked of the service: without Shots that are gone, and without continuity that can't be. */
  setup: KeyframeSheetSetup
  /** The selected Shots in their order. */
  selected: Shot[]
  sheets: string[][]
  /** Those of the sheet to make now. */
  current: Shot[]
}

export function planSheets({ parts, ...choices }: SheetChoices, shots: readonly Shot[]): PlannedSheets {
  const ids = new Set(choices.shot_ids)
  const selected = shots.filter(({ id }) => ids.has(id))
  const continues = (shotId: string) => {
    const before = shots[shots.findIndex(({ id }) => id === shotId) - 1]
    return ids.has(shotId) && before !== undefined && ids.has(before.id)
  }
  const setup = {
    ...choices,
    shot_ids: choices.shot_ids.filter((id) => selected.some((shot) => shot.id === id)),
    continuous_shot_ids: choices.continuous_shot_ids.filter(continues),
  }
  const sheets =
    parts ??
    splitShotsIntoSheets(
      selected.map(({ id }) => id),
      setup.continuous_shot_ids,
      setup.max_frames_per_sheet,
    )
  const current = selected.filter(({ id }) => sheets[setup.sheet_index]?.includes(id))
  return { setup, selected, sheets, current }
}

/** The frames that a sheet shows, each once: "01 · Start", "01 · End / 02 Start". */
export function distinctFrames(
  { current, setup }: PlannedSheets,
  shots: readonly Shot[],
  { start, end }: { start: string; end: string },
): string[] {
  const numberOf = (shot: Shot) => formatShotNumber(shots.indexOf(shot))
  const isContinued = (shot: Shot | undefined) =>
    shot !== undefined && setup.continuous_shot_ids.includes(shot.id)
  return current.flatMap((shot, index) => {
    const next = current[index + 1]
    const shared = next && isContinued(next) ? ` / ${numberOf(next)} ${start}` : ''
    return [
      ...(isContinued(shot) ? [] : [`${numberOf(shot)} · ${start}`]),
      `${numberOf(shot)} · ${end}${shared}`,
    ]
  })
}

/** Changes with everything on which a quote depends. */
export function quoteKey(setup: KeyframeSheetSetup, shots: readonly Shot[]): string {
  const selected = shots.filter(({ id }) => setup.shot_ids.includes(id))
  return (
    JSON.stringify(setup) +
    JSON.stringify(selected.map(({ id, semantic_version, references }) => [id, semantic_version, references]))
  )
}

/** The next sheet of a chain, with the settings of those before. */
export function continuedChoices(
  { sheet }: KeyframeSheetVersion,
  { index, parts, options }: KeyframeChain,
): SheetChoices {
  return {
    ...options,
    continuous_shot_ids: options.continuous_shot_ids ?? [],
    max_frames_per_sheet: options.max_frames_per_sheet ?? 12,
    sheet_index: index + 1,
    previous_sheet_id: sheet.id,
    parts: parts.every(isListOfIds) ? parts : undefined,
  }
}

const isListOfIds = (part: unknown): part is string[] =>
  Array.isArray(part) && part.every((id) => typeof id === 'string')

/** The Shots of an old sheet, set up anew as several smaller ones. */
export function smallerSheets(choices: SheetChoices, { sheet, frames }: KeyframeSheetVersion): SheetChoices {
  const starts = frames.filter(({ role }) => role === 'start_frame')
  return {
    ...choices,
    shot_ids: starts.map(({ shot_id }) => shot_id),
    continuous_shot_ids: starts.filter((start) => start.shared_with_id).map(({ shot_id }) => shot_id),
    model: sheet.model.replace(/\/edit$/, ''),
    format: keyframeFormat(sheet.format) satisfies KeyframeFormat,
    sheet_index: 0,
    previous_sheet_id: '',
    max_frames_per_sheet: 12,
    parts: undefined,
  }
}
