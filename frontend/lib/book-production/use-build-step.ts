import { useMutation, useMutationState } from '@tanstack/react-query'
import { useState } from 'react'
import { useOneAtATime } from '../cache/use-one-at-a-time'

interface Task<Step> {
  step: Step
  work: () => Promise<void>
}

/**
 * What the production of a book does at the moment, and why its last step failed. One step runs at a time; it goes on
 * when its tab is left, and whoever comes back finds it at work.
 */
export function useBuildStep<Step extends string>(bookId: string) {
  const mutationKey = ['book-production', bookId]
  const { mutateAsync } = useMutation({ mutationKey, mutationFn: ({ work }: Task<Step>) => work() })
  const [running] = useMutationState({
    filters: { mutationKey, status: 'pending' },
    select: ({ state }) => (state.variables as Task<Step>).step,
  })
  const [error, setError] = useState('')
  const run = useOneAtATime(
    /** `explain` gives the sentence that tells of a failure. */
    async (
      step: Step,
      work: () => Promise<void>,
      explain: (failure: unknown) => string | Promise<string>,
    ) => {
      setError('')
      // It may have changed much before it failed, so all that is cached counts as old in any case.
      await mutateAsync({
        step,
        work: () =>
          work().catch(async (failure: unknown) => {
            console.error('Book production failed', failure)
            setError(await explain(failure))
          }),
      })
    },
  )
  return { running, error, clearError: () => setError(''), run }
}
