/*
 * Runs whole productions against a test cloud and checks them through its API. Before each test a
 * comic with three chapters is made; the test then fills the table of makers, starts a run and
 * polls until the expected state is there. Makers that are held let a test look at the states
 * between, since their work ends only when the test says so. The table is read at each lookup, so
 * a maker can be swapped while a run is at work.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { ProductionTask } from '@/frontend/lib/production/production-task'
import type { ProductionReviewItem } from '@/frontend/lib/production/review-item'
import { wait } from '@/frontend/lib/values/wait'
import { findJob } from '../jobs/job-table'
import { beginGeneration } from '../making/generations/run-generation'
import { textGeneration } from '../making/text/text-generation'
import { openDatabase } from '../records/database'
import { Refusal } from '../records/refusal'
import type { Fields } from '../records/store'
import { startTestCloud, type TestCloud } from '../test-cloud'
import type { StepMaker } from './step-maker'

/** What the steps of these tests make; each test says so itself. */
const makers: Record<string, StepMaker> = {}
// Vitest lifts this call above the imports, before `makers` has a value. That works because the
// table is read only when `makerOf` is called, not when the mock is set up.
vi.mock('./all-step-makers', () => ({ makerOf: (kind: string) => makers[kind] }))

/** Done at once. */
const quick: StepMaker = { make: async () => ({ record: () => ({}) }) }

/**
 * Shared by all tests and set anew before each of them, so that nothing made in one test is found
 * by the next.
 */
let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let book: string
let chapters: string[]

beforeEach(async () => {
  // The mock holds on to this very object, so it is emptied rather than replaced. A maker left
  // over from another test would make its kind publishable, which the test of unsound plans relies
  // on not being so for `qa`.
  for (const kind of Object.keys(makers)) delete makers[kind]
  cloud = await startTestCloud()
  send = await cloud.signIn()
  const universe = await send('POST', '/universes', { name: 'Ember' })
  const made = await send('POST', `/universes/${universe.body.id}/books`, {
    name: 'The Lamp',
    format: 'comic',
  })
  book = `/universes/${universe.body.id}/books/${made.body.id}`
  chapters = []
  // One after the other, so that the place of an id in `chapters` is the place of its chapter in
  // the book. Tests compare statuses by that order.
  for (const title of ['One', 'Two', 'Three']) {
    chapters.push((await send('POST', `${book}/chapters`, { title })).body.id)
  }
})
afterEach(() => cloud.close())

/** A started run of steps that follow one another. */
async function run(steps: Fields[], config: Fields = {}, more: Fields = {}) {
  // The step is spread last, so it can override each default. Two steps of the same kind need a
  // `key` of their own, because otherwise both would be called after their kind.
  const nodes = steps.map((step) => ({
    key: step.kind,
    name: step.kind,
    role: 'writer',
    stage: 'script',
    ...step,
  }))
  // `place` counts from 0 in the shortened list, so `nodes[place]` is the step before the current
  // one. With script and continuity there is one link, from script to continuity; a single step
  // gives none.
  const edges = nodes.slice(1).map(({ key }, place) => ({ from: nodes[place]?.key, to: key }))
  const made = await send('POST', `${book}/production-runs/plan`, {
    name: 'Run',
    production_kind: 'comic',
    config: { episode_count: 3, ...config },
    nodes,
    edges,
    ...more,
  })
  const path = `${book}/production-runs/${made.body.data.id}`
  // A run whose plan is still a draft can't be made active, so publishing comes first. It is
  // checked here to let a plan that is refused fail at once, rather than as a timeout later on.
  expect(await send('POST', `${path}/plan/publish`)).toMatchObject({ status: 200 })
  const read = async () => (await send('GET', path)).body.data
  // The version is read anew for each change, because one that is out of date is refused with 409.
  // The answer is handed back unchecked, so that tests can also expect a refusal.
  const put = async (status: string) => send('PUT', path, { status, version: (await read()).version })
  await put('active')
  const tasks = async (): Promise<ProductionTask[]> => (await send('GET', `${path}/tasks`)).body.data.items
  const review = async (): Promise<ProductionReviewItem[]> =>
    (await send('GET', `${path}/review`)).body.data.items
  const statuses = async () => (await tasks()).map(({ status }) => status)
  return { path, read, put, tasks, review, statuses }
}

/** Work that a test lets end. */
function held() {
  // In the order in which work began, which needn't be that of the chapters. Tests that mean a
  // certain chapter look for its `part`. Work that is begun anew is added as a further entry.
  const begun: { id: string; part?: string; end: () => void }[] = []
  const maker: StepMaker = {
    make: ({ task, part }, { signal }) =>
      new Promise((resolve, reject) => {
        // Work that is called off must settle, too, or it would hang for good. Once it has been
        // rejected, a later `end` does nothing, and the same goes for calling `end` twice.
        signal.addEventListener('abort', () => reject(new Error('aborted')))
        begun.push({ id: task.id, part: part?.id, end: () => resolve({ record: () => ({}) }) })
      }),
  }
  return { begun, maker }
}

