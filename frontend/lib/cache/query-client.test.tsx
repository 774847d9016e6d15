// @vitest-environment jsdom
import { useMutation, useQuery } from '@tanstack/react-query'
import { cleanup, waitFor } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { defaultQueryOptions } from './default-query-options'
import { onRereadEverything, queryClient, rereadEverything, rereadWhenOpened } from './query-client'
import { renderQueryHook } from './render-query-hook'

const scenes = ['scenes', 'u', 'm']
const cuts = ['cuts', 'u', 'm']

// The tests share the module's one client, so an entry or its invalidated mark would otherwise
// carry over into the next test.
afterEach(() => {
  cleanup()
  queryClient.clear()
})

function open(queryKey: string[], read: () => Promise<string>) {
  return renderQueryHook(queryClient, () => useQuery({ ...defaultQueryOptions, queryKey, queryFn: read }))
}

test('what a change may have made old is read again when it next opens, and not before', async () => {
  queryClient.setQueryData(scenes, 'with the old name')
  queryClient.setQueryData(cuts, 'old')
  const readCuts = vi.fn(async () => 'new')
  // With a hook mounted on it, `cuts` counts as active, while `scenes` has no observer and is
  // inactive. The test rests on this difference.
  const shown = open(cuts, readCuts)

  // The cache-wide `onSuccess` marks `scenes` as old first, then this hook's own `onSuccess`
  // writes into it, which removes the mark. The cache-wide `onSettled` runs after both and sets it
  // again; without that, the entry would pass for new below.
  const rename = renderQueryHook(queryClient, () =>
    useMutation({
      mutationFn: async (name: string) => name,
      // Writing one field into an entry says nothing of its others.
      onSuccess: () => void queryClient.setQueryData(scenes, (old: string) => `${old}, reordered`),
    }),
  )
  await rename.current.mutateAsync('Mara')
  const readScenes = vi.fn(async () => 'with the new name')
  expect(readCuts).not.toHaveBeenCalled()
  expect(shown.current.data).toBe('old')

  const opened = open(scenes, readScenes)
  await waitFor(() => expect(opened.current.data).toBe('with the new name'))
  expect(readScenes).toHaveBeenCalledOnce()
})

test('a change that failed leaves the cache trusted', async () => {
  queryClient.setQueryData(scenes, 'shown')
  const change = renderQueryHook(queryClient, () =>
    useMutation({ mutationFn: () => Promise.reject(new Error('Refused.')) }),
  )
  await expect(change.current.mutateAsync()).rejects.toThrow('Refused.')
  // Neither cache-wide callback marks anything here: `onSuccess` isn't called, and `onSettled`
  // stops at the failure.
  expect(queryClient.getQueryState(scenes)?.isInvalidated).toBe(false)
})

test('an answer that was under way during the change does not pass for new', async () => {
  let answer: ((text: string) => void) | undefined
  const read = () => new Promise<string>((resolve) => (answer = resolve))
  // Fetched without a hook, so the query is inactive and has no data yet when the change comes.
  const ahead = queryClient.fetchQuery({ queryKey: scenes, queryFn: read })
  rereadWhenOpened()
  answer?.('from before')
  // Whoever waits for the running read still gets its answer. The mark is set after that answer
  // has arrived, because a successful answer would wipe out an earlier one.
  await expect(ahead).resolves.toBe('from before')
  await waitFor(() => expect(queryClient.getQueryState(scenes)?.isInvalidated).toBe(true))
})

test('a list that an open page was still waiting for during the change is read again', async () => {
  let answer: ((text: string) => void) | undefined
  // Each call replaces `answer`, so the first `answer` below settles the first read and the next
  // one the second.
  const read = vi.fn(() => new Promise<string>((resolve) => (answer = resolve)))
  const shown = open(scenes, read)
  rereadWhenOpened()
  answer?.('without the new scene')
  // The query is active but has no data, so it isn't skipped. Marking it once the first answer is
  // in makes an active query read again, hence two calls.
  await waitFor(() => expect(read).toHaveBeenCalledTimes(2))
  answer?.('with the new scene')
  await waitFor(() => expect(shown.current.data).toBe('with the new scene'))
})

test('after a change from outside the open page is read again at once, and editors are told', async () => {
  queryClient.setQueryData(scenes, 'old')
  queryClient.setQueryData(cuts, 'old')
  const shown = open(cuts, async () => 'new')
  const told = vi.fn<() => void>()
  const stop = onRereadEverything(told)
  await rereadEverything()
  stop()
  await waitFor(() => expect(shown.current.data).toBe('new'))
  // Nothing shows `scenes`, so it is marked but not read: its old value stays until it is next
  // opened.
  expect(queryClient.getQueryState(scenes)?.isInvalidated).toBe(true)
  // Comes after `stop()`, so the listener must not hear of this second round.
  await rereadEverything()
  expect(told).toHaveBeenCalledOnce()
})
