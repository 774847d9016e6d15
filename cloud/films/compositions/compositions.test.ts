/*
 * Runs the composition features end to end through requests to a test cloud: seeding, pinning,
 * compiling, cutting, proposals and lineage. The tests share one cloud and one signed-in user, and
 * each sets up its own film with newTestFilm, whose argument maps scene names to Shot titles. A
 * title with a trailing question mark stands for a Shot that starts without an approved clip.
 * Within a test the steps build on each other, so their order matters.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { openDatabase } from '@/cloud/records/database'
import { startTestCloud, type TestCloud } from '@/cloud/test-cloud'
import { newTestFilm } from '@/cloud/test-film'
import type {
  CompositionCompileResult,
  CompositionItem,
  CompositionView,
  RenderReadiness,
} from '@/frontend/lib/films/compositions/composition'
import type {
  CompositionProposal,
  CompositionProposalPreview,
} from '@/frontend/lib/films/compositions/composition-proposal'
import type { FinalCutLineage } from '@/frontend/lib/films/compositions/final-cut-lineage'
import type { Cut } from '@/frontend/lib/films/cut-document/cut-types'
import { normalizeTimeline } from '@/frontend/lib/films/cut-document/normalize-timeline'
import type { FinalCut } from '@/frontend/lib/films/cuts/use-final-cuts'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
})
afterAll(() => cloud.close())

/**
 * Flattens the tree to its items in playing order, so that tests can pick them by position.
 */
const itemsIn = ({ tree }: CompositionView) =>
  tree.flatMap((section) => (section.kind === 'group' ? (section.children as CompositionItem[]) : []))

test('a film goes from its storyboards over pinned Takes to a Cut, and tells when it is out of date', async () => {
  const { ask, movie, approve } = await newTestFilm(send, { Dawn: ['Gate', 'Lamp'], Noon: [], Dusk: ['Sea'] })
  const compositions = `${movie}/compositions`
  expect((await send('GET', `${compositions}/main`)).status).toBe(404)
  expect((await send('GET', `${compositions}/main/render-readiness`)).status).toBe(404)

  const seeded = await ask<CompositionView>('POST', `${compositions}/seed`, { allow_draft: false })
  // Noon has no Shots but still gets its section.
  expect(seeded.tree.map(({ label }) => label)).toEqual(['Dawn', 'Noon', 'Dusk'])
  expect(seeded.readiness).toMatchObject({ status: 'ready', counts: { items: 3, resolved: 3 } })
  // Seeding a second time gives back the composition that is there, with its version unchanged.
  const again = await ask<CompositionView>('POST', `${compositions}/seed`, {})
  expect(again.composition).toEqual(seeded.composition)

  const [gate, lamp] = itemsIn(seeded)
  // Sends the revision of the item it is handed, so passing an old copy is how the test brings
  // about a conflict.
  const bind = (item: CompositionItem | undefined, binding_mode: string) =>
    send('POST', `${compositions}/${seeded.composition.id}/mutations`, {
      operations: [
        {
          op: 'set_take_binding',
          node_id: item?.id,
          expected_node_revision: item?.node_revision,
          binding_mode,
          pin_current: true,
        },
      ],
    })
  // The pin is an edit of the composition and raises its version from 1 to 2.
  expect((await bind(gate, 'pinned')).body.view.composition.semantic_version).toBe(2)
  // `gate` still has the revision from before the pin, which raised the stored one. The refusal
  // must also leave the version at 2, as the readiness further down confirms.
  expect(await bind(gate, 'follow_approved')).toMatchObject({
    status: 409,
    body: { error: 'node_revision_conflict' },
  })

  const compile = () =>
    ask<CompositionCompileResult>('POST', `${compositions}/main/compile`, { mode: 'draft' })
  const first = await compile()
  expect(first).toMatchObject({ created: true, render: { status: 'ok', render_hash: expect.any(String) } })
  // Nothing that goes into the film has changed, so the same record comes back instead of a second
  // one.
  expect(await compile()).toEqual({ ...first, created: false })

  const { cut_id: cutId } = await ask<{ cut_id: string }>(
    'POST',
    `${movie}/render-compositions/${first.render.id}/cut`,
    { name: 'Main Edit — Cut' },
  )
  const cut = await ask<Cut>('GET', `${movie}/cuts/${cutId}`)
  expect(cut).toMatchObject({
    name: 'Main Edit — Cut',
    duration: 9,
    source_composition_id: seeded.composition.id,
    source_compile_record_id: first.render.id,
  })
  const [pictures] = normalizeTimeline(cut.data.timeline).tracks
  // The clips last 3 seconds each and follow each other without a gap, which makes the 9 seconds
  // above.
  expect(pictures?.clips.map(({ sourceName, start }) => [sourceName, start])).toEqual([
    ['Gate', 0],
    ['Lamp', 3],
    ['Sea', 6],
  ])

  // The pinned item keeps its Take; the other follows.
  const newer = [await approve('Gate', 'two-of-her.mp4'), await approve('Lamp', 'two-of-her.mp4')]
  const now = itemsIn(await ask<CompositionView>('GET', `${compositions}/main`))
  // Gate was pinned before the newer clip was approved, so it stays with the first one.
  expect(now[0]?.resolution?.media_asset_id).toBe(gate?.resolution?.media_asset_id)
  expect(now[1]?.resolution?.media_asset_id).toBe(newer[1]?.id)
  expect(lamp?.resolution?.media_asset_id).not.toBe(newer[1]?.id)
  const readiness = await ask<RenderReadiness>('GET', `${compositions}/main/render-readiness`)
  // Ready tells of the film as it would be made now, stale of the last compile. Lamp's new clip is
  // the sole difference, so the hash of the sources changes while those of the items and relations
  // stay.
  expect(readiness).toMatchObject({
    status: 'ready',
    latest: { id: first.render.id, semantic_version_at: 2 },
    compatibility: { state: 'stale', reasons: [{ code: 'source_changed' }] },
  })
  // The changed source is enough for a new record.
  expect((await compile()).created).toBe(true)
})

