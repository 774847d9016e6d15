/*
 * Turns a plan, or the preview of applying one, into the short texts that a person reads before
 * deciding. The functions keep no state and do not call each other, so they may be used in any
 * order. Those that produce interface wording take a translator and fall back to English. Text
 * that comes from the plan itself, such as purposes and rationale, is only trimmed, cleaned of
 * marks or shortened.
 */
import { text } from '@/frontend/lib/language/text'
import { englishTranslator } from '@/frontend/lib/language/translator'
import { capitalized } from '../shots/key-words'
import { framingWords, planFieldWord } from './plan-field-words'
import { humanizePlanText } from './plan-messages'
import type { PlanFieldChange, SequencePlan, SequencePlanPreview } from './sequence-plan'

/** What applying would do, in one line: "2 changed · 1 new". */
export function previewChangeSummary(preview: SequencePlanPreview, copy = englishTranslator): string {
  // The list is optional in a preview, and a missing one counts as zero.
  const removals = preview.included_removals?.length ?? 0
  const counts: [number, string][] = [
    [preview.updates.length, text('{0} changed')],
    [preview.creates.length, text('{0} new')],
    [preview.moves.length, text('{0} moved')],
    [removals, removals === 1 ? text('{0} removal') : text('{0} removals')],
    [preview.retains.length, text('{0} kept')],
  ]
  // Zero counts drop out and the rest keep the order of the table. Two updates, one removal and
  // one retained shot give "2 changed · 1 removal · 1 kept". With nothing left the joined text is
  // empty, which is what brings in the fallback.
  const said = counts.flatMap(([count, words]) => (count > 0 ? [copy(words, count)] : []))
  return said.join(' · ') || copy('Nothing to apply')
}

/** Which fields change, and in how many places. */
export function previewFieldChanges(
  changes: readonly PlanFieldChange[],
  copy = englishTranslator,
): { label: string; count: number }[] {
  // Counted by the finished label and not by the raw field, so fields that share a wording fall
  // into one entry. A Map keeps insertion order, so labels stand in the order in which they first
  // appear.
  const counts = new Map<string, number>()
  for (const { field } of changes) {
    const label = capitalized(planFieldWord(field, copy))
    counts.set(label, (counts.get(label) ?? 0) + 1)
  }
  return [...counts].map(([label, count]) => ({ label, count }))
}

/** What of the shots survives a plan. */
export function listPreservedWork(preview: SequencePlanPreview, copy = englishTranslator): string[] {
  const { updates, moves, retains, included_removals = [], preserved_fields } = preview
  // New shots are left out of this sum on purpose of the result: a plan that only creates touches
  // no existing work, so there is nothing to list.
  if (updates.length + moves.length + retains.length + included_removals.length === 0) return []
  // Keeps what follows the last colon, so "shot:…:references" gives "references". A blank ending
  // becomes an empty array, which flatMap drops, and the Set removes names that repeat across
  // shots.
  const names = new Set(preserved_fields.flatMap((field) => field.split(':').at(-1)?.trim() || []))
  const existing = [...names].map((name) => planFieldWord(name, copy)).join(', ')
  return [
    copy('Approved Takes'),
    copy('References'),
    copy('Acting notes'),
    copy('Generation history'),
    ...(existing ? [copy('Existing {0}', existing)] : []),
  ]
}

/** What a person should know before applying, the most important first. */
export function reviewNotes(
  { rebase_disposition, warnings }: SequencePlanPreview,
  shots: readonly { id: string }[],
  copy = englishTranslator,
): string[] {
  const isCurrent = rebase_disposition === 'CURRENT'
  return [
    ...(isCurrent
      ? []
      : [copy('The Sequence moved on since this plan was made. Review it once more before applying.')]),
    ...warnings.map((warning) => humanizePlanText(shots, warning, copy)),
  ]
}

/** A value of a changed field, as people read it. */
export function changedValueText(field: string, value: unknown, copy = englishTranslator): string {
  if (field === 'coverage' && Array.isArray(value)) {
    return value.length === 1 ? copy('{0} anchor', value.length) : copy('{0} anchors', value.length)
  }
  // Null, booleans, objects and lists of other fields have no readable form here and become a
  // dash, as does a blank string below.
  if (typeof value !== 'string' && typeof value !== 'number') return '—'
  const words = String(value).trim() || '—'
  if (field === 'storyboard_membership') return copy(words)
  return field === 'framing' ? framingWords(words, copy) : words
}

/** The planner’s reasons as plain lines. */
export function rationaleLines(rationale = ''): string[] {
  // The order matters: trimming first lets the anchored patterns see the mark, and the title can
  // only be recognised once its "##" is gone. A bullet needs a space after it, so a line that
  // opens with "**" is not taken for one.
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
  // The ellipsis counts towards the limit: a purpose of 50 characters keeps 37 and gets "…", which
  // makes 38. One of exactly 38 stays whole.
  return `“${purpose.length > longestPurpose ? `${purpose.slice(0, longestPurpose - 1)}…` : purpose}”`
}