/**
 * Tries again every 30 ms for up to 30 seconds until the check no longer throws. A check has to
 * contain an `expect`: one that merely returns false would pass at once.
 */
const soon = (check: () => unknown) => vi.waitFor(check, { timeout: 30_000, interval: 30 })

const perChapter = { expansion: 'per_chapter' }

// Three chapters and one closing step make four tasks. With a concurrency of 2, the third chapter
// waits for a free place, while continuity waits for all three chapters.
test('a run works through its plan, a few tasks at once, and ends', async () => {
  const { begun, maker } = held()
  Object.assign(makers, { script: maker, continuity: quick })
  const { statuses, read } = await run([{ kind: 'script', ...perChapter }, { kind: 'continuity' }], {
    concurrency: 2,
  })
  await soon(() => expect(begun).toHaveLength(2))
  expect(await statuses()).toEqual(['running', 'running', 'pending', 'pending'])
  begun.find(({ part }) => part === chapters[0])?.end()
  await soon(() => expect(begun).toHaveLength(3))
  expect(await statuses()).toEqual(['succeeded', 'running', 'running', 'pending'])
  // This ends the first one a second time, which has no effect. Continuity is quick and needs no
  // help to finish.
  for (const { end } of begun) end()
  await soon(async () => expect(await read()).toMatchObject({ status: 'complete' }))
  expect(await statuses()).toEqual(['succeeded', 'succeeded', 'succeeded', 'succeeded'])
})

// A concurrency of 12 is far above the three tasks of each run, so only the chapters being in use
// can hold the second run back.
test('no two tasks work on one chapter, whichever runs they belong to', async () => {
  const { begun, maker } = held()
  Object.assign(makers, { script: maker })
  await run([{ kind: 'script', ...perChapter }], { concurrency: 12 })
  await soon(() => expect(begun).toHaveLength(3))
  const other = await run([{ kind: 'script', ...perChapter }], { concurrency: 12 })
  // Only the middle chapter becomes free, so the fourth work to begin has to be the other run's
  // task for it. Its first and third tasks still wait for chapters that the first run holds.
  begun.find(({ part }) => part === chapters[1])?.end()
  await soon(() => expect(begun).toHaveLength(4))
  expect(begun[3]?.part).toBe(chapters[1])
  expect(await other.statuses()).toEqual(['pending', 'running', 'pending'])
  const [waiting] = await other.tasks()
  // The detail of a waiting task names who is in its way: here the first run's writer, on the
  // first chapter.
  const detail = await send('GET', `${other.path}/tasks/${waiting?.id}`)
  expect(detail.body.data.lease_conflicts).toEqual([{ agent_id: 'writer-1', sequence_id: chapters[0] }])
})

// Takes three deliverables through different decisions: the first is reworked and then approved,
// the second approved at once, and the third changed and then approved through its gate. The step
// behind the gate may start only after the last of them.
test('what depends on a gated step waits until all of its deliverables are approved', async () => {
  const approved: (string | undefined)[] = []
  makers.script = { ...quick, approve: ({ part }) => void approved.push(part?.id) }
  makers.continuity = quick
  const { path, review, statuses, read } = await run(
    [{ kind: 'script', gate_key: 'script_approval', ...perChapter }, { kind: 'continuity' }],
    { approval_mode: 'gated' },
  )
  await soon(async () => expect(await review()).toHaveLength(3))
  const [first, second, third] = await review()
  const act = (item: typeof first, action: string, more = {}) =>
    send('POST', `${path}/review/actions`, { task_id: item?.task_id, item_id: item?.id, action, ...more })
  const idsShown = async () => (await review()).map(({ id }) => id)
  const ids = await idsShown()
  expect(await read()).toMatchObject({ status: 'active', awaits_person: true })
  await act(first, 'rework', { note: 'Anew' })
  // Work that is done anew keeps its item, so a list that a person has open doesn't lose its
  // place.
  expect(await idsShown()).toEqual(ids)
  await soon(async () => expect((await review())[0]).toMatchObject({ review_status: 'ready_for_review' }))

  // `expected_status` guards against deciding on something that has changed since it was shown.
  // The task has succeeded by now, so a decision meant for a running one is refused and the same
  // decision with the right status goes through.
  expect(await act(first, 'approve', { expected_status: 'running' })).toMatchObject({ status: 409 })
  expect(await act(first, 'approve', { expected_status: 'succeeded' })).toMatchObject({ status: 200 })
  await act(second, 'approve')
  // Two of three approvals leave the gate pending. All three scripts have succeeded, yet
  // continuity hasn't begun: success alone doesn't open the gate.
  expect((await send('GET', `${path}/gates`)).body.data.items).toMatchObject([
    { name: 'script_approval', status: 'pending' },
  ])
  expect(await statuses()).toEqual(['succeeded', 'succeeded', 'succeeded', 'pending'])

  const notes: string[] = []
  // Swapped only now, so the earlier rework with “Anew” isn't in the notes. That just “Darker”
  // arrives shows that the third task alone was done again, and that its maker gets the words of
  // the person.
  makers.script.make = async ({ task }) => {
    notes.push(task.note)
    return { record: () => ({}) }
  }
  await act(third, 'request_changes', { note: 'Darker' })
  await soon(async () =>
    expect((await review()).filter((item) => item.review_status === 'ready_for_review')).toHaveLength(1),
  )
  expect(notes).toEqual(['Darker'])
  // Approving the gate approves what is still open behind it, here the third script. The hook has
  // then been called once for each chapter, in the order of the decisions.
  await send('POST', `${path}/gates/script_approval/approve`, {})
  await soon(async () => expect(await read()).toMatchObject({ status: 'complete' }))
  expect(approved).toEqual(chapters)
})