test('a final cut tells how it was made, also when its Cut has changed or is gone', async () => {
  const { ask, movie } = await newTestFilm(send, { Dawn: ['Gate', 'Lamp'] })
  const { composition } = await ask<CompositionView>('POST', `${movie}/compositions/seed`, {})
  const { render } = await ask<CompositionCompileResult>('POST', `${movie}/compositions/main/compile`)
  const made = await ask<{ cut_id: string }>('POST', `${movie}/render-compositions/${render.id}/cut`, {
    name: 'Cut',
  })
  const cut = `${movie}/cuts/${made.cut_id}`
  const film = { name: 'Film', file_url: '/videos/film.mp4' }
  // Stores a final cut and returns a function that reads its lineage. The same final cut can thus
  // be asked again after its Cut was changed or deleted.
  const lineageOf = async (fields: object) => {
    const { id } = await ask<FinalCut>('POST', `${movie}/final-cuts`, { ...film, ...fields })
    return () => ask<FinalCutLineage>('GET', `${movie}/final-cut-lineage/${id}`)
  }
  // Without the id of a Cut there is nothing to trace the film back to.
  expect(await (await lineageOf({}))()).toMatchObject({ recorded: false })

  const read = await lineageOf({ original_cut_id: made.cut_id })
  // Expected of both Shots, before and after the Cut is gone.
  const state = { binding_mode: 'follow_approved', state: 'resolved' }
  expect(await read()).toMatchObject({
    recorded: true,
    composition: { id: composition.id, semantic_version: 1 },
    render: { record_id: render.id },
    shots: [state, state],
    cut: { id: made.cut_id, version: 1, still_current: true },
    missing: [],
  })
  await ask('PUT', cut, { data: { timeline: {}, media: [] }, expected_version: 1 })
  // The lineage keeps the version the film was made from, 1, and merely tells that the Cut has
  // moved on.
  expect((await read()).cut).toMatchObject({ version: 1, still_current: false })
  await ask('DELETE', cut)
  // The Shots come through the deletion of the Cut: the compile record holds its own list of them.
  expect(await read()).toMatchObject({ recorded: true, shots: [state, state], missing: ['cut'] })
})

