/*
 * Pins the sentences in which a composition, its items, its relations and its render state are
 * described. Builders near the top make valid items, groups, relations and views, and each table
 * row overrides the fields that decide its wording. Tone and text are mostly joined into one
 * string, so that a row checks both at once. The later tests run whole trees through the
 * describing functions and check numbering, order and nesting as well.
 */
import { expect, test } from 'vitest'
import type {
  CompositionItem,
  CompositionNode,
  CompositionRelation,
  CompositionView,
  RenderReadiness,
} from './composition'
import { buildCompositionCards } from './composition-cards'
import { shortIdSuffix } from './composition-text'
import {
  compositionGroupLabel,
  compositionNodeTitles,
  compositionSections,
  indexItemGroups,
} from './composition-tree'
import { describeItemResolution } from './describe-item'
import {
  describeCompileStatus,
  describeCompositionReadiness,
  summarizeCompositionReadiness,
  summarizeRelationCounts,
} from './describe-readiness'
import { describeRelationFromItem, describeRelationTiming } from './describe-relation'
import { relationReviewNote } from './relation-lines'

const resolved = { state: 'resolved', asset_url: '/clip.mp4', asset_type: 'video' } as const

/**
 * `fields` is spread last, so a row with `resolution: undefined` really removes the default
 * resolution.
 */
function item(id: string, fields: Partial<CompositionItem> = {}): CompositionItem {
  return {
    kind: 'item',
    id,
    label: `Shot ${id}`,
    node_revision: 1,
    source_kind: 'shot',
    binding_mode: 'follow_approved',
    resolution: resolved,
    ...fields,
  }
}

/**
 * The empty default label makes the code under test fall back to its own name for the group.
 */
function group(id: string, kind: string, children: CompositionNode[], label = ''): CompositionNode {
  return { kind: 'group', id, label, group_kind: kind, children }
}

/**
 * The object's title carries a note in brackets on purpose: the expected sentences say “Harbour”,
 * so the note has to be dropped. Unless overridden, the relation is satisfied and has nothing to
 * report.
 */
function relation(fields: Partial<CompositionRelation>): CompositionRelation {
  return {
    id: 'r',
    kind: 'hard_cut',
    subject: { item_id: 'a', title: 'Boat' },
    object: { item_id: 'b', title: 'Harbour (Audio: waves)' },
    strength: 'preferred',
    satisfied: true,
    timing_status: 'none',
    ...fields,
  }
}

/**
 * The readiness counts are fixed and don't follow the tree, so a view with an empty tree still
 * reports one item.
 */
function view(tree: CompositionNode[], fields: Partial<CompositionView> = {}): CompositionView {
  return {
    composition: { id: 'c', name: 'Main', status: 'active', semantic_version: 1 },
    tree,
    readiness: {
      status: 'ready',
      counts: { items: 1, resolved: 1, missing: 0, ambiguous: 0 },
      blockers: [],
    },
    ...fields,
  }
}

const render = (fields: Partial<RenderReadiness>): RenderReadiness => ({
  status: 'ready',
  blockers: [],
  warnings: [],
  capability_version: '1',
  ...fields,
})

/**
 * Combined with `frame` where an approved still exists but no clip does; the item must stay
 * missing all the same.
 */
const noTake = { state: 'missing', reason: 'no_approved_take' } as const
const frame = { asset_url: '/frame.png' }

