/*
 * Runs plans through the HTTP interface of a test cloud, from generating over accepting and
 * previewing to applying and restoring. The tests share one signed-in user, one universe and one
 * movie, but each makes a scene and a sequence of its own, so their shots don't mix. Scripts are
 * built from titled panels, because shots are matched to a newer script by their lines and then by
 * panel titles.
 */
import { EventEmitter, once } from 'node:events'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { smallPicture, startTestCloud, type TestCloud } from '@/cloud/test-cloud'
import type {
  ArchivedShot,
  PlanShot,
  SequencePlanPreview,
  SequencePlanRevision,
} from '@/frontend/lib/films/sequence-plans/sequence-plan'
import type { Shot, Storyboard } from '@/frontend/lib/films/shots/shot'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let movie: string
/**
 * Each job waits for this promise before it runs, so a test can hold a job back for as long as it
 * needs. While it is undefined, nothing waits.
 */
let held: Promise<unknown> | undefined
let picturePlace: Record<string, string>
beforeAll(async () => {
  cloud = await startTestCloud({ beforeJob: () => held })
  send = await cloud.signIn()
  const entityId = await make('/universes', { name: 'Arda' })
  picturePlace = { entityType: 'universe', entityId }
  const universe = `/universes/${entityId}`
  // A known character whom the scripts below never mention; the last test asks for him.
  await make(`${universe}/characters`, { name: 'Bruno' })
  movie = `${universe}/movies/${await make(`${universe}/movies`, { name: 'Film' })}`
})
afterAll(() => cloud.close())

const make = async (path: string, fields: object) => (await send('POST', path, fields)).body.id as string

/**
 * For answers in the success envelope, whose content is under data. Creating a record answers with
 * a bare id instead, which is why make reads the body directly.
 */
async function ask<Data>(method: string, path: string, fields?: object): Promise<Data> {
  const { body } = await send(method, path, fields)
  expect(body).toMatchObject({ success: true, message: '' })
  return body.data as Data
}

const panel = (number: number, title: string, body: string) => `# Panel ${number}: ${title}\n${body}\n\n`
const script =
  panel(1, 'Dawn', 'Ada wakes at sunrise.') +
  panel(2, 'Door', 'She waits.') +
  panel(3, 'Sea', 'ADA\nLook.\n\nWaves.')

/** A sequence that was made from a script of its own, or from a draft that nobody has approved. */
async function newSequence(content = script, draft = '') {
  const scene = `${movie}/scenes/${await make(`${movie}/scenes`, { title: 'Dawn', content: draft })}`
  // A script takes effect in two steps: the revision is created, then promoted. Calling this again
  // gives the scene a newer approved version.
  const approve = async (text: string) => {
    const id = await make(`${scene}/script-revisions`, { content: text })
    await send('POST', `${scene}/script-revisions/${id}/promote`, {})
  }
  if (content) await approve(content)
  const { id } = await ask<Storyboard>('POST', `${scene}/storyboards`, {
    name: 'Sequence',
    seed_from_scene_script: true,
  })
  const path = `${movie}/storyboards/${id}`
  const shots = async () => (await ask<Storyboard>('GET', path)).shots
  return { path, approve, shots, plans: `${path}/sequence-plans` }
}

/**
 * Takes the usual path of accept, preview and apply, without any removals. It uses only the id of
 * the proposal, so the newest revision is applied even when an older answer is passed in.
 */
async function apply(plans: string, { proposal }: Made) {
  const plan = `${plans}/${proposal.id}`
  await ask('POST', `${plan}/accept`)
  const { preview } = await ask<{ preview: SequencePlanPreview }>('POST', `${plan}/preview`, {})
  await ask('POST', `${plan}/apply`, { preview_hash: preview.preview_hash })
}

interface Made {
  proposal: { id: string }
  revision: SequencePlanRevision
}

/**
 * Shows a plan as one short line per shot. Where the plan has no purpose for a shot, only the
 * disposition is left.
 */
const marks = ({ revision }: Made) =>
  revision.plan.shots.map(({ disposition, purpose }: PlanShot) => `${disposition} ${purpose ?? ''}`.trim())

