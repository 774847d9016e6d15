// @vitest-environment jsdom
import { QueryClientProvider } from '@tanstack/react-query'
import { act, renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { queryClient } from '@/frontend/lib/cache/query-client'
import { useCollectionLinks } from './use-collection-links'

test('a click counts at once, outlives the next drawing, and is undone when it fails', async () => {
  // Handed out in order: the first toggle succeeds, the second fails with a 404.
  const answers = [Response.json({}), Response.json({ message: 'Gone.' }, { status: 404 })]
  vi.stubGlobal('fetch', async () => answers.shift())
  const onChange = vi.fn()
  const { result, rerender } = renderHook(
    // Callers hand over a new list each time.
    () => useCollectionLinks({ mediaId: 'm', linkedIds: ['a'], onChange }),
    { wrapper: ({ children }) => <QueryClientProvider client={queryClient}>{children}</QueryClientProvider> },
  )
  const toggle = async (id: string) => {
    let done: Promise<unknown> = Promise.resolve()
    // The callback returns nothing, so act draws the new ids without waiting for the answer; the
    // promise is kept for later.
    act(() => void (done = result.current.toggle(id)))
    rerender()
    // Read after a drawing with a fresh but equal list, which mustn't reset the ids.
    const meanwhile = result.current.linkedIds
    await act(() => done)
    return [meanwhile, result.current.linkedIds]
  }
  expect(await toggle('b')).toEqual([
    ['a', 'b'],
    ['a', 'b'],
  ])
  // Taking "a" out shows at once, and the 404 brings back both in their old order.
  expect(await toggle('a')).toEqual([['b'], ['a', 'b']])
  // The failed removal isn't reported to the caller.
  expect(onChange.mock.calls).toEqual([[['a', 'b']]])
})