// An unknown reason such as "lost_at_sea" is shown as it stands. A pinned reason is trimmed: one
// that already begins with "pinned" is just capitalised, another gets "Pinned: " in front, and a
// blank one gives way to the general explanation.
test.each<[Partial<CompositionItem>, string, string | undefined]>([
  [{ resolution: undefined }, 'neutral Not resolved yet', undefined],
  [
    { resolution: { ...noTake, frame_evidence: frame } },
    'attention No approved Clip yet',
    'Approve a Clip for this Shot in Direct and it appears here. An approved frame exists, but a frame is never a Take.',
  ],
  [{ resolution: { state: 'missing', reason: 'lost_at_sea' } }, 'error Unavailable', 'lost_at_sea'],
  [{ source_kind: 'media_asset' }, 'neutral Your media', 'Standalone media, not a Shot'],
  [
    { binding_mode: 'pinned', pinned_reason: ' pinned by hand. ' },
    'ready Pinned to this Take',
    'Pinned by hand.',
  ],
  [
    { binding_mode: 'pinned', pinned_reason: 'best light' },
    'ready Pinned to this Take',
    'Pinned: best light',
  ],
  [
    { binding_mode: 'pinned', pinned_reason: ' ' },
    'ready Pinned to this Take',
    'It keeps this exact Take even if another is approved later.',
  ],
  [
    { take_role: 'illustration_candidate' },
    'neutral Follows the approved still',
    'It shows whichever Take is approved for its Shot.',
  ],
])('an item with %j is told as "%s"', (fields, wording, detail) => {
  const { tone, text, detail: told } = describeItemResolution(item('a', fields))
  expect(`${tone} ${text}`).toBe(wording)
  expect(told).toBe(detail)
})

/**
 * Leaves the direction open, so that an unknown one such as "sideways" can be tested as well.
 */
const offset = (direction: string) => ({ kind: 'audio_picture_offset', payload: { direction } })

// Each relation is read from both of its ends, and the sentence names the other end. A match cut
// names what it matches if its basis has an element, trimmed of spaces; an empty basis falls back
// to plain "Match cut". An unknown kind becomes "Relation".
test.each<[Partial<CompositionRelation>, string, string]>([
  [{ kind: 'dissolve' }, 'Dissolve into “Harbour”', 'Dissolve from “Boat”'],
  [
    { kind: 'match_cut', payload: { basis: [{ target_element: ' the moon ' }] } },
    'Match on the moon into “Harbour”',
    'Match on the moon from “Boat”',
  ],
  [{ kind: 'match_cut', payload: { basis: [] } }, 'Match cut into “Harbour”', 'Match cut from “Boat”'],
  [
    offset('audio_from_next_begins_before_visual_cut'),
    'Starts before its picture, under “Harbour”',
    'Line from “Boat” starts here',
  ],
  [
    offset('audio_from_current_continues_after_visual_cut'),
    'Carries on after its picture ends',
    'Line from “Boat” carries on here',
  ],
  [offset('sideways'), 'Audio offset with “Harbour”', 'Audio offset with “Boat”'],
  [
    { kind: 'sync', payload: { mode: 'lip_sync' } },
    'Synced with “Harbour” (lip sync)',
    'Synced with “Boat” (lip sync)',
  ],
  [{ kind: 'duck_under' }, 'Ducks under “Harbour”', '“Boat” ducks under this'],
  [{ kind: 'supersedes' }, 'Replaces “Harbour”', 'Replaced by “Boat”'],
  [{ kind: 'whirl' }, 'Relation with “Harbour”', 'Relation with “Boat”'],
])('the relation %j reads "%s" and "%s"', (fields, fromSubject, fromObject) => {
  expect(describeRelationFromItem(relation(fields), 'subject')).toBe(fromSubject)
  expect(describeRelationFromItem(relation(fields), 'object')).toBe(fromObject)
})

/**
 * `ref` defaults to the id that `relation` gives, so a finding applies to the relation under test
 * unless a row says otherwise.
 */
const finding = (code: string, ref = 'r', message = '') => ({ code, ref, message })

