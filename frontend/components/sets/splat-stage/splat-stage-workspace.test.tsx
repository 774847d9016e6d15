// @vitest-environment jsdom
import { QueryClientProvider } from '@tanstack/react-query'
import { cleanup, render, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useEffect, useEffectEvent } from 'react'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { forgetWordsOf } from '@/frontend/lib/autosave/unsaved-forms'
import { queryClient } from '@/frontend/lib/cache/query-client'
import type { SetBuildScope } from '@/frontend/lib/sets/building/set-job'
import type { View } from '@/frontend/lib/space/view-ray'
import { SplatStageWorkspace } from './splat-stage-workspace'

const start: View = { position: [0, 2, 4], target: [0, 0, 0], fov: 50, width: 800, height: 600 }
/**
 * The pose that the fake viewer reads and writes. Tests set it to look around, and read it to see
 * where a path has led.
 */
let camera: View
const view = {
  controls: { enabled: true },
  readView: () => camera,
  readPoint: () => camera,
  holdView: () => {
    const held = camera
    return () => void (camera = held)
  },
  lookFrom: (from: Partial<View>) => void (camera = { ...camera, ...from }),
  setResting: vi.fn(),
}
// The factory is lifted above the imports, and may name `view` because the effect reads it later.
vi.mock('@/frontend/components/media/viewers-3d/splat-viewer', () => ({
  SplatViewer: ({ onViewerReady }: { onViewerReady: (ready: unknown) => void }) => {
    const tell = useEffectEvent(() => onViewerReady(view))
    useEffect(() => tell(), [])
    return null
  },
}))
vi.mock('@/frontend/components/media/viewers-3d/stage-overlay', () => ({ StageOverlay: () => null }))

/**
 * What the record holds at first. Its identity matters too: the last test compares it to show that
 * nothing was written.
 */
const kept = { presets: [{ id: 'door', name: 'Door' }], paths: [] }
let metadata: Record<string, unknown>
/**
 * Makes every request fail with a 400 until it is set back.
 */
let isDown: boolean
const onPathDirtyChange = vi.fn()

beforeEach(() => {
  camera = start
  isDown = false
  metadata = { camera_bookmarks: kept }
  // A tiny server with one record, `set`. A body sent below `/api/media/` is merged into its
  // metadata, and other addresses answer with an empty list.
  vi.stubGlobal('fetch', async (address: string, { body }: RequestInit = {}) => {
    if (isDown) return Response.json({ message: 'The service rests.' }, { status: 400 })
    if (address.startsWith('/api/media/') && typeof body === 'string') {
      // Replaces `camera_bookmarks` as a whole, so a save that sent the views without the paths
      // would lose the paths.
      Object.assign(metadata, JSON.parse(body))
    }
    return Response.json(address === '/api/media/set' ? { id: 'set', metadata } : [])
  })
})
afterEach(() => {
  cleanup()
  // The client is shared by all tests, and would answer the next one with the record of the last.
  queryClient.clear()
})

const scope: SetBuildScope = { universe_id: 'coast', entity_type: 'place', entity_id: 'quay' }
const open = (mediaId?: string, scope?: SetBuildScope) =>
  render(
    <MemoryRouter>
      <QueryClientProvider client={queryClient}>
        <SplatStageWorkspace
          url="/row.spz"
          mediaId={mediaId}
          scope={scope}
          catalogOverride={[]}
          videoMode
          onPathDirtyChange={onPathDirtyChange}
        />
      </QueryClientProvider>
    </MemoryRouter>,
  )
/**
 * Waits for the button, as the record has to load before the stage shows.
 */
const press = async (name: string) => userEvent.click(await screen.findByRole('button', { name }))
/**
 * Reads what the server holds, not what the screen shows.
 */
const namesOf = (list: 'presets' | 'paths') =>
  (metadata.camera_bookmarks as Record<string, { name: string }[]>)[list]?.map(({ name }) => name)

test('views and paths of a set are kept together, and what fails can be sent again', async () => {
  open('set')
  await press('Save current view')
  await press('Add current view')
  await press('Add current view')
  await press('Save path')
  await waitFor(() =>
    expect([namesOf('presets'), namesOf('paths')]).toEqual([['Door', 'View 2'], ['Camera path']]),
  )
  await screen.findByText('All changes saved')

  isDown = true
  await press('Save current view')
  await screen.findByText('Couldn’t save set changes.')
  // What couldn’t be sent is still unsaved work, and the host has to know.
  expect(onPathDirtyChange).toHaveBeenLastCalledWith(true)
  isDown = false
  await press('Retry')
  // “Door”, “View 2” and the view whose first save failed: Retry sends it without another press on
  // its own button.
  await waitFor(() => expect(namesOf('presets')).toHaveLength(3))
  await waitFor(() => expect(onPathDirtyChange).toHaveBeenLastCalledWith(false))
})

test('a path that isn’t saved waits in its set for whoever comes back, and goes with the universe', async () => {
  open('set', scope)
  await press('Add current view')
  // Unmounts the stage before “Save path” was pressed.
  cleanup()
  open('set', scope)
  // “Start” is the first stop of the unsaved path, found again by a stage that was mounted anew.
  await screen.findByRole('button', { name: 'Start' })
  expect(onPathDirtyChange).toHaveBeenLastCalledWith(true)
  cleanup()
  // `coast` is the universe in `scope`; forgetting its words takes the waiting path along.
  forgetWordsOf('coast')
  open('set', scope)
  // Comes before the check for “Start”, whose absence would prove nothing while the stage still
  // loads.
  await screen.findByRole('button', { name: 'Add current view' })
  expect(screen.queryByRole('button', { name: 'Start' })).toBeNull()
})

test('while the camera follows a path nothing lies over the set, and then it is where it was', async () => {
  open('set')
  await press('Add current view')
  // The path leads from x = 0 to x = 9, and the camera stands at its end when the preview begins.
  camera = { ...start, position: [9, 2, 4] }
  await press('Add current view')
  await press('Preview path')
  // Below 9 means that the path has hold of the camera.
  await waitFor(() => expect(camera.position[0]).toBeLessThan(9))
  expect(screen.queryByRole('button', { name: 'Save current view' })).toBeNull()
  expect(view.controls.enabled).toBe(false)
  await press('Stop camera preview')
  await screen.findByRole('button', { name: 'Save current view' })
  // Back at 9, where it was before the preview, and movable by hand again.
  expect([camera.position[0], view.controls.enabled]).toEqual([9, true])
})

test('a set without a record opens for now, and only what was changed there can be lost', async () => {
  open()
  await press('Open for this session')
  await screen.findByText('Session only · staging and cameras are temporary')
  // Opening alone is nothing to lose; the saved view below is.
  expect(onPathDirtyChange).toHaveBeenLastCalledWith(false)
  await press('Save current view')
  expect(onPathDirtyChange).toHaveBeenLastCalledWith(true)
  // The very object from the start, so no save has replaced it.
  expect(metadata.camera_bookmarks).toBe(kept)
})
