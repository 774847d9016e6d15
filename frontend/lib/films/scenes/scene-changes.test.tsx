// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { beforeEach, expect, test, vi } from 'vitest'
import { queryKeys } from '@/frontend/lib/cache/query-keys'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import type { Scene } from '@/frontend/lib/records/scene'
import { normalizeScenePayload } from '@/frontend/lib/records/scene-payload'
import { sceneKey, sceneSiblingsKey } from './scene-cache'
import { useCreateScene, useUpdateScene } from './use-scene-mutations'
import { useScenes } from './use-scenes'

vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

const address = { universeId: 'u', projectId: 'm', sceneId: 's' }
const context = { characters: [], places: [], items: [] }
const scene: Scene = { id: 's', title: 'Dawn', description: 'Old', context }

let client: QueryClient
const service = vi.fn<typeof fetch>()
/** The changes, without what is read again after them. */
const sent = () =>
  service.mock.calls.flatMap(([, { method, body } = {}]) =>
    body ? [[method, JSON.parse(body as string)]] : [],
  )

beforeEach(() => {
  client = new QueryClient()
  client.setQueryData(sceneKey(address), scene)
  client.setQueryData(queryKeys.scenes('u', 'm'), [scene])
  client.setQueryData(sceneSiblingsKey(address), [{ id: 's', label: 'Dawn', order: 0 }])
  service.mockReset()
  vi.stubGlobal('fetch', service)
})

const hook = <Result,>(use: () => Result) => renderQueryHook(client, use).current

test('a new title is sent alone and shows everywhere', async () => {
  service.mockResolvedValue(Response.json({ ...scene, title: 'Dusk', order: 4 }))
  await hook(useUpdateScene).mutateAsync({ ...address, updatedData: { title: 'Dusk' } })
  expect(sent()).toEqual([['PATCH', { title: 'Dusk' }]])
  expect(client.getQueryData(sceneKey(address))).toEqual({ ...scene, title: 'Dusk' })
  expect(client.getQueryData(queryKeys.scenes('u', 'm'))).toEqual([{ ...scene, title: 'Dusk' }])
  expect(client.getQueryData(sceneSiblingsKey(address))).toEqual([{ id: 's', label: 'Dusk', order: 4 }])
  expect(client.getQueryData(['breadcrumb-entity', '/api/universes/u/movies/m/scenes/s'])).toEqual({
    id: 's',
    title: 'Dusk',
  })
})

test('a refused change takes back its own fields and no other', async () => {
  service.mockImplementation(async () => {
    client.setQueryData<Scene>(sceneKey(address), (shown) => shown && { ...shown, description: 'New' })
    return new Response(null, { status: 500 })
  })
  const change = hook(useUpdateScene).mutateAsync({ ...address, updatedData: { title: 'Dusk' } })
  await expect(change).rejects.toThrow('Failed to update scene')
  expect(client.getQueryData(sceneKey(address))).toEqual({ ...scene, description: 'New' })
})

const shownTitle = () => client.getQueryData<Scene>(sceneKey(address))?.title

test('changes that quickly follow each other arrive in turn, and an old answer doesn’t bring the old back', async () => {
  const answers: (() => void)[] = []
  service.mockImplementation(async (_path, { body } = {}) => {
    await new Promise<void>((resolve) => answers.push(resolve))
    return Response.json({ ...scene, ...JSON.parse(body as string) })
  })
  const { mutateAsync } = hook(useUpdateScene)
  const changes = ['Dusk', 'Night'].map((title) => mutateAsync({ ...address, updatedData: { title } }))
  await vi.waitFor(() => expect(shownTitle()).toBe('Night'))
  expect(sent()).toEqual([['PATCH', { title: 'Dusk' }]])
  answers.shift()?.()
  await changes[0]
  expect(shownTitle()).toBe('Night')
  await vi.waitFor(() => expect(answers).toHaveLength(1))
  answers.shift()?.()
  await changes[1]
  expect(shownTitle()).toBe('Night')
  expect(sent()).toHaveLength(2)
})

const first = { ...scene, order: 0 }
const second = { ...scene, id: 't', order: 1 }

test('a new order shows before it is stored, and takes nothing but places from the list sent', async () => {
  client.setQueryData(queryKeys.scenes('u', 'm'), [{ ...first, title: 'Newer' }, second])
  const places: unknown[] = []
  service.mockImplementation(async () => {
    places.push(client.getQueryData<Scene[]>(queryKeys.scenes('u', 'm'))?.map(({ order }) => order))
    return Response.json({})
  })
  await hook(() => useScenes('u', 'm')).saveSceneOrder([
    { ...second, order: 0 },
    { ...first, order: 1 },
  ])
  expect(places[0]).toEqual([1, 0])
  expect(client.getQueryData(queryKeys.scenes('u', 'm'))).toMatchObject([
    { title: 'Newer', order: 1 },
    { order: 0 },
  ])
  // The open scene would otherwise bring its old place back when it is saved.
  expect(client.getQueryData(sceneKey(address))).toEqual({ ...scene, order: 1 })
})

test('after a refused order, the next one takes nothing of what is shown for granted', async () => {
  client.setQueryData(queryKeys.scenes('u', 'm'), [first, second])
  const save = hook(() => useScenes('u', 'm')).saveSceneOrder
  vi.spyOn(console, 'error').mockReturnValue()
  service.mockImplementation(async () => Response.json({ message: 'No.' }, { status: 400 }))
  await expect(
    save([
      { ...first, order: 1 },
      { ...second, order: 0 },
    ]),
  ).rejects.toThrow('No.')
  service.mockReset()
  service.mockImplementation(async () => Response.json({}))
  await save([
    { ...first, order: 1 },
    { ...second, order: 2 },
  ])
  expect(sent()).toEqual([
    ['PATCH', { order: 1 }],
    ['PATCH', { order: 2 }],
  ])
})

test('a new scene joins the lists that are loaded', async () => {
  const made = { id: 'new', title: ' ', context: null }
  service.mockResolvedValue(Response.json(made))
  await hook(useCreateScene).mutateAsync({ universeId: 'u', projectId: 'm', title: ' ' })
  expect(client.getQueryData(queryKeys.scenes('u', 'm'))).toEqual([scene, { ...made, context }])
  expect(client.getQueryData(sceneSiblingsKey(address))).toMatchObject([{}, { label: 'Untitled Scene' }])
})

test('a save holds what was given, in the form that the service takes', () => {
  const ada = { id: 'ada', name: 'Ada', description: 'Long', profile_image: 'a.png' }
  const given = {
    description: null,
    context: { characters: [ada], places: 'none' },
    storyboard_image_urls: [' one ', ' ', ['two', '', 3], null],
    gallery_images: null,
    stage_data: [],
    focal_point: { x: '1', y: 2 },
    universe_id: 'u',
  } as unknown as Scene
  expect(JSON.parse(JSON.stringify(normalizeScenePayload(given)))).toEqual({
    description: '',
    context: { ...context, characters: [{ id: 'ada', name: 'Ada' }] },
    storyboard_image_urls: [['one'], [], ['two'], []],
  })
  expect(normalizeScenePayload({ focal_point: null })).toEqual({ focal_point: null })
})
