/*
 * Sends requests to one test cloud as a signed-in user and checks what the storyboard, shot, take,
 * coverage and action routes answer. The universe, movie and scene are made once, before the first
 * test, and shared, so what a test leaves there is still there for later ones. Tests therefore
 * work on storyboards of their own, and read the scene's storyboards and pictures from the end of
 * the list. Answers in the success envelope go through ask, while refusals and plain answers are
 * read from send.
 */
import sharp from 'sharp'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '@/cloud/test-cloud'
import type { Shot, ShotMedia, Storyboard } from '@/frontend/lib/films/shots/shot'
import type { ShotActionPreview } from '@/frontend/lib/films/shots/shot-action'
import type { NarrativeAnchorSet, ShotCoverageResolution } from '@/frontend/lib/films/shots/shot-details'
import type { SceneContext } from '@/frontend/lib/records/scene'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let universe: string
let movie: string
let scene: string
beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
  universe = `/universes/${await make('/universes', { name: 'Arda' })}`
  movie = `${universe}/movies/${await make(`${universe}/movies`, { name: 'Film' })}`
  scene = `${movie}/scenes/${await make(`${movie}/scenes`, { title: 'Dawn' })}`
})
afterAll(() => cloud.close())

/**
 * For routes that answer with the record itself, so the id lies directly in the body. The hook
 * above may use this constant although it is declared later, because hooks run after the whole
 * module was evaluated.
 */
const make = async (path: string, fields: object) => (await send('POST', path, fields)).body.id as string

/** What the storyboard interface gives; every success says so, also where there is nothing to give. */
async function ask<Data>(method: string, path: string, fields?: object): Promise<Data> {
  const { status, body } = await send(method, path, fields)
  // The body is compared before the status, so an unexpected refusal fails with its message in the
  // diff and not just with a number.
  expect(body).toMatchObject({ success: true, message: '' })
  expect([200, 201]).toContain(status)
  return body.data as Data
}

async function newStoryboard(...labels: string[]) {
  const { id } = await ask<Storyboard>('POST', `${scene}/storyboards`, { name: 'Sequence' })
  const path = `${movie}/storyboards/${id}`
  const shots: Shot[] = []
  // One after another, because a shot without a place goes to the end: sent at once, the labels
  // could land in another order.
  for (const label of labels) shots.push(await ask<Shot>('POST', `${path}/shots`, { label }))
  // Takes undefined as well, so that shots picked out of the list need no check. A missing one
  // leads to the path of "undefined", where no shot is found.
  return { path, id, shots, pathOf: (shot?: Shot) => `${movie}/shots/${shot?.id}` }
}

/**
 * The position is part of the text, so a gap or a repeated number fails the comparison just as a
 * wrong order does.
 */
const labelsIn = async (path: string) =>
  (await ask<Storyboard>('GET', path)).shots.map(({ label, position }) => `${position} ${label}`)

/** Stores pictures and gives the ids of their assets. */
async function newPictures(count: number): Promise<string[]> {
  const plain = { width: 8, height: 8, channels: 3, background: 'teal' } as const
  const picture = (await sharp({ create: plain }).png().toBuffer()).toString('base64')
  const gallery_images = Array.from({ length: count }, () => `data:image/png;base64,${picture}`)
  // The gallery of the universe takes the data URLs and answers with the URLs of stored files.
  // Those are then resolved to assets, in an object keyed by URL.
  const { gallery_images: urls } = (await send('PUT', universe, { gallery_images })).body
  const { resolved } = (await send('POST', '/media/resolve', { urls })).body
  // Mapped over the URLs and not over the resolved object, so the ids come in the order of the
  // gallery.
  return (urls as string[]).map((url) => resolved[url].id as string)
}