test('a film with gaps is a draft that can’t be compiled until they are filled', async () => {
  const { ask, movie, approve, shots } = await newTestFilm(send, { Dawn: ['Gate', 'Lamp?', 'Sea'] })
  const seed = (allow_draft: boolean) => send('POST', `${movie}/compositions/seed`, { allow_draft })
  // Lamp? has no approved clip, so seeding is refused unless a draft is allowed.
  expect(await seed(false)).toMatchObject({ status: 409, body: { error: 'storyboard_not_approved' } })
  const { body: draft } = await seed(true)
  expect(draft).toMatchObject({
    composition: { status: 'draft' },
    readiness: { status: 'blocked', blockers: [{ code: 'missing_take' }] },
  })
  // What is missing is made where its Shot lies.
  const lamp = itemsIn(draft).find(({ label }) => label === 'Lamp?')
  expect(lamp?.source).toMatchObject({ shot_id: shots['Lamp?'], storyboard_id: expect.any(String) })
  const main = `${movie}/compositions/main`
  // A blocked compile is still answered and stored, with its blockers in the report.
  const blocked = await ask<CompositionCompileResult>('POST', `${main}/compile`)
  expect(blocked.render).toMatchObject({
    status: 'blocked',
    report: { blockers: [{ message: '“Lamp?” has no approved Clip yet.' }] },
  })
  // The hash is taken of the film data, which is absent while something blocks it. That is also
  // why no Cut can be made from this record.
  expect(blocked.render.render_hash).toBeUndefined()
  expect(
    await send('POST', `${movie}/render-compositions/${blocked.render.id}/cut`, { name: 'Cut' }),
  ).toMatchObject({ status: 409, body: { error: 'render_blocked' } })

  await approve('Lamp?')
  // No screen takes an item away, so a deleted Shot must not hold up the film for ever.
  await send('DELETE', `${movie}/shots/${shots.Sea}`)
  // Lamp? now has its clip and Sea is left out with a warning. A warning doesn't hold back the
  // data, so there is a hash.
  const film = await ask<CompositionCompileResult>('POST', `${main}/compile`)
  expect(film.render).toMatchObject({ status: 'needs_review', render_hash: expect.any(String) })
  // The compile that gave a film turned the draft active. Sea still counts as an item, hence 3 - 2
  // = 1 missing, and as it still stands in the film but no longer in its storyboard, there is
  // drift.
  expect(await ask('GET', main)).toMatchObject({
    composition: { status: 'active' },
    readiness: { status: 'needs_review', counts: { items: 3, resolved: 2, missing: 1 } },
    storyboard_drift: { drifted: true },
  })
})

test('of several storyboards the one with most approved clips is taken, and without Shots there is nothing', async () => {
  const { ask, movie, addSequence } = await newTestFilm(send, { Dawn: [] })
  // Allowing a draft doesn't help where there is no Shot at all.
  expect(await send('POST', `${movie}/compositions/seed`, { allow_draft: true })).toMatchObject({
    status: 404,
    body: { error: 'source_not_found' },
  })
  const [{ id: scene } = { id: '' }] = await ask<{ id: string }[]>('GET', `${movie}/scenes`)
  // Added one after another, since their age matters: Older and Newer have one approved clip each,
  // and the tie goes to the later. The last has the most Shots but no approved clip.
  for (const shots of [['Older'], ['Newer'], ['Bare?', 'Open?']])
    await addSequence(`${movie}/scenes/${scene}`, shots)
  const view = await ask<CompositionView>('POST', `${movie}/compositions/seed`, {})
  expect(itemsIn(view).map(({ label }) => label)).toEqual(['Newer'])
})

test('a film grows by the scenes that are finished later, and loses those that are deleted', async () => {
  const { ask, movie, addSequence, approve } = await newTestFilm(send, {
    Dawn: ['Gate'],
    Noon: [],
    Dusk: ['Sea'],
  })
  // Gives each section as its label and number of items, with the readiness at the end.
  const sections = async () => {
    const { tree, readiness } = await ask<CompositionView>('GET', `${movie}/compositions/main`)
    const items = tree.map((section) => (section.kind === 'group' ? section.children.length : 0))
    return [...tree.map(({ label }, at) => `${label} ${items[at]}`), readiness.status]
  }
  await ask('POST', `${movie}/compositions/seed`, {})
  const scenes = await ask<{ id: string }[]>('GET', `${movie}/scenes`)
  await addSequence(`${movie}/scenes/${scenes[1]?.id}`, ['Sun', 'Heat?'])
  // Sun has its clip already, but the new scene stays empty until Heat? has one too. Meanwhile the
  // film remains ready.
  expect(await sections()).toEqual(['Dawn 1', 'Noon 0', 'Dusk 1', 'ready'])
  await approve('Heat?')
  // Both Shots join at once, in the place of their scene.
  expect(await sections()).toEqual(['Dawn 1', 'Noon 2', 'Dusk 1', 'ready'])
  await ask('DELETE', `${movie}/scenes/${scenes[0]?.id}`)
  // The section goes along with its deleted scene, and the rest is ready as before.
  expect(await sections()).toEqual(['Noon 2', 'Dusk 1', 'ready'])
})