// Two retries come on top of the first attempt, which makes three. Starting the run again grants
// another three, so the maker has been called six times before it is replaced by one that
// succeeds.
test('a run whose task has used up its attempts waits, and gives it new ones', async () => {
  let attempts = 0
  makers.script = {
    async make() {
      attempts++
      throw new Refusal(422, 'No lamp was found.')
    },
  }
  const { path, tasks, read, put } = await run([{ kind: 'script' }], { retries: 2 })
  await soon(async () => expect(await read()).toMatchObject({ status: 'needs_review' }))
  expect(await tasks()).toMatchObject([
    { status: 'failed', error: 'No lamp was found.', attempt_count: 3, max_attempts: 3 },
  ])
  expect(attempts).toBe(3)
  await put('active')
  await soon(async () => expect(await read()).toMatchObject({ status: 'needs_review' }))
  expect(attempts).toBe(6)
  makers.script = quick
  // Whoever has the only failed task done again needn't start the run as well.
  const [failed] = await tasks()
  await send('POST', `${path}/tasks/${failed?.id}/retry`, { expected_status: 'failed' })
  await soon(async () => expect(await read()).toMatchObject({ status: 'complete' }))
})

// Each task is held at its price of 2 but costs 1.5 in the end. With a limit of 4, the first needs
// 0 + 2 and the second 1.5 + 2 = 3.5, which both fit. The third would need 3 + 2 = 5 and is
// blocked before it begins, so its attempts stay at 0.
test('money is counted before it is spent, and its lack uses up no attempt', async () => {
  makers.script = { price: () => 2, make: async () => ({ cost: 1.5, record: () => ({}) }) }
  const { tasks, read, path, put } = await run([{ kind: 'script', ...perChapter }], {
    hard_limit_usd: 4,
    concurrency: 1,
  })
  await soon(async () => expect(await read()).toMatchObject({ status: 'needs_review', spent_usd: 3 }))
  expect(await tasks()).toMatchObject([
    { status: 'succeeded' },
    { status: 'succeeded' },
    { status: 'blocked', attempt_count: 0, error: expect.stringContaining('more than the run may spend') },
  ])
  // What is left is 4 − 3 = 1. The forecast of 5 adds the price of the blocked task to what is
  // spent, and so goes beyond the limit.
  expect((await send('GET', `${path}/costs/summary`)).body.data).toMatchObject({
    spent_usd: 3,
    reserved_usd: 0,
    refunded_usd: 0,
    remaining_usd: 1,
    forecast_usd: 5,
    hard_stop: true,
  })
  const { byOperation } = (await send('GET', '/ai/generations/stats')).body
  expect(byOperation).toContainEqual({ operation: 'text_generation', count: 2, cost: 3 })
  expect((await send('POST', `${path}/costs/estimate`, {})).body.data).toEqual({
    estimated_usd: 2,
    hard_stop: true,
  })
  // Starting the run again changes nothing about the money, so it comes back to the same state,
  // still without an attempt used up.
  await put('active')
  await soon(async () => expect(await read()).toMatchObject({ status: 'needs_review' }))
  expect(await tasks()).toMatchObject([{}, {}, { status: 'blocked', attempt_count: 0 }])

  // Nothing that is there already is given up for work that can't be paid.
  const task_id = (await tasks())[0]?.id
  // Doing a finished task again would cost 2 where only 1 is left. The wish is refused with 402
  // before the task is touched, so its result stays.
  const wish = { task_id, action: 'request_changes', note: 'Shorter.' }
  expect(await send('POST', `${path}/review/actions`, wish)).toMatchObject({ status: 402 })
  expect((await tasks())[0]).toMatchObject({ status: 'succeeded' })
})