// The strength sets the tone: a broken required relation is an error, an unsupported preferred one
// asks for attention. In the last but one row the relation is both unsatisfied and unsupported,
// and the renderer's finding is the one told. A deferred timing alone gives no note.
test.each<[Partial<CompositionRelation>, RenderReadiness | undefined, string | undefined]>([
  [{}, undefined, undefined],
  [{ timing_status: 'deferred' }, undefined, undefined],
  [{ timing_status: 'conflict' }, undefined, 'error Hard cut: timing conflict'],
  [{ kind: 'match_cut' }, undefined, 'attention Match cut: alignment needs review'],
  [
    { satisfied: false, unsatisfied_reason: 'not_adjacent', strength: 'required' },
    undefined,
    'error Hard cut is no longer satisfied. These items are no longer next to each other.',
  ],
  [
    { satisfied: false, kind: 'dissolve' },
    render({ warnings: [finding('relation_unsupported')] }),
    'attention Dissolve isn’t supported yet. It plays as a hard cut',
  ],
  [
    { kind: 'dissolve', strength: 'required' },
    render({ blockers: [finding('relation_unsupported')] }),
    'error Dissolve cannot be rendered yet',
  ],
])('somebody who looks at the relation %j, rendered as %j, reads "%s"', (fields, readiness, expected) => {
  // Keeps undefined as it is, so that a row can expect no note at all.
  const note = relationReviewNote(relation(fields), readiness)
  expect(note && `${note.tone} ${note.note}`).toBe(expected)
})

// Nothing is said where no timing applies or a match is verified. One stale record among several
// is enough for the warning about another Take.
test.each<[Partial<CompositionRelation>, string | undefined]>([
  [{ timing_status: 'none' }, undefined],
  [{ kind: 'match_cut', payload: { confidence: 'verified' } }, undefined],
  [{ timing_status: undefined }, 'warn No timing evidence'],
  [
    { timing_status: undefined, timing: [{ stale: false }, { stale: true }] },
    'warn Timing is for another Take',
  ],
])('the timing of %j is told as "%s"', (fields, expected) => {
  const timing = describeRelationTiming(relation(fields))
  expect(timing && `${timing.tone} ${timing.label}`).toBe(expected)
})

/**
 * Blockers go into the view's own readiness here, apart from those of the renderer, so that rows
 * can test how the two sources combine.
 */
const blocked = (...blockers: ReturnType<typeof finding>[]) => ({
  readiness: { ...view([]).readiness, status: 'blocked' as const, blockers },
})
const section = group('s', 'scene', [item('shot-a'), item('shot-b')])

// In the second row shot-b is reported by both sources but counted once, which gives 2 Shots. In
// the third the raw id that opens the message is replaced by the item's title. A blocked render
// without blockers still gets a general sentence, and storyboard drift counts as one thing to look
// at.
test.each<[string, CompositionView, RenderReadiness | undefined]>([
  ['ready Ready to render', view([section]), undefined],
  [
    'error Blocked · 2 Shots have no approved Clip',
    view([section], blocked(finding('missing_take', 'shot-a'), finding('missing_take', 'shot-b'))),
    render({ status: 'blocked', blockers: [finding('missing_take', 'shot-b')] }),
  ],
  [
    'error Blocked · “Shot shot-b” has no length',
    view([section], blocked(finding('missing_take', 'shot-a'))),
    render({ blockers: [finding('source_duration_unknown', 'shot-b', 'shot-b has no length.')] }),
  ],
  ['error Blocked · A faithful render is not possible yet', view([section]), render({ status: 'blocked' })],
  ['attention Needs review', view([section]), render({ status: 'needs_review' })],
  ['attention Needs review · 1 thing', view([section], { storyboard_drift: { drifted: true } }), undefined],
])('a composition says "%s"', (expected, composition, readiness) => {
  const { tone, text } = describeCompositionReadiness(composition, readiness)
  expect(`${tone} ${text}`).toBe(expected)
})

test('all that needs a look is told in whole sentences, with the item to show', () => {
  // Three sources feed one list: an item without a Take, a broken relation and the item timings.
  // Of the three timings the deferred one is left out, which gives "2 item ranges".
  const { things } = describeCompositionReadiness(
    view([section, item('loose', { resolution: { ...noTake, frame_evidence: frame } })], {
      relations: [relation({ satisfied: false, unsatisfied_reason: 'endpoint_missing' })],
      item_timing: [
        { status: 'unresolved', deferred: true },
        { status: 'conflict', deferred: false },
        { status: 'unresolved', deferred: false },
      ],
    }),
  )
  // The order is checked too. A relation points to its subject, "a", and the timing line has no
  // single item to show, so its ref is undefined.
  expect(things.map(({ ref, text }) => [ref, text])).toEqual([
    ['loose', '“Shot loose”: no approved Clip yet. An approved frame exists, but a frame is never a Take.'],
    ['a', 'Hard cut into “Harbour”: hard cut is no longer satisfied. One of the items was removed.'],
    [undefined, '2 item ranges still need timing evidence.'],
  ])
})