test('shots keep their places whatever is added, moved and deleted', async () => {
  const { path, shots, pathOf } = await newStoryboard('A', 'B', 'C')
  const [a, b, c] = shots
  const reorder = (shot: Shot | undefined, place: object) =>
    ask('POST', `${path}/shots/${shot?.id}/reorder`, place)

  // The new shot takes the place right after A, and B and C move on from 1 and 2 to 2 and 3.
  await ask('POST', `${path}/shots`, { label: 'A2', after_shot_id: a?.id })
  expect(await labelsIn(path)).toEqual(['0 A', '1 A2', '2 B', '3 C'])
  // A and B aren't neighbours here, as A2 stands between them. C lands right before B, at 2, and
  // not right after A, at 1, so before_shot_id decides. The flags that are false count for
  // nothing.
  await reorder(c, { before_shot_id: b?.id, after_shot_id: a?.id, to_first: false, to_last: false })
  expect(await labelsIn(path)).toEqual(['0 A', '1 A2', '2 C', '3 B'])
  // From A, A2, C, B the first move gives A2, C, B, A and the second B, A2, C, A.
  await reorder(a, { to_last: true })
  await reorder(b, { to_first: true })
  expect(await labelsIn(path)).toEqual(['0 B', '1 A2', '2 C', '3 A'])
  // Deleting C from place 2 closes the gap: A moves from 3 to 2.
  await ask('DELETE', pathOf(c))
  expect(await labelsIn(path)).toEqual(['0 B', '1 A2', '2 A'])

  // The shot exists in the same movie, but it is not found through a storyboard that it doesn't
  // belong to.
  const other = await newStoryboard()
  expect(await send('POST', `${other.path}/shots/${a?.id}/reorder`, { to_last: true })).toMatchObject({
    status: 404,
    body: { success: false },
  })
})

// Each row is a path below the shot and a body with a value of the wrong type, partly deep inside:
// a number as a key, or null in a list. Such bodies get 400, while 422 is for well-formed ones
// that break a rule.
test.each([
  ['', { lens: 7 }],
  ['', { lens_intent: { depth_intent: { key: 7 } } }],
  ['', { objectives: [null] }],
  ['/generation-preferences', { generation_model: 7 }],
  ['/performance', { intents: [{ action_note: 7 }] }],
])('no shot takes what its clips can’t be made from: PUT %s %j', async (place, fields) => {
  const { shots, pathOf } = await newStoryboard('A')
  expect((await send('PUT', `${pathOf(shots[0])}${place}`, fields)).status).toBe(400)
})

test('a shot has one approved take of each role, and a removed frame is no boundary any longer', async () => {
  const { path, shots, pathOf } = await newStoryboard('A', 'B')
  const [first, second] = shots.map(pathOf)
  // The empty defaults only satisfy the type checker, since two pictures were asked for.
  const [one = '', two = ''] = await newPictures(2)
  const attach = (media_asset_id: string, role: string, status?: string) =>
    ask<ShotMedia>('POST', `${first}/media`, { media_asset_id, role, status })
  const takes = async () =>
    (await ask<Storyboard>('GET', path)).shots[0]?.media?.map(({ role, status }) => `${role} ${status}`)
  const continuity = () => ask('GET', `${second}/continuity`)

  // Two reasons are told apart: the first shot has none before it, while the second has one that
  // lacks an approved end frame.
  expect(await ask('GET', `${first}/continuity`)).toMatchObject({ resolved: false, reason: 'first_shot' })
  expect(await continuity()).toMatchObject({ resolved: false, reason: 'no_approved_end_frame' })

  // This frame and the end frame below share one asset on purpose: deleting the frame later must
  // take the end frame with it.
  const frame = await attach(one, 'illustration_candidate', 'approved')
  await attach(one, 'end_frame', 'approved')
  // Approving a second illustration turns the first back into a candidate, but leaves the end
  // frame alone, which has another role. Places are counted over all roles, so this third take
  // gets 2.
  const newer = await attach(two, 'illustration_candidate', 'approved')
  expect(newer).toMatchObject({ status: 'approved', display_order: 2, quality_review: null })
  expect(await takes()).toEqual([
    'illustration_candidate candidate',
    'end_frame approved',
    'illustration_candidate approved',
  ])
  expect(await continuity()).toMatchObject({ resolved: true, source: { shot_id: shots[0]?.id } })

  // Issues were named, so the decision becomes needs_changes and the approval is lost at once. No
  // scope was sent, which means the whole take.
  const reviewed = await ask('PUT', `${first}/media/${newer.id}/review`, { issues: ['text'], notes: 'Signs' })
  expect(reviewed).toMatchObject({
    status: 'candidate',
    quality_review: { decision: 'needs_changes', issues: ['text'], notes: 'Signs', scope: 'whole' },
  })
  // The flagged take is refused, while the older one, never flagged, can be approved again.
  expect((await send('POST', `${first}/media/${newer.id}/select`)).status).toBe(422)
  expect(await ask('POST', `${first}/media/${frame.id}/select`)).toEqual({
    role: 'illustration_candidate',
    shot_media_id: frame.id,
  })

  // Only the take with the second asset stays. The end frame showed the same asset as the deleted
  // illustration and went too.
  await ask('DELETE', `${first}/media/${frame.id}`)
  expect(await takes()).toEqual(['illustration_candidate candidate'])
  expect((await send('POST', `${first}/media`, { media_asset_id: 'gone', role: 'end_frame' })).status).toBe(
    404,
  )
})

