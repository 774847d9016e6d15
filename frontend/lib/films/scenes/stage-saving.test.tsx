// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { act, cleanup, renderHook } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import { levelFloorAt } from '@/frontend/lib/sets/stages/ground-plane'
import { createStageFromSplat } from '@/frontend/lib/sets/stages/new-stage'
import { patchStage, type SceneStageData } from '@/frontend/lib/sets/stages/scene-stage'
import { type HeldWorkspace, loadSplatWorkspace, useSplatWork } from '@/frontend/lib/sets/stages/splat-work'
import { readSplatWorkspace, type SplatWorkspace } from '@/frontend/lib/sets/stages/splat-workspace'
import { useSceneStages } from './use-scene-stages'

let isDown: boolean
let sent: unknown[]
/** Of the set's file. */
let metadata: Record<string, unknown>
/** Other services tell no times, and take every save. */
let time: number | undefined

const held = () => ({ ...metadata, metadata, updated_at: time?.toString() })
const keep = (fields: object) => {
  Object.assign(metadata, fields)
  if (time) time++
}
const service = vi.fn(async (address: string, { method, body }: RequestInit = {}) => {
  if (method === 'GET' || typeof body !== 'string') return Response.json(held())
  const said = JSON.parse(body) as Record<string, unknown>
  sent.push(said)
  if (isDown) return new Response(null, { status: 503 })
  const seen = /seen=(.*)/.exec(address)?.[1]
  if (time && seen !== `${time}`) return Response.json({ record: held() }, { status: 409 })
  keep(said)
  return Response.json(held())
})

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', service)
  isDown = false
  sent = []
  metadata = {}
  time = undefined
})
afterEach(cleanup)
const pass = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds))

const placements = [{ id: 'a', glbUrl: '/api/models/boat.glb' }]
const staging = readSplatWorkspace({ splat_staging: { placements } }).staging
const openSet = (opened: HeldWorkspace) => renderHook(() => useSplatWork('set', opened)).result.current

test('a set saves what was changed, and after a failure also what the service may lack', async () => {
  const opened = await loadSplatWorkspace('set')
  const work = openSet(opened)
  work.write({ ...opened.value })
  await pass(1000)
  expect(sent).toEqual([])

  isDown = true
  work.write({ ...opened.value, staging })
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
  openSet(opened).write({ ...opened.value, staging })
  isDown = true
  cleanup()
  await pass(0)
  expect((await loadSplatWorkspace('set')).value.staging).toBe(staging)
  isDown = false
  await pass(30_000)
  expect((await loadSplatWorkspace('set')).value.staging).toEqual(staging)
})

test('stages are saved without the rest of their scene, and only when something is new', async () => {
  const address = { universeId: 'u', projectId: 'm', sceneId: 's' }
  const client = new QueryClient()
  const tab = renderQueryHook(client, () => useSceneStages(address, {}))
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

test.each([1, undefined])('two arrange the stages of one scene (times: %s)', async (begin) => {
  time = begin
  const set = { placeId: '', placeName: 'Pier', entryId: 'job', url: '/a.spz', entryLabel: 'Set' }
  const [pier, row] = [createStageFromSplat(set, []), createStageFromSplat(set, [])]
  const other = (patch: object) => keep({ stage_data: { stages: [{ ...pier, ...patch }, row] } })
  metadata = { stage_data: { stages: [pier, row] } }
  const tab = renderQueryHook(new QueryClient(), () =>
    useSceneStages({ universeId: 'u', projectId: 'm', sceneId: begin ? 'a' : 'b' }, held()),
  )
  const change = async (id: string, patch: object) => {
    await pass(61_000)
    act(() => tab.current.change((data) => patchStage(data, id, patch)))
    await pass(1000)
  }
  const names = (stages = (metadata.stage_data as SceneStageData).stages) => stages.map(({ name }) => name)

  other({ name: 'Their pier' })
  await change(row.id, { name: 'My row' })
  expect([names(), names(tab.current.stages), tab.current.status]).toEqual([
    ['Their pier', 'My row'],
    ['Their pier', 'My row'],
    'saved',
  ])
  other({ name: 'The old pier' })
  await change(pier.id, { name: 'My pier' })
  expect([names(), names(tab.current.stages), tab.current.hasConflict]).toEqual([
    ['The old pier', 'Pier'],
    ['My pier', 'My row'],
    true,
  ])
  await act(async () => tab.current.choose('theirs'))
  await pass(1000)
  expect([names(tab.current.stages), tab.current.status]).toEqual([names(), 'saved'])
})

test.each([1, undefined])('two arrange one set (times: %s)', async (begin) => {
  time = begin
  const [door, row] = [{ id: 'door' }, { id: 'row' }]
  metadata = { camera_bookmarks: { presets: [door] } }
  const work = openSet(await loadSplatWorkspace('set'))
  const changeBeside = async (others: object, edit: (workspace: SplatWorkspace) => SplatWorkspace) => {
    await pass(61_000)
    keep(others)
    work.write(edit(work.read().value))
    await pass(1000)
  }
  // Each has opened it, looks through a view, and one has placed a boat.
  const arranged = { splat_staging: { placements, groundPlane: levelFloorAt(0, 'theirs') } }
  await changeBeside(arranged, ({ staging, bookmarks }) => ({
    staging: { ...staging, groundPlane: levelFloorAt(0, 'own') },
    bookmarks: { ...bookmarks, activePresetId: 'door' },
  }))
  expect(work.read()).toMatchObject({ status: 'saved', value: { staging: { placements } } })
  expect(metadata).toMatchObject({
    splat_staging: { placements },
    camera_bookmarks: { activePresetId: 'door' },
  })

  const saved = { camera_bookmarks: { presets: [door, row] } }
  await changeBeside(saved, (workspace) => ({ ...workspace, bookmarks: { presets: [] } }))
  expect([work.read().status, metadata.camera_bookmarks]).toEqual(['conflict', { presets: [door, row] }])
  void work.choose('own')
  await pass(1000)
  expect([work.read().status, metadata.camera_bookmarks]).toMatchObject(['saved', { presets: [] }])
})
