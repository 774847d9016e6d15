import { MutationCache, QueryClient } from '@tanstack/react-query'

/** The Studio's only copy of server data. */
export const queryClient = new QueryClient({
  mutationCache: new MutationCache({
    // The home page gathers from every kind of record, so any change may show there.
    onSuccess: () => void queryClient.invalidateQueries({ queryKey: ['studio', 'home'] }),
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