test('the list of scenes shows the pictures of their shots, as they are now', async () => {
  const { shots, pathOf } = await newStoryboard('A', 'B')
  const [first, second] = shots.map(pathOf)
  const [one, two, better] = await newPictures(3)
  // The second shot gets its picture first, so the order expected below can only come from the
  // places of the shots and not from the time of attaching.
  await ask('POST', `${second}/media`, { media_asset_id: two, role: 'start_frame' })
  await ask('POST', `${first}/media`, { media_asset_id: one, role: 'illustration_candidate' })
  // Earlier tests left pictures in the same scene. Those of the newest storyboard come last, so
  // only the last few are compared.
  const listed = async (last = 2) => {
    const { body } = await send('GET', `${movie}/scenes`)
    const { resolved } = (await send('POST', '/media/resolve', { urls: body[0].shot_frame_urls })).body
    return (body[0].shot_frame_urls as string[]).map((url) => resolved[url].id as string).slice(-last)
  }
  expect(await listed()).toEqual([one, two])
  const { id } = await ask<{ id: string }>('POST', `${first}/media`, {
    media_asset_id: better,
    role: 'illustration_candidate',
  })
  // Once selected, the newer picture comes before the older one of the same shot, so the last
  // three are better, one, two.
  await ask('POST', `${first}/media/${id}/select`)
  expect(await listed(3)).toEqual([better, one, two])
  // Sends the scene back just as the list gave it, with the picture URLs that are worked out for
  // the list. They must not be stored, or they would outlive the shots: the scene read on its own
  // has none.
  await send('PUT', scene, (await send('GET', `${movie}/scenes`)).body[0])
  await ask('DELETE', first ?? '')
  expect((await send('GET', scene)).body.shot_frame_urls).toBeUndefined()
  expect(await listed()).not.toContain(one)
})

/**
 * The first panel states its duration and has two lines. The second states none, so its shot gets
 * 5 seconds.
 */
const script = `# Panel 1: Dawn
Duration: 7s
Ada wakes.
She listens.

# Panel 2: The chase
Ada runs.`

test('a scene plays where its script begins, whichever place was made first', async () => {
  // Made first, and named in the text without its article, yet only after the heading. If the
  // order of making or a mere mention counted, this place would appear in the context.
  await make(`${universe}/places`, { name: 'The Skerrow Light' })
  const office = await make(`${universe}/places`, { name: 'Harbour Post Office' })
  const content = 'INT. HARBOUR POST OFFICE - NIGHT. A letter for Skerrow Light falls out.'
  const posted = `${movie}/scenes/${await make(`${movie}/scenes`, { name: 'Post', content })}`
  // Seeding is what fills the context of the scene, so it has to come before the context is read.
  await ask('POST', `${posted}/storyboards`, { name: 'Scripted', seed_from_scene_script: true })
  const { places } = (await send('GET', posted)).body.context as SceneContext
  expect(places.map(({ id }) => id)).toEqual([office])
})

