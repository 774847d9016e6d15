import { useMutation, useMutationState, useQueryClient } from '@tanstack/react-query'
import { useCallback, useEffect, useMemo } from 'react'
import { useOneAtATime } from '@/frontend/lib/cache/use-one-at-a-time'

interface Task<Step> {
  step: Step
  /** Answers with the sentence that tells why it failed, or with none. */
  work: () => Promise<string>
}

/**
 * What the production of a book does at the moment, and why its last step failed. One step runs at a time; it goes on
 * when its tab is left, and whoever comes back finds it at work, or why it has failed meanwhile.
 */
export function useBuildStep<Step extends string>(bookId: string) {
  const mutationKey = useMemo(() => ['book-production', bookId], [bookId])
  const { mutateAsync } = useMutation({ mutationKey, mutationFn: ({ work }: Task<Step>) => work() })
  const last = useMutationState({
    filters: { mutationKey },
    select: ({ state: { status, variables, data } }) => ({
      running: status === 'pending' ? (variables as Task<Step>).step : undefined,
      error: typeof data === 'string' ? data : '',
    }),
  }).at(-1)

  const steps = useQueryClient().getMutationCache()
  const clearError = useCallback(() => {
    const ended = steps.findAll({ mutationKey, predicate: ({ state }) => state.status !== 'pending' })
    for (const step of ended) steps.remove(step)
  }, [steps, mutationKey])
  // Whoever leaves has read it.
  useEffect(() => clearError, [clearError])

  const run = useOneAtATime(
    /** `explain` gives the sentence that tells of a failure. */
    async (
      step: Step,
      work: () => Promise<void>,
      explain: (failure: unknown) => string | Promise<string>,
    ) => {
      // It may have changed much before it failed, so all that is cached counts as old in any case.
      await mutateAsync({
        step,
        work: () =>
          work().then(
            () => '',
            (failure: unknown) => {
              console.error('Book production failed', failure)
              return explain(failure)
            },
          ),
      })
    },
  )
  return { running: last?.running, error: last?.error ?? '', clearError, run }
}
