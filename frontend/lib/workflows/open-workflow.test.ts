// @vitest-environment jsdom
import { renderHook } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { forgetWordsOf } from '../autosave/unsaved-forms'
import { useSaveOnQuitting } from '../autosave/unsaved-work'
import { queryClient } from '../cache/query-client'
import { patchNodes, removeFromGraph } from './graph-edits'
import { createOpenWorkflow, openWorkflow } from './open-workflow'
import { testGraph } from './test-workflow'
import type { Workflow } from './workflow-graph'
import { fetchWorkflows } from './workflow-requests'
import type { WorkflowScopeRef } from './workflow-scope'

const scope: WorkflowScopeRef = { universeId: 'u', entityType: 'character', entityId: 'tove' }

/** What the service holds, and what it does with the next save. */
let held: Workflow[]
let next: 'store' | 'refuse' | 'lose the answer' | 'wait'
/** Other services tell no times, and take every save. */
let time: number | undefined
let letGo: (() => void) | undefined
const wait = () => new Promise<void>((resolve) => (letGo = resolve))
const goOn = async () => {
  await vi.waitFor(() => expect(letGo).toBeDefined())
  // Cleared before it is called, so that the next waitFor sees a new request and not this one.
  const go = letGo
  letGo = undefined
  return go?.()
}

/**
 * Answers in place of fetch. Reads give the held list, POST adds to it, and PUT replaces the
 * workflow whose id ends the address.
 */
async function service(address: string, { method, body }: { method?: string; body?: string }) {
  if (address.startsWith('/api/user/prompts')) {
    // A prompt step posts here when it runs, so a test can act in the middle of a run, whatever
    // next says.
    if (method === 'POST') await wait()
    return Response.json([])
  }
  if (address.startsWith('/api/ai/generations/lamp')) {
    return Response.json({ status: 'completed', result_urls: ['/images/lamp.png'] })
  }
  if (method !== 'POST' && method !== 'PUT') return Response.json(held)
  // next is looked at again after the wait, so a test can decide meanwhile how the request ends.
  if (next === 'wait') await wait()
  if (next === 'refuse') return Response.json({ message: 'The disk is full.' }, { status: 507 })
  const { pathname, searchParams } = new URL(address, location.href)
  const id = method === 'PUT' ? (pathname.split('/').at(-1) ?? '') : `w${held.length + 1}`
  if (method === 'PUT' && !held.some((known) => known.id === id)) return Response.json({}, { status: 404 })
  const [newest] = held
  // With times, a save must name the time of the newest record, or 'none' if there is none. A
  // window that knows of nothing is refused once '1' is stored, and gets that record with the
  // refusal.
  if (time && searchParams.get('seen') !== (newest?.updated_at ?? 'none'))
    return Response.json({ message: 'This was changed elsewhere.', record: newest }, { status: 409 })
  const stored = { ...held.find((known) => known.id === id), ...(JSON.parse(body ?? '') as Workflow), id }
  if (time) stored.updated_at = `${time++}`
  held = [stored, ...held.filter((known) => known.id !== id)]
  // Thrown after storing: the service has the workflow, and the sender can't know.
  if (next === 'lose the answer') throw new TypeError('Failed to fetch')
  return Response.json(stored)
}

let workflow: ReturnType<typeof createOpenWorkflow>
/**
 * Acts as a newly loaded window: the object is new, but drafts of the same scope lie outside it
 * and are resumed by its first take.
 */
const open = async () => {
  const opened = createOpenWorkflow(scope)
  opened.nameAfter('Tove')
  opened.take(await fetchWorkflows(scope))
  return opened
}
beforeEach(async () => {
  vi.stubGlobal('fetch', service)
  queryClient.clear()
  // Drafts outlast a test, and open below would resume those of the one before.
  forgetWordsOf('tove')
  held = []
  next = 'store'
  time = undefined
  workflow = await open()
})

const write = (prompt: string, id = 'a', on = workflow) =>
  on.edit((graph) => patchNodes(graph, new Map([[id, { prompt }]])))
const prompts = ({ graph }: Pick<Workflow, 'graph'> = workflow.getState()) =>
  (graph as ReturnType<typeof testGraph>).nodes.map(({ data }) => data.prompt)
const lay = () => workflow.edit(() => testGraph({ a: { kind: 'prompt' }, b: { kind: 'note' } }))
/** Whether the window closes without a question. */
const closes = () => window.dispatchEvent(new Event('beforeunload', { cancelable: true }))

test('a workflow is stored once, under the name of whom it belongs to, and holds only what was sent', async () => {
  lay()
  next = 'wait'
  const saving = workflow.save()
  await vi.waitFor(() => expect(letGo).toBeDefined())
  // What is on its way counts as stored, so hasEdits compares with the sent document until the
  // request ends.
  expect(workflow.hasEdits()).toBe(false)
  write('typed meanwhile')
  expect([workflow.hasEdits(), workflow.getState().status]).toEqual([true, 'saving'])
  // What was typed goes out in a second request of the same save, which would hang if next still
  // said 'wait'.
  next = 'store'
  await goOn()
  await saving
  expect(held).toMatchObject([{ title: 'Tove', universeId: 'u', entityType: 'character', entityId: 'tove' }])
  expect([prompts(held[0]), workflow.getState().status, closes()]).toEqual([
    ['typed meanwhile', undefined],
    'saved',
    true,
  ])
})