test('a storyboard made from the script knows its lines, and notices when they change', async () => {
  // A revision counts as the script of the scene only once it is promoted. The id is kept to tell
  // later which version a shot is bound to.
  const approve = async (content: string) => {
    const id = await make(`${scene}/script-revisions`, { content })
    await send('POST', `${scene}/script-revisions/${id}/promote`, {})
    return id
  }
  // The script and the character must both exist before the storyboard is made, because seeding
  // reads them at that moment.
  const version = await approve(script)
  const ada = await make(`${universe}/characters`, { name: 'Ada' })
  const { id } = await ask<Storyboard>('POST', `${scene}/storyboards`, {
    name: 'Scripted',
    seed_from_scene_script: true,
  })
  // Its Shots can show whom the script names.
  expect((await send('GET', scene)).body.context.characters).toMatchObject([{ id: ada }])
  const shots = async () => (await ask<Storyboard>('GET', `${movie}/storyboards/${id}`)).shots
  const [dawn, chase] = await shots()
  // The title of a panel becomes the label and its text the notes, without the line that gives the
  // duration.
  expect([dawn, chase]).toMatchObject([
    { label: 'Dawn', notes: 'Ada wakes.\nShe listens.', duration: 7 },
    { label: 'The chase', duration: 5, scene_script_panel: { script: 'Ada runs.' } },
  ])
  const covered = (shot: Shot | undefined) =>
    ask<ShotCoverageResolution>('GET', `${movie}/shots/${shot?.id}/coverage/resolve`)
  // The shot covers its panel from the first line to the last, in the version that it was made
  // from.
  expect(await covered(dawn)).toMatchObject({
    state: 'resolved',
    selected_revision: { id: version },
    affected_blocks: [{ content: 'Ada wakes.' }, { content: 'She listens.' }],
  })

  // Changes the two panels in different ways: the lines of the first stay the same but move down
  // by one, and the line of the second gets other words.
  const newer = await approve(
    script.replace('Ada runs.', 'Ada rides.').replace('Ada wakes.', 'A bell.\nAda wakes.'),
  )
  // The notes are a copy that belongs to the shot and keep the old words, while the panel shown
  // beside them follows the script.
  expect((await shots())[1]).toMatchObject({
    notes: 'Ada runs.',
    scene_script_panel: { script: 'Ada rides.' },
  })
  const stale = await covered(dawn)
  expect(stale).toMatchObject({ state: 'stale_revision', bound_revision: { id: version } })
  const { blocks, anchors } = await ask<NarrativeAnchorSet>(
    'GET',
    `${scene}/script-revisions/${newer}/anchors`,
  )
  // Turns each suggested anchor into the text of its block, since the ids are different in every
  // revision and can't be written down here.
  const suggestedFor = ({ correspondence_suggestions: suggestions }: ShotCoverageResolution) =>
    suggestions.map(({ field, suggested_anchor_id: anchorId }) => {
      const anchor = anchors.find((known) => known.id === anchorId)
      return [field, blocks.find(({ block_id }) => block_id === anchor?.block_id)?.content]
    })
  // The lines are found again although the new one before them has moved them.
  expect(suggestedFor(stale)).toEqual([
    ['start_anchor_id', 'Ada wakes.'],
    ['end_anchor_id', 'She listens.'],
  ])
  // The only line of this panel was reworded, so it is suggested as both start and end.
  expect(suggestedFor(await covered(chase))).toEqual([
    ['start_anchor_id', 'Ada rides.'],
    ['end_anchor_id', 'Ada rides.'],
  ])

  // The row is spread last, so a test can replace the revision or the kind. Goes through send
  // because some of these are refused.
  const cover = (row: object) =>
    send('PUT', `${movie}/shots/${chase?.id}/coverage`, {
      coverage: [{ scene_script_revision_id: newer, coverage_kind: 'primary', ...row }],
    })
  const moment = anchors.find(({ name }) => name === 'The chase')
  // Binding a shot to other lines is a change of direction, so the version goes from 1 to 2.
  expect(await cover({ point_anchor_id: moment?.id })).toMatchObject({
    body: { data: { semantic_version: 2 } },
  })
  // The moment is a single point named after the panel, and it resolves to the line of that panel.
  expect(await covered(chase)).toMatchObject({
    state: 'resolved',
    affected_blocks: [{ content: 'Ada rides.' }],
  })
  // The start lies in the second panel and the end at the first anchor of the script.
  const backwards = { start_anchor_id: moment?.id, end_anchor_id: anchors[0]?.id }
  // In turn: no anchor at all, an anchor that doesn't exist, an end before its start, and an
  // unknown revision.
  for (const wrong of [{}, { point_anchor_id: 'gone' }, backwards, { scene_script_revision_id: 'gone' }]) {
    expect(await cover(wrong)).toMatchObject({ status: 422, body: { success: false } })
  }
  // Covering no line by choice is a state of its own, unlike a hand-made shot, which just has no
  // coverage yet.
  await cover({ coverage_kind: 'unbound' })
  expect(await covered(chase)).toMatchObject({ state: 'intentionally_unbound' })
  expect(await covered((await newStoryboard('A')).shots[0])).toMatchObject({ reason: 'no_coverage' })
})

