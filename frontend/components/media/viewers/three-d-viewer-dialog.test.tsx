// @vitest-environment jsdom
import { QueryClientProvider } from '@tanstack/react-query'
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, expect, test, vi } from 'vitest'
import { queryClient } from '@/frontend/lib/cache/query-client'
import { ThreeDViewerDialog } from './three-d-viewer-dialog'

interface StageProps {
  universeId?: string
  mediaId?: string
  snapshotFilename: string
  onPathDirtyChange: (isDirty: boolean) => void
}
// The mock writes the props it gets into its button, where a test can read them, and a press on it
// reports unsaved work.
vi.mock('@/frontend/components/sets/splat-stage/splat-stage-workspace', () => ({
  SplatStageWorkspace: ({ universeId, mediaId, snapshotFilename, onPathDirtyChange }: StageProps) => (
    <button type="button" onClick={() => onPathDirtyChange(true)}>
      {mediaId ? `${mediaId} of ${universeId}, ${snapshotFilename}` : 'Looking'}
    </button>
  ),
}))
vi.mock('@/frontend/components/media/viewers-3d/viewer-3d', () => ({ Viewer3D: () => 'Only shown' }))
/**
 * Calls of vi.mock are moved above the rest of the file, so what their factories use has to be
 * hoisted as well. Unless a test says otherwise, a flush succeeds.
 */
const saving = vi.hoisted(() => ({ flush: vi.fn(async () => true), drop: vi.fn() }))
vi.mock('@/frontend/lib/sets/stages/splat-work', () => ({
  flushSplatWorkspaceSaves: saving.flush,
  dropFailedSplatWork: saving.drop,
}))

const onClose = vi.fn()
// Both tests open the same address with different records, so a cached answer from the first would
// spoil the second.
afterEach(() => {
  cleanup()
  queryClient.clear()
  vi.clearAllMocks()
})

function open(record: object) {
  // The answer is keyed by the proxied address, which the dialog looks up, and not by the entry's
  // own url.
  vi.stubGlobal('fetch', async () => Response.json({ resolved: { '/api/splats/row.spz': record } }))
  const entry = {
    id: 'row',
    kind: 'splat',
    url: '/splats/row.spz',
    source: 'upload',
    created_at: '',
  } as const
  render(
    <MemoryRouter>
      <QueryClientProvider client={queryClient}>
        <ThreeDViewerDialog entry={entry} entityName="Lantern Row!" onClose={onClose} />
      </QueryClientProvider>
    </MemoryRouter>,
  )
}
const press = async (name: string) => fireEvent.click(await screen.findByRole('button', { name }))

test('a splat opens on the stage of its universe, and closes once all is stored or given up', async () => {
  open({ id: 'set', universe_id: 'u' })
  let isStored = false
  // Polls until isStored is true, so the test itself decides when the save ends.
  saving.flush.mockReturnValueOnce(vi.waitUntil(() => isStored, 15_000))
  const stage = 'set of u, lantern-row-playground.png'
  await screen.findByText(stage)
  await press('Close dialog')
  // This press falls into the wait for the first one and must not flush again, hence the single
  // call counted below.
  await press('Close dialog')
  await screen.findByText('Saving…')
  // Reports new work during the wait. The flush then ends well, yet the dialog has to ask instead
  // of closing.
  await press(stage)
  isStored = true
  await press('Cancel')
  expect([onClose.mock.calls.length, saving.flush.mock.calls.length]).toEqual([0, 1])

  // The work still counts as unsaved after Cancel, so this leads straight to the question, without
  // another flush.
  await press('Close dialog')
  await press('Discard and close')
  await waitFor(() => expect(onClose).toHaveBeenCalledOnce())
  expect(saving.drop).toHaveBeenCalledWith('set')
})

// The record has an id but no universe, so closing still flushes, and the default success lets it
// through.
test('a splat of no universe is only shown', async () => {
  open({ id: 'set' })
  await screen.findByText('Only shown')
  await press('Close dialog')
  await waitFor(() => expect(onClose).toHaveBeenCalledOnce())
})
