/*
 * Reads and changes the plans of a storyboard through the query cache. The list, a single plan and
 * its removed shots are cached under separate keys, and the reading hooks wait until somebody is
 * signed in. Changes are posted through one shared mutation hook. The refresh functions mark the
 * matching entries as outdated, so that queries in use load again.
 */
import { type QueryClient, useQuery } from '@tanstack/react-query'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import type { StoryboardAddress } from '../shots/direct-shot-addresses'
import { useShotChange } from '../shots/use-shot-change'
import type {
  ArchivedShot,
  ContextFinding,
  SequencePlanProposal,
  SequencePlanRevision,
} from './sequence-plan'
import { sequencePlanFetch, sequencePlanPath, sequencePlansPath } from './sequence-plan-request'

/**
 * Invalidation matches keys by their beginning, so a shorter key reaches every longer one that
 * starts with it. Reads and refreshes must take their keys from here, or a refresh would miss what
 * was cached.
 */
const planKeys = {
  list: (storyboardId: string) => ['sequence-plans', storyboardId],
  plan: (planId: string) => ['sequence-plan', planId],
  /** Without an id, those of all plans. */
  removedShots: (...planId: string[]) => ['sequence-plan-removed-shots', ...planId],
}

export interface SequencePlanDetail {
  proposal: SequencePlanProposal
  /** The newest first. */
  revisions: SequencePlanRevision[]
  context_findings: ContextFinding[]
}

export function useSequencePlanList(storyboard: StoryboardAddress) {
  const { isSignedIn } = useSessionGate()
  // The list counts as fresh for ten seconds, so a component mounted within that time uses the
  // cache. Invalidating it overrides this.
  return useQuery({
    queryKey: planKeys.list(storyboard.storyboardId),
    queryFn: async () => {
      const path = sequencePlansPath(storyboard)
      // The service wraps the list in an object; the cache holds the bare array.
      return (await sequencePlanFetch<{ items: Pick<SequencePlanProposal, 'id' | 'status'>[] }>(path)).items
    },
    staleTime: 10_000,
    enabled: isSignedIn,
  })
}

/**
 * The id may be left out while no plan is chosen: hooks cannot be called conditionally, so the
 * query stays disabled instead.
 */
export function useSequencePlan(storyboard: StoryboardAddress, planId = '') {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey: planKeys.plan(planId),
    queryFn: () => sequencePlanFetch<SequencePlanDetail>(sequencePlanPath(storyboard, planId)),
    enabled: isSignedIn && planId !== '',
  })
}

/** The plan as it was last read. */
export const knownPlan = (client: QueryClient, planId = '') =>
  client.getQueryData<SequencePlanDetail>(planKeys.plan(planId))

/** The shots that an applied plan has taken out of the sequence. */
export function useRemovedShots(storyboard: StoryboardAddress, planId: string) {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey: planKeys.removedShots(planId),
    queryFn: async () => {
      const path = `${sequencePlanPath(storyboard, planId)}/removed-shots`
      // Unwrapped like the list of plans, so readers get the array itself.
      return (await sequencePlanFetch<{ archived_shots: ArchivedShot[] }>(path)).archived_shots
    },
    enabled: isSignedIn,
  })
}

/** Anything that is done with the plans of a sequence. */
export const usePlanChange = () =>
  useShotChange('change this plan', ({ path, body }: { path: string; body?: unknown }) =>
    sequencePlanFetch<unknown>(path, { method: 'POST', body }),
  )

/** The list first: it tells which plan is open. */
export async function refreshPlans(client: QueryClient, storyboardId: string, planId?: string) {
  // Each await lasts until the queries in use have been fetched again, so the list is up to date
  // before the plan itself is asked for.
  await client.invalidateQueries({ queryKey: planKeys.list(storyboardId) })
  // Without a plan, only the list is refreshed.
  if (!planId) return
  await client.invalidateQueries({ queryKey: planKeys.plan(planId) })
  await client.invalidateQueries({ queryKey: planKeys.removedShots(planId) })
}

/**
 * The key without an id is the beginning of every removed-shots key, so this reaches the entries
 * of all plans at once.
 */
export const refreshRemovedShots = (client: QueryClient) =>
  client.invalidateQueries({ queryKey: planKeys.removedShots() })