// The first chapter is free and gets done; the second costs 2, more than the limit of 1, and
// blocks the run. The estimates differ by chapter, so a forecast that multiplied one task's price
// by the number of tasks would come out wrong.
test('what is left costs what each task does, though the first had nothing to do and a panel is still to come', async () => {
  const prices = [0, 2, 5]
  const estimate: StepMaker['estimate'] = ({ part }) => prices[chapters.indexOf(part?.id ?? '')] ?? 0
  makers.script = { ...quick, estimate, price: (step) => (step.part?.id === chapters[0] ? 0 : 2) }
  // Without a part the estimate is 0, so the panels count in the forecast only if the maker is
  // asked about each chapter.
  makers.panel_art = { ...quick, estimate: ({ part }) => (part ? 3 : 0) }
  const steps = [
    { kind: 'script', ...perChapter },
    { kind: 'panel_art', expansion: 'per_page_layer' },
  ]
  const { path, statuses } = await run(steps, { hard_limit_usd: 1, concurrency: 1 })
  await soon(async () => expect(await statuses()).toEqual(['succeeded', 'blocked', 'pending', 'pending']))
  // Chapters that aren't laid out yet stand for their panels.
  const { forecast_usd } = (await send('GET', `${path}/costs/summary`)).body.data
  // The first script is done and cost nothing. The other two are estimated at 2 and 5, and the
  // panels at 3 for each of the three chapters, 16 in all.
  expect(forecast_usd).toBe(2 + 5 + 3 * 3)
})

// Two tasks at once would hold 3 + 3 = 6 of 4, so the others wait although three may run. Each
// returns 2.5 when it ends: the second then needs 0.5 + 3 and the third 1 + 3 = 4, which just
// fits.
test('work waits for what other work may return, before anybody is told that money is missing', async () => {
  // Each holds far more than it costs in the end, so only one of them fits at a time.
  makers.script = { price: () => 3, make: async () => ({ cost: 0.5, record: () => ({}) }) }
  const { read, tasks, path } = await run([{ kind: 'script', ...perChapter }], {
    hard_limit_usd: 4,
    concurrency: 3,
  })
  await soon(async () => expect(await read()).toMatchObject({ status: 'complete', spent_usd: 1.5 }))
  expect((await tasks()).map(({ attempt_count }) => attempt_count)).toEqual([1, 1, 1])
  const events: { type: string }[] = (await send('GET', `${path}/events`)).body.data.items
  // The end state alone wouldn't show a task that was blocked for a moment and then went on, so
  // the events are looked at as well.
  expect(events.filter(({ type }) => type === 'task_blocked')).toEqual([])
})

// At the restart one chapter is done and two are under way.
test('a restart in the middle doubles nothing', async () => {
  const { begun, maker } = held()
  makers.script = maker
  const { path, statuses, read } = await run([{ kind: 'script', ...perChapter }], { concurrency: 2 })
  await soon(() => expect(begun).toHaveLength(2))
  begun[0]?.end()
  await soon(() => expect(begun).toHaveLength(3))
  // Replaced before the restart, because work begun afterwards with the held maker would wait for
  // an `end` that nobody calls.
  makers.script = quick
  await cloud.restart()
  await soon(async () => expect(await read()).toMatchObject({ status: 'complete' }))
  expect(await statuses()).toEqual(['succeeded', 'succeeded', 'succeeded'])
  const events: { type: string }[] = (await send('GET', `${path}/events`)).body.data.items
  // One event for each chapter. A fourth would mean that the finished one had been done or
  // recorded again.
  expect(events.filter(({ type }) => type === 'task_succeeded')).toHaveLength(3)
})

// Canceling takes back only what hasn't begun. The running task ends as usual, and its result can
// be approved but not sent back, since a canceled run does no more work.
test('canceling lets running work end, for review', async () => {
  const { begun, maker } = held()
  makers.script = maker
  const { path, put, statuses, review } = await run([{ kind: 'script', ...perChapter }], { concurrency: 1 })
  await soon(() => expect(begun).toHaveLength(1))
  // A run can't be deleted while it is at work, even with the confirmation. Further down, the same
  // request succeeds once the run is canceled and its last task has ended.
  expect((await send('DELETE', `${path}?confirm=true`)).status).toBe(409)
  await put('canceled')
  expect(await statuses()).toEqual(['running', 'canceled', 'canceled'])
  begun[0]?.end()
  const items = [{ review_status: 'ready_for_review', available_actions: ['approve'] }]
  await soon(async () => expect(await review()).toMatchObject(items))
  expect(begun).toHaveLength(1)
  expect((await put('active')).status).toBe(409)
  expect((await send('DELETE', `${path}?confirm=true`)).status).toBe(200)
  expect((await send('GET', path)).status).toBe(404)
})

// Covers both cases: the first chapter is deleted while its task runs, the third while its task is
// pending. The second task beginning shows that the place of the first was freed without anybody
// ending its work.
test('what a deleted chapter was to get is canceled, also under way', async () => {
  const { begun, maker } = held()
  makers.script = maker
  const { statuses, read } = await run([{ kind: 'script', ...perChapter }], { concurrency: 1 })
  await soon(() => expect(begun).toHaveLength(1))
  await send('DELETE', `${book}/chapters/${chapters[0]}`)
  await soon(() => expect(begun).toHaveLength(2))
  await send('DELETE', `${book}/chapters/${chapters[2]}`)
  begun[1]?.end()
  await soon(async () => expect(await read()).toMatchObject({ status: 'complete' }))
  expect(await statuses()).toEqual(['canceled', 'succeeded', 'canceled'])
})

