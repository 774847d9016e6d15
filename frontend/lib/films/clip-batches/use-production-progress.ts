/*
 * Keeps a page up to date on clips that are made elsewhere. A light query for the progress runs
 * all the time, and the heavier inspection of batches joins in only while a batch is running. Both
 * are condensed into one string, and a change of that string has the storyboard and the spending
 * read again.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect, useMemo, useRef } from 'react'
import { rereadWhenOpened } from '@/frontend/lib/cache/query-client'
import { rereadSpending } from '@/frontend/lib/making/generations/after-generation'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { keyframeStepErrorText } from '../keyframe-sheets/keyframe-step-error'
import { refreshStoryboard } from '../shots/cached-shots'
import { type StoryboardAddress, storyboardPath } from '../shots/direct-shot-addresses'
import { directShotKeys } from '../shots/direct-shot-keys'
import { directShotFetch } from '../shots/direct-shot-request'
import { clipsBeingMade } from './clips-being-made'
import type { ProductionProgress } from './production-progress'
import { useBatchInspection } from './use-clip-batches'

/**
 * Leaves model and settings open, so each Shot is inspected as it is.
 */
const asSaved = { model: '', settings: {} }

/** How far a sequence has come, and which of its Shots a batch is filming. */
export function useProductionProgress(address: StoryboardAddress) {
  const { isSignedIn } = useSessionGate()
  const { universeId, projectId, storyboardId } = address
  const { data: progress } = useQuery({
    queryKey: directShotKeys.productionProgress(universeId, projectId, storyboardId),
    queryFn: () =>
      directShotFetch<ProductionProgress>(
        `${storyboardPath(address)}/production-progress`,
        undefined,
        keyframeStepErrorText,
      ),
    staleTime: 0,
    refetchInterval: 10_000,
    enabled: isSignedIn,
  })
  // Counts as not running until the first answer is there.
  const isRunning = progress?.batch_running ?? false
  const { data: inspection } = useBatchInspection(address, isRunning, asSaved)
  // A query that is switched off keeps its last data. Without this check, Shots would go on
  // showing clips as under way after their batch has ended.
  const batches = isRunning ? inspection?.batches : undefined
  const beingMade = useMemo(() => clipsBeingMade(batches), [batches])
  // For example "b,2,true,shot1" while one clip is being made and "b,3,true" once it waits for a
  // review.
  const state = [progress?.batch_id, progress?.ready_clips, isRunning, ...Object.keys(beingMade)].join()
  // Undefined until progress has loaded, so that loading isn't taken for the first state.
  useRereadAfter(progress && state, address)
  return { progress, beingMade }
}

/** Clips arrive without a change of this page. `state` tells of them: whenever it changes, all that may show them is read again. */
function useRereadAfter(state: string | undefined, address: StoryboardAddress): void {
  const client = useQueryClient()
  const { universeId, projectId, storyboardId } = address
  // A ref, because noting the state must not render again.
  const known = useRef<string>(undefined)
  useEffect(() => {
    if (!state || known.current === state) return
    // The first state is only what later ones are compared with. Nothing is read again for it.
    const isFirst = known.current === undefined
    known.current = state
    if (isFirst) return
    // Put together from the ids so that the effect depends on three strings and not on an address
    // object that may be new with each render.
    refreshStoryboard(client, { universeId, projectId, storyboardId })
    rereadWhenOpened()
    rereadSpending()
  }, [client, state, universeId, projectId, storyboardId])
}