test('only what was previewed is applied, and only to the shot that it was previewed for', async () => {
  const { shots, pathOf } = await newStoryboard('A')
  const [shot] = shots
  const path = pathOf(shot)
  // A new shot has version 1, so that is the default base. Later calls have to pass the current
  // version, or leave it out to act on an outdated one.
  const action = (operation: string, patch: object, base = 1) => ({
    id: `action-${operation}`,
    operation,
    patch,
    target: { type: 'shot', id: shot?.id },
    base_semantic_version: base,
  })
  const preview = (...actions: object[]) =>
    ask<ShotActionPreview>('POST', `${path}/actions/preview`, { action_set_id: 'set', actions })
  // The preview calls its list normalized_actions, but apply expects it as actions. All the rest
  // goes back unchanged, so that the server can compare it with what it previewed.
  const apply = ({ normalized_actions: actions, ...previewed }: ShotActionPreview) =>
    send('POST', `${path}/actions/apply`, { ...previewed, actions })

  const previewed = await preview(
    action('shot.set_lens_intent', { intent: { v: 1, focal_length_mm: 35 }, junk: true }),
    action('shot.add_objective', { statement: 'Fear', strength: 'strong' }),
  )
  const [lens, objective] = previewed.normalized_actions
  // Only the focal length differs from the preview, 200 instead of 35, and that is enough for a
  // conflict.
  const forged = { ...lens, patch: { intent: { v: 1, focal_length_mm: 200 } } }
  expect(await apply({ ...previewed, normalized_actions: [forged, objective] as never })).toMatchObject({
    status: 409,
    body: { success: false },
  })
  // Two actions applied together make one step, from version 1 to 2.
  expect((await apply(previewed)).body.data.shot).toMatchObject({
    semantic_version: 2,
    lens_intent: { v: 1, focal_length_mm: 35 },
    normalized_directing_fields: ['lens'],
    objectives: [{ statement: 'Fear', priority: 1 }],
  })
  // The shot is another one by now.
  expect((await apply(previewed)).status).toBe(409)
  // Still based on version 1 while the shot has 2. The preview succeeds and reports the conflict;
  // only applying it is refused.
  const late = await preview(action('shot.set_purpose', { statement: 'Reveal' }))
  expect(late.conflicts).toHaveLength(1)
  expect((await apply(late)).status).toBe(409)
  for (const [operation, patch] of [
    ['shot.delete_everything', {}],
    ['shot.set_purpose', { statement: ' ' }],
  ] as const) {
    // The base is the current version here, so the refusal is due to the unknown operation or the
    // blank statement and not to a conflict.
    const actions = [action(operation, patch, 2)]
    const refused = await send('POST', `${path}/actions/preview`, { action_set_id: 'set', actions })
    expect(refused).toMatchObject({ status: 422, body: { success: false } })
  }
})

