import { useState } from 'react'
import { useOneAtATime } from '@/frontend/lib/cache/use-one-at-a-time'

/** Work of which one runs at a time, with what became of the last. */
export function useAiWork<Values extends unknown[]>(work: (...values: Values) => Promise<unknown>) {
  const [isBusy, setBusy] = useState(false)
  const [failure, setFailure] = useState<unknown>()
  const run = useOneAtATime(async (...values: Values) => {
    setFailure(undefined)
    setBusy(true)
    await work(...values)
      .catch((error: unknown) => {
        console.error(error)
        setFailure(error)
      })
      .finally(() => setBusy(false))
  })
  return { isBusy, failure, run, forget: () => setFailure(undefined) }
}
