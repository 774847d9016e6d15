/*
 * Ties an open plan to React: one hook rerenders with its state, the other hands it the stored
 * plan once there is one.
 */
import { useLayoutEffect, useSyncExternalStore } from 'react'
import type { Shelf } from '../records/shelves'
import { openPlan, type OpenPlan, type OpenPlanState } from './open-plan'
import type { ProductionPlan } from './production-plan'

export const usePlanState = (plan: OpenPlan): OpenPlanState =>
  useSyncExternalStore(plan.subscribe, plan.getState)

/** The plan of a run, which follows what was read of it. */
export function useOpenPlan(
  universeId: string,
  projectId: string,
  runId: string,
  shelf: Shelf,
  stored: ProductionPlan | undefined,
): OpenPlan {
  const plan = openPlan(universeId, projectId, runId, shelf)
  // Runs before the browser paints, and again only when either object is replaced.
  useLayoutEffect(() => {
    if (stored) plan.take(stored)
  }, [plan, stored])
  return plan
}
