/*
 * Puts into words how a shot stands to the script, and tells whether somebody has to act on it. A
 * state gives a short label and a reason code gives a sentence; describeScriptCoverage joins the
 * two, or quotes the covered blocks once the state is resolved. The tables hold untranslated
 * wording, which is passed through the copy function only when the line is put together.
 */
import { text } from '@/frontend/lib/language/text'
import { englishTranslator } from '@/frontend/lib/language/translator'
import type { ScriptBlock, ShotCoverageResolution } from './shot-details'

type State = ShotCoverageResolution['state']

/**
 * Two states share one label, because both call for a repair. The state unmapped has no entry and
 * gets its label from the fallback below, as does an undefined state.
 */
const stateLabels: Partial<Record<State, string>> = {
  resolved: text('Current'),
  stale_revision: text('Stale'),
  intentionally_unbound: text('Unbound'),
  missing_anchor: text('Conflict'),
  invalid_range: text('Conflict'),
}

export const scriptCoverageStateLabel = (state?: State) => (state && stateLabels[state]) || text('Unmapped')

const rangeNeedsRepair = text('Its script range needs repair')

export const scriptCoverageReasonTexts: Readonly<Record<string, string>> = {
  no_coverage: text('No script coverage yet'),
  no_selected_revision: text('No approved script yet'),
  selected_revision_changed: text('The approved script changed'),
  explicitly_unbound: text('Intentionally not tied to the script'),
  matches_selected_revision: text('Matches the approved script'),
  anchor_missing: text('A script moment it covered is gone'),
  bound_revision_missing_or_out_of_scope: text('Its script version is unavailable'),
  mixed_active_revisions: text('It mixes script versions'),
  containing_block_end_missing: rangeNeedsRepair,
  invalid_or_empty_range: rangeNeedsRepair,
  invalid_start_anchor: rangeNeedsRepair,
  invalid_point_shape: rangeNeedsRepair,
  invalid_unbound_shape: rangeNeedsRepair,
  coverage_has_no_anchor: text('It points at no script moment'),
  invalid_coverage_kind: text('Its coverage type needs repair'),
}

/**
 * A code without an entry is shown in its own words, with spaces for underscores. No code gives an
 * empty string, which is later filtered out together with its separator.
 */
export function scriptCoverageReasonText(code: string | null | undefined): string {
  return code ? (scriptCoverageReasonTexts[code] ?? code.replaceAll('_', ' ')) : ''
}

export interface CoverageDescription {
  text: string
  /** Whether a person has to mend it. */
  needsYou: boolean
}

/** One line on what a Shot shows of the script. */
export function describeScriptCoverage(
  coverage: Pick<ShotCoverageResolution, 'state' | 'reason' | 'affected_blocks'> | undefined,
  isUpdating: boolean,
  copy = englishTranslator,
): CoverageDescription {
  // Comes first, so that a state about to be replaced is neither shown nor marked as needing
  // somebody.
  if (isUpdating) return { text: copy('Updating…'), needsYou: false }
  if (coverage?.state !== 'resolved') {
    // Kept untranslated, because needsYou compares it with English words below. Rewording Stale or
    // Conflict in the table means changing that comparison too.
    const label = scriptCoverageStateLabel(coverage?.state)
    const reason = shortenLabel(copy(scriptCoverageReasonText(coverage?.reason)))
    return {
      text: [copy(label), reason].filter(Boolean).join(' · '),
      needsYou: label === 'Stale' || label === 'Conflict',
    }
  }
  // The sort makes a new array, so the caller's coverage keeps its order.
  const blocks = coverage.affected_blocks.toSorted((one, other) => one.position - other.position)
  const [first, last] = [blocks[0], blocks.at(-1)]
  if (!first || !last) return { text: copy('Current · mapped to the approved script'), needsYou: false }

  // A single block is quoted once. Of several, only the outer two are: positions 4, 2 and 3 give
  // the words of 2 → 4.
  const ends = first.block_id === last.block_id ? [first] : [first, last]
  const passage = ends.map(({ content }) => shortenLabel(content)).join(' → ')
  return { text: `${copy('Current')} · ${blockLabel(first, copy)}: ${passage}`, needsYou: false }
}

const blockLabel = ({ type }: ScriptBlock, copy: typeof englishTranslator) =>
  type === 'action' ? copy('Action') : type.replaceAll('_', ' ')

/**
 * A text of 42 characters stays whole, while one of 43 is cut to 39 and an ellipsis, 40 in all.
 */
const shortenLabel = (label: string) => (label.length > 42 ? `${label.slice(0, 39)}…` : label)
