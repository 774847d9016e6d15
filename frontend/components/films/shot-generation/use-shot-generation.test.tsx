// @vitest-environment jsdom
import { EventEmitter, once } from 'node:events'
import { QueryClient } from '@tanstack/react-query'
import { act } from '@testing-library/react'
import { useState } from 'react'
import { expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import type { ShotGenerationRecord } from '@/frontend/lib/films/shots/shot-generation-record'
import { useShotGeneration } from './use-shot-generation'

// A take can only be started once the model lists and the shot's stored settings are read, so the
// hook is tested here with a session that counts as signed in.
vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

/**
 * Keyed by the last segment of the requested address: '/api/x/pricing-catalog' would be answered
 * from 'pricing-catalog'. Other addresses get the plain success answer in the stub below.
 */
const answers: Record<string, unknown> = {
  'video-model-capabilities': { models: [] },
  'image-model-capabilities': {
    models: [
      { model: 'flux', label: 'FLUX' },
      { model: 'gpt', label: 'GPT' },
    ],
  },
  'pricing-catalog': { entries: [] },
}

const shot = (id: string): Shot => ({ id, scene_id: 'x', semantic_version: 1, media: [] })

/** What became of the shots, in order. */
let told: unknown[][]
let started: { address: string; model: string; idempotency_key: string }[]
/**
 * Holds back the stored settings of the shot called 'slow' until a test emits 'read'. An emit
 * before that request was made would be lost, and the request would then wait for ever.
 */
const settings = new EventEmitter()

function open(saveDirection: () => Promise<unknown>, start = () => Response.json(taken)) {
  told = []
  started = []
  vi.stubGlobal('fetch', async (address: string, { body = '' }: { body?: string } = {}) => {
    const name = address.split('/').at(-1) ?? ''
    if (name === 'generate') {
      // Noted before the answer is given, so a refused start counts as well. The address comes
      // last and wins over a field of that name in the body.
      started.push({ ...JSON.parse(body), address })
      return start()
    }
    const isSlow = address.includes('slow') && name === 'generation-preferences'
    if (isSlow) await once(settings, 'read')
    const data = isSlow ? { frame_generation_model: 'gpt' } : {}
    return Response.json(answers[name] ?? { success: true, data, message: '' })
  })
  return renderQueryHook(new QueryClient(), () => {
    const [shown, show] = useState(shot('first'))
    const [generation, follow] = useState<ShotGenerationRecord>()
    const making = useShotGeneration({
      storyboard: { universeId: 'u', projectId: 'm', storyboardId: 'b' },
      shot: shown,
      target: 'image',
      generation,
      references: [],
      areReferencesChosen: false,
      saveDirection,
      onSetDuration: () => {},
      onStarted: (...start) => told.push(start),
      onRefused: (shotId) => told.push([shotId, 'refused']),
    })
    return { ...making, show, follow }
  })
}
const taken = { success: true, data: { operation_id: 'o' }, message: '' }

test('a take is started once, for the shot that was shown when it was asked for', async () => {
  // Keeps the start of the first shot waiting in its save, which leaves time to show another shot
  // and write for it.
  const shotSaved = new EventEmitter()
  const hook = open(() => once(shotSaved, 'now'))
  await expect.poll(() => hook.current.ready).toBe(true)
  await act(async () => hook.current.setVariation('In the rain'))
  // Both calls come from the same render, where `busy` is still false. Only the ref in `useStarts`
  // can stop the second.
  await act(async () => {
    hook.current.generate()
    hook.current.generate()
  })
  expect(hook.current.busy).toBe(true)

  await act(async () => hook.current.show(shot('second')))
  await act(async () => hook.current.setVariation('At night'))
  await act(async () => shotSaved.emit('now'))
  await expect.poll(() => told.at(-1)).toEqual(['first', 'o', 'image'])
  // Whoever loads the window anew before the answer follows it by this.
  expect(told).toEqual([['first', started[0]?.idempotency_key, 'image', 'awaited'], told.at(-1)])
  expect(started.map(({ address }) => address)).toEqual(['/api/universes/u/movies/m/shots/first/generate'])
  // Spending the words clears them for 'first' alone, though 'second' is shown by then.
  expect(hook.current.variation).toBe('At night')

  await act(async () => hook.current.show(shot('first')))
  expect(hook.current.variation).toBe('')
  // A failure gives the words back to the shot that is shown, and only if its field is empty. So
  // 'first' has to be shown again before this.
  await act(async () => hook.current.follow({ operationId: 'o', mediaType: 'image', status: 'failed' }))
  expect(hook.current.variation).toBe('In the rain')
})

test('whoever is quicker than the shot’s settings waits for them, and a refused take leaves nothing behind', async () => {
  const refused = { success: false, message: 'Insufficient credits' }
  const hook = open(
    () => Promise.resolve(),
    () => Response.json(refused, { status: 402 }),
  )
  await expect.poll(() => hook.current.ready).toBe(true)
  await act(async () => hook.current.show(shot('slow')))
  // Accepted though `ready` is false, because the settings are still being read. The run then
  // waits for them itself, and 'gpt' below shows that it used what they said.
  await act(async () => hook.current.generate())
  await act(async () => hook.current.show(shot('first')))
  expect(started).toEqual([])
  await act(async () => settings.emit('read'))
  await expect.poll(() => told.at(-1)).toEqual(['slow', 'refused'])
  expect(started).toMatchObject([{ model: 'gpt', address: expect.stringContaining('/slow/') }])
})
