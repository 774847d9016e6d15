/*
 * Runs the exporter of a Cut against a stubbed service and checks what is ordered, what is
 * followed and what the person is told. The exporter tests first load a Cut into the shared editor
 * store, because an export takes its document, format and colors from there. The stub reports a
 * film as complete as soon as it is asked for by id, so awaiting one start runs through to the
 * end. Exporters are kept by Cut id as long as the module lives, which is why these tests use
 * different ids. The last tests call the polling and the wording directly.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { englishTranslator } from '@/frontend/lib/language/translator'
// @vitest-environment jsdom
import { wait } from '@/frontend/lib/values/wait'
import { useCutEditorStore } from '../cut-editor/cut-editor-store'
import { loadCut } from '../cut-editor/load-cut'
import { beginCutWork } from '../cut-editor/save-cut-copy'
import type { CutExportQuote, CutExportRequest, CutExportStatus } from './cut-export'
import { cutExporterOf } from './cut-exporter'
import { exportQueueLines, formatExportPrice, friendlyExportError } from './export-wording'
import { pollExportStatus } from './follow-export'

const answer = (record: unknown, status = 200) =>
  new Response(JSON.stringify(record), { status, headers: { 'content-type': 'application/json' } })

const video = { id: 'video', type: 'video', url: '/videos/a.mp4', duration: 5 }
const clip = { id: 'clip', mediaId: 'video', start: 0, in: 0, out: 2, duration: 2 }
const storedCut = (clips: object[]) => ({
  name: 'First',
  version: 3,
  data: { media: [video], timeline: { tracks: [{ id: 'v', kind: 'video', clips }] } },
})
const stored = storedCut([clip])
const pale = storedCut([{ ...clip, transform: { opacity: 0.5 } }])

/** What the service says of exports, newest first. */
let orders: CutExportRequest[]
/**
 * A function, so that each order gets a fresh response, whose body can be read just once, and so
 * that a test can throw instead, like a lost connection.
 */
let startAnswer: () => Response
let active: CutExportStatus | undefined

beforeEach(() => {
  orders = []
  active = undefined
  startAnswer = () => answer({ export_id: 'film' })
  vi.spyOn(console, 'error').mockImplementation(() => {})
  vi.stubGlobal('fetch', async (address: string, { body }: { body?: string } = {}) => {
    // The narrower addresses come first, since the last line answers whatever contains /cuts/ with
    // the stored Cut.
    if (address.includes('export_id=')) return answer({ status: 'complete', final_cut_id: 'made' })
    if (address.endsWith('/export/status')) return active ? answer(active) : answer({}, 404)
    if (address.endsWith('/export')) {
      // Kept before the answer is made, so an order whose answer gets lost is counted too.
      orders.push(JSON.parse(body ?? '') as CutExportRequest)
      return startAnswer()
    }
    if (address.endsWith('/media')) return answer([])
    if (address.endsWith('/cuts/pale')) return answer(pale)
    return answer(address.includes('/cuts/') ? stored : { id: 'movie' })
  })
})

