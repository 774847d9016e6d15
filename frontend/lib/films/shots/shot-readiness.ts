/*
 * Works out from the intents of a Shot what it still lacks, and turns that into one short hint for
 * each section of the inspector. `shotReadinessIssues` runs a fixed list of checks, and
 * `shotAttentionHints` picks from its result, adding hints on coverage and continuity that its
 * caller passes in. The older free texts count as unconverted until their family is listed in
 * `normalized_directing_fields`.
 */
import { text } from '@/frontend/lib/language/text'
import { continuityReasonText } from './continuity-texts'
import type { Shot } from './shot'
import type { ShotContinuity, ShotCoverageResolution } from './shot-details'
import type { DirectingFamily, ShotIntents } from './shot-intents'

export type ReadinessIssue =
  | 'purpose_missing'
  | 'objective_missing'
  | 'framing_missing'
  | 'legacy_unresolved'
  | 'temporal_route_unavailable'

export const readinessIssueTexts: Record<ReadinessIssue, string> = {
  purpose_missing: text('Say what this Shot has to accomplish.'),
  objective_missing: text('Add one thing the audience should feel or learn.'),
  framing_missing: text('Choose how close the camera is.'),
  legacy_unresolved: text('Some camera values come from the previous editor and have not been converted.'),
  temporal_route_unavailable: text('A time effect on this Shot needs Composition.'),
}

/** What a Shot still lacks before it can be directed well. */
export function shotReadinessIssues(shot: ShotIntents): ReadinessIssue[] {
  // One objective with words in it is enough, and so is either the framing key or the older
  // `shot_type`. Texts of nothing but spaces count as missing.
  const checks: [ReadinessIssue, boolean][] = [
    ['purpose_missing', !shot.purpose?.statement.trim()],
    ['objective_missing', shotObjectiveTexts(shot, 1).length === 0],
    ['framing_missing', !isWritten(shot.shot_size) && !isWritten(shot.shot_type)],
    ['legacy_unresolved', hasUnconvertedCamera(shot)],
    ['temporal_route_unavailable', needsComposition(shot)],
  ]
  return checks.filter(([, isLacking]) => isLacking).map(([issue]) => issue)
}

/** What matters most of what the audience should feel or learn. */
export function shotObjectiveTexts({ objectives = [] }: ShotIntents, limit = 2): string[] {
  // Equal priorities are ordered by id, so the stored order doesn't matter. Blank statements go
  // before the cut: with a limit of 2 and priorities 1 (blank), 2 and 3, the last two remain.
  return objectives
    .toSorted((one, other) => one.priority - other.priority || (one.id < other.id ? -1 : 1))
    .map(({ statement }) => statement.trim())
    .filter(Boolean)
    .slice(0, limit)
}

const isWritten = (value: string | undefined) => Boolean(value?.trim())
const isNormalized = (shot: ShotIntents, family: DirectingFamily) =>
  shot.normalized_directing_fields?.includes(family) ?? false

function hasUnconvertedCamera(shot: ShotIntents): boolean {
  const { lens, camera_mode, movement, movement_detail, lighting } = shot
  const written: [DirectingFamily, (string | undefined)[]][] = [
    ['lens', [lens]],
    ['movement', [camera_mode, movement, movement_detail]],
    ['lighting', [lighting]],
  ]
  // A text left in a family that is already normalized no longer counts, even when it is still
  // filled in.
  return written.some(([family, texts]) => !isNormalized(shot, family) && texts.some(isWritten))
}

/**
 * Typed as unknown so that `has` takes the free string of `kind`, or undefined.
 */
const timeEffects = new Set<unknown>(['freeze', 'reverse', 'repeat', 'speed_ramp'])

function needsComposition(shot: ShotIntents): boolean {
  const { implementation_preference, kind } = shot.temporal_intent ?? {}
  // The temporal intent counts only once normalized; then either an editorial preference or one of
  // the effects is enough.
  return (
    isNormalized(shot, 'temporal') && (implementation_preference === 'editorial' || timeEffects.has(kind))
  )
}

/** What needs attention in each section of the inspector. */
export interface ShotAttention {
  purpose?: string
  camera?: string
  coverage?: string
  continuity?: string
}

export function shotAttentionHints({
  shot,
  coverageState,
  continuity,
}: {
  shot: Shot
  coverageState?: ShotCoverageResolution['state']
  continuity?: ShotContinuity
}): ShotAttention {
  const issues = shotReadinessIssues(shot)
  const firstOf = (...wanted: ReadinessIssue[]) => {
    // The order of the checks decides which issue is shown, not the order of the arguments.
    const issue = issues.find((one) => wanted.includes(one))
    return issue && readinessIssueTexts[issue]
  }
  // Continuity matters only to a Shot chained to the previous one, and only once its state is
  // known and unresolved. Testing `continuity` here is also what lets its reason be read below.
  const isUnchained = shot.continuity_mode !== 'chain_from_previous' || !continuity || continuity.resolved
  return {
    purpose: firstOf('purpose_missing', 'objective_missing'),
    camera: firstOf('framing_missing', 'legacy_unresolved', 'temporal_route_unavailable'),
    coverage: coverageState && coverageHints[coverageState],
    continuity: isUnchained ? undefined : continuityReasonText(continuity.reason),
  }
}

const needsRepair = text('Its script range needs repair.')
/**
 * A state that isn't listed gives no hint.
 */
const coverageHints: Partial<Record<ShotCoverageResolution['state'], string>> = {
  stale_revision: text('The approved script changed since this Shot was mapped to it.'),
  missing_anchor: needsRepair,
  invalid_range: needsRepair,
}