test('a technique is found by its name and changes a shot as it said', async () => {
  const { shots, pathOf } = await newStoryboard('A')
  const path = pathOf(shots[0])
  const ada = await make(`${universe}/characters`, { name: 'Ada' })
  const find = (query: string) =>
    ask<{ items: { slug: string; version: number }[] }>('GET', `${movie}/cinematic-techniques?${query}`)
  expect((await find('limit=3')).items).toHaveLength(3)
  // Capitals don't matter, and the space in the query matches the underscore of the slug. The
  // limit is far above one, so the single hit is due to the query.
  expect((await find('limit=30&query=DOLLY%20zoom')).items).toMatchObject([{ slug: 'dolly_zoom' }])

  const preview = (slug: string, parameters = {}) =>
    send('POST', `${path}/techniques/preview`, {
      action_set_id: 'technique-1',
      definition: { slug, version: 1 },
      parameters,
      base_semantic_version: 1,
    })
  // These two are known but lack what they need, such as a target for the push, which gives 422. A
  // name that isn't known gives 404.
  expect((await preview('slow_push')).status).toBe(422)
  expect((await preview('match_cut')).status).toBe(422)
  expect((await preview('unheard_of')).status).toBe(404)
  const { data } = (await preview('slow_push', { target: { type: 'character', id: ada } })).body
  expect(data).toMatchObject({ conflicts: [], expanded_actions: [{ operation: 'shot.set_movement' }] })
  // A technique has no apply route of its own here: its preview is expanded to shot actions and
  // applied like any others.
  const applied = await ask('POST', `${path}/actions/apply`, { ...data, actions: data.normalized_actions })
  expect(applied).toMatchObject({
    shot: { movement_intent: { path: { key: 'dolly_in' }, target: { id: ada } }, semantic_version: 2 },
  })
})

test('every change of the direction makes a new version, and preferences make none', async () => {
  const { path, shots, pathOf } = await newStoryboard('A')
  const shot = pathOf(shots[0])
  const ada = await make(`${universe}/characters`, { name: 'Ada' })
  expect(shots[0]).not.toHaveProperty('references')
  const references = [
    { entity_type: 'character', entity_id: ada },
    { entity_type: 'character', entity_id: 'deleted' },
  ]
  // The reference to a character that doesn't exist is dropped without a refusal, and the other
  // comes back with its record filled in.
  expect(await ask('PUT', `${shot}/references`, { references })).toMatchObject({
    references: [{ entity_id: ada, entity: { name: 'Ada' } }],
    semantic_version: 2,
  })
  const intents = [{ entity_id: ada, action_note: 'Waits' }]
  // Whoever reads a new time reads all that was changed until then.
  expect(await ask('PUT', `${shot}/performance`, { intents })).toMatchObject({
    performance_intents: intents,
    references: [{ entity_id: ada }],
    semantic_version: 3,
  })
  // The position and version that a client sends are ignored. The shot stays at 0, and the version
  // goes one step from 3 to 4.
  expect(await ask('PATCH', shot, { notes: 'Rain', position: 9, semantic_version: 99 })).toMatchObject({
    notes: 'Rain',
    position: 0,
    semantic_version: 4,
  })
  expect(await send('PATCH', shot, { objectives: [null] })).toMatchObject({ status: 400 })
  await ask('PUT', `${shot}/generation-preferences`, { generation_tier: 'pro', notes: 'No' })
  // Null takes the tier away instead of storing it. The notes sent before are no preference, so
  // the exact comparison finds only the model.
  await ask('PUT', `${shot}/generation-preferences`, { generation_model: 'm', generation_tier: null })
  expect(await ask('GET', `${shot}/generation-preferences`)).toEqual({ generation_model: 'm' })

  const copy = await ask<Storyboard>('POST', `${path}/duplicate`, { name: 'Copy', copy_media: true })
  // The copy keeps the direction but starts again at version 1, with shots that have ids of their
  // own.
  expect(copy).toMatchObject({ name: 'Copy', shots: [{ notes: 'Rain', semantic_version: 1 }] })
  expect(copy.shots[0]?.id).not.toBe(shots[0]?.id)
  // The copy must not depend on the original: it stays in the list, while the shots of the deleted
  // storyboard are gone.
  await ask('DELETE', path)
  const { items } = await ask<{ items: Storyboard[] }>('GET', `${scene}/storyboards`)
  expect(items.at(-1)).toMatchObject({ id: copy.id, name: 'Copy' })
  expect((await send('PATCH', shot, {})).status).toBe(404)
})

// Runs without a beat and with one, as both must find their intent again when asked a second time.
test.each([{}, { beat_id: 'beat' }])('a scene has one directing intent for %o', async (beat) => {
  const path = `${scene}/directing-intent/ensure`
  const intent = await ask<{ id: string }>('POST', path, beat)
  expect(await ask('POST', path, beat)).toEqual(intent)
  // The other beat gets an intent of its own, so the match above is not simply the only intent of
  // the scene.
  expect(await ask('POST', path, { beat_id: 'another' })).not.toEqual(intent)
})
