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

vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

const answers: Record<string, unknown> = {
  'video-model-capabilities': { models: [] },
  'image-model-capabilities': { models: [{ model: 'flux', label: 'FLUX' }] },
  'pricing-catalog': { entries: [] },
}

const shot = (id: string): Shot => ({ id, scene_id: 'x', semantic_version: 1, media: [] })

test('a take is started once, for the shot that was shown when it was asked for', async () => {
  const started: string[] = []
  const service = vi.fn(async (address: string) => {
    const name = address.split('/').at(-1) ?? ''
    if (name === 'generate') started.push(address)
    const data = name === 'generate' ? { operation_id: 'o' } : {}
    return Response.json(answers[name] ?? { success: true, data, message: '' })
  })
  vi.stubGlobal('fetch', service)
  const onStarted = vi.fn()
  const shotSaved = new EventEmitter()
  const saveDirection = () => once(shotSaved, 'now')
  const hook = renderQueryHook(new QueryClient(), () => {
    const [shown, show] = useState(shot('first'))
    const [generation, follow] = useState<ShotGenerationRecord>()
    const making = useShotGeneration({
      storyboard: { universeId: 'u', projectId: 'm', storyboardId: 'b' },
      shot: shown,
      target: 'image',
      generation,
      references: [],
      saveDirection,
      onSetDuration: () => {},
      onStarted,
    })
    return { ...making, show, follow }
  })
  await expect.poll(() => hook.current.ready).toBe(true)
  await act(async () => hook.current.setVariation('In the rain'))
  await act(async () => {
    hook.current.generate()
    hook.current.generate()
  })
  expect(hook.current.busy).toBe(true)

  await act(async () => hook.current.show(shot('second')))
  await act(async () => hook.current.setVariation('At night'))
  await act(async () => shotSaved.emit('now'))
  await expect.poll(() => onStarted.mock.calls).toEqual([['first', 'o', 'image']])
  expect(started).toEqual(['/api/universes/u/movies/m/shots/first/generate'])
  expect(hook.current.variation).toBe('At night')

  await act(async () => hook.current.show(shot('first')))
  expect(hook.current.variation).toBe('')
  await act(async () => hook.current.follow({ operationId: 'o', mediaType: 'image', status: 'failed' }))
  expect(hook.current.variation).toBe('In the rain')
})
