// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { act, cleanup, renderHook } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import { createStageFromSplat } from '@/frontend/lib/sets/stages/new-stage'
import { patchStage } from '@/frontend/lib/sets/stages/scene-stage'
import { loadSplatWorkspace, useSplatWork } from '@/frontend/lib/sets/stages/splat-work'
import { readSplatWorkspace, type SplatWorkspace } from '@/frontend/lib/sets/stages/splat-workspace'
import { useSceneStages } from './use-scene-stages'

let isDown: boolean
let sent: unknown[]
/** Of the set's file. */
let metadata: Record<string, unknown>

const service = vi.fn(async (_address: string, { method, body }: RequestInit = {}) => {
  if (method === 'GET' || typeof body !== 'string') return Response.json({ metadata })
  const said = JSON.parse(body) as Record<string, unknown>
  sent.push(said)
  if (isDown) return new Response(null, { status: 503 })
  Object.assign(metadata, said)
  return Response.json(said)
})

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', service)
  isDown = false
  sent = []
  metadata = {}
})
afterEach(cleanup)
const pass = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds))

const placements = [{ id: 'a', glbUrl: '/api/models/boat.glb' }]
const staging = readSplatWorkspace({ splat_staging: { placements } }).staging
const openSet = (opened: SplatWorkspace) => renderHook(() => useSplatWork('set', opened)).result.current

test('a set saves what was changed, and after a failure also what the service may lack', async () => {
  const opened = await loadSplatWorkspace('set')
  const work = openSet(opened)
  work.write({ ...opened })
  await pass(1000)
  expect(sent).toEqual([])

  isDown = true
  work.write({ ...opened, staging })
  await pass(220)
  const bookmarks = { presets: [], activePresetId: 'door' }
  isDown = false
  work.write({ staging, bookmarks })
  await pass(220)
  work.write({ staging, bookmarks: { presets: [] } })
  await pass(220)
  expect(sent).toEqual([
    { splat_staging: staging },
    { splat_staging: staging, camera_bookmarks: bookmarks },
    { camera_bookmarks: { presets: [] } },
  ])
})

test('whoever opens a set again finds their last change, stored or not', async () => {
  const opened = await loadSplatWorkspace('set')
  openSet(opened).write({ ...opened, staging })
  isDown = true
  cleanup()
  await pass(0)
  expect((await loadSplatWorkspace('set')).staging).toBe(staging)
  isDown = false
  await pass(30_000)
  expect((await loadSplatWorkspace('set')).staging).toEqual(staging)
})

test('stages are saved without the rest of their scene, and only when something is new', async () => {
  const address = { universeId: 'u', projectId: 'm', sceneId: 's' }
  const client = new QueryClient()
  const tab = renderQueryHook(client, () => useSceneStages(address, { stages: [] }))
  const set = { placeId: '', placeName: 'Set', entryId: 'job', url: '/a.spz', entryLabel: 'Set' }
  const stage = createStageFromSplat(set, [])
  expect(tab.current.status).toBe('idle')
  act(() => tab.current.change(({ stages }) => ({ stages: [...stages, stage] })))
  await pass(699)
  act(() => tab.current.change((data) => patchStage(data, stage.id, { name: 'Harbour' })))
  await pass(700)
  act(() => tab.current.change((data) => patchStage(data, stage.id, { name: 'Harbour', placements: [] })))
  await pass(1000)
  expect([tab.current.status, sent]).toEqual([
    'saved',
    [{ stage_data: { stages: [expect.objectContaining({ id: stage.id, name: 'Harbour' })] } }],
  ])
  isDown = true
  act(() => tab.current.change(() => ({ stages: [] })))
  await pass(700)
  expect(tab.current).toMatchObject({ status: 'error', failure: { message: 'Could not save stage.' } })
})
