/*
 * Checks the texts and items derived from a plan against one small fixture: two existing shots and
 * a plan that moves one, updates the other and creates a third. The proposal tests build items
 * from it and pass them on to the legend, the revision note and the change rows, so they cover how
 * these work together. The later tests call the message and review functions directly with small
 * inputs. Expected texts are English because no translator is passed.
 */
import { describe, expect, test } from 'vitest'
import type { Shot } from '../shots/shot'
import { planLegend } from './plan-marks'
import { humanizePlanText, sequencePlanErrorMessage, shotPositionLabel } from './plan-messages'
import { archivedShotLabel, previewChangeSummary, previewFieldChanges, rationaleLines } from './plan-review'
import { buildProposalItems, planRevisionNote } from './proposal-items'
import type { PlanShot, SequencePlanPreview } from './sequence-plan'
import { buildShotChangeRows } from './shot-change-rows'

const shot = (id: string, fields: Partial<Shot> = {}): Shot => ({
  id,
  scene_id: 'scene',
  semantic_version: 1,
  ...fields,
})
/**
 * Only the first shot has a duration and a lens. The second shows what happens where the current
 * shot says nothing.
 */
const shots = [
  shot('id-1', { purpose: { statement: 'She waits' }, duration: 4, lens: '35mm' }),
  shot('id-2', { purpose: { statement: 'He comes' } }),
]
/**
 * The id follows the position, so position 2 gives "p2". The given fields are spread last and can
 * override it, which the test of a former version relies on.
 */
const planned = (fields: Partial<PlanShot>): PlanShot => ({
  proposal_shot_id: `p${fields.proposed_position}`,
  disposition: 'UPDATE',
  proposed_position: 1,
  ...fields,
})
/**
 * Listed as 3, 1, 2, so that a missing sort would show.
 */
const plan = {
  rationale: '',
  shots: [
    planned({ proposed_position: 3, disposition: 'CREATE', purpose: 'The lamp goes out', lens: '50mm' }),
    planned({ proposed_position: 1, existing_shot_id: 'id-2', disposition: 'MOVE', purpose: 'Ignored' }),
    planned({ proposed_position: 2, existing_shot_id: 'id-1', purpose: 'She leaves', lens: '50mm' }),
  ],
}

describe('the shots of a plan', () => {
  test('stand in their new order, and only what changes gets a new purpose', () => {
    const items = buildProposalItems(plan, shots)
    // The moved shot keeps "He comes" although the plan says "Ignored", while the updated one
    // takes the plan's purpose. No planned shot states a duration: id-1 keeps its own 4 seconds
    // and the other two get 3.
    expect(
      items.map(({ mark, purpose, seconds, currentPosition }) => [mark, purpose, seconds, currentPosition]),
    ).toEqual([
      ['moved', 'He comes', 3, 2],
      ['changed', 'She leaves', 4, 1],
      ['new', 'The lamp goes out', 3, undefined],
    ])
    // The legend has an order of its own, changed before new before moved, and does not follow the
    // items.
    expect(planLegend(items).map(({ label }) => label)).toEqual(['1 changed', '1 new', '1 moved'])
  })

  test('tell what a former version said differently', () => {
    // Takes the third listed shot, the one at position 2. Spreading it into the prior plan keeps
    // its id "p2", so the two versions match by proposal id and differ just in order and purpose.
    // The other two find no partner and count as new.
    const [, , first] = plan.shots
    const prior = {
      rationale: '',
      shots: [planned({ ...first, purpose: 'She sleeps', proposed_position: 1 })],
    }
    const items = buildProposalItems(plan, shots, prior)
    expect(items.map(({ changedSincePrior }) => changedSincePrior)).toEqual([
      ['New Shot'],
      ['Order', 'Purpose'],
      ['New Shot'],
    ])
    // Shots without a partner in the prior plan count as changed too, which makes three.
    expect(planRevisionNote(items, 2)).toBe('3 Shots changed since v2')
    expect(planRevisionNote([], 2)).toBe('Same plan as v2')
  })

  test('fill a lens only where there is none', () => {
    // The moved shot has no changed rows. The updated one keeps its 35mm against the planned 50mm,
    // and its duration is 4 seconds on both sides, so only the purpose is left. The created shot
    // has nothing before, so everything the plan gives it counts as changed.
    const rows = buildProposalItems(plan, shots).map((item) =>
      buildShotChangeRows(item, 1).flatMap(({ label, after, changed }) =>
        changed ? [`${label}: ${after}`] : [],
      ),
    )
    expect(rows).toEqual([
      [],
      ['Purpose: She leaves'],
      ['Purpose: The lamp goes out', 'Duration: 3.0s', 'Lens: 50mm'],
    ])
  })
})

