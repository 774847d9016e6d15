/*
 * Plays the person in front of a production: the tests plan and start runs of tasks by requests,
 * wait for a task to stop for a decision, give it, and check what the run does next. They share
 * one test cloud and one signed-in sender, made before the first test and closed after the last,
 * while each test creates a film of its own. Tasks go on between requests, so what follows a
 * decision is mostly polled until it holds. Nothing is read from the store directly: states come
 * from the tasks, review, readiness and cuts that the requests return.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import type { ClipBatchInspection } from '@/frontend/lib/films/clip-batches/clip-batch'
import type { Cut } from '@/frontend/lib/films/cut-document/cut-types'
import type {
  SequencePlanPreview,
  SequencePlanProposal,
} from '@/frontend/lib/films/sequence-plans/sequence-plan'
import type { Storyboard } from '@/frontend/lib/films/shots/shot'
import type { MovieReadiness } from '@/frontend/lib/production/movie-readiness'
import type { ProductionTask } from '@/frontend/lib/production/production-task'
import type { ProductionReviewItem } from '@/frontend/lib/production/review-item'
import type { Fields } from '../records/store'
import { smallPicture, startTestCloud, type TestCloud } from '../test-cloud'
import { newTestFilm } from '../test-film'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>

beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
})
afterAll(() => cloud.close())

/**
 * Insists on `success: true` and unwraps `data`; the path is the message of the expectation, so a
 * failure names its request. Answers that are the bare record or list, such as those of scenes and
 * cuts, go through `send` instead.
 */
async function ask<Data>(method: string, path: string, fields?: object): Promise<Data> {
  const { body } = await send(method, path, fields)
  expect(body, path).toMatchObject({ success: true })
  return body.data as Data
}

/**
 * Returns the scene's path, on which further requests build. Sending a revision isn't enough here:
 * it is promoted too, since a storyboard task asks for an approved script.
 */
async function addScene(movie: string, title: string, content: string) {
  const scene = `${movie}/scenes/${(await send('POST', `${movie}/scenes`, { title })).body.id}`
  const { id } = (await send('POST', `${scene}/script-revisions`, { content })).body
  await send('POST', `${scene}/script-revisions/${id}/promote`)
  return scene
}

/**
 * Links the kinds into a chain in the order given: storyboard, clip_generation and edit become the
 * edges storyboard → clip_generation and clip_generation → edit. Each kind is also the key of its
 * node, so it may stand in the list only once. `config` is spread last and can replace the
 * automatic approval.
 */
async function startRun(movie: string, kinds: string[], config: Fields) {
  const expansions: Record<string, string> = { storyboard: 'per_scene', clip_generation: 'per_panel' }
  const run = await ask<{ id: string }>('POST', `${movie}/production-runs/plan`, {
    name: 'Film',
    production_kind: 'movie',
    aspect_ratio: '2.39:1',
    config: { aspect_ratio: '2.39:1', approval_mode: 'automatic', ...config },
    nodes: kinds.map((kind) => ({
      key: kind,
      name: kind,
      kind,
      role: 'editor',
      expansion: expansions[kind],
    })),
    edges: kinds.slice(1).map((to, place) => ({ from: kinds[place], to })),
  })
  const path = `${movie}/production-runs/${run.id}`
  await ask('POST', `${path}/plan/publish`)
  // The version is read after publishing and sent back with the new status, so that the change
  // refers to the run as it stands then.
  const { version } = await ask<{ version: number }>('GET', path)
  await ask('PUT', path, { status: 'active', version })
  // Reads the tasks anew on each call. `place` counts only among tasks of the same kind, so 1 is
  // the second scene's clip task. A task that doesn't exist yet comes back as undefined in spite
  // of the cast; reading its output then throws, which `soon` takes as a reason to try again.
  const taskOf = async (kind: string, place = 0) => {
    const { items } = await ask<{ items: ProductionTask[] }>('GET', `${path}/tasks`)
    return items.filter((task) => task.kind === kind)[place] as ProductionTask
  }
  const readiness = async (): Promise<MovieReadiness> =>
    (await send('GET', `${movie}/artifact-readiness?run_id=${run.id}`)).body
  return { path, taskOf, readiness }
}