afterEach(() => {
  useCutEditorStore.getState().resetEditorStore()
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

async function openCut(cutId: string) {
  const target = { universeId: 'u', projectId: 'm', cutId }
  const work = beginCutWork(target)
  useCutEditorStore.getState().attachSaving(work)
  await loadCut(work)
  return cutExporterOf(target)
}

/**
 * The version is that of the stored Cut. Starting an export reads just the version and the cost,
 * so the cast can leave out the rest.
 */
const quote = { cost_usd: 0, credit_balance: 0, cut_version: 3, enabled: true } as CutExportQuote

test('a repeated order is the same, and a changed one is another', async () => {
  const exporter = await openCut('ordered')
  startAnswer = () => {
    throw new TypeError('Failed to fetch')
  }
  // The first order may have arrived although its answer was lost, so the second must carry the
  // same key, or there could be two films. The draft differs in its settings, and the last order
  // follows a finished film, so both get new keys.
  await exporter.startExport(quote)
  await exporter.startExport(quote)
  exporter.setQuality('draft')
  startAnswer = () => answer({ export_id: 'film' })
  await exporter.startExport(quote)
  await exporter.startExport(quote)
  const [first, again, draft, later] = orders.map((order) => order.idempotency_key)
  expect(again).toBe(first)
  expect(new Set([first, draft, later]).size).toBe(3)
  expect(exporter.getState()).toMatchObject({ isExporting: false, status: { status: 'complete' } })
})

test('a film in the making is followed when its Cut is opened again', async () => {
  const exporter = await openCut('running')
  active = { status: 'rendering', export_id: 'film' }
  exporter.openExportDialog()
  await vi.waitFor(() => expect(exporter.getState().status?.final_cut_id).toBe('made'))
  expect(orders).toEqual([])
})

test('whoever leaves right after ordering gets the film that was shown', async () => {
  const exporter = await openCut('left')
  const { updateColorGrading, resetEditorStore } = useCutEditorStore.getState()
  updateColorGrading({ brightness: 20 })
  // Not awaited: the order is put together before the first pause in startExport, so brightness 20
  // is in it although the store is reset right after. Leaving during an export just closes the
  // dialog and does not abort it.
  const ordering = exporter.startExport(quote)
  resetEditorStore()
  exporter.leave()
  await ordering
  expect(orders.map((order) => order.colorGrading.brightness)).toEqual([20])
  expect(exporter.getState().status?.status).toBe('complete')
})

test('effects are given up for the document as it is, and only for it', async () => {
  const exporter = await openCut('pale')
  const { learnMedia, updateClipCropSettings } = useCutEditorStore.getState()
  const begin = async () => {
    await exporter.startExport(quote)
    return { orders: orders.length, failure: exporter.getState().failure }
  }
  const refused = expect.stringMatching(/opacity or visual effects/)
  expect(await begin()).toEqual({ orders: 0, failure: refused })
  exporter.acceptEffects(true)
  // Learning a duration does not raise the count of edits, so the consent still holds and the
  // order goes out. The crop below does raise it, and the consent lapses.
  learnMedia((entry) => ({ ...entry, duration: 4 }))
  expect(await begin()).toEqual({ orders: 1, failure: undefined })
  updateClipCropSettings('clip', { position: { x: 0, y: 0 } })
  expect(await begin()).toEqual({ orders: 1, failure: refused })
})

test('what a Mac renders belongs to its Cut, and a refusal is told in the host’s words', async () => {
  const host = { report: (_progress: number) => {}, refuse: (_reason: Error) => {} }
  window.tembrelRender = {
    capabilities: async () => ({ available: true, reason: '' }),
    onProgress: (listener) => {
      host.report = (progress) => listener({ operation: 'cut', progress })
      return () => {}
    },
    renderCut: () => new Promise((_, reject) => (host.refuse = reject)),
  }
  const exporter = await openCut('on a Mac')
  exporter.setLocation('mac')
  const rendering = exporter.startExport()
  await vi.waitFor(() => expect(exporter.getState().isExporting).toBe(true))
  // The exporter counts as exporting before the Cut is saved and the host is asked. This pause
  // lets both happen, so that the host's two callbacks are in place.
  await wait(20)
  exporter.leave()
  const other = await openCut('other')
  host.report(40)
  expect(other.getState().status).toBeUndefined()
  expect(exporter.getState().status?.progress).toBe(40)
  host.refuse(new Error("Error invoking remote method 'desktop:renderCut': Error: The disk is full."))
  await rendering
  expect(exporter.getState()).toMatchObject({ isExporting: false, failure: 'The disk is full.' })
  // Assigned directly and not stubbed, so afterEach would leave it in place.
  delete window.tembrelRender
})

/** Follows an export whose status is answered with these codes. */
async function follow(answers: number[]) {
  const waits: number[] = []
  const said: (string | undefined)[] = []
  const outcome = await pollExportStatus({
    signal: new AbortController().signal,
    // Arguments are evaluated from left to right: the body looks at the first code before shift
    // takes it away as the status.
    fetchStatus: async () => answer({ status: answers[0] === 200 ? 'rendering' : 'x' }, answers.shift()),
    onConnection: (message) => said.push(message),
    onStatus: () => {},
    wait: async (milliseconds) => void waits.push(milliseconds),
  })
  return { waits, outcome, last: said.at(-1) }
}

test('the reading of an export gives up after six failures in a row, and at once when it is refused', async () => {
  // Five failures wait 2, 4, 8, 15 and 15 seconds. The 200 sets the count back and waits 2 again;
  // after five more, the sixth gives up without waiting, so twelve answers make eleven waits.
  const down = [500, 500, 500, 500, 500]
  expect(await follow([...down, 200, ...down, 500])).toEqual({
    waits: [2000, 4000, 8000, 15_000, 15_000, 2000, 2000, 4000, 8000, 15_000, 15_000],
    outcome: 'interrupted',
    last: 'Cannot check progress right now. Your export may still be running.',
  })
  expect((await follow([403])).last).toBe('Sign in again to reconnect to this export.')
})

test.each([
  [
    { status: 'queued', queue_position: 1, estimated_wait_seconds: 5 },
    'Next in queue, Expected to start shortly',
  ],
  [
    { status: 'queued', queue_position: 4, estimated_wait_seconds: 600 },
    'Queue position 4, Estimated wait: about 10 min',
  ],
  [{ status: 'queued' }, 'Estimating wait…'],
  [{ status: 'rendering', estimated_remaining_seconds: 59 }, 'Less than a minute remaining'],
  [{ status: 'rendering', estimated_remaining_seconds: 3661 }, 'About 1 hr 2 min remaining'],
  [{ status: 'rendering' }, ''],
] satisfies [CutExportStatus, string][])('%o reads "%s"', (status, lines) => {
  // Minutes are rounded up: 3661 seconds are 1 hour, 1 minute and 1 second, and read as 1 hr 2
  // min. Without an estimate, a film being rendered shows no text.
  expect(exportQueueLines(status, englishTranslator).join(', ')).toBe(lines)
})

test('prices are told to the thousandth, and refusals in words that help', () => {
  expect([0, 0.05, 1234.5].map((price) => formatExportPrice(price, englishTranslator))).toEqual([
    undefined,
    '$0.050',
    '$1,234.500',
  ])
  // A message already written for people passes unchanged, while a technical one gives way to
  // general words.
  const stills = 'Still pictures can’t be exported as clips. Replace them with videos.'
  expect(friendlyExportError(stills)).toBe(stills)
  expect(friendlyExportError('ENOENT: x.mp4')).toMatch(/^Export failed/)
})