test('a plan follows the newest script, and keeps what a person wrote', async () => {
  const { plans, shots, approve } = await newSequence()
  const [dawn, door, sea] = await shots()
  // Door gets a person's own notes and purpose, which the new script must not replace.
  await ask('PATCH', `${movie}/shots/${door?.id}`, { notes: 'My own words.', purpose: { statement: 'Mine' } })
  const media_asset_id = (await send.upload('/upload', await smallPicture(), picturePlace)).body.media_id
  await ask('POST', `${movie}/shots/${sea?.id}/media`, { media_asset_id, role: 'start_frame' })
  const release = new EventEmitter()
  // Must be set before the generate request below, or the job could run at once. The picture of
  // Sea then stays unfinished while the shot is being archived.
  held = once(release, 'now')
  const frame = { media_type: 'image', model: 'blackforestlabs/flux-3.1/fast/text-to-image' }
  const { operation_id } = await ask<{ operation_id: string }>(
    'POST',
    `${movie}/shots/${sea?.id}/generate`,
    frame,
  )
  // Door has no line in common with before and is found again by its title, while Dawn moves but
  // keeps its line. Sea is gone: the speaker's name ADA also stands in Cat, but a name in capitals
  // doesn't tie a shot to a panel.
  await approve(
    panel(1, 'Door', 'She waits in vain.') +
      panel(2, 'Dawn', 'Ada wakes at sunrise.') +
      panel(3, 'Cat', 'It purrs.\n\nADA\nWho are you?'),
  )
  const made = await ask<Made>('POST', `${plans}/generate`, { instruction: '' })
  // Door's line is a bare UPDATE because the plan proposes no purpose over the one that a person
  // wrote.
  expect(marks(made)).toEqual([
    'UPDATE',
    'REMOVE_SUGGESTED Waves',
    'UPDATE Ada wakes at sunrise',
    'CREATE It purrs',
  ])

  const plan = `${plans}/${made.proposal.id}`
  await ask('POST', `${plan}/accept`)
  const preview = async (included_removals: string[]) =>
    (await ask<{ preview: SequencePlanPreview }>('POST', `${plan}/preview`, { included_removals })).preview
  const without = await preview([])
  const included = [sea?.id ?? '']
  const withRemoval = await preview(included)
  expect(without).toMatchObject({ conflicts: [], rebase_disposition: 'CURRENT', protected_removals: [] })
  expect(withRemoval.protected_removals).toEqual(included)

  const apply = (preview_hash: string, confirm_protected_removals: boolean) =>
    send('POST', `${plan}/apply`, { preview_hash, included_removals: included, confirm_protected_removals })
  // The hash belongs to the preview without removals, but this request includes one, so it doesn't
  // fit.
  expect((await apply(without.preview_hash, true)).status).toBe(409)
  // The hash fits now, but removing a shot with work on it also needs to be confirmed.
  expect((await apply(withRemoval.preview_hash, false)).status).toBe(409)
  // Neither refusal has touched the shots, and the plan is still accepted, so the next attempt can
  // succeed.
  expect(await shots()).toHaveLength(3)
  expect((await apply(withRemoval.preview_hash, true)).status).toBe(200)
  // The plan is applied by now and can't be applied twice.
  expect((await apply(withRemoval.preview_hash, true)).status).toBe(409)

  // Stored positions count from 0, unlike those in a preview.
  expect(await shots()).toMatchObject([
    { id: door?.id, notes: 'My own words.', purpose: { statement: 'Mine' }, position: 0 },
    { id: dawn?.id, notes: 'Ada wakes at sunrise.', purpose: { statement: 'Ada wakes at sunrise' } },
    { label: 'Cat', notes: expect.stringContaining('It purrs.'), position: 2 },
  ])
  const removed = () => ask<{ archived_shots: ArchivedShot[] }>('GET', `${plan}/removed-shots`)
  const { archived_shots: archived } = await removed()
  expect(archived).toEqual([{ id: expect.any(String), shot_id: sea?.id }])
  // The job finishes while its shot is archived. The picture must still reach the shot, as the
  // media after the restore shows.
  release.emit('now')
  const making = () => ask<{ status: string }>('GET', `/agent/operations/${operation_id}`)
  await expect.poll(async () => (await making()).status, { timeout: 30_000 }).toBe('succeeded')
  await ask('POST', `${plans}/removed-shots/${archived[0]?.id}/restore`)
  expect(await removed()).toEqual({ archived_shots: [] })
  // Sea comes back in second place, between Door and Dawn, and not at the end.
  const restored = (await shots())[1]
  expect(restored).toMatchObject({
    id: sea?.id,
    label: 'Sea',
    media: [{ media_asset_id }, { role: 'illustration_candidate' }],
  })
  expect(restored).not.toHaveProperty('archived')
})

