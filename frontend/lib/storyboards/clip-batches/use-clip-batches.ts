/*
 * Polls the clip batches of a storyboard while they are open, and runs the actions that change
 * them. An action posts its request, then has the cached queries that depend on it read again
 * before it ends. Clips also finish on the server in between, so the polled amounts are watched
 * too, and a change in them refreshes the storyboard and the spending.
 */
import { keepPreviousData, type QueryClient, useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect, useRef, useState } from 'react'
import { rereadWhenOpened } from '@/frontend/lib/cache/query-client'
import { errorText } from '@/frontend/lib/errors/humanize'
import { rereadSpending } from '@/frontend/lib/generations/after-generation'
import { text } from '@/frontend/lib/language/text'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { refreshStoryboard } from '../cached-shots'
import { type StoryboardAddress, storyboardPath } from '../direct-shot-addresses'
import { directShotKeys } from '../direct-shot-keys'
import { directShotFetch } from '../direct-shot-request'
import { keyframeStepErrorText } from '../keyframe-sheets/keyframe-step-error'
import type { ClipBatchEntry, ClipBatchInspection, ClipBatchOptions } from './clip-batch'

/**
 * Milliseconds between two polls.
 */
const interval = 4000

/** What each action takes. All answer with the batch as it is then. */
export interface ClipBatchActions {
  preview: ClipBatchOptions & { shot_ids: readonly string[] }
  start: { id: string }
  'cancel-queued': { id: string }
  approve: { id: string; item_ids: readonly string[] }
}

/** The batches of a sequence, and what a batch with these options would make of its Shots. */
export function useClipBatches(
  universeId: string,
  projectId: string,
  storyboardId: string,
  open: boolean,
  options: ClipBatchOptions,
) {
  const client = useQueryClient()
  const { isSignedIn } = useSessionGate()
  const address = { universeId, projectId, storyboardId }
  // The name becomes the last part of the path, so the keys of `ClipBatchActions` have to match
  // what the server calls its actions.
  const ask = <Answer>(name: string, body: object) =>
    directShotFetch<Answer>(
      `${storyboardPath(address)}/clip-batches/${name}`,
      { method: 'POST', body },
      keyframeStepErrorText,
    )

  // The options are part of the key, so each choice of them has its own answer. Until a new one
  // arrives the previous answer stays on show.
  const query = useQuery({
    queryKey: [...directShotKeys.clipBatches(universeId, projectId, storyboardId), options],
    queryFn: () => ask<ClipBatchInspection>('inspect', options),
    enabled: isSignedIn && open,
    staleTime: 0,
    refetchOnMount: true,
    refetchInterval: interval,
    placeholderData: keepPreviousData,
  })
  // A cost that moves from held to spent turns "a:2:0:0" into "a:0:2:0", and that sets off the
  // refresh.
  useRereadAfter(spendingIn(query.data), address)

  // The ref changes at once, while the state waits for the next render; two clicks within one
  // render would both get past the state.
  const isBusy = useRef(false)
  const [busy, setBusy] = useState(false)
  const [error, setError] = useState('')

  /** One at a time. Ends when everything on the page shows what it has changed. */
  async function action<Name extends keyof ClipBatchActions>(
    name: Name,
    body: ClipBatchActions[Name],
    /** Comes first, as part of the action. */
    prepare?: () => Promise<void>,
  ): Promise<ClipBatchEntry> {
    // This throws before the `try`, so a refused call neither clears the flag of the running
    // action nor replaces its error.
    if (isBusy.current) throw new Error(text('A batch action is already in progress.'))
    isBusy.current = true
    setBusy(true)
    setError('')
    try {
      // When this fails, nothing is posted, and the failure is shown like one of the action
      // itself.
      await prepare?.()
      const answer = await ask<ClipBatchEntry>(name, body)
      rereadWhenOpened()
      await rereadBatches(client, address)
      return answer
    } catch (failure) {
      setError(errorText(failure) || text('Could not complete this step.'))
      // The error is kept for display and also thrown, so a caller has to catch it.
      throw failure
    } finally {
      isBusy.current = false
      setBusy(false)
    }
  }
  return { query, action, busy, error }
}

async function rereadBatches(client: QueryClient, address: StoryboardAddress): Promise<void> {
  const { universeId, projectId, storyboardId } = address
  const sequence = [universeId, projectId, storyboardId] as const
  // The key of the batches comes without options here and matches by its beginning, so the answers
  // for all options are invalidated.
  for (const queryKey of [
    directShotKeys.productionProgress(...sequence),
    ['credit-balance'],
    directShotKeys.clipBatches(...sequence),
    directShotKeys.storyboard(...sequence),
  ]) {
    // Each of these waits for the queries in use to be fetched again, which keeps the action busy
    // until then.
    await client.invalidateQueries({ queryKey })
  }
}

/** Changes with every clip that begins or ends. */
const spendingIn = (inspection: ClipBatchInspection | undefined) =>
  inspection?.batches
    .map(({ batch: { id, held_usd, spent_usd, returned_usd } }) =>
      [id, held_usd, spent_usd, returned_usd].join(':'),
    )
    .join()

/** Clips arrive without a change of this page. `state` tells of them: whenever it changes, all that may show them is read again. */
export function useRereadAfter(state: string | undefined, address: StoryboardAddress): void {
  const client = useQueryClient()
  const { universeId, projectId, storyboardId } = address
  // What was seen last, kept in a ref so that noting it causes no render.
  const known = useRef<string>(undefined)
  useEffect(() => {
    if (!state || known.current === state) return
    // The first state is only something to compare with: it tells of no change yet.
    const isFirst = known.current === undefined
    known.current = state
    if (isFirst) return
    refreshStoryboard(client, { universeId, projectId, storyboardId })
    rereadWhenOpened()
    rereadSpending()
  }, [client, state, universeId, projectId, storyboardId])
}