// With `episode_count` 1 there is a single task, for the first chapter. Its deliverable would keep
// the run open until approved; deleting the chapter removes the item and lets the run complete.
test('nobody has to approve what was made for a deleted chapter', async () => {
  makers.script = quick
  const { review, read } = await run([{ kind: 'script', ...perChapter }], {
    approval_mode: 'manual',
    episode_count: 1,
  })
  await soon(async () => expect(await review()).toHaveLength(1))
  await send('DELETE', `${book}/chapters/${chapters[0]}`)
  await soon(async () => expect(await read()).toMatchObject({ status: 'complete' }))
  expect(await review()).toEqual([])
})

// The first turn finds no description, records one turn and waits. `isReady` turns true once the
// chapter has a description, and the next turn then adds to the count kept in the task's output.
test('a task goes on once a person has decided elsewhere', async () => {
  makers.script = {
    make: async ({ task, part }) => ({
      record: () =>
        part?.fields.description
          ? { output: { turns: Number(task.output.turns) + 1 } }
          : { output: { turns: 1 }, waits: { review_state: 'WAITING_FOR_SEQUENCE_REVIEW' } },
    }),
    isReady: ({ part }) => Boolean(part?.fields.description),
  }
  const { path, tasks, read, put } = await run([{ kind: 'script', ...perChapter }], { episode_count: 2 })
  const waiting = { status: 'waiting', review_state: 'WAITING_FOR_SEQUENCE_REVIEW', turns: 1 }
  const outputs = async () => (await tasks()).map(({ output }) => output)
  await soon(async () => expect(await outputs()).toEqual([waiting, waiting]))
  // Who has decided isn't asked again, even if nothing goes on yet.
  await put('paused')
  await send('PATCH', `${book}/chapters/${chapters[0]}`, { description: 'A keeper loses her light.' })
  // The marks of waiting are gone from the first output although the run is paused, while the
  // count of turns stays. The second chapter still waits for its own decision.
  await soon(async () => expect(await outputs()).toEqual([{ turns: 1 }, waiting]))
  await send('POST', `${path}/tasks/${(await tasks())[1]?.id}/skip`)
  await put('active')
  await soon(async () => expect(await read()).toMatchObject({ status: 'complete' }))
  // Two turns, but one attempt: going on after a wait isn't a retry. The skipped task has lost its
  // marks of waiting too, and keeps the one turn it had.
  expect(await tasks()).toMatchObject([{ attempt_count: 1 }, { status: 'skipped' }])
  expect(await outputs()).toEqual([{ turns: 2 }, { turns: 1 }])
})

const step = (key: string, kind = 'script') => ({ key, kind, name: key, role: 'writer', stage: 'script' })

test('only what is sound and can be made is published, and old versions are refused', async () => {
  makers.script = quick
  const create = (fields: Fields) =>
    send('POST', `${book}/production-runs/plan`, { name: 'Run', production_kind: 'comic', ...fields })
  const publish = async (fields: Fields) =>
    send('POST', `${book}/production-runs/${(await create(fields)).body.data.id}/plan/publish`)
  // No maker is set for `qa` here, so a plan with such a step can't be published. A plan without
  // steps and one whose links form a circle are refused with 422 as well.
  expect(await publish({ nodes: [step('a'), step('b', 'qa')] })).toMatchObject({ status: 422 })
  expect(await publish({ nodes: [] })).toMatchObject({ status: 422 })
  const circle = [
    { from: 'a', to: 'b' },
    { from: 'b', to: 'a' },
  ]
  expect(await publish({ nodes: [step('a'), step('b')], edges: circle })).toMatchObject({ status: 422 })
  expect(await create({ budget_usd: -1 })).toMatchObject({ status: 400 })

  // The concurrency of 99 is accepted but lowered to 12, as the plan read back shows.
  const made = (await create({ nodes: [step('a')], config: { episode_count: 5, concurrency: 99 } })).body.data
  const path = `${book}/production-runs/${made.id}`
  const plan = (await send('GET', `${path}/plan`)).body.data
  expect(plan).toMatchObject({ status: 'draft', config: { concurrency: 12 } })
  expect(await send('PUT', path, { status: 'active', version: made.version })).toMatchObject({ status: 409 })
  // Sends the plan back as it was read. The first save raises its version, so the second, with the
  // same number, is out of date and gets 409.
  const save = (expected_version: number) => send('PUT', `${path}/plan`, { ...plan, expected_version })
  expect(await save(plan.version)).toMatchObject({ status: 200 })
  expect(await save(plan.version)).toMatchObject({ status: 409 })
  expect(await send('POST', `${path}/plan/publish`)).toMatchObject({ status: 200 })
  // The book began with three chapters. Publishing a plan for five episodes adds the two that are
  // lacking.
  expect((await send('GET', `${book}/chapters`)).body).toHaveLength(5)
  expect(await send('PUT', path, { status: 'active', version: 0 })).toMatchObject({ status: 409 })
  // Refused because the plan is published: `savePlan` looks at that before it compares versions.
  expect(await save(plan.version + 1)).toMatchObject({ status: 409 })
})