// Raw planner messages beside what people see. Shot ids turn into positions in the list, so "id-1"
// reads as "Shot 01", and known phrases are replaced by plainer ones.
test.each([
  ['Shot id-1 current lens is preserved', 'Shot 01 keeps your lens.'],
  ['id-2 is lost', 'Shot 02 is lost'],
  ['context_conflict: Ben belongs to another Universe', 'Ben belongs to a different Universe.'],
  [
    "context_conflict: A proposed entity reference is outside this Sequence's Universe",
    'This plan uses a character outside this Scene.',
  ],
  [
    'NEEDS REVIEW: Shot id-1 purpose is preserved as-is, but appears stale (r1)',
    'Shot 01 keeps your purpose, but it may be based on an older script version.',
  ],
  ['Shot id-2: unsupported framing "close"', expect.stringContaining('consistency checks')],
])('%s', (message, shown) => {
  expect(humanizePlanText(shots, message)).toEqual(shown)
})

test('a failure is told by its code, its message or its status', () => {
  // The code wins over the message here; the next case shows a message used trimmed, and the last
  // has only a status to go by.
  expect(sequencePlanErrorMessage(500, 'whatever', 'invalid_proposal')).toContain('consistency checks')
  expect(sequencePlanErrorMessage(409, ' The lamp is out. ')).toBe('The lamp is out.')
  expect(sequencePlanErrorMessage(404)).toBe('This plan is no longer available.')
})

test('a review counts what would change', () => {
  const preview: SequencePlanPreview = {
    preview_hash: 'h',
    rebase_disposition: 'CURRENT',
    conflicts: [],
    warnings: [],
    preserved_fields: [],
    removals_suggested: [],
    changes: [],
    creates: [],
    updates: [],
    moves: [],
    retains: [],
  }
  expect(previewChangeSummary(preview)).toBe('Nothing to apply')
  // The result follows the fixed order of the summary and not that of the object: the retained
  // shot is given first and named last.
  expect(previewChangeSummary({ ...preview, retains: [1], updates: [1, 2], included_removals: [1] })).toBe(
    '2 changed · 1 removal · 1 kept',
  )
  // The repeated field is split by another one, so the test shows that equal labels need not be
  // neighbours to be counted together.
  const changes = ['shot_size', 'storyboard_membership', 'shot_size', 'add_objective'].map((field) => ({
    shot_id: 'id-1',
    field,
  }))
  expect(previewFieldChanges(changes)).toEqual([
    { label: 'Shot size', count: 2 },
    { label: 'Leaves this Sequence', count: 1 },
    { label: 'Objective', count: 1 },
  ])
})

test('reasons lose their marks, and a removed shot keeps its purpose as a name', () => {
  // The title line and the blank lines vanish, and the remaining line loses its bullet and its
  // emphasis.
  expect(rationaleLines('## Proposal rationale\n- A **slow** start\n\n')).toEqual(['A slow start'])
  const purpose = 'x'.repeat(50)
  const removed = { rationale: '', shots: [planned({ existing_shot_id: 'id-1', purpose })] }
  expect(archivedShotLabel(removed, 'id-1')).toBe(`“${'x'.repeat(37)}…”`)
  expect(archivedShotLabel(removed, 'id-2')).toBe('Shot')
  expect(shotPositionLabel(shots, 'gone')).toBe('New Shot')
})