/**
 * Repeats a check every 100 ms until it no longer throws, for a minute at most. As it may run many
 * times, decisions are posted outside of it.
 */
const soon = (check: () => unknown) => vi.waitFor(check, { timeout: 60_000, interval: 100 })

test('a film is made of its scripts, and waits where a person has to decide', async () => {
  const universe = `/universes/${(await send('POST', '/universes', { name: 'Ember' })).body.id}`
  const movie = `${universe}/movies/${(await send('POST', `${universe}/movies`, { name: 'The Lamp' })).body.id}`
  await addScene(movie, 'Dawn', '# Panel 1: The lamp\nDuration: 3s\nNight. A lamp burns in the window.')
  await addScene(movie, 'Dusk', '# Panel 1: The road\nDuration: 3s\nA road leads through the hills.')
  const { path, taskOf, readiness } = await startRun(
    movie,
    ['storyboard', 'clip_generation', 'edit', 'export'],
    { episode_count: 2 },
  )

  // Each scene has a clip task of its own, which stops twice, first for its sequence plan and then
  // for its keyframes. Even with automatic approval these are left to a person.
  for (const place of [0, 1]) {
    const state = (review_state: string) =>
      soon(async () =>
        expect((await taskOf('clip_generation', place)).output).toMatchObject({ review_state }),
      )
    await state('WAITING_FOR_SEQUENCE_REVIEW')
    const { storyboard_id } = (await taskOf('clip_generation', place)).output
    const storyboard = `${movie}/storyboards/${storyboard_id}`
    const [plan] = (await ask<{ items: SequencePlanProposal[] }>('GET', `${storyboard}/sequence-plans`)).items
    const planPath = `${storyboard}/sequence-plans/${plan?.id}`
    await ask('POST', `${planPath}/accept`, {})
    const { preview } = await ask<{ preview: SequencePlanPreview }>('POST', `${planPath}/preview`, {})
    // Applying needs the hash that the preview returned, so the order is accept, preview, apply.
    await ask('POST', `${planPath}/apply`, { preview_hash: preview.preview_hash })

    await state('WAITING_FOR_KEYFRAME_APPROVAL')
    const { shots, art_direction } = await ask<Storyboard>('GET', storyboard)
    // “Dawn” gets Night, because its script says so, whatever its title; the script of “Dusk”
    // names no time of day, and Golden hour is expected.
    expect(art_direction).toBe(['Night', 'Golden hour'][place])
    // A keyframe has to be selected for every Shot. One without media would put undefined into the
    // path, and `ask` would fail there.
    for (const { id, media = [] } of shots) {
      await ask('POST', `${movie}/shots/${id}/media/${media[0]?.id}/select`)
    }
  }
  // Asked of the whole film, hence only after both scenes have got their keyframes.
  await soon(async () =>
    expect(await readiness()).toMatchObject({ review_state: 'WAITING_FOR_TAKE_READINESS' }),
  )
  for (const place of [0, 1]) {
    const { storyboard_id } = (await taskOf('clip_generation', place)).output
    const batches = `${movie}/storyboards/${storyboard_id}/clip-batches`
    // Only the first batch is approved, with all of its items. For scenes of a single panel that
    // is enough to complete the film.
    const [made] = (await ask<ClipBatchInspection>('POST', `${batches}/inspect`, {})).batches
    await ask('POST', `${batches}/approve`, { id: made?.batch.id, item_ids: made?.items.map(({ id }) => id) })
  }
  await soon(async () => expect(await readiness()).toMatchObject({ review_state: 'COMPLETE' }))
  const { body: film } = await send('GET', `${movie}/final-cuts/${(await readiness()).export.final_cut_id}`)
  expect(film).toMatchObject({ export_settings: { resolution: '2560x1080' } })
  // Two scenes of 3 seconds make 6; with 0 digits the length may be off by less than half a
  // second.
  expect(film.duration).toBeCloseTo(6, 0)
  // The run's own status is polled apart from the readiness, as one may be complete before the
  // other.
  await soon(async () => expect(await ask('GET', path)).toMatchObject({ status: 'complete' }))
}, 120_000)