// Nodes and links are left out of the request, so the plan is filled in for the kind of
// production. Eight steps in one chain have seven links. The second account isn't an administrator
// and is refused the list as well as the stream.
test('a new run begins with all that its kind needs, and only administrators see it', async () => {
  const made = await send('POST', `${book}/production-runs/plan`, { name: 'Run', production_kind: 'comic' })
  const path = `${book}/production-runs/${made.body.data.id}`
  const { nodes, edges } = (await send('GET', `${path}/plan`)).body.data
  expect(nodes.map(({ kind }: Fields) => kind)).toEqual([
    'script',
    'continuity',
    'page_breakdown',
    'page_layout',
    'panel_art',
    'lettering',
    'qa',
    'export_pdf',
  ])
  expect(edges).toHaveLength(7)
  const other = await cloud.signIn('bob@example.com')
  expect((await other('GET', `${book}/production-runs`)).status).toBe(403)
  expect((await other('GET', `${path}/events/stream`)).status).toBe(403)
})

test('the events of a run are told as they happen', async () => {
  makers.script = quick
  const { path, read } = await run([{ kind: 'script' }])
  await soon(async () => expect(await read()).toMatchObject({ status: 'complete' }))
  const known = (await send('GET', `${path}/events`)).body.data.items
  const last = known.at(-1)
  // Asks for events from the time of the last known one. That one is still told, which shows that
  // the stream is open before anything new happens; the first event, being older, must not come
  // again.
  const answer = await fetch(
    `${cloud.origin}/api${path}/events/stream?after=${encodeURIComponent(last.created_at)}`,
    {
      headers: { cookie: send.cookie },
    },
  )
  const reader = answer.body?.pipeThrough(new TextDecoderStream()).getReader()
  let told = ''
  const until = async (words: string) => {
    // Collects the pieces, because an event may be split between two reads.
    while (!told.includes(words)) told += (await reader?.read())?.value ?? ''
  }
  await until(last.id)
  await send('POST', `${path}/tasks`, { kind: 'export_pdf' })
  const [task] = (await send('GET', `${path}/tasks`)).body.data.items
  await send('POST', `${path}/tasks/${task.id}/rework`, { note: 'Darker' })
  await until('Darker')
  expect(told).not.toContain(known[0].id)
  // The stream stays open by itself, so the test has to let go of it.
  await reader?.cancel()
})

// The task takes two turns. The first orders a text and leaves the job's id in its output; the
// second, once the job has ended, reads the text from it. The second turn has a price of 0, as the
// text itself is paid for as a job.
test('a task goes on behind longer work that it has begun, whose money counts as the run’s', async () => {
  makers.script = {
    price: ({ task }) => (task.output.generation ? 0 : 1),
    async make({ task, project }, work) {
      const { generation } = task.output
      if (generation) {
        const text = findJob(work.store, generation as string)?.result?.text
        return { record: () => ({ output: { text } }) }
      }
      const errand = work.errand(project, { context: 'Tell of the lamp.', universeId: project.universeId })
      const order = await textGeneration.order(errand)
      return {
        // The job is begun while the result is recorded, not in `make`, so that its id reaches the
        // task's output together with it.
        record() {
          const { id } = beginGeneration(errand, textGeneration, order, {})
          return { jobs: [id], output: { generation: id } }
        },
      }
    },
  }
  // The turn itself is held at the whole limit, and costs nothing in the end.
  const { tasks, read, path } = await run([{ kind: 'script' }], { hard_limit_usd: 1 })
  await soon(async () => expect(await read()).toMatchObject({ status: 'complete' }))
  const [task] = await tasks()
  // Both turns belong to one attempt. All that was spent is booked under the model that wrote the
  // text, since the turns themselves were free.
  expect(task).toMatchObject({ attempt_count: 1, output: { text: expect.stringContaining('lamp') } })
  const { spent_usd, by_model } = (await send('GET', `${path}/costs/summary`)).body.data
  expect(spent_usd).toBeGreaterThan(0)
  expect(by_model).toEqual({ 'gpt-6-luna': spent_usd })
  const lists = [
    'agents',
    'leases',
    'artifacts',
    'artifacts/lineage',
    'costs/ledger',
    'qa/findings',
    'qa/evidence',
    'ready-panels',
    'diagnostics',
  ]
  for (const list of lists) expect(await send('GET', `${path}/${list}`)).toMatchObject({ status: 200 })
  // The job stands between the two turns and carries the id of the task that ordered it.
  expect((await send('GET', `${path}/operations`)).body.data.items).toMatchObject([
    { kind: 'script', status: 'completed' },
    { kind: 'text_generation', status: 'completed', production_task_id: task?.id },
    { kind: 'script', status: 'completed' },
  ])
})