const theirs = (prompt: string): Workflow[] => [
  { id: 'w1', title: 'Theirs', graph: testGraph({ a: { kind: 'prompt', prompt } }) },
]

test('what was read again replaces nothing unsaved, and discarding shows the newest', async () => {
  lay()
  await workflow.save()
  workflow.touch()
  expect([workflow.getState().status, workflow.hasEdits()]).toEqual(['unsaved', false])
  workflow.take(theirs('one'))
  expect([prompts(), workflow.getState().status]).toEqual([['one'], 'saved'])
  write('mine')
  workflow.take(theirs('two'))
  // An edit is there now, so 'two' is kept aside until discard. dispatchEvent gives false when a
  // listener has prevented the event, which is how closes() tells of a question.
  expect([prompts(), closes()]).toEqual([['mine'], false])
  workflow.discard()
  expect([prompts(), workflow.getState().title, closes()]).toEqual([['two'], 'Theirs', true])
})

test('a failed save says so and keeps everything, and one without an answer is not stored twice', async () => {
  lay()
  next = 'refuse'
  await expect(workflow.save()).rejects.toThrow('The disk is full.')
  expect([workflow.hasEdits(), held.length]).toEqual([true, 0])
  next = 'lose the answer'
  await expect(workflow.save()).rejects.toThrow()
  next = 'store'
  write('again')
  // The service has stored 'w1' though its answer was lost. A second POST would have made 'w2', so
  // the id shows that the save found the first one.
  expect(await workflow.save()).toBe('w1')
  expect([held.length, prompts(held[0])]).toEqual([1, ['again', undefined]])
  // Somebody else has deleted it.
  held = []
  write('still here')
  await workflow.save()
  expect(prompts(held[0])).toEqual(['still here', undefined])
})

test('edits wait for whoever comes back', async () => {
  lay()
  await workflow.save()
  write('half a sentence')
  // Nothing was saved after the edit, so the text can come from the kept draft alone.
  const later = await open()
  expect([prompts(later.getState()), later.hasEdits()]).toEqual([['half a sentence', undefined], true])
})

test('a run sends what it began with, and giving up edits keeps what it has made', async () => {
  workflow.edit(() =>
    testGraph({ a: { kind: 'prompt', prompt: 'Dusk' }, b: { kind: 'prompt', prompt: 'Dawn' } }),
  )
  const run = workflow.run({ confirmedPrices: new Map() })
  await vi.waitFor(() => expect(letGo).toBeDefined())
  write('Night')
  // Step b hasn't begun yet, but the run keeps to what it started with and will send 'Dawn'.
  write('Noon', 'b')
  await goOn()
  await vi.waitFor(() => expect(letGo).toBeDefined())
  expect([prompts(), workflow.hasEdits(), closes()]).toEqual([['Night', 'Noon'], true, false])
  // Discarding during a run goes back to the stored texts, with the run's results laid over them.
  workflow.discard()
  expect([prompts(), workflow.hasEdits()]).toEqual([['Dusk', 'Dawn'], false])
  write('Evening')
  await goOn()
  await run
  expect(
    workflow.getState().graph.nodes.map(({ data }) => [data.prompt, data.outputText, data.status]),
  ).toEqual([
    ['Evening', 'Dusk', 'done'],
    ['Dawn', 'Dawn', 'done'],
  ])
  expect([workflow.getState().status, prompts(held[0]), closes()]).toEqual([
    'saved',
    ['Evening', 'Dawn'],
    true,
  ])
})

test('what a run had ordered arrives also when the window was loaded anew', async () => {
  const order = { key: 'lamp', text: 'A lamp' }
  workflow.edit(() => testGraph({ a: { kind: 'image', status: 'running', order }, b: { kind: 'note' } }))
  const later = await open()
  const shown = () => later.getState().graph.nodes[0]?.data
  // Reading a graph turns 'running' into 'idle', so this status comes from taking up the order
  // again.
  expect(shown()?.status).toBe('running')
  write('typed meanwhile', 'b', later)
  await vi.waitFor(() => expect(later.getState().status).toBe('saved'), 5000)
  expect(shown()).toMatchObject({ status: 'done', assetUrls: ['/images/lamp.png'], mediaType: 'image' })
  // An order left in the record would be taken up once more by the next window that reads it.
  expect([held.length, prompts(held[0]), JSON.stringify(held)]).toEqual([
    1,
    [undefined, 'typed meanwhile'],
    expect.not.stringContaining('order'),
  ])
})

