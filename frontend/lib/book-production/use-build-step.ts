import { useState } from 'react'
import { useOneAtATime } from '../cache/use-one-at-a-time'

/** What a production tab does at the moment, and why the last step failed. One step runs at a time. */
export function useBuildStep<Step extends string>() {
  const [running, setRunning] = useState<Step>()
  const [error, setError] = useState('')
  const run = useOneAtATime(
    /** `explain` gives the sentence that tells of a failure. */
    async (
      step: Step,
      work: () => Promise<void>,
      explain: (failure: unknown) => string | Promise<string>,
    ) => {
      setRunning(step)
      setError('')
      try {
        await work()
      } catch (failure) {
        console.error('Book production failed', failure)
        setError(await explain(failure))
      }
      setRunning(undefined)
    },
  )
  return { running, error, clearError: () => setError(''), run }
}
