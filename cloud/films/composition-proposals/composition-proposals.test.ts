/*
 * Tests composition proposals by sending requests to one test cloud, with a separate film for each
 * test. The main path goes from a wish in words through preview and acceptance to applying it with
 * the hash that the preview gave. Other tests change the composition beneath a proposal, send
 * requests that can't be planned, and follow requests in several languages into a finished cut.
 * Steps within a test build on each other, so their order matters.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '@/cloud/test-cloud'
import { newTestFilm } from '@/cloud/test-film'
import type {
  CompositionGroup,
  CompositionItem,
  CompositionView,
} from '@/frontend/lib/films/compositions/composition'
import type {
  CompositionProposal,
  CompositionProposalPreview,
} from '@/frontend/lib/films/compositions/composition-proposal'
import type { Cut } from '@/frontend/lib/films/cut-document/cut-types'
import { normalizeTimeline } from '@/frontend/lib/films/cut-document/normalize-timeline'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
})
afterAll(() => cloud.close())

/**
 * Makes a film of two sections, with Gate, Lamp and Sea in the first and Moon alone in the second,
 * and seeds its composition. The expectations below lean on this order.
 */
async function newComposition() {
  const film = await newTestFilm(send, { Dawn: ['Gate', 'Lamp', 'Sea'], Dusk: ['Moon'] })
  const { ask, movie } = film
  await ask('POST', `${movie}/compositions/seed`, {})
  const read = () => ask<CompositionView>('GET', `${movie}/compositions/main`)
  const items = async () => {
    const sections = (await read()).tree as CompositionGroup[]
    // Joins the sections in film order, so that a move across sections shows as a new place in one
    // list.
    return sections.flatMap(({ children }) => children as CompositionItem[])
  }
  // Gives the path of the new proposal rather than the proposal, since the requests that follow
  // are built from it.
  const suggest = async (instruction: string) => {
    const path = `${movie}/compositions/main/proposals`
    const { proposal } = await ask<{ proposal: CompositionProposal }>('POST', path, { instruction })
    return `${movie}/composition-proposals/${proposal.proposal.id}`
  }
  const preview = (proposal: string, ...removals: string[]) =>
    ask<CompositionProposalPreview>(
      'GET',
      `${proposal}/apply-preview?included_removals=${encodeURIComponent(removals.join())}`,
    )
  return { ...film, read, items, suggest, preview }
}

test('a proposal changes nothing until it is accepted and applied as it was previewed', async () => {
  const { ask, movie, items, read, suggest, preview } = await newComposition()
  // The dissolve depends on the move before it: at first Lamp stands between Gate and Sea, and
  // only the move puts Sea directly before Gate.
  const proposal = await suggest('Move Sea before Gate, and dissolve from Sea to Gate. Remove Moon')
  expect(await ask('GET', proposal)).toMatchObject({
    proposal: { status: 'ready_for_review' },
    revision: {
      revision_number: 1,
      summary: 'Move “Sea” first in the film, dissolve from “Sea” to “Gate”, remove “Moon”',
      changes: [
        { category: 'ORDER', title: '“Sea”', current: 'After “Lamp”', proposed: 'First in the film' },
        { category: 'RELATION', current: 'Hard cut', proposed: 'Dissolve' },
        { category: 'STRUCTURE', title: '“Moon”', removal: true, included: false },
      ],
    },
    staleness: { rebase_disposition: 'CURRENT' },
  })
  // Previewed without the removal, so that one is told but not counted. No cut has been made of
  // this film, hence no impact on one.
  const seen = await preview(proposal)
  expect(seen).toMatchObject({
    can_apply: true,
    counts: { reordered: 1, removals_included: 0 },
    render: { summary: { approximated: 1 } },
    cut_impact: null,
  })
  // Uses send, whose answer has status and body, because some of these calls are meant to be
  // refused.
  const apply = (hash?: string, ...removals: string[]) =>
    send('POST', `${proposal}/apply`, { preview_hash: hash, included_removals: removals })
  // Even the right hash doesn't help before the proposal is accepted.
  expect((await apply(seen.preview_hash)).body.error).toBe('proposal_not_accepted')
  await ask('POST', `${proposal}/accept`, {})
  // Accepting alone leaves the film in its old order.
  expect((await items()).map(({ label }) => label)).toEqual(['Gate', 'Lamp', 'Sea', 'Moon'])

  // The removal is the third change. Including it makes a different preview with a different hash,
  // so the hash seen before counts as stale until the preview is asked for again.
  const removal = seen.semantic_changes[2]?.op_id ?? ''
  expect((await apply(seen.preview_hash, removal)).body.error).toBe('preview_stale')
  const whole = await preview(proposal, removal)
  expect(whole.semantic_changes[2]).toMatchObject({ included: true })
  expect((await apply(whole.preview_hash, removal)).status).toBe(200)
  expect((await items()).map(({ label }) => label)).toEqual(['Sea', 'Gate', 'Lamp'])
  expect((await read()).relations).toMatchObject([{ kind: 'dissolve', satisfied: true }])
  expect((await send('POST', `${proposal}/dismiss`)).body.error).toBe('proposal_closed')
  // The list tells that the removal was included, because applying writes the previewed changes
  // into the last revision.
  expect(await ask('GET', `${movie}/compositions/main/proposals`)).toMatchObject([
    { proposal: { status: 'applied' }, revision: { changes: [{}, {}, { included: true }] } },
  ])
})

