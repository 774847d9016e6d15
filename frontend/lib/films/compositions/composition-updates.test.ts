/*
 * Pins the wording and the apply rules for updating a Cut from its composition. Small builders
 * make a blank report and preview, and each case overrides just the fields it is about. The tables
 * compare finished labels and sentences, so a change of wording in the tested modules has to be
 * made here too. The remaining tests cover what blocks applying and how a split item is reported.
 */
import { expect, test } from 'vitest'
import type { CompositionUpdatePreview, CompositionUpdateReport } from './composition-update'
import {
  describePreservedEdit,
  groupCompositionUpdateReport,
  updateItemTitle,
} from './composition-update-report'
import {
  compositionUpdateApplyAction,
  describeCompositionLink,
  summarizeCompositionUpdate,
} from './describe-composition-update'

// The first row shows that the class outranks the state: a render-only Cut reads as not linked
// even in state "conflict". In the third row the overrides are summed over their kinds, 2 + 1 = 3.
test.each([
  ['conflict', { class: 'render_only' }, 'Not linked to a Composition', undefined],
  [
    'unknown',
    { class: 'linked' },
    'Linked to Composition',
    'Updates are unavailable for this cut. Your timeline is unchanged.',
  ],
  [
    'stale',
    { class: 'linked', overrides: { trims: 2, mix: 1 } },
    'Composition has changed',
    'Your 3 manual edits will be kept where they still fit.',
  ],
  ['current', { class: 'detached' }, 'Linked to Composition · Edited by hand', undefined],
  [
    'current',
    { class: 'linked', overrides: { trims: 1 } },
    'Linked to Composition · Up to date',
    '1 manual edit',
  ],
] as const)('a Cut in state %s and class %j reads "%s"', (state, classification, label, detail) => {
  // A row with an undefined detail checks the label alone, since spreading undefined adds no
  // property to the match.
  const link = describeCompositionLink({ state, classification })
  expect(link).toMatchObject({ label, ...(detail && { detail }) })
})

/**
 * The summary numbers are not derived from the lists, so a test that needs counts sets `summary`
 * itself.
 */
const empty: CompositionUpdateReport = {
  summary: { preserved: 0, manual_kept: 0, conflicts: 0 },
  conflicts: [],
  preserved: [],
  manual_kept: [],
  detached: [],
  review: [],
  overlaps: [],
  inserted: [],
  removed: [],
  user_deleted: [],
}
/**
 * The cast allows required fields such as `cut_version` to be left out. `fields` is spread last
 * and can therefore replace the whole report.
 */
const preview = (report: Partial<CompositionUpdateReport>, fields: Partial<CompositionUpdatePreview> = {}) =>
  ({
    outcome: 'compatible',
    preview_hash: 'h',
    titles: { a: 'Dawn' },
    semantic_changes: [],
    report: { ...empty, ...report },
    ...fields,
  }) as unknown as CompositionUpdatePreview

/**
 * With `keep_mine` as the sole option, a choice of `take_compiled` does not fit this conflict.
 */
const conflict = (id: string) => ({
  id,
  reason: '',
  options: ['keep_mine' as const],
  default: 'keep_mine' as const,
})

// The same choices meet every row. "a" is settled, "b" has no choice and "c" has one that it
// doesn't offer, so the third row leaves one conflict open and the fourth leaves two. Open
// conflicts don't disable the button; they change its label and set `acceptUnresolved`.
test.each([
  [preview({}), 'Apply compatible changes', false],
  [preview({ conflicts: [conflict('a')] }), 'Apply', false],
  [preview({ conflicts: [conflict('a'), conflict('b')] }), 'Apply, keeping my edit', true],
  [preview({ conflicts: [conflict('b'), conflict('c')] }), 'Apply, keeping my 2 edits', true],
])('%#: choices decide what is applied', (shown, label, acceptUnresolved) => {
  // The choice for "c" is none of its options.
  const action = compositionUpdateApplyAction(shown, { a: 'keep_mine', c: 'take_compiled' })
  expect(action).toMatchObject({ label, acceptUnresolved, disabled: false })
})

// Each of four cases is enough to disable applying: an overlap, no preview hash, an incompatible
// outcome, and no preview at all.
test('nothing that overlaps, or that the person hasn’t seen, can be applied', () => {
  const overlapping = preview({ overlaps: [{ key: 'o' }] })
  const unseen = preview({}, { preview_hash: undefined })
  for (const shown of [overlapping, unseen, preview({}, { outcome: 'incompatible' }), undefined]) {
    expect(compositionUpdateApplyAction(shown, {})).toMatchObject({ label: 'Apply', disabled: true })
  }
  // The overlap must also be explained in the review list, so that the disabled button has a
  // visible reason.
  expect(groupCompositionUpdateReport(overlapping).review).toMatchObject([{ title: 'Overlapping pictures' }])
})

test('a split item counts neither as new nor as removed', () => {
  // The same entry is put among both the inserted and the removed ones, as a split replaces the
  // item's clip. The item "new" has no title in the preview, hence "A shot".
  const split = { key: 'k', item_id: 'a', facet: 'audio' }
  const { added, removed, fromComposition } = groupCompositionUpdateReport(
    preview(
      { inserted: [split, { key: 'n', item_id: 'new' }], removed: [split] },
      { semantic_changes: [{ kind: 'item_split', item_id: 'a' }] },
    ),
  )
  expect(added).toMatchObject([
    { title: 'Dawn · audio', text: 'Its sound now plays on its own clip.' },
    { title: 'A shot', text: 'New from the composition.' },
  ])
  expect(removed).toEqual([])
  expect(fromComposition).toMatchObject([{ text: 'Now plays its picture and its sound separately.' }])
})

// The texts are computed while the table is built, before any test runs. The repeated "trim" must
// be named once, and the unknown class "new" must read "your edit". In the summary, one preserved
// and one manually kept edit add up to 2.
test.each([
  [
    describePreservedEdit({ classes: ['trim', 'position', 'trim'], adapted: true }),
    'Your trim and your move kept, adjusted to the new timing.',
  ],
  [
    describePreservedEdit({ classes: ['mix', 'order', 'new'] }),
    'Your volume changes, your ordering and your edit kept.',
  ],
  [describePreservedEdit({}), 'Your edit kept.'],
  [updateItemTitle({ a: 'Dawn (audio)' }, 'a', 'audio'), 'Dawn (audio)'],
  [
    summarizeCompositionUpdate(
      preview(
        { summary: { preserved: 1, manual_kept: 1, conflicts: 1 } },
        { semantic_changes: [{ kind: 'item_added' }] },
      ),
    ),
    '1 change in the composition · 2 of your edits kept · 1 needs your decision.',
  ],
  [summarizeCompositionUpdate(preview({})), 'Nothing in your timeline changes.'],
])('an update says "%s"', (text, expected) => {
  expect(text).toBe(expected)
})