test('what people write of a script while it waits for them counts, and notes change it', async () => {
  const universe = `/universes/${(await send('POST', '/universes', { name: 'Ember' })).body.id}`
  const about = { name: 'The Lamp', description: 'One minute, two scenes. Ines rows to the lighthouse.' }
  const movie = `${universe}/movies/${(await send('POST', `${universe}/movies`, about)).body.id}`
  const { path, taskOf } = await startRun(movie, ['script'], { episode_count: 1, approval_mode: 'manual' })
  // One episode and one kind make a single task, so the first item is the script's.
  const review = async () =>
    (await ask<{ items: ProductionReviewItem[] }>('GET', `${path}/review`)).items[0] as ProductionReviewItem
  // Waits until the script is up for review again before reading it. Without a revision it gives
  // an empty text, which fails the comparisons below.
  const written = async () => {
    await soon(async () => expect(await review()).toMatchObject({ review_status: 'ready_for_review' }))
    return (await review()).script_revision?.content ?? ''
  }
  // The script has to begin with its heading and duration, and the line below must tell what the
  // description says happens, not its “One minute, two scenes.”
  expect(await written()).toMatch(/^# Panel 1: .*\nDuration: .*\n.*Ines rows to the lighthouse/)

  const { id: task_id } = await taskOf('script')
  const decide = (action: string, note = '') =>
    ask('POST', `${path}/review/actions`, { task_id, action, note })
  await decide('request_changes', 'Begin with a dark lighthouse.')
  expect(await written()).toMatch(/^# Panel 1: .*\nDuration: .*\nA dark lighthouse\./)
  // Kept from before the next note, to show that a wish nobody can follow leaves both title and
  // text alone.
  const { title, script_revision } = await review()
  await decide('request_changes', 'Everybody whispers. Less talk.')
  expect(await written()).toBe(script_revision?.content)
  // Each sentence of the note is judged by itself and yields its own finding, without its full
  // stop.
  expect(await review()).toMatchObject({
    title,
    findings: [{ title: 'Not followed: Everybody whispers' }, { title: 'Not followed: Less talk' }],
  })
  await decide('request_changes', 'Ines should watch the fog.')
  // The wish is turned into an event, “should watch” into “watches”, and stands in the last line
  // or the one before it.
  expect(await written()).toMatch(/\n.*Ines watches the fog\..*(?:\n.+)?$/)

  const scene = `${movie}/scenes/${(await send('GET', `${movie}/scenes`)).body[0].id}`
  const content = '# Panel 1: Mine\nDuration: 3s\nA boat.'
  // The draft is saved past the review, without any action on the task, yet the review has to show
  // it.
  await send('PUT', `${scene}/script-draft`, { content })
  expect(await written()).toBe(content)
  await decide('approve')
  const { body: script } = await send('GET', `${scene}/script-revisions`)
  // Approving makes the person's draft both the approved and the current revision.
  expect(script).toMatchObject({ approved_revision: { content }, current_revision: { content } })
}, 60_000)

test('a Cut that people have is used as it is, and waits for them once the film has changed', async () => {
  // “Sea?” has no clip yet, and it is all that Noon holds, so the first Cut is made of Dawn alone.
  const { movie, approve } = await newTestFilm(send, { Dawn: ['Gate', 'Lamp'], Noon: ['Sea?'] })
  const cuts = async (): Promise<(Cut & { duration: number })[]> => (await send('GET', `${movie}/cuts`)).body
  const edited = () => startRun(movie, ['edit'], { episode_count: 1 })
  const first = await edited()
  await soon(async () => expect((await first.taskOf('edit')).output.cut_id).toBeTruthy())
  // The scene that isn't finished joins the film later.
  const [cut] = await cuts()
  expect(cut?.duration).toBeCloseTo(6, 0)

  const second = await startRun(movie, ['edit'], { episode_count: 1, approval_mode: 'manual' })
  // Nothing has changed since the first run, so the second must find the same Cut and not make
  // another.
  await soon(async () => expect((await second.taskOf('edit')).output.cut_id).toBe(cut?.id))
  // What isn't understood holds nothing up.
  const { id: task_id } = await second.taskOf('edit')
  const review = `${second.path}/review`
  await ask('POST', `${review}/actions`, { task_id, action: 'request_changes', note: 'More oomph!' })
  await soon(async () =>
    expect(await ask('GET', review)).toMatchObject({
      items: [
        {
          review_status: 'ready_for_review',
          findings: [{ title: expect.stringContaining('didn’t understand') }],
        },
      ],
    }),
  )
  // Another clip for “Gate” changes the film, so the Cut no longer matches it.
  await approve('Gate', 'two-of-her.mp4')
  const third = await edited()
  // The Cut is now named in `detail`, as what the person has to look at.
  await soon(async () =>
    expect((await third.taskOf('edit')).output).toMatchObject({
      review_state: 'WAITING_FOR_CUT_REVIEW',
      detail: { cut_id: cut?.id },
    }),
  )
  // Compared with the Cut as read after the first run: the later runs have neither added one nor
  // altered it.
  expect(await cuts()).toEqual([cut])
})

test('approving a storyboard adds its Shots, and approving clips approves them for theirs', async () => {
  const { ask: request, movie, shots } = await newTestFilm(send, { Dawn: ['Gate', 'Sea?'] })
  const { path, taskOf } = await startRun(movie, ['clip_generation'], {
    frame_method: 'sheets',
    approval_mode: 'manual',
  })
  // Approves the first item of a run's review, whichever task that is.
  const approve = async (run: string) => {
    const { items } = await ask<{ items: ProductionReviewItem[] }>('GET', `${run}/review`)
    await ask('POST', `${run}/review/actions`, { task_id: items[0]?.task_id, action: 'approve' })
  }
  const output = async () => (await taskOf('clip_generation')).output
  await soon(async () =>
    expect(await output()).toMatchObject({ review_state: 'WAITING_FOR_KEYFRAME_SHEETS' }),
  )
  const { media_id } = (await send.upload('/inbox', await smallPicture())).body
  const takes = `${movie}/shots/${shots['Sea?']}/media`
  // One uploaded picture serves as both start and end frame; with the two approved, the waiting
  // task can go on.
  for (const role of ['start_frame', 'end_frame']) {
    await request('POST', takes, { media_asset_id: media_id, role, status: 'approved' })
  }
  await soon(async () => expect(await taskOf('clip_generation')).toMatchObject({ status: 'succeeded' }))
  const batches = `${movie}/storyboards/${(await output()).storyboard_id}/clip-batches`
  // “Gate” has a clip already.
  const clips = async () =>
    (await ask<ClipBatchInspection>('POST', `${batches}/inspect`, {})).batches.flatMap(({ items }) =>
      items.map(({ label, approved }) => ({ label, approved })),
    )
  // The task has succeeded, but its clip counts as approved only once the review is.
  expect(await clips()).toEqual([{ label: 'Sea?', approved: false }])
  await approve(path)
  expect(await clips()).toEqual([{ label: 'Sea?', approved: true }])

  // Each clip costs money: only the Shot that is named gets another one.
  const { id: task_id } = await taskOf('clip_generation')
  const wish = { task_id, action: 'request_changes', note: 'Shot 2 is dull.' }
  await ask('POST', `${path}/review/actions`, wish)
  await soon(async () => expect(await taskOf('clip_generation')).toMatchObject({ status: 'succeeded' }))
  await approve(path)
  // The new clip joins the old one, and just one of the two is approved.
  expect(await clips()).toEqual([
    { label: 'Sea?', approved: true },
    { label: 'Sea?', approved: false },
  ])

  // Another run finds all of them made, and is asked for one of these anew.
  const sheets = { frame_method: 'sheets', approval_mode: 'manual' }
  const later = await startRun(movie, ['clip_generation'], sheets)
  await soon(async () => expect(await later.taskOf('clip_generation')).toMatchObject({ status: 'succeeded' }))
  const { id: found } = await later.taskOf('clip_generation')
  await ask('POST', `${later.path}/review/actions`, { ...wish, task_id: found })
  await soon(async () => expect(await clips()).toHaveLength(3))

  // Two panels, so that the order of the Shots can be checked as well.
  const noon = await addScene(movie, 'Noon', '# Panel 1: One\nA boat.\n\n# Panel 2: Two\nA gull.')
  const planned = await startRun(movie, ['storyboard'], { approval_mode: 'manual', episode_count: 2 })
  await soon(async () => expect(await planned.taskOf('storyboard', 1)).toMatchObject({ status: 'succeeded' }))
  // The first scene has no script, which its task says.
  await soon(async () =>
    expect(await planned.taskOf('storyboard')).toMatchObject({
      status: 'failed',
      error: expect.stringContaining('Approve a script'),
    }),
  )
  await approve(planned.path)
  const [sequence] = (await ask<{ items: { id: string }[] }>('GET', `${noon}/storyboards`)).items
  const told = await ask<Storyboard>('GET', `${movie}/storyboards/${sequence?.id}`)
  // Each panel became one Shot, with the panel's text as its notes.
  expect(told.shots.map(({ notes }) => notes)).toEqual(['A boat.', 'A gull.'])
}, 90_000)

test('what keeps a Shot from being filmed is told before any frame is paid, and the work goes on once it is mended', async () => {
  const { ask: request, movie, shots } = await newTestFilm(send, { Dawn: ['Gate?', 'Lamp?', 'Sea?'] })
  const shot = (label: string) => `${movie}/shots/${shots[label]}`
  const change = (label: string, fields: Fields) => request('PATCH', shot(label), fields)
  await change('Gate?', { notes: 'An old gate.', duration: 2 })
  await change('Lamp?', { notes: 'A lamp burns.', duration: 4.5 })
  await change('Sea?', { notes: 'A calm sea.' })
  await request('PUT', `${shot('Sea?')}/generation-preferences`, { frame_generation_model: 'gone' })
  const { path, taskOf } = await startRun(movie, ['clip_generation'], {})
  const told = () => soon(async () => expect((await taskOf('clip_generation')).output.reason).toBeTruthy())
  await told()
  // All hindrances are told at once, in the order of the Shots: 2 seconds is below the least of 3,
  // while 4.5 lies within the range but isn't whole.
  expect((await taskOf('clip_generation')).output).toMatchObject({
    review_state: 'WAITING_FOR_SHOT_CHANGES',
    storyboard_id: expect.any(String),
    reason:
      'Shot 01 “Gate?” lasts 2 seconds, but Kling 4 makes Clips of 3 to 30 whole seconds. ' +
      'Shot 02 “Lamp?” lasts 4.5 seconds, but Kling 4 makes Clips of 3 to 30 whole seconds. ' +
      'Shot 03 “Sea?”: The saved model is unavailable. Choose another model. The production goes on once this is changed.',
  })
  expect(await ask('GET', path)).toMatchObject({ status: 'active', spent_usd: 0, awaits_person: true })

  await change('Gate?', { duration: 3 })
  await change('Lamp?', { duration: 4 })
  // Polled, because the reason is worked out anew while the run stays active; between the two
  // changes it could still begin with Shot 02.
  await soon(async () => expect((await taskOf('clip_generation')).output.reason).toMatch(/^Shot 03/))
  await request('PUT', `${shot('Sea?')}/generation-preferences`, { frame_generation_model: '' })
  // The same task goes on by itself, without a new run, and next stops for its frames.
  await soon(async () =>
    expect((await taskOf('clip_generation')).output).toMatchObject({
      review_state: 'WAITING_FOR_KEYFRAME_APPROVAL',
    }),
  )
}, 60_000)
