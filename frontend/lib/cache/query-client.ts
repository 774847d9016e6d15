import { MutationCache, notifyManager, QueryClient } from '@tanstack/react-query'

// A button is switched off before a second press can reach it. By a timer, both presses of a double click would count.
notifyManager.setScheduler(queueMicrotask)

/** The Studio's only copy of server data. */
export const queryClient = new QueryClient({
  mutationCache: new MutationCache({
    onSuccess() {
      rereadWhenOpened()
      // The home page gathers from every kind of record, so any change may show there.
      void queryClient.invalidateQueries({ queryKey: ['studio', 'home'] })
    },
    // What the change itself has written into the cache meanwhile passes for new, beside it all that is old.
    onSettled(_answer, failure) {
      if (!failure) rereadWhenOpened()
    },
  }),
  defaultOptions: {
    // Requests go to the Studio's own origin, which answers without a network too. Held back, a list would
    // look empty and a change saved.
    mutations: { networkMode: 'always' },
    queries: {
      networkMode: 'always',
      refetchOnReconnect: true,
      staleTime: 30_000,
      gcTime: 30 * 60_000,
      retry: 1,
      refetchOnWindowFocus: false,
    },
  },
})

/**
 * Any change may have made old what no screen shows now, so that is read again when it next opens. A change by
 * `useMutation` sees to it; whoever saves in another way calls this after every success.
 */
export function rereadWhenOpened(): void {
  const cache = queryClient.getQueryCache()
  // An answer under way may be older than the change, and would pass for new. Only where an open page shows
  // something already, the change itself can ask anew: a first answer is always waited for.
  for (const query of cache.findAll({ fetchStatus: 'fetching' })) {
    if (query.isActive() && query.state.data !== undefined) continue
    const { queryKey } = query
    query.fetch().then(
      () => queryClient.invalidateQueries({ queryKey, exact: true }),
      () => {},
    )
  }
  void queryClient.invalidateQueries({ type: 'inactive', refetchType: 'none' })
}

const listeners = new Set<() => void>()

/**
 * For changes from outside, such as Ravo's: what the open page shows is read again too. Forms keep what is typed in
 * them; an editor with a copy of its own hears of it by `onRereadEverything`, and decides itself.
 */
export async function rereadEverything(): Promise<void> {
  rereadWhenOpened()
  for (const listener of listeners) listener()
  await queryClient.invalidateQueries({ type: 'active' })
}

/** Gives the way to stop listening. */
export function onRereadEverything(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}
