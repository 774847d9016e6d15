// @vitest-environment jsdom
import { QueryClientProvider } from '@tanstack/react-query'
import { act, cleanup, fireEvent, render, screen, waitFor, within } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { SplatPlaygroundProps } from '@/frontend/components/sets/splat-stage/playground-props'
import type { PlaceSetWorkspaceProps } from '@/frontend/components/sets/workspace/place-set-workspace-props'
import { queryClient } from '@/frontend/lib/cache/query-client'
import type { Scene } from '@/frontend/lib/records/scene'
import { createStageFromSplat } from '@/frontend/lib/sets/stages/new-stage'
import type { SceneStageData } from '@/frontend/lib/sets/stages/scene-stage'
import { SceneStageTab } from './scene-stage-tab'

/**
 * Draws nothing and records the props it gets, so that a test can call the handlers as if someone
 * had used the playground.
 */
const playground = vi.fn<(props: SplatPlaygroundProps) => null>(() => null)
vi.mock('@/frontend/components/sets/splat-stage/splat-playground', () => ({
  // Wrapped in a function because vi.mock is hoisted above the constants: the spy is looked up
  // when the component is drawn, by which time it exists.
  SplatPlayground: (props: SplatPlaygroundProps) => playground(props),
}))

const builder = vi.fn<(props: PlaceSetWorkspaceProps) => null>(() => null)
vi.mock('@/frontend/components/sets/workspace/place-set-workspace', () => ({
  PlaceSetWorkspace: (props: PlaceSetWorkspaceProps) => builder(props),
}))
/**
 * Read afresh at each use, since the props of an earlier draw would tell an outdated isOpen.
 */
const shownBuilder = () => builder.mock.lastCall?.[0] as PlaceSetWorkspaceProps

const address = { universeId: 'u', projectId: 'm', sceneId: 's' }
const route = { id: 'u', projectId: 'm', sceneId: 's' }
const row = {
  id: 'row',
  name: 'Lantern Row',
  gallery_3d: [{ kind: 'splat', id: 'set', url: '/api/splats/a.spz' }],
}
const scene = {
  id: 's',
  title: 'Dusk',
  context: { characters: [], places: [row], items: [] },
} as unknown as Scene

/**
 * What the last PUT stored, or what a test put there; each answer with the scene carries it.
 */
let stored: SceneStageData | undefined
/**
 * The writes as method and path. The two requests that are held back return earlier and never get
 * in here.
 */
let sent: string[]
/** Says that the library knows nothing of the set. */
let answerSet: () => void
/** Says where the picture is stored. */
let answerUpload: () => void

/**
 * Answers in place of the network. Looking up a set and uploading a picture hang until the test
 * releases them, which lets it act in between; other requests are answered at once with the scene
 * as stored.
 */
const service = async (path: string, { method = 'GET', body }: RequestInit = {}) => {
  if (path.endsWith('/media/resolve')) {
    // Each waiting request replaces the function of the one before, so a test can release just the
    // latest.
    await new Promise<void>((resolve) => (answerSet = resolve))
    return Response.json({ resolved: {} })
  }
  if (path.endsWith('/scenes/s/media')) {
    await new Promise<void>((resolve) => (answerUpload = resolve))
    return Response.json({ url: '/api/images/new.png' })
  }
  if (method !== 'GET') sent.push(`${method} ${path}`)
  if (method === 'PUT') stored = (JSON.parse(body as string) as { stage_data: SceneStageData }).stage_data
  return Response.json({ ...scene, stage_data: stored })
}

const openTab = async (query = '') => {
  render(
    <QueryClientProvider client={queryClient}>
      <MemoryRouter initialEntries={[`/studio?tab=stage${query}`]}>
        <SceneStageTab route={route} address={address} scene={scene} scriptText="" />
      </MemoryRouter>
    </QueryClientProvider>,
  )
  // Waits until the tab has drawn its buttons, so that a test can press them right away.
  await screen.findByRole('button', { name: 'Build a set' })
}

// The store is emptied and fetch replaced before the tab opens, because opening it already reads.
// A test that needs other data or another address has to clean up and open the tab again.
beforeEach(async () => {
  sent = []
  stored = undefined
  vi.stubGlobal('fetch', service)
  await openTab()
})
// The cache is shared by the whole module, so without clearing it the next test could start with
// the scene of this one.
afterEach(() => {
  cleanup()
  queryClient.clear()
  vi.clearAllMocks()
})

const press = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }))
const choose = () => {
  press('Open existing set')
  press(/^Splat 1/)
  press('Create stage')
}
/**
 * The asynchronous act lets the updates that follow the answer settle before the test goes on.
 */
const knowSet = () => act(async () => answerSet())
/**
 * Goes from the chooser to the open stage and returns the props the playground was last drawn
 * with.
 */
const makeStage = async () => {
  choose()
  await knowSet()
  return playground.mock.lastCall?.[0] as SplatPlaygroundProps
}

test('a set gets one stage, however often it is asked for, and none once its chooser was closed', async () => {
  choose()
  fireEvent.click(screen.getByRole('button', { name: /Opening set/ }))
  press('Close')
  await knowSet()
  // The answer came after the chooser was closed, so it must no longer open anything.
  expect(playground).not.toHaveBeenCalled()

  await makeStage()
  press('Close dialog')
  // Matching against an array also checks its length, so a second stage for the same set would
  // fail here.
  await waitFor(() =>
    expect(stored?.stages).toMatchObject([{ name: 'Lantern Row', splat: { entryId: 'set' } }]),
  )
})