// The breakdown leaves the first chapter without pages and gives each of the others one page with
// one panel. Until then, each panel step is a single placeholder, which makes 3 + 1 + 1 tasks at
// the start.
test('pages and panels get their tasks once the steps before have made them', async () => {
  const drawn: (string | undefined)[] = []
  makers.page_breakdown = {
    make: async ({ part, store }) => ({
      record() {
        const panel = { type: 'placeholder', id: `panel of ${part?.id}` }
        if (part) store.change(part, { pages: part.id === chapters[0] ? [] : [{ layers: [panel] }] })
        return {}
      },
    }),
  }
  makers.panel_art = {
    make: async ({ task }) => ({
      record() {
        drawn.push(task.target_id)
        return {}
      },
    }),
  }
  const { tasks, read } = await run(
    [
      { kind: 'page_breakdown', ...perChapter },
      { kind: 'panel_art', expansion: 'per_page_layer' },
      { kind: 'panel_art', key: 'again', expansion: 'per_page_layer' },
    ],
    { concurrency: 1 },
  )
  expect((await tasks()).map(({ kind }) => kind)).toEqual([
    ...Array(3).fill('page_breakdown'),
    'panel_art',
    'panel_art',
  ])
  await soon(async () => expect(await read()).toMatchObject({ status: 'complete' }))
  // Each of the two steps draws the panels of the second and third chapters, the later step after
  // the earlier one. The empty chapter adds nothing.
  const panels = chapters.slice(1).map((id) => `panel of ${id}`)
  expect(drawn).toEqual([...panels, ...panels])
})

// Three running tasks, three decisions. A retry is refused, as the task hasn't failed; skipping
// and canceling end the work, and a rework begins it anew, which is the fourth entry.
test('a person decides on a task also while it runs', async () => {
  const { begun, maker } = held()
  makers.script = maker
  const { path, statuses, tasks, read } = await run([{ kind: 'script', ...perChapter }], { concurrency: 3 })
  await soon(() => expect(begun).toHaveLength(3))
  const [first, second, third] = await tasks()
  const act = (task: typeof first, action: string) =>
    send('POST', `${path}/tasks/${task?.id}/${action}`, { note: 'Now' })
  expect(await act(first, 'retry')).toMatchObject({ status: 409 })
  expect(await act(first, 'skip')).toMatchObject({ status: 200 })
  expect(await act(second, 'cancel')).toMatchObject({ status: 200 })
  expect(await act(third, 'rework')).toMatchObject({ status: 200 })
  await soon(() => expect(begun).toHaveLength(4))
  expect(await statuses()).toEqual(['skipped', 'canceled', 'running'])
  begun[3]?.end()
  await soon(async () => expect(await read()).toMatchObject({ status: 'complete' }))
})

// Pausing lets the running task finish but begins no other, although its place is free.
test('a paused run begins nothing, and one whose book is deleted gives its money back', async () => {
  const { begun, maker } = held()
  makers.script = { ...maker, price: () => 3 }
  const { put, statuses } = await run([{ kind: 'script', ...perChapter }], { concurrency: 1 })
  await soon(() => expect(begun).toHaveLength(1))
  await put('paused')
  begun[0]?.end()
  await soon(async () => expect(await statuses()).toEqual(['succeeded', 'pending', 'pending']))
  await put('active')
  await soon(() => expect(begun).toHaveLength(2))
  const balance = async () => (await send('GET', '/credits/balance')).body
  // Read while the second task holds its 3, so the balance can change only once the deletion gives
  // that back.
  const before = await balance()
  await send('DELETE', book)
  await soon(async () => expect(await balance()).not.toEqual(before))
})

// The run belongs to the first account. A second administrator is needed to disable it, and later
// to cause a change while the first is shut out.
test('a production rests while its administrator is disabled, and tells them nothing', async () => {
  const { begun, maker } = held()
  makers.script = maker
  const { path } = await run([{ kind: 'script', ...perChapter }], { concurrency: 1 })
  await soon(() => expect(begun).toHaveLength(1))
  const ben = await cloud.signIn('ben@example.com')
  const database = openDatabase(cloud.dataFolder)
  // Written straight to the database after the second account has signed in, since its row has to
  // exist by then.
  database.sql('UPDATE users SET is_admin = 1').run()
  database.close()
  const { userId } = (await send('GET', '/desktop/session')).body
  const decide = async (action: string) => {
    const address = `/admin/users/${userId}/${action}`
    // The preview yields the hash and the phrase that the confirmation has to repeat, so both must
    // come from the same action and user.
    const { preview_hash, confirmation_phrase } = (
      await ben('POST', `${address}/preview`, { reason: 'Asked' })
    ).body
    const confirmation = { reason: 'Asked', preview_hash, confirmation: confirmation_phrase }
    expect((await ben('POST', `${address}/confirm`, confirmation)).status).toBe(200)
  }

  const stream = await fetch(`${cloud.origin}/api${path}/events/stream`, { headers: { cookie: send.cookie } })
  // This promise is fulfilled only when the stream ends. Awaiting it below therefore also checks
  // that disabling the account closes the stream.
  const told = stream.text()
  await decide('disable')
  begun[0]?.end()
  expect(await told).not.toContain('is done')
  // Every change has all runs looked at.
  await ben('POST', '/universes', { name: 'Arda' })
  // That nothing happens can't be polled for, so the test gives the run some time in which it
  // could wrongly have begun the next task.
  await wait(200)
  expect(begun).toHaveLength(1)
  await decide('restore')
  await soon(() => expect(begun).toHaveLength(2))
})

