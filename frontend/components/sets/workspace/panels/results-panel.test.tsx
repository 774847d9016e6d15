// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { cameraLookingAt } from '@/frontend/lib/sets/building/atlas-camera'
import type { SetBuildScope } from '@/frontend/lib/sets/building/set-job'
import { SetPriceDialog } from '../set-price-dialog'
import { SetWorkProvider, useOpenSetWork } from '../set-work'
import { ResultsPanel } from './results-panel'
import { VersionsPanel } from './versions-panel'

/**
 * One scope serves the whole suite; the quote checked in the first test must carry it unchanged.
 */
const scope: SetBuildScope = { universe_id: 'u', entity_type: 'place', entity_id: 'p' }
const wide = cameraLookingAt([0, 1, 4], [0, 1, 0], 55)
/**
 * Swapping the sides to 720 by 1280 sets these views apart from the wide ones, so a test can tell
 * from the requested grid which camera was read.
 */
const upright = { ...wide, intrinsics: { ...wide.intrinsics, width: 720, height: 1280 } }
const viewsOf = (camera: typeof wide, has_linear_depth: boolean) => ({
  views: ['a', 'b', 'c'].map((id) => ({ url: `/${id}.png`, media_id: id, camera, has_linear_depth })),
})

/**
 * The fetch stub reads these while it answers, so a test can change the price or make an order
 * fail halfway through.
 */
let jobs: Record<string, unknown>[]
let isLost: boolean
let price: number
const sent: { path: string; body: Record<string, unknown> }[] = []
const mayOpen = vi.fn(async () => true)

beforeEach(() => {
  // The order matters. The tests that open no version work on the first job, `drawn`, while
  // `openVersion(1)` opens the second, `posed`, whose views have depth.
  jobs = [
    { id: 'drawn', task: 'atlasTextToImage', status: 'completed', output: viewsOf(upright, false) },
    { id: 'posed', task: 'atlasGenerate', status: 'completed', output: viewsOf(wide, true) },
  ]
  isLost = false
  price = 1.125
  // The stub pushes into this same array, so it is emptied in place.
  sent.length = 0
  vi.stubGlobal('fetch', async (address: string, { method, body }: RequestInit = {}) => {
    // Cuts the address down to its last part: `/api/ai/stage/atlas/jobs?x=1` becomes `jobs`.
    const path = address.replace(/^\/api\/ai\/stage\/atlas\/|\?.*/g, '')
    if (method !== 'POST') return Response.json(path === 'jobs' ? jobs : [])
    const said = JSON.parse(body as string) as Record<string, unknown>
    // Recorded before any answer is chosen, so orders that are lost or refused can be compared
    // too.
    sent.push({ path, body: said })
    if (path === 'quote') return Response.json({ user_usd: price })
    if (isLost) return Response.json({ message: 'No answer.' }, { status: 400 })
    // An order counts only at the price that holds now. One that quotes 1.125 after the price rose
    // to 2 gets a 409.
    if (said.quoted_usd !== price) return Response.json({ message: 'Check it again.' }, { status: 409 })
    // The new job goes to the front, which moves the older ones down by one place in the list of
    // versions.
    jobs = [{ ...said, id: 'new', status: 'queued' }, ...jobs]
    return Response.json(jobs[0])
  })
  // A fresh query client per test keeps the jobs of an earlier test out of the cache.
  render(
    <QueryClientProvider client={new QueryClient()}>
      <MemoryRouter>
        <Workspace />
      </MemoryRouter>
    </QueryClientProvider>,
  )
})
afterEach(cleanup)

/**
 * All three parts share one set work: a version opened in the list appears in the results, and a
 * price asked for there appears in the dialog.
 */
function Workspace() {
  return (
    <SetWorkProvider value={useOpenSetWork({ scope, mayOpen })}>
      <ResultsPanel onClose={() => {}} />
      <VersionsPanel layoutRevision={undefined} isLayoutUnsaved={false} />
      <SetPriceDialog />
    </SetWorkProvider>
  )
}