test('a Shot that is added later joins the film with its clip, and a new sequence takes the place of a deleted one', async () => {
  const { ask, movie, shots, addSequence, approve } = await newTestFilm(send, { Dawn: [], Dusk: ['Sea'] })
  const [dawn] = await ask<{ id: string }[]>('GET', `${movie}/scenes`)
  const scene = `${movie}/scenes/${dawn?.id}`
  const sequence = `${movie}/storyboards/${await addSequence(scene, ['Gate', 'Lamp'])}`
  await ask('POST', `${movie}/compositions/seed`, {})
  // Reads the titles in playing order together with the drift, as the two change independently
  // below.
  const film = async () => {
    const view = await ask<CompositionView>('GET', `${movie}/compositions/main`)
    return [
      itemsIn(view)
        .map(({ label }) => label)
        .join(),
      view.storyboard_drift?.drifted,
    ]
  }
  const between = { label: 'Key?', after_shot_id: shots.Gate }
  shots['Key?'] = (await ask<{ data: { id: string } }>('POST', `${sequence}/shots`, between)).data.id
  // Key? has no clip yet, so it stays out of the film, while its storyboard already lists it
  // between Gate and Lamp. That difference is the drift.
  expect(await film()).toEqual(['Gate,Lamp,Sea', true])
  await approve('Key?')
  // With its clip approved it joins at its place in the storyboard, not at the end.
  expect(await film()).toEqual(['Gate,Key?,Lamp,Sea', false])

  // The notice of a new order goes once the film has it, too.
  await ask('POST', `${sequence}/shots/${shots.Lamp}/reorder`, { to_first: true })
  // A new order in the storyboard doesn't reorder the film; it is just reported.
  expect(await film()).toEqual(['Gate,Key?,Lamp,Sea', true])
  // Takes an instruction the whole way: propose, accept, preview, apply. The hash from the preview
  // is sent along with apply, so the preview has to be read first.
  const change = async (instruction: string) => {
    const proposals = `${movie}/compositions/main/proposals`
    const { proposal } = await ask<{ proposal: CompositionProposal }>('POST', proposals, { instruction })
    const decision = `${movie}/composition-proposals/${proposal.proposal.id}`
    await ask('POST', `${decision}/accept`)
    const { preview_hash } = await ask<CompositionProposalPreview>('GET', `${decision}/apply-preview`)
    await ask('POST', `${decision}/apply`, { preview_hash })
  }
  await change('Put “Lamp” first')
  expect(await film()).toEqual(['Lamp,Gate,Key?,Sea', false])
  await ask('PUT', scene, { order: 9 })
  // The order of 9 puts Dawn behind Dusk. The film still plays Dawn first, which counts as drift
  // until the next proposal moves Dusk.
  expect(await film()).toEqual(['Lamp,Gate,Key?,Sea', true])
  await change('Move Dusk before Dawn')
  expect(await film()).toEqual(['Sea,Lamp,Gate,Key?', false])

  await ask('DELETE', sequence)
  await addSequence(scene, ['Door'])
  // Door takes the place of the three items of the deleted sequence. Sea stays in front, since the
  // scene order is still Dusk, Dawn.
  expect(await film()).toEqual(['Sea,Door', false])
})

test('a clip whose length nobody knows is measured anew', async () => {
  const { ask, movie } = await newTestFilm(send, { Dawn: ['Gate'] })
  const { composition } = await ask<CompositionView>('POST', `${movie}/compositions/seed`, {})
  const database = openDatabase(cloud.dataFolder)
  // Strikes the length of every stored asset, also those of earlier tests, since they share the
  // database.
  database.sql('UPDATE media_assets SET duration = NULL').run()
  database.close()
  const main = `${movie}/compositions/main`
  expect(await ask('GET', `${main}/render-readiness`)).toMatchObject({
    status: 'blocked',
    blockers: [{ code: 'source_duration_unknown' }],
  })
  // An empty list means that each clip could be measured. The lengths are stored by then, so the
  // next readiness no longer finds a blocker.
  expect(await ask('POST', `${movie}/compositions/${composition.id}/check-media`)).toEqual({ pending: [] })
  expect(await ask('GET', `${main}/render-readiness`)).toMatchObject({ status: 'ready', blockers: [] })
})
