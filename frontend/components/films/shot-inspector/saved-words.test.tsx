// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { act, cleanup, renderHook } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import { saveActingNotes } from '@/frontend/lib/films/shots/acting-notes'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useActingNotes } from './use-acting-notes'
import { useFollowedText } from './use-followed-text'

// The hooks ask for the session, so the tests give them one that is signed in.
vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))
afterEach(cleanup)

test('notes on acting reach their own shot when another one is shown at once', async () => {
  const sent = vi.fn()
  // Stands in for the server: it notes the shot's part of the path with the intents, and echoes
  // the intents back as stored.
  vi.stubGlobal('fetch', async (path: string, { body }: { body: string }) => {
    const { intents } = JSON.parse(body) as Shot & { intents: unknown }
    sent(path.split('/shots/')[1], intents)
    return Response.json({ success: true, data: { performance_intents: intents, semantic_version: 2 } })
  })
  const address = { universeId: 'u', projectId: 'm', storyboardId: 'b' }
  const shot: Shot = { id: 's1', scene_id: 'scene', semantic_version: 1 }
  const first = renderQueryHook(new QueryClient(), () => useActingNotes(address, shot))
  act(() => first.current.edit('mara', { action_note: 'waits' }))
  // A note of blanks alone, which must not show up in what is sent.
  act(() => first.current.edit('ben', { emotion_note: ' ' }))
  // Unmounts the hook while the edits still wait to be saved, as showing another shot would.
  cleanup()

  await saveActingNotes('s1')
  // Comparing the whole call list also proves that both edits led to a single request.
  expect(sent.mock.calls).toEqual([['s1/performance', [{ entity_id: 'mara', action_note: 'waits' }]]])
})

test('a field that nobody is editing follows what is stored', async () => {
  // The first save fails and later ones succeed.
  const save = vi.fn().mockRejectedValueOnce(new Error('Away.')).mockResolvedValue(undefined)
  const { result, rerender } = renderHook(({ stored }) => useFollowedText(stored, save), {
    initialProps: { stored: 'Night' },
  })
  act(() => result.current.type('Dusk'))
  // The stored text changes in mid-edit, and the typed text must win.
  rerender({ stored: 'Noon' })
  expect(result.current.value).toBe('Dusk')

  await act(() => result.current.leave())
  // After the failed save the typed words are still there; the next change of the stored text
  // replaces them.
  expect(result.current.value).toBe('Dusk')
  for (const stored of ['Suggested', 'Noon']) {
    rerender({ stored })
    expect(result.current.value).toBe(stored)
  }
})
