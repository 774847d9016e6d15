/*
 * Checks how proposals are presented and how their requests fail. Tables of cases pin down which
 * action a status, a disposition and a preview lead to, the exact sentences built from counts and
 * names, and the code and message drawn from a refused response. A separate test fixes the order
 * of change groups.
 */
import { afterEach, expect, test, vi } from 'vitest'
import type { CompositionProposal, CompositionProposalChange } from './composition-proposal'
import { compositionProposalFetch } from './composition-request'
import {
  describeCutImpact,
  describeProposalCounts,
  describeRenderFeasibility,
  groupProposalChanges,
  substituteEntityNames,
} from './describe-proposal'
import { describeEditorialTarget } from './editorial-target'
import { proposalActionModel } from './proposal-actions'

// The last table replaces the global fetch; without this the stub would outlive its test.
afterEach(() => vi.unstubAllGlobals())

/**
 * Fills in only the fields that proposalActionModel reads; the cast hides the rest.
 */
const proposal = (status: string, disposition?: string) =>
  ({ proposal: { status }, staleness: { rebase_disposition: disposition } }) as CompositionProposal
const ready = { can_apply: true, preview_hash: 'h' }

// The rows with CONFLICT fix the order of checks: an accepted proposal then offers regenerating
// instead of applying, while an applied one still offers compiling.
test.each([
  [undefined, undefined, undefined, false],
  [proposal('ready_for_review'), undefined, 'accept', false],
  [proposal('ready_for_review'), { can_apply: false }, 'accept disabled', false],
  [proposal('accepted'), undefined, 'apply disabled', false],
  [proposal('accepted'), { can_apply: true }, 'apply disabled', false],
  [proposal('accepted'), ready, 'apply', false],
  [proposal('accepted', 'CONFLICT'), ready, 'regenerate', false],
  [proposal('applied', 'CONFLICT'), ready, 'compile', true],
  [proposal('dismissed'), ready, undefined, true],
])('%j with the preview %j offers to %s', (shown, preview, action, isClosed) => {
  const { primary, ...model } = proposalActionModel(shown, preview)
  // Folds the action into one string, such as 'apply disabled'; without a primary action the value
  // stays undefined.
  expect(primary && `${primary.kind}${primary.disabled ? ' disabled' : ''}`).toBe(action)
  expect(model.isClosed).toBe(isClosed)
})

// The name 'Cash $& Co' contains a replacement pattern of String.replace, which would insert the
// matched id there; the expected text keeps it literally.
test.each([
  [describeProposalCounts({ items: 1, reordered: 2, audio_offsets: 1 }), '1 item · 2 reordered · 1 J/L cut'],
  [describeRenderFeasibility({ summary: { realized: 0 } }), 'The renderer can realize this as it is.'],
  [describeCutImpact({ available: true, preserved: 1, manual_clips_kept: 1 }), '2 manual edits preserved'],
  [describeCutImpact({ available: true, needs_review: 1 }), '1 needs review'],
  [describeCutImpact({ available: true, lines: ['Moved: “Sea”'] }), undefined],
  [describeCutImpact({ available: false }), 'This Cut cannot be updated from the composition.'],
  [describeEditorialTarget({ compositionName: ' MAIN ' }).label, 'Composition · Main Edit'],
  [substituteEntityNames('id-12345 and ab', { 'id-12345': 'Cash $& Co', ab: 'No' }), '“Cash $& Co” and ab'],
])('a proposal says "%s"', (text, expected) => {
  expect(text).toBe(expected)
})

test('further categories of changes come after the known ones', () => {
  // ZOOM goes in first and must come out last, and the two AUDIO changes, though apart, must end
  // up in one group.
  const changes = ['ZOOM', 'AUDIO', 'COLOR', 'ORDER', 'AUDIO'].map(
    (category, id) => ({ category, op_id: `${id}` }) as CompositionProposalChange,
  )
  expect(groupProposalChanges(changes).map((group) => [group.category, group.changes.length])).toEqual([
    ['ORDER', 1],
    ['AUDIO', 2],
    ['COLOR', 1],
    ['ZOOM', 1],
  ])
})

// In the second row the error field is itself JSON with a leading space, and the inner code and
// message are expected. A body that isn't JSON gives no code and a general message.
test.each([
  [JSON.stringify({ error: 'proposal_closed', message: 'Closed.' }), 'proposal_closed', 'Closed.'],
  [JSON.stringify({ error: ' {"error":"preview_stale","message":"Old."}' }), 'preview_stale', 'Old.'],
  ['<h1>Bad gateway</h1>', undefined, 'The request failed.'],
])('the refusal %s has the code %s', async (body, code, message) => {
  vi.stubGlobal('fetch', async () => new Response(body, { status: 409 }))
  await expect(compositionProposalFetch('/api/x')).rejects.toMatchObject({ status: 409, code, message })
})
