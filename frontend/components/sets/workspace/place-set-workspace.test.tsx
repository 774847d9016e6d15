// @vitest-environment jsdom
import { QueryClientProvider } from '@tanstack/react-query'
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { SplatStageWorkspaceProps } from '@/frontend/components/sets/splat-stage/splat-stage-workspace'
import { TooltipProvider } from '@/frontend/components/ui/tooltip'
import { queryClient } from '@/frontend/lib/cache/query-client'
import { cameraLookingAt } from '@/frontend/lib/sets/building/atlas-camera'
import { addRoom } from '@/frontend/lib/sets/building/layout-edits'
import { openLayout } from '@/frontend/lib/sets/building/open-layout'
import { PlaceSetWorkspace } from './place-set-workspace'
import type { PlaceSetWorkspaceProps } from './place-set-workspace-props'

/** Stands in for an editor: what is written there is unsaved. */
function Field({ label, onDirty }: { label: string; onDirty: (isDirty: boolean) => void }) {
  // The text is kept in the component, so it is lost when the field is unmounted. The tests use
  // this to tell an editor that stayed in place from one that was built anew.
  const [typed, type] = useState('')
  const change = (next: string) => {
    type(next)
    // Emptying the field reports it as clean again, which lets a test take back its unsaved work.
    onDirty(next !== '')
  }
  return <input aria-label={label} value={typed} onChange={({ target }) => change(target.value)} />
}
vi.mock('./rooms/workspace-editors', async (original) => {
  // Keeps the other exports of the module and replaces just the two editors.
  return {
    ...(await original<object>()),
    LayoutEditor: ({ onDirtyChange }: { onDirtyChange: (isDirty: boolean) => void }) => (
      <Field label="layout" onDirty={onDirtyChange} />
    ),
    // The field is labelled with the address of the set, so a test can tell which set is shown.
    // `Kept` appears as soon as a media id has arrived.
    SetStage: ({ url, mediaId, onPathDirtyChange, onLeavePage }: SplatStageWorkspaceProps) => (
      <>
        {mediaId && 'Kept'}
        <button type="button" onClick={() => onLeavePage?.(leavePage)}>
          Open the film
        </button>
        <Field label={url} onDirty={(isDirty) => onPathDirtyChange?.(isDirty)} />
      </>
    ),
  }
})

const leavePage = vi.fn()
/**
 * `vi.mock` is moved above the other statements, and its factory reads `saving` directly. Without
 * `vi.hoisted` the constant would not exist yet at that point.
 */
const saving = vi.hoisted(() => ({ flush: vi.fn(async () => true), drop: vi.fn() }))
vi.mock('@/frontend/lib/sets/stages/splat-work', () => ({
  flushSplatWorkspaceSaves: saving.flush,
  dropFailedSplatWork: saving.drop,
}))

/**
 * A finished set with an address made from its id. With a `source_job_id` it also points to the
 * job whose views it was built from.
 */
const built = (id: string, source_job_id?: string) => ({
  id,
  source_job_id,
  task: 'posedImages2Splats',
  status: 'completed',
  output: { splat_url: `/api/splats/${id}.spz` },
})
const views = {
  id: 'views',
  task: 'atlasChisel',
  status: 'completed',
  output: {
    views: [0, 1].map((x) => {
      // The two cameras stand one unit apart and have depth, so a set can be reconstructed from
      // these views.
      return { url: `/${x}.png`, camera: cameraLookingAt([x, 1, 4], [0, 1, 0], 55), has_linear_depth: true }
    }),
  },
}

beforeEach(() => {
  // The tests open versions by position: 0 is `new`, 1 is `old` and 2 is `views`, which has no
  // set. The list is made anew for each test, so an ordered job does not reach the next one.
  const jobs: object[] = [built('new', 'views'), built('old'), views]
  vi.stubGlobal('fetch', async (address: string, { method }: RequestInit = {}) => {
    if (address.endsWith('/quote')) return Response.json({ user_usd: 1 })
    if (address.startsWith('/api/ai/stage/atlas/jobs')) {
      // An ordered set is finished at once and stands first, so no test has to wait for a job to
      // progress.
      if (method === 'POST') jobs.unshift(built('newest', 'views'))
      return Response.json(method === 'POST' ? jobs[0] : jobs)
    }
    if (address.startsWith('/api/media/resolve')) {
      // Gives a media id to `new.spz` alone, which is the id the save functions are expected to
      // receive.
      return Response.json({ resolved: { '/api/splats/new.spz': { id: 'new' } } })
    }
    // The media address answers with an object that holds `assets`; whatever else is read gets a
    // plain empty list.
    return Response.json(address.startsWith('/api/media') ? { assets: [] } : [])
  })
})
afterEach(() => {
  cleanup()
  // This is the client of the app and not one per test, so its cached answers have to be removed
  // by hand.
  queryClient.clear()
  // Forgets the calls but keeps the default answers, so `flush` goes on reporting success.
  vi.clearAllMocks()
})

const onClose = vi.fn()
const scope = { universe_id: 'u', entity_type: 'place', entity_id: 'p' } as const

/**
 * Holds the open state as a parent would: closing is recorded and then carried out. The button
 * outside the workspace opens it again without mounting the host anew, so state that wrongly
 * survived would show.
 */
function Host(props: Partial<PlaceSetWorkspaceProps>) {
  const [isOpen, setOpen] = useState(true)
  return (
    <MemoryRouter>
      <TooltipProvider>
        <QueryClientProvider client={queryClient}>
          <button type="button" onClick={() => setOpen(true)}>
            Open again
          </button>
          <PlaceSetWorkspace
            scope={scope}
            isOpen={isOpen}
            onClose={() => {
              onClose()
              setOpen(false)
            }}
            {...props}
          />
        </QueryClientProvider>
      </TooltipProvider>
    </MemoryRouter>
  )
}