const button = (name: string) => screen.findByRole<HTMLButtonElement>('button', { name })
const press = async (name: string) => fireEvent.click(await button(name))
/**
 * Waits for the list, then clicks by position, counted from 0. A place beyond the end clicks
 * nothing, and the test fails at its next expectation.
 */
const openVersion = async (place: number) => {
  const version = (await screen.findAllByText('Open version'))[place]
  if (version) fireEvent.click(version)
}

test('a set is built from the chosen views, once they were looked at, and paid once', async () => {
  await openVersion(1)
  await press('Views look right')
  await press('View 1')
  // Another choice wants another look.
  expect((await button('Reconstruct set')).disabled).toBe(true)
  await press('Views look right')
  await press('Reconstruct set')
  await screen.findByText('$1.125')
  // The quote has been answered by now, so this makes the order itself fail. The dialog has to
  // stay open for another try.
  isLost = true
  await press('Confirm and run')
  await screen.findByText('No answer.')
  isLost = false
  await press('Confirm and run')
  await screen.findByText('Waiting to start')
  // Three requests are expected: one quote and two orders. Trying again asks for no new price.
  const [quote, lost, start] = sent
  expect(quote?.body).toEqual({
    ...scope,
    task: 'posedImages2Splats',
    source_job_id: 'posed',
    source_frames: [1, 2],
    quality: 'draft',
  })
  // The repeated order equals the lost one in full, its idempotency key included, so the two can
  // be recognised as one purchase.
  expect(start).toEqual(lost)
  expect(start?.body).toMatchObject({ ...quote?.body, quoted_usd: 1.125 })
  expect(screen.queryByText('Confirm and run')).toBeNull()
})

test('whoever confirms a price that has changed sees the new one first', async () => {
  await press('Register selected views')
  await screen.findByText('$1.125')
  // Changed after $1.125 was shown, so the first confirmation quotes an outdated price and is
  // refused.
  price = 2
  await press('Confirm and run')
  await screen.findByText('$2.00')
  await screen.findByText('Check it again.')
  await press('Confirm and run')
  await screen.findByText('Waiting to start')
  // Quotes yield an empty list, which `flatMap` drops, so just the keys of the two orders remain.
  // They must differ, because the second order agrees to another price.
  const keys = sent.flatMap(({ path, body }) => (path === 'jobs' ? body.idempotency_key : []))
  expect(new Set(keys).size).toBe(2)
})

test('views are registered in the format in which they were taken', async () => {
  await press('Register selected views')
  // Asking for the price is enough here; the request already holds the images and the grid, and
  // nothing is confirmed.
  await vi.waitFor(() => expect(sent).toHaveLength(1))
  expect(sent[0]?.body).toMatchObject({ images: ['a', 'b', 'c'], target_grid: [720, 1280] })
})

test('without a chosen view nothing can be made, and an open set is only left when that is right', async () => {
  for (const view of ['View 1', 'View 2', 'View 3']) await press(view)
  expect(screen.queryByText('Register selected views')).toBeNull()
  // Refuses one opening. After that `mayOpen` answers true again, so the same click succeeds
  // further down.
  mayOpen.mockResolvedValueOnce(false)
  await openVersion(1)
  // Lets the refused opening run on a little before the check, since the absence of a button
  // cannot be waited for.
  await Promise.resolve()
  expect(screen.queryByText('Views look right')).toBeNull()
  await openVersion(1)
  await screen.findByText('Views look right')
})

const described = () => screen.getByLabelText<HTMLTextAreaElement>('Describe the scene edit')

test('the description of an edit stays while other views are chosen, until it is ordered', async () => {
  await openVersion(1)
  await press('Edit selected views')
  fireEvent.change(described(), { target: { value: 'Snow' } })
  await press('View 1')
  expect(described().value).toBe('Snow')
  await press('Restyle scene')
  await press('Review edit price')
  await press('Confirm and run')
  await screen.findByText('Waiting to start')
  expect(sent.at(-1)?.body).toMatchObject({ source_frames: [1, 2], edit_mode: 'restyle', prompt: 'Snow' })
  // The job just ordered now stands first, so `posed` has moved from place 1 to place 2.
  await openVersion(2)
  await press('Edit selected views')
  expect(described().value).toBe('')
})