test('a proposal knows whether the composition changed beneath it, and can be made anew', async () => {
  const { ask, movie, items, suggest, preview } = await newComposition()
  // Both are planned on the same composition, so that applying one can overtake the other.
  const [older, other] = [await suggest('Move Gate after Lamp'), await suggest('Move Moon first')]
  const stalenessOf = async (path: string) =>
    (await ask<CompositionProposal>('GET', path)).staleness?.rebase_disposition

  const [gate] = await items()
  // Pinning a take changes the composition but not the order of its items, so the move still fits:
  // COMPATIBLE, though no longer CURRENT.
  const pin = { op: 'set_take_binding', node_id: gate?.id, expected_node_revision: 1, binding_mode: 'pinned' }
  await ask('POST', `${movie}/compositions/main/mutations`, { operations: [pin] })
  expect(await stalenessOf(older)).toBe('COMPATIBLE')

  // Puts Moon at the front, where the first revision of the older proposal still says that Gate
  // stands.
  await ask('POST', `${other}/accept`, {})
  const { preview_hash } = await preview(other)
  await ask('POST', `${other}/apply`, { preview_hash })
  expect(await stalenessOf(older)).toBe('CONFLICT')
  expect((await send('POST', `${older}/accept`)).body.error).toBe('proposal_stale')

  // Regenerating plans the same wish on the present composition and so ends the conflict. The
  // adjustment then adds a third revision, whose diff keeps the move and adds the removal.
  await ask('POST', `${older}/regenerate`, { context: {} })
  await ask('POST', `${older}/adjust`, { instruction: 'Remove Sea' })
  expect(await ask('GET', older)).toMatchObject({
    revision: { revision_number: 3, kind: 'adjust', instruction: 'Remove Sea' },
    revisions: [{ revision_number: 3 }, { revision_number: 2 }, { revision_number: 1 }],
    staleness: { rebase_disposition: 'CURRENT' },
    diff: { unchanged: false, lines: [{ kind: 'kept' }, { kind: 'added' }] },
  })
  // An earlier revision can still be read, with the places as they were when it was planned.
  expect(await ask('GET', `${older}?revision=1`)).toMatchObject({
    revision: { changes: [{ current: 'First in the film' }] },
  })
  expect((await send('GET', `${older}?revision=9`)).status).toBe(404)
})