/**
 * Asks for the layout again at each call and keeps no reference, so a check after discarding sees
 * what holds then.
 */
const openEmpty = () => openLayout(scope, { id: '', version: 0 })
const press = async (name: string) => fireEvent.click(await screen.findByRole('button', { name }))
const type = async (label: string, value: string) =>
  fireEvent.change(await screen.findByLabelText(label), { target: { value } })

test('closing asks about an unsaved layout, which is gone once it was discarded', async () => {
  render(<Host />)
  await type('layout', 'a wall')
  await press('Close dialog')
  await screen.findByText('Discard unsaved layout changes?')
  await press('Cancel')
  // Going to another room and back must keep the typed text, which means the editor may not be
  // unmounted on the way.
  await press('References')
  await press('Layout')
  expect(screen.getByLabelText<HTMLInputElement>('layout').value).toBe('a wall')
  expect(onClose).not.toHaveBeenCalled()
  openEmpty().edit(addRoom)
  await press('Close dialog')
  await press('Discard changes')
  await vi.waitFor(() => expect(onClose).toHaveBeenCalledOnce())
  await vi.waitFor(() => expect(openEmpty().getState().isUnsaved).toBe(false))

  await press('Open again')
  // An empty field shows that the editor was built anew and not just hidden.
  await vi.waitFor(() => expect(screen.getByLabelText<HTMLInputElement>('layout').value).toBe(''))
  // Nothing is unsaved now, so the workspace closes without a question.
  await press('Close dialog')
  await vi.waitFor(() => expect(onClose).toHaveBeenCalledTimes(2))
})

test('closing waits for the last saves, and asks about what was changed meanwhile', async () => {
  render(<Host initialSplatURL="/api/splats/new.spz" />)
  // The saves are addressed by media id, so the test waits until that id has been resolved.
  await screen.findByText('Kept')
  let isStored = false
  // Holds the save open until `isStored` turns true, which leaves time to act while the workspace
  // waits.
  saving.flush.mockReturnValueOnce(vi.waitUntil(() => isStored))
  await press('Close dialog')
  expect(saving.flush).toHaveBeenCalledWith('new')
  // A second press during the wait must not start another save; the count of 1 below confirms it.
  await press('Close dialog')
  await screen.findByText('Saving…')
  // Typed after closing had begun. Once the save is done, the workspace has to ask about this
  // instead of closing over it.
  await type('/api/splats/new.spz', 'a path')
  isStored = true
  await press('Cancel')
  expect([onClose.mock.calls.length, saving.flush.mock.calls.length]).toEqual([0, 1])

  await type('/api/splats/new.spz', '')
  // The field is clean again, so here the failed save alone is what makes the workspace ask.
  saving.flush.mockResolvedValueOnce(false)
  await press('Close dialog')
  await press('Discard changes')
  await vi.waitFor(() => expect(onClose).toHaveBeenCalledOnce())
  // Work that could not be stored is dropped only after somebody agreed to discard it.
  expect(saving.drop).toHaveBeenCalledWith('new')
})

test('whoever opens a film of the set elsewhere is first asked about unsaved work', async () => {
  render(<Host initialSplatURL="/api/splats/new.spz" />)
  await type('/api/splats/new.spz', 'a path')
  await press('Open the film')
  await press('Cancel')
  // After cancelling, the workspace stays open and the other page is not opened either.
  expect([onClose, leavePage].map(({ mock }) => mock.calls.length)).toEqual([0, 0])
  await press('Open the film')
  await press('Discard changes')
  await vi.waitFor(() => expect(leavePage).toHaveBeenCalledOnce())
  // Leaving for the film also closes the workspace, once.
  expect(onClose).toHaveBeenCalledOnce()
})

test('another set takes the place of one with unsaved work only when that is right', async () => {
  render(<Host initialSplatURL="/api/splats/new.spz" />)
  await type('/api/splats/new.spz', 'a path')
  // Goes to the list of versions first, because opening one leads to another room.
  const openVersion = async (place: number) => {
    await press('Versions')
    const version = (await screen.findAllByText('Open version'))[place]
    if (version) fireEvent.click(version)
  }
  await openVersion(1)
  // Refusing leaves both the set and its unsaved path in place, which the check further down
  // relies on.
  await press('Cancel')
  // What has no set of its own leaves this one where it is.
  await openVersion(2)
  await screen.findByText('Results')
  await press('Rendered set')
  // `views` was opened without a question, and the path typed before is still there.
  expect(screen.getByLabelText<HTMLInputElement>('/api/splats/new.spz').value).toBe('a path')
  await openVersion(1)
  await press('Discard and open')
  await screen.findByLabelText('/api/splats/old.spz')
  // The old field has to be gone, not merely covered by that of the other set.
  expect(screen.queryByLabelText('/api/splats/new.spz')).toBeNull()
})

test('a set that was just built takes the place of the one that was looked at before', async () => {
  render(<Host initialSplatURL="/api/splats/new.spz" />)
  await screen.findByLabelText('/api/splats/new.spz')
  // Leads from the set to the views it was built from, since `new` names `views` as its source.
  await press('Source pictures')
  await press('Views look right')
  await press('Reconstruct set')
  await press('Confirm and run')
  await screen.findByText('Explore rendered set')
  // `Explore rendered set` is not pressed. Going back to the room is enough to find the newest set
  // there instead of the earlier one.
  await press('Rendered set')
  await screen.findByLabelText('/api/splats/newest.spz')
})