test('stages are read anew before they open, since they are stored all at once', async () => {
  // Takes the tab away but keeps the cache, which still holds the scene as read without stages.
  // The stage stored next can thus be found only if the tab reads again.
  cleanup()
  const set = { placeId: '', placeName: 'Harbour', entryId: 'job', url: '/b.spz', entryLabel: '' }
  stored = { stages: [createStageFromSplat(set, [])] }
  await openTab()
  press(/^Harbour/)
  // Opening a stage changes nothing in it, so no word about saving may appear.
  expect(screen.getByRole('dialog', { name: 'Harbour' }).textContent).not.toContain('Saved')
})

test('looking around is saved, and draws nothing of the open stage anew', async () => {
  const { onCameraChange } = await makeStage()
  // Counted once the stage is open, so that the draws of opening it don't matter.
  const drawn = playground.mock.calls.length
  const camera = { position: [1, 2, 3], target: [0, 1, 0], mode: 'direct' } as const
  act(() => onCameraChange?.(camera))
  press('Close dialog')
  // Closing sends the pending change, so the camera arrives although nothing else asked for a
  // save.
  await waitFor(() => expect(stored?.stages).toMatchObject([{ camera }]))
  expect(playground).toHaveBeenCalledTimes(drawn)
})

test('a picture joins those of the scene, the stage and the place, also when the tab was left and opened again', async () => {
  const { onCopySnapshotToPlaceChange, onSnapshotCaptured, snapshotFilename = '' } = await makeStage()
  // Made of the scene title "Dusk" and the stage name "Lantern Row".
  expect(snapshotFilename).toBe('dusk-lantern-row.png')
  // Switched on so that the picture also goes to the gallery of the place, which is checked below.
  act(() => onCopySnapshotToPlaceChange?.(true))
  const camera = { position: [1, 2, 3], target: [0, 1, 0], mode: 'direct' } as const
  // Not awaited yet: the upload hangs until it is released, so waiting here would never end.
  const saved = onSnapshotCaptured?.(new Blob(['x']), snapshotFilename, { camera, objects: [] })
  cleanup()
  // The stage has to be stored before the tab is opened again, or the new tab would read a scene
  // without it.
  await waitFor(() => expect(stored?.stages).toHaveLength(1))
  await openTab()
  // The upload ends when the tab that began it is gone, and its result still has to show in the
  // new one.
  await act(async () => {
    answerUpload()
    await saved
  })
  screen.getByText('Lantern Row · 0 props · 1 shot')
  expect(sent).toContain('POST /api/universes/u/movies/m/scenes/s/media/gallery')
  expect(sent).toContain('POST /api/universes/u/places/row/media/gallery')
  const imageUrl = '/api/images/new.png'
  await waitFor(() =>
    expect(stored?.stages).toMatchObject([
      { previewImageUrl: imageUrl, shots: [{ imageUrl, camera, sceneId: 's', placeId: 'row' }] },
    ]),
  )
})

test('a stage is found by its place, and deleted once that was confirmed', async () => {
  await makeStage()
  press('Close dialog')
  await waitFor(() => expect(stored?.stages).toHaveLength(1))
  const search = screen.getByPlaceholderText('Search stages...')
  // Neither the stage nor its place is called that. The next search has a leading blank and
  // capitals, and must find the stage nonetheless.
  fireEvent.change(search, { target: { value: 'harbour' } })
  screen.getByText('No stages match your search.')
  fireEvent.change(search, { target: { value: ' LANTERN' } })
  // Opens the confirmation; the stage is deleted by the button looked up within that dialog.
  press('Delete Lantern Row')
  fireEvent.click(
    within(screen.getByRole('dialog', { name: 'Delete Stage' })).getByRole('button', {
      name: 'Delete Stage',
    }),
  )
  await waitFor(() => expect(stored).toEqual({ stages: [] }))
})

test('a link opens the builder at a job, whose set then has one stage, and opens it only once', async () => {
  cleanup()
  await openTab('&atlas=build&atlas_job=job')
  expect(shownBuilder()).toMatchObject({ isOpen: true, initialJobID: 'job' })
  const use = async () => {
    // Started but not awaited, because it waits for the lookup of the set, which the next line
    // releases. Awaiting it first would hang.
    const used = shownBuilder().onUseSet?.('/splats/job.spz', 'job')
    await knowSet()
    await act(async () => used)
  }
  await use()
  expect(shownBuilder().isOpen).toBe(false)
  press('Close dialog')
  // Opened by hand this time, to use the same job once more.
  press('Build a set')
  expect(shownBuilder().isOpen).toBe(true)
  await use()
  expect(shownBuilder().isOpen).toBe(false)
  // The set belongs to no place, so the stage can't take its name from one.
  screen.getByRole('dialog', { name: 'Atlas set' })
  press('Close dialog')
  // One stage after two uses of the job: the second opened the stage that was there.
  await waitFor(() => expect(stored?.stages).toMatchObject([{ splat: { entryId: 'job', placeId: '' } }]))
})