test('what can’t be planned is refused, and no proposal is left behind', async () => {
  const { ask, movie } = await newComposition()
  const path = `${movie}/compositions/main/proposals`
  // Each row holds a request, its status and its error. Gate and Sea can't dissolve into each
  // other because Lamp stands between them, and the last row selects an id that no item has.
  const refusals: [object, number, string][] = [
    [{ instruction: 'Let the ending sing' }, 422, 'invalid_proposal'],
    [{ instruction: 'Dissolve from Gate to Sea' }, 422, 'invalid_proposal'],
    [{ instruction: 'Remove this', context: { selected_node_ids: ['gone'] } }, 422, 'invalid_selection'],
  ]
  for (const [request, status, error] of refusals) {
    expect(await send('POST', path, request)).toMatchObject({ status, body: { error } })
  }
  expect(await ask('GET', path)).toEqual([])
})

test('what the Studio suggests for a film can be planned, adjusted and applied, in any of its languages', async () => {
  const { ask, movie, items, read, preview } = await newComposition()
  const [gate] = await items()
  const context = { selected_node_ids: [gate?.id] }
  const list = `${movie}/compositions/main/proposals`
  // Asks in German that the next sentence begin before the cut. With Gate selected the next item
  // is Lamp, whose sound has to start early.
  const { proposal } = await ask<{ proposal: CompositionProposal }>('POST', list, {
    instruction: 'Lass den nächsten Satz vor dem Schnitt beginnen',
    context,
  })
  const path = `${movie}/composition-proposals/${proposal.proposal.id}`
  // Adjusts the same proposal each time, so every call below starts from what the one before it
  // left.
  const changesAfter = async (instruction: string) => {
    const { proposal } = await ask<{ proposal: CompositionProposal }>('POST', `${path}/adjust`, {
      instruction,
      context,
    })
    return proposal.revision.changes.map(({ proposed }) => proposed)
  }
  // Asks in Japanese for an ending that lingers. The J-cut from the first request stays, and a
  // hold of 2s joins it.
  expect(await changesAfter('結末に余韻を持たせて')).toEqual(['J-cut', 'Its last picture stands for 2s'])
  expect(await changesAfter('Move Sea first')).toContain('First in the film')
  // Takes back the move of Sea, which leaves two of three changes.
  expect(await changesAfter('Keep the J-cut but don’t move anything')).toHaveLength(2)
  // Halves the hold from 2s to 1s and leaves the J-cut as it is.
  expect(await changesAfter('Make it subtler')).toEqual(['J-cut', 'Its last picture stands for 1s'])

  await ask('POST', `${path}/accept`, {})
  const { preview_hash, counts } = await preview(path)
  expect(counts).toMatchObject({ audio_offsets: 1, timing_changes: 1 })
  await ask('POST', `${path}/apply`, { preview_hash })
  expect((await read()).relations).toMatchObject([
    { kind: 'audio_picture_offset', subject: { title: 'Lamp' }, object: { title: 'Gate' } },
  ])
  // Compiles the composition and makes a cut from it, to see both changes arrive in the clips.
  const { render } = await ask<{ render: { id: string } }>('POST', `${movie}/compositions/main/compile`, {})
  const film = `${movie}/render-compositions/${render.id}/cut`
  const { cut_id: cutId } = await ask<{ cut_id: string }>('POST', film, { name: 'Film' })
  const { data } = await ask<Cut>('GET', `${movie}/cuts/${cutId}`)
  const [pictures, sounds] = normalizeTimeline(data.timeline).tracks
  const [, lamp] = pictures?.clips ?? []
  const last = pictures?.clips.at(-1)
  // The one second beyond the out point is the halved hold.
  expect(last?.duration).toBe((last?.out ?? 0) + 1)
  // Lamp's sound is a clip of its own, placed 0.5s before Lamp's picture.
  expect(sounds?.clips).toMatchObject([{ mediaId: lamp?.mediaId, start: (lamp?.start ?? 0) - 0.5, out: 0.5 }])

  // A Cut is told what a further proposal changes in it.
  const { proposal: next } = await ask<{ proposal: CompositionProposal }>('POST', list, {
    instruction: 'Move Dusk before Dawn',
  })
  // Now there is a cut, so the preview tells an impact where the first test got null. A moved clip
  // doesn't count as a new one.
  const { cut_impact: impact } = await preview(`${movie}/composition-proposals/${next.proposal.id}`)
  expect(impact).toMatchObject({ new_clips: 0, lines: ['Moved: “Moon”'] })
})
