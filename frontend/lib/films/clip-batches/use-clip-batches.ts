/*
 * Reads the batches of a sequence and carries out what somebody does with them. useBatchInspection
 * polls the service while it is wanted. useClipBatches builds on it and lets one action through at
 * a time: it posts the action, then has everything that depends on it read again before the action
 * ends. A failed start is checked against the batches read afterwards, since the service may have
 * begun it all the same.
 */
import { keepPreviousData, type QueryClient, useQuery, useQueryClient } from '@tanstack/react-query'
import { useRef, useState } from 'react'
import { rereadWhenOpened } from '@/frontend/lib/cache/query-client'
import { text } from '@/frontend/lib/language/text'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { keyframeStepErrorText, stepFailure } from '../keyframe-sheets/keyframe-step-error'
import { type StoryboardAddress, storyboardPath } from '../shots/direct-shot-addresses'
import { directShotKeys } from '../shots/direct-shot-keys'
import { directShotFetch } from '../shots/direct-shot-request'
import type { ClipBatchEntry, ClipBatchInspection, ClipBatchOptions } from './clip-batch'

/**
 * In milliseconds.
 */
const interval = 4000

/** What each action takes. All answer with the batch as it is then. */
export interface ClipBatchActions {
  preview: ClipBatchOptions & { shot_ids: readonly string[] }
  start: { id: string }
  'cancel-queued': { id: string }
  approve: { id: string; item_ids: readonly string[] }
}

/**
 * `name` becomes the last part of the address, so the keys of ClipBatchActions are also the names
 * of the service's routes.
 */
function askForBatches<Answer>(address: StoryboardAddress, name: string, body: object): Promise<Answer> {
  return directShotFetch<Answer>(
    `${storyboardPath(address)}/clip-batches/${name}`,
    { method: 'POST', body },
    (refusal, status) => keyframeStepErrorText(refusal, status, 'clips'),
  )
}

/** All batches of a sequence, and what one with these options would make of its Shots. */
export function useBatchInspection(address: StoryboardAddress, isWanted: boolean, options: ClipBatchOptions) {
  const { isSignedIn } = useSessionGate()
  const { universeId, projectId, storyboardId } = address
  // The options are part of the key, so each choice has its own cache entry. The former answer
  // stays in view while the next one loads, and may for that moment belong to other options.
  return useQuery({
    queryKey: [...directShotKeys.clipBatches(universeId, projectId, storyboardId), options],
    queryFn: () => askForBatches<ClipBatchInspection>(address, 'inspect', options),
    enabled: isSignedIn && isWanted,
    staleTime: 0,
    refetchOnMount: true,
    refetchInterval: interval,
    placeholderData: keepPreviousData,
  })
}

/** What somebody sees and does in the dialog of batches. */
export function useClipBatches(
  universeId: string,
  projectId: string,
  storyboardId: string,
  open: boolean,
  options: ClipBatchOptions,
) {
  const client = useQueryClient()
  const address = { universeId, projectId, storyboardId }
  const query = useBatchInspection(address, open, options)

  // The ref locks at once, while the state only shows after the next render. With the state alone,
  // two quick clicks could both get through.
  const isBusy = useRef(false)
  const [busy, setBusy] = useState(false)
  const [failure, setFailure] = useState<{ text: string; started?: string }>()

  /** One at a time. Ends when everything on the page shows what it has changed. */
  async function action<Name extends keyof ClipBatchActions>(
    name: Name,
    body: ClipBatchActions[Name],
    /** Comes first, as part of the action. */
    prepare?: () => Promise<void>,
  ): Promise<ClipBatchEntry> {
    // Thrown before the `try`, so that the refused call neither releases the lock of the running
    // one nor replaces its failure.
    if (isBusy.current) throw new Error(text('A batch action is already in progress.'))
    isBusy.current = true
    setBusy(true)
    setFailure(undefined)
    try {
      // If this fails, the action itself is never sent.
      await prepare?.()
      const answer = await askForBatches<ClipBatchEntry>(address, name, body)
      rereadWhenOpened()
      // Awaited, so that `busy` lasts until the new state has been read.
      await rereadBatches(client, address)
      return answer
    } catch (reason) {
      // Only a start is remembered by its batch. The failure of another action stays until the
      // next action begins.
      const started = name === 'start' && 'id' in body ? body.id : undefined
      // Read before the failure is set, so that a start that did get through doesn't flash an
      // error.
      if (started) await rereadBatches(client, address)
      setFailure({ text: stepFailure(reason), started })
      throw reason
    } finally {
      isBusy.current = false
      setBusy(false)
    }
  }
  // Its answer may have been lost.
  const hasBegun = query.data?.batches.some(
    ({ batch }) => batch.id === failure?.started && batch.status !== 'draft',
  )
  // The failure is hidden, not cleared, once its batch is no longer a draft. A later poll can
  // bring that about too.
  return { query, action, busy, error: (!hasBegun && failure?.text) || '' }
}

/**
 * Invalidating goes by the beginning of a key, so the key of the batches without options reaches
 * the inspections for all options. Each step waits until the queries in use have been fetched
 * again.
 */
async function rereadBatches(client: QueryClient, address: StoryboardAddress): Promise<void> {
  const { universeId, projectId, storyboardId } = address
  const sequence = [universeId, projectId, storyboardId] as const
  for (const queryKey of [
    directShotKeys.productionProgress(...sequence),
    ['credit-balance'],
    directShotKeys.clipBatches(...sequence),
    directShotKeys.storyboard(...sequence),
  ]) {
    await client.invalidateQueries({ queryKey })
  }
}
