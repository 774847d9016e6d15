/*
 * Reads the history of generations, single generations and spending figures, and cancels a
 * generation. The queries share one first key part, so a single invalidation after a cancellation
 * reaches them all. Lists and single generations are asked for again at intervals while something
 * is under way, and the polling stops by itself once nothing is. Each request checks first that
 * the person is signed in.
 */
import { keepPreviousData, useMutation, useQuery } from '@tanstack/react-query'
import { apiPath, withQuery } from '@/frontend/lib/api/api-client'
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import { changeRecord, saidIn } from '@/frontend/lib/api/record-request'
import { defaultQueryOptions } from '@/frontend/lib/cache/default-query-options'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { listIn, withTexts } from '@/frontend/lib/values/stored-values'
import type { AiGeneration, GenerationPage, GenerationStats } from './ai-generation'
import { isUnderWay } from './generation-outcome'

export interface GenerationFilters {
  page?: number
  pageSize?: number
  timeFilter?: string
  typeFilter?: string
  statusFilter?: string
  promptTemplateKey?: string
  hasResults?: boolean
  enabled?: boolean
}

const historyPath = '/api/ai/generations'
const historyKey = 'ai-generations'

/**
 * An answer counts as fresh for 30 seconds and stays cached for five minutes after its last use. A
 * failed read is tried twice more, a second apart; the single generation lowers that to one more
 * try.
 */
const historyOptions = {
  ...defaultQueryOptions,
  staleTime: 30_000,
  gcTime: 5 * 60_000,
  retry: 2,
  retryDelay: 1000,
}

/**
 * Both the list and the single read pass their rows through here, so a generation has the same
 * form in the cache whichever of them fetched it.
 */
const readGeneration = (generation: AiGeneration): AiGeneration => ({
  ...withTexts(generation, ['operation', 'model', 'prompt', 'result_url']),
  result_urls: listIn(generation.result_urls),
})

/**
 * The whole filter object is part of the key, so each combination of filters has its own cache
 * entry, and a call without filters uses the entry for `{}`.
 */
export function useAiGenerations(filters: GenerationFilters = {}) {
  const { isSignedIn, requireSignedIn } = useSessionGate()
  const { page, pageSize, timeFilter, typeFilter, statusFilter, promptTemplateKey, hasResults } = filters
  return useQuery({
    ...historyOptions,
    queryKey: [historyKey, filters],
    async queryFn() {
      // `enabled` holds back automatic fetches only; a manual refetch still runs this function, so
      // the check is made here again.
      requireSignedIn('view AI generations')
      const path = withQuery(historyPath, {
        page,
        pageSize,
        timeFilter,
        type: typeFilter,
        status: statusFilter,
        promptTemplateKey,
        hasResults: hasResults || undefined,
      })
      const answer = await fetchWithTimeout<Partial<GenerationPage>>(path, {}, 10_000)
      // An answer without generations becomes an empty list, which the polling check below relies
      // on when it calls `some`.
      return { ...answer, generations: (answer.generations ?? []).map(readGeneration) } as GenerationPage
    },
    enabled: isSignedIn && filters.enabled !== false,
    // One unfinished row keeps the whole list polling. Before the first data, or once all rows
    // have ended, the value is falsy and no timer runs.
    refetchInterval: ({ state }) => state.data?.generations.some(isUnderWay) && 15_000,
  })
}

export function useAiGeneration(id: string | undefined) {
  const { isSignedIn, requireSignedIn } = useSessionGate()
  return useQuery({
    ...historyOptions,
    queryKey: [historyKey, 'detail', id],
    async queryFn() {
      requireSignedIn('view this generation')
      // A manual refetch can get here without an id although the query is disabled; it then fails
      // instead of asking for a wrong path.
      if (!id) throw new Error('Missing generation id')
      return readGeneration(await fetchWithTimeout<AiGeneration>(historyPath + apiPath`/${id}`, {}, 10_000))
    },
    enabled: isSignedIn && Boolean(id),
    retry: 1,
    // The list from which it is opened may tell already that it has ended.
    refetchOnMount: ({ state }) => (state.data && isUnderWay(state.data) ? 'always' : state.isInvalidated),
    refetchInterval: ({ state }) => state.data && isUnderWay(state.data) && 10_000,
  })
}

/** What was spent, on everything or on one type. */
export function useAiGenerationStats(type?: string) {
  const { isSignedIn, requireSignedIn } = useSessionGate()
  // No type and an empty type share the entry named `all`.
  return useQuery({
    ...historyOptions,
    queryKey: [historyKey, 'stats', type || 'all'],
    async queryFn() {
      requireSignedIn('view generation stats')
      const path = withQuery(`${historyPath}/stats`, { type })
      const stats = await fetchWithTimeout<GenerationStats>(path, {}, 10_000)
      return { ...stats, byOperation: stats.byOperation.map((row) => withTexts(row, ['operation'])) }
    },
    enabled: isSignedIn,
    // The page would jump each time that the type changes.
    placeholderData: keepPreviousData,
  })
}

interface Cancellation {
  generation: Pick<AiGeneration, 'id' | 'operation' | 'model'>
  requestId?: string
  model?: string
}

/**
 * Cancels by one of two routes. A video with a request id is stopped at the provider; anything
 * else, including a video that has no request id yet, only has its status set to canceled. The
 * model of the generation is used unless the caller names another.
 */
export function useCancelAiGeneration() {
  const { requireSignedIn } = useSessionGate()
  return useMutation({
    async mutationFn({ generation, requestId, model = generation.model }: Cancellation) {
      requireSignedIn('cancel generations')
      // Only the provider can stop a video that it is rendering.
      const isWithProvider = generation.operation === 'video_generation' && requestId
      const failure = saidIn([], 'Failed to cancel generation')
      return isWithProvider
        ? changeRecord('/api/ai/cancel-video', { method: 'POST', body: { requestId, model }, failure })
        : changeRecord(historyPath + apiPath`/${generation.id}/status`, {
            method: 'PUT',
            body: { status: 'canceled' },
            failure,
          })
    },
    // The promise is returned so that the mutation stays pending until the active queries have
    // been read again. Keys match by their beginning, so lists, details and stats are all
    // refreshed.
    onSuccess: (_answer, _input, _shown, { client }) =>
      Promise.all(
        // What was set aside for it goes back.
        [historyKey, 'credit-balance'].map((key) => client.invalidateQueries({ queryKey: [key] })),
      ),
  })
}