test('cards are numbered by section, and tell first what needs a look', () => {
  // The item sits in a plain "beat" group inside the cross-cut. It must still be tagged with the
  // cross-cut, since a plain group doesn't hide the one around it.
  const chase = group('x', 'cross_cut', [group('y', 'beat', [item('b', { strand_key: 'B' })])], 'Chase')
  const composition = view(
    [
      group('s1', 'scene', [item('a'), chase], 'Night'),
      group('s2', 'scene', [item('c', { lane: 'audio', role: 'music' })]),
    ],
    { relations: [relation({}), relation({ id: 'q', kind: 'dissolve', satisfied: false })] },
  )
  // Numbers run through nested groups and start again at 1 in the next section.
  const sections = buildCompositionCards(composition, undefined, compositionSections(composition))
  expect(
    sections.map(({ label, cards }) => [label, cards.map((card) => [card.number, ...card.tags])]),
  ).toEqual([
    ['Night', [[1], [2, 'Cross-cut: Chase · B']]],
    ['Untitled section', [[1, 'Audio · music']]],
  ])
  // The view lists "r" before "q", but the unsatisfied "q" has to come first on the card.
  expect(sections[0]?.cards[0]?.relations.map(({ relationId }) => relationId)).toEqual(['q', 'r'])
  // The unnamed group "s2" is called "Section" here and "Untitled section" above, because titles
  // by id and section headings have separate fallbacks.
  expect(compositionNodeTitles(composition)).toMatchObject({ s2: 'Section', x: 'Chase', b: 'Shot b' })
})

test('a montage called "Montage" is named once', () => {
  // The inner group has no label, so its label falls back to "Montage", the same as the word for
  // its kind; printing both would read "Montage: Montage".
  const composition = view([group('s', 'scene', [group('m', 'montage', [item('a')])])])
  const [own] = indexItemGroups(composition).values()
  expect(own && compositionGroupLabel(own)).toBe('Montage')
})

/**
 * All zero gives an empty summary, so each row raises just the counts that it wants to see named.
 */
const counts = { realized: 0, approximated: 0, unsupported: 0, unresolved: 0, blocked: 0 }
const compile = { id: 'x', status: 'ok', semantic_version_at: 4, compiler_version: '1' }

// The total is the sum of the counts, 1 + 2 = 3, and zero counts are not named. Without
// compatibility data a compile that isn't blocked reads as up to date. The last row joins two
// suffixes: "ab" is shorter than six characters and stays whole, while "12345678" is cut to
// "345678".
test.each([
  [summarizeCompositionReadiness(view([])), '1 item · 1 resolved'],
  [summarizeRelationCounts(counts), ''],
  [summarizeRelationCounts({ ...counts, realized: 1 }), '1 relation & group · 1 realized'],
  [
    summarizeRelationCounts({ ...counts, realized: 1, blocked: 2 }),
    '3 relations & groups · 1 realized · 2 blocked',
  ],
  [describeCompileStatus(undefined), undefined],
  [describeCompileStatus({ ...compile, status: 'needs_review' }), 'Compiled v4 · up to date · needs review'],
  [describeCompileStatus(compile, { state: 'stale', reasons: [] }), 'Compiled v4 · out of date'],
  [describeCompileStatus({ ...compile, status: 'blocked' }, undefined), 'Last compile blocked · v4'],
  [shortIdSuffix('ab') + shortIdSuffix('12345678'), 'ab345678'],
])('%j is %j', (text, expected) => {
  expect(text).toBe(expected)
})