// The first run is paused between preparing its order and recording it. Its job then stays queued
// and keeps the chapter in use, so the second run can't go on by itself and says why.
test('a run that waits for one that is paused says so', async () => {
  let order: (() => void) | undefined
  makers.script = {
    async make({ project }, work) {
      const errand = work.errand(project, { context: 'Tell of the lamp.', universeId: project.universeId })
      const text = await textGeneration.order(errand)
      await new Promise<void>((resolve) => (order = resolve))
      return { record: () => ({ jobs: [beginGeneration(errand, textGeneration, text, {}).id] }) }
    },
  }
  const first = await run([{ kind: 'script', ...perChapter }], { episode_count: 1 })
  await soon(() => expect(order).toBeDefined())
  await first.put('paused')
  // The first task is already inside its old maker and isn't affected; only the second run gets
  // the quick one.
  makers.script = quick
  const second = await run([{ kind: 'script', ...perChapter }], { episode_count: 1 })
  order?.()
  await soon(async () => expect(await second.read()).toMatchObject({ status: 'needs_review' }))
  expect(await second.tasks()).toMatchObject([{ error: expect.stringContaining('Another production') }])
  // Canceling gives up the queued job and with it the chapter, after which the second run
  // completes.
  await first.put('canceled')
  await second.put('active')
  await soon(async () => expect(await second.read()).toMatchObject({ status: 'complete' }))
})

/** What has become of the texts that a run has ordered. */
const textsOf = async (path: string) => {
  const { items } = (await send('GET', `${path}/operations`)).body.data
  return items.filter(({ kind }: Fields) => kind === 'text_generation').map(({ status }: Fields) => status)
}

test('what a task orders is begun only once its run goes on, and never when that is canceled', async () => {
  // One entry for each round: the second turn of a task returns early and orders nothing. So
  // `orders[1]` belongs to the second run.
  const orders: (() => void)[] = []
  makers.script = {
    async make({ task, project }, work) {
      if (task.output.isOrdered) return { record: () => ({}) }
      const errand = work.errand(project, { context: 'Tell of the lamp.', universeId: project.universeId })
      const order = await textGeneration.order(errand)
      await new Promise<void>((resolve) => orders.push(resolve))
      return {
        record: () => ({
          jobs: [beginGeneration(errand, textGeneration, order, {}).id],
          output: { isOrdered: true },
        }),
      }
    },
  }
  for (const [place, status, end] of [
    [0, 'active', 'completed'],
    [1, 'canceled', 'canceled'],
  ] as const) {
    const { path, put, read } = await run([{ kind: 'script' }])
    await soon(() => expect(orders).toHaveLength(place + 1))
    await put('paused')
    orders[place]?.()
    await soon(async () => expect(await textsOf(path)).toEqual(['queued']))
    // Another job that ends has the queue looked through.
    const other = await send('POST', '/ai/generate-text', { context: 'Tell of the sea.' })
    expect(other.status).toBeLessThan(300)
    expect(await textsOf(path)).toEqual(['queued'])
    await put(status)
    await soon(async () => expect(await textsOf(path)).toEqual([end]))
    // The text is paid for in the round that goes on; the canceled one has spent nothing.
    expect((await read()).spent_usd > 0).toBe(status === 'active')
  }
})

// The export is ordered while the scripts may still be pending, yet it has to come last. Both
// requests are sent at once with the same key and give a single task, so there are four in all. A
// script can't be added beside the plan in this way.
test('an export beside the plan follows all of it, and is ordered once', async () => {
  const made: string[] = []
  const tell = (kind: string): StepMaker => ({
    make: async () => ({
      record() {
        made.push(kind)
        return {}
      },
    }),
  })
  Object.assign(makers, { script: tell('script'), export_pdf: tell('export_pdf') })
  const { path, read, tasks } = await run([{ kind: 'script', ...perChapter }])
  const order = () =>
    send('POST', `${path}/tasks`, { kind: 'export_pdf', idempotency_key: 'manual-export:1' })
  await Promise.all([order(), order()])
  await soon(async () => expect(await read()).toMatchObject({ status: 'complete' }))
  expect(made).toEqual(['script', 'script', 'script', 'export_pdf'])
  expect(await tasks()).toHaveLength(4)
  expect(await send('POST', `${path}/tasks`, { kind: 'script' })).toMatchObject({ status: 422 })
})
