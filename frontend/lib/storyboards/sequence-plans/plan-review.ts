/*
 * Turns a sequence plan and the preview of applying it into short words for the screen: a count
 * line, a tally by field, cleaned reasons and a label for a removed shot. The functions are pure
 * and share only the translator, which callers may replace and which is English by default.
 */
import { text } from '@/frontend/lib/language/text'
import { englishTranslator } from '@/frontend/lib/language/translator'
import { capitalized, wordsOfKey } from '../key-words'
import type { PlanFieldChange, SequencePlan, SequencePlanPreview } from './sequence-plan'

/** What applying would do, in one line: "2 changed · 1 new". */
export function previewChangeSummary(preview: SequencePlanPreview, copy = englishTranslator): string {
  const removals = preview.included_removals?.length ?? 0
  // The order here is the order in the line. Only removals have a singular of their own.
  const counts: [number, string][] = [
    [preview.updates.length, text('{0} changed')],
    [preview.creates.length, text('{0} new')],
    [preview.moves.length, text('{0} moved')],
    [removals, removals === 1 ? text('{0} removal') : text('{0} removals')],
    [preview.retains.length, text('{0} kept')],
  ]
  // Zero counts drop out: 2 updates and 1 create give "2 changed · 1 new". If all are zero, the
  // empty join falls through to "Nothing to apply".
  const said = counts.flatMap(([count, words]) => (count > 0 ? [copy(words, count)] : []))
  return said.join(' · ') || copy('Nothing to apply')
}

/** Which fields change, and in how many places. */
export function previewFieldChanges(
  changes: readonly PlanFieldChange[],
  copy = englishTranslator,
): { label: string; count: number }[] {
  // Keyed by the finished label, so `x` and `add_x` are counted together. The map keeps the order
  // in which labels first appear.
  const counts = new Map<string, number>()
  for (const { field } of changes) {
    const words =
      field === 'storyboard_membership'
        ? copy('leaves this Sequence')
        : wordsOfKey(field.replace(/^add_/, ''))
    counts.set(capitalized(words), (counts.get(capitalized(words)) ?? 0) + 1)
  }
  return [...counts].map(([label, count]) => ({ label, count }))
}

/** The planner’s reasons as plain lines. */
export function rationaleLines(rationale = ''): string[] {
  return rationale
    .split('\n')
    .map((line) =>
      line
        .trim()
        .replace(/^#{1,6}\s+/, '')
        .replace(/^[-*•]\s+/, '')
        .replaceAll(/\*\*|__|`/g, '')
        .trim(),
    )
    .filter((line) => line && line.toLowerCase() !== 'proposal rationale')
}

const longestPurpose = 38

/** What a removed shot was for, as far as the plan says it. */
export function archivedShotLabel(
  plan: SequencePlan | undefined,
  shotId: string,
  copy = englishTranslator,
): string {
  const planned = plan?.shots.find(({ existing_shot_id }) => existing_shot_id === shotId)
  const purpose = planned?.purpose?.trim()
  if (!purpose) return copy('Shot')
  // The ellipsis counts towards the limit: 38 characters stay whole, while 39 become the first 37
  // and "…".
  return `“${purpose.length > longestPurpose ? `${purpose.slice(0, longestPurpose - 1)}…` : purpose}”`
}