test('what people change can be undone, and what a run has made meanwhile stays', async () => {
  workflow.edit(() => testGraph({ a: { kind: 'prompt' }, b: { kind: 'prompt', prompt: 'Dawn' } }))
  for (const prompt of ['D', 'Du', 'Dusk']) {
    // The shared key makes these three edits one step, so the second undo below goes from 'Dusk'
    // straight to no prompt.
    workflow.edit((graph) => patchNodes(graph, new Map([['a', { prompt }]])), 'typing')
  }
  workflow.edit((graph) => removeFromGraph(graph, ['b']))
  const run = workflow.run({ confirmedPrices: new Map() })
  await goOn()
  await run
  // Brings back b, which was removed before the run. The results are laid over the former graph,
  // so a keeps its output.
  workflow.undo()
  const shown = () => workflow.getState().graph.nodes.map(({ data }) => [data.prompt, data.outputText])
  expect(shown()).toEqual([
    ['Dusk', 'Dusk'],
    ['Dawn', undefined],
  ])
  workflow.undo()
  expect(shown()[0]).toEqual([undefined, 'Dusk'])
  workflow.redo()
  expect(prompts()).toEqual(['Dusk', 'Dawn'])
  workflow.take(theirs('not mine'))
  workflow.discard()
  expect([prompts(), workflow.getState().canUndo]).toEqual([['not mine'], false])
})

test('whoever has only looked at it finds it saved', async () => {
  lay()
  await workflow.save()
  workflow.touch()
  workflow.rest()
  expect(workflow.getState().status).toBe('saved')
  write('more')
  workflow.rest()
  expect([workflow.getState().status, workflow.hasEdits()]).toEqual(['unsaved', true])
})

test('whoever quits finds their edits stored', async () => {
  // openWorkflow enters it in the map that is saved at the end; one from createOpenWorkflow would
  // be missed.
  const opened = openWorkflow(scope)
  opened.take([])
  opened.edit(() => testGraph({ a: { kind: 'prompt', prompt: 'The last words' } }))
  renderHook(useSaveOnQuitting)
  const work: unknown[] = []
  const waitUntil = (task: unknown) => work.push(task)
  // Listeners hand their saves to waitUntil, and the test waits for them before it looks.
  window.dispatchEvent(Object.assign(new Event('tembrel:quit'), { waitUntil }))
  await Promise.all(work)
  expect(prompts(held[0])).toEqual(['The last words'])
})

test('two who begin a workflow at the same time make one, and the second chooses', async () => {
  time = 1
  // Both windows have read an empty list before either saves, so the second still believes that
  // nothing is stored.
  const other = await open()
  lay()
  await workflow.save()
  other.edit(() => testGraph({ c: { kind: 'prompt', prompt: 'Dawn' } }))
  await expect(other.save()).rejects.toThrow('changed elsewhere')
  expect([held.length, prompts(held[0]), prompts(other.getState()), other.getState().hasConflict]).toEqual([
    1,
    [undefined, undefined],
    ['Dawn'],
    true,
  ])
  // Stores the second window's steps over the first's. The first has no edits, so it takes them
  // over when it reads again.
  await other.choose('own')
  workflow.take(await fetchWorkflows(scope))
  expect([held.length, prompts(held[0]), prompts(), workflow.hasEdits()]).toEqual([
    1,
    ['Dawn'],
    ['Dawn'],
    false,
  ])
})

// With times, the refused save brings the newer record to join. Without them nothing is refused,
// so the save has to read again by itself.
test.each([1, undefined])(
  'what another window has made joins what is written here (times: %s)',
  async (begin) => {
    time = begin
    lay()
    await workflow.save()
    const [stored] = held
    const made = { outputText: 'A lamp', status: 'done' } as const
    const graph = patchNodes(workflow.getState().graph, new Map([['a', made]]))
    // With times, the record was stored at '1' and gets '2' here, while the writing window still
    // knows '1'.
    held = [{ ...stored, graph, updated_at: time && `${time++}` } as Workflow]
    // Moves the clock 61 seconds on. Only Date is faked, so the timers and promises of the save go
    // on.
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 61_000 })
    write('Dusk')
    await workflow.save()
    vi.useRealTimers()
    const both = [{ prompt: 'Dusk', ...made }, { kind: 'note' }]
    expect(workflow.getState().graph.nodes.map(({ data }) => data)).toMatchObject(both)
    expect(held).toMatchObject([{ graph: { nodes: both.map((data) => ({ data })) } }])
    expect([workflow.getState().status, workflow.hasEdits()]).toEqual(['saved', false])
  },
)

test('edits that waited while others went on build on what they were made of', async () => {
  lay()
  await workflow.save()
  workflow.rename('Portrait')
  const [stored] = held
  held = [{ ...stored, graph: theirs('one')[0]?.graph } as Workflow]
  // The base kept with the draft shows that the title alone was changed here, so the title stays
  // and the graph is theirs.
  const later = await open()
  expect([later.getState().title, prompts(later.getState()), later.hasEdits()]).toEqual([
    'Portrait',
    ['one'],
    true,
  ])
})