test('what a person wrote before there was an approved script stays, and what the draft said follows', async () => {
  const { plans, path, shots, approve } = await newSequence('', script)
  const door = (await shots())[1]
  await ask('PATCH', `${movie}/shots/${door?.id}`, { notes: 'My own words.' })
  // Shares the line "It purrs." with the later panel Cat, so the plan ties this shot to that panel
  // instead of creating a fifth one.
  await ask('POST', `${path}/shots`, { notes: 'It purrs.\nHold on its paws.' })
  await approve(
    panel(1, 'Dawn', 'Ada oversleeps.') +
      panel(2, 'Door', 'She waits in vain.') +
      panel(3, 'Cat', 'It purrs.'),
  )
  // No removal is included, so Sea stays although the approved script no longer has it. Only Dawn,
  // whose notes still were those of the draft, takes the new text.
  await apply(plans, await ask<Made>('POST', `${plans}/generate`, {}))
  expect((await shots()).map(({ notes }) => notes)).toEqual([
    'Ada oversleeps.',
    'My own words.',
    'ADA\nLook.\n\nWaves.',
    'It purrs.\nHold on its paws.',
  ])
})

test('what somebody asks of a plan counts more than what the Shot says', async () => {
  const { plans, shots } = await newSequence()
  const door = (await shots())[1]
  // Both fields are the shot's own and would normally be kept. The wish names only the movement,
  // so the lighting has to survive.
  await ask('PATCH', `${movie}/shots/${door?.id}`, { movement: 'Tracking shot', lighting: 'Candles' })
  const first = await ask<Made>('POST', `${plans}/generate`, {})
  const fields = { proposal_id: first.proposal.id, instruction: 'Keep Shot 2 static' }
  await apply(plans, await ask<Made>('POST', `${plans}/generate`, fields))
  expect((await shots())[1]).toMatchObject({
    movement_intent: { path: { key: 'static' } },
    lighting: 'Candles',
  })
})

test('a plan never overwrites what was written after it was made', async () => {
  const { plans, shots, approve } = await newSequence()
  const [dawn] = await shots()
  const { proposal } = await ask<Made>('POST', `${plans}/generate`, {})
  const preview = async () =>
    (await ask<{ preview: SequencePlanPreview }>('POST', `${plans}/${proposal.id}/preview`, {})).preview
  // Being a favorite isn't part of what a plan compares, so this edit causes no conflict.
  await ask('PATCH', `${movie}/shots/${dawn?.id}`, { favorite: true })
  expect((await preview()).conflicts).toEqual([])
  // The plan proposes a purpose too, and the one it knew has been replaced since.
  await ask('PATCH', `${movie}/shots/${dawn?.id}`, { purpose: { statement: 'Newer' } })
  expect((await preview()).conflicts).toEqual([
    'Canonical Sequence changed since this proposal was generated',
  ])
  // The text is the same, but it is a new version with a new id, and that alone makes the plan
  // outdated.
  await approve(script)
  expect((await preview()).conflicts).toContain('Approved script revision changed; regenerate this proposal')
})

test('an empty sequence gets its first moment in the shot that it has', async () => {
  const { plans, path, approve, shots } = await newSequence('')
  const first = await ask<Shot>('POST', `${path}/shots`, {})
  const refused = await send('POST', `${plans}/generate`, {})
  expect(refused).toMatchObject({
    status: 409,
    body: { message: expect.stringMatching(/^approved scene script revision required:/) },
  })
  await approve(script)
  const made = await ask<Made>('POST', `${plans}/generate`, {})
  // The empty shot takes the first panel, and only the other two panels need new shots.
  expect(marks(made)).toEqual(['UPDATE Ada wakes at sunrise', 'CREATE She waits', 'CREATE Waves'])

  const wish = (instruction: string) =>
    ask<Made>('POST', `${plans}/generate`, { proposal_id: made.proposal.id, instruction })
  // Two of the three sentences are understood, which is enough to go on; the third is reported in
  // the rationale.
  const slower = await wish('Make the waves slower. Keep Shot 2 static. Sing a song.')
  expect(slower.revision.plan.shots).toMatchObject([
    { proposal_shot_id: first.id },
    { movement: 'Static locked-off' },
    { intended_duration: 8 },
  ])
  expect(slower.revision.plan.rationale).toContain('Not followed: Sing a song')
  const stranger = await wish('Add a shot of Bruno at the door after Shot 1.')
  // The new shot now stands second, so "Shot 2" means this one in the next wish.
  expect(marks(stranger)[1]).toBe('CREATE Bruno at the door')
  const findings = await ask('GET', `${plans}/${made.proposal.id}`)
  expect(findings).toMatchObject({ context_findings: [{ code: 'ungrounded_story_change' }] })
  expect((await send('POST', `${plans}/${made.proposal.id}/accept`)).status).toBe(409)
  // Takes the shot of Bruno out again, so that nothing ungrounded is left and the plan can be
  // accepted. The earlier wishes still count, hence the 8 seconds of Sea at the end.
  await wish('Remove Shot 2')

  await apply(plans, made)
  expect((await shots()).map(({ label, duration }) => [label, duration])).toEqual([
    ['Dawn', 5],
    ['Door', 5],
    ['Sea', 8],
  ])
})
