import { useRef, useState } from 'react'
import { isConflict } from '@/frontend/lib/api/request-error'
import type { AtlasJob, SetBuildScope } from './set-job'
import type { AtlasJobRequest, AtlasTaskRequest, PendingAtlasQuote } from './set-job-request'
import { requestQuote } from './set-requests'
import { useStartSetJob } from './use-set-jobs'

export interface SetOrders {
  /** Does what somebody asked for, unless something else is under way, and tells whether it was done. */
  run: (work: () => Promise<unknown>) => Promise<boolean>
  isBusy: boolean
  /** Why the last request came to nothing. */
  error: unknown
  /** A price that waits for the person's answer. */
  quote: PendingAtlasQuote | undefined
  askPrice: (task: AtlasTaskRequest) => Promise<boolean>
  confirm: () => Promise<boolean>
  drop: () => void
}

/** What somebody asks of the service on the way to a set: one thing at a time, and nothing without its price. */
export function useSetOrders(
  scope: SetBuildScope,
  onStarted: (job: AtlasJob, request: AtlasJobRequest) => void,
): SetOrders {
  const start = useStartSetJob(scope)
  const isRunning = useRef(false)
  const [isBusy, setBusy] = useState(false)
  const [error, setError] = useState<unknown>()
  const [quote, setQuote] = useState<PendingAtlasQuote>()

  const run = async (work: () => Promise<unknown>) => {
    if (isRunning.current) return false
    isRunning.current = true
    setBusy(true)
    setError(undefined)
    try {
      await work()
      return true
    } catch (failure) {
      setError(failure)
      return false
    } finally {
      isRunning.current = false
      setBusy(false)
    }
  }
  /** The service starts nothing for an old price. The person then sees the new one, beside the reason. */
  const renewPrice = async (refused: PendingAtlasQuote) => {
    const renewed = await requestQuote(refused.request)
    if (renewed.user_usd !== refused.user_usd) setQuote(renewed)
  }

  return {
    run,
    isBusy,
    error,
    quote,
    askPrice: (task) => run(async () => setQuote(await requestQuote({ ...scope, ...task }))),
    async confirm() {
      if (!quote) return false
      const isStarted = await run(async () => {
        try {
          onStarted(await start.mutateAsync(quote), quote.request)
        } catch (failure) {
          if (isConflict(failure)) await renewPrice(quote)
          throw failure
        }
      })
      // Only now can the button that asked for the price take the focus back.
      if (isStarted) setQuote(undefined)
      return isStarted
    },
    drop() {
      setQuote(undefined)
      setError(undefined)
    },
  }
}
