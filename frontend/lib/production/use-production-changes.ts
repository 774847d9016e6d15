import { type QueryClient, useMutation } from '@tanstack/react-query'
import { isConflict } from '../api/request-error'
import { forgetWordsOf } from '../autosave/unsaved-forms'
import type { Shelf } from '../records/shelves'
import { openPlan } from './open-plan'
import { productionRunQueryKey, productionRunsQueryKey } from './production-keys'
import {
  type ProductionRequest,
  productionRequest,
  productionRunPath,
  productionRunsPath,
} from './production-request'
import { type ProductionRunStatus, readProductionRun } from './production-run'
import { readCostEstimate } from './run-costs'

/** A request to a run, or to something below it. */
export interface ProductionChange {
  suffix?: string
  init: ProductionRequest
}

/** Any change may show in every list of the project's runs, and one that came too late tells that others have. */
function useProductionChange<Input, Answer>(
  [universeId, projectId, shelf]: [universeId: string, projectId: string, shelf?: Shelf],
  mutationFn: (input: Input) => Promise<Answer>,
) {
  const reread = (client: QueryClient) =>
    void client.invalidateQueries({ queryKey: productionRunsQueryKey(universeId, projectId, shelf) })
  return useMutation({
    mutationFn,
    onSuccess: (_answer, _input, _shown, { client }) => reread(client),
    onError: (failure, _input, _shown, { client }) => isConflict(failure) && reread(client),
  })
}

export const useCreateProductionRun = (universeId: string, projectId: string, shelf?: Shelf) =>
  useProductionChange([universeId, projectId, shelf], ({ suffix = '', init }: ProductionChange) =>
    productionRequest(productionRunsPath(universeId, projectId, shelf) + suffix, init),
  )

export const useProductionRunMutation = (
  universeId: string,
  projectId: string,
  runId: string,
  shelf?: Shelf,
) =>
  useProductionChange([universeId, projectId, shelf], ({ suffix = '', init }: ProductionChange) =>
    productionRequest(productionRunPath(universeId, projectId, runId, shelf) + suffix, init),
  )

type AskedStatus = Extract<ProductionRunStatus, 'active' | 'paused' | 'canceled'>

/** Starts, pauses or cancels a run. `version` is that of the run as it is shown. */
export function useProductionRunStatus(universeId: string, projectId: string, runId: string, shelf?: Shelf) {
  const path = productionRunPath(universeId, projectId, runId, shelf)
  return useProductionChange(
    [universeId, projectId, shelf],
    ({ status, version }: { status: AskedStatus; version: number }) => changeRunStatus(path, status, version),
  )
}

/** A run changes while it works, and goes on spending. So whoever stops it needn't ask twice. */
async function changeRunStatus(path: string, status: AskedStatus, version: number): Promise<unknown> {
  const send = (version: number) => productionRequest(path, { method: 'PUT', body: { status, version } })
  try {
    return await send(version)
  } catch (failure) {
    if (status === 'active' || !isConflict(failure)) throw failure
    const run = readProductionRun(await productionRequest(path))
    return run.status === status ? run : send(run.version)
  }
}

export function useCancelProductionRun(universeId: string, projectId: string, runId: string, shelf?: Shelf) {
  const change = useProductionRunStatus(universeId, projectId, runId, shelf)
  return {
    ...change,
    execute: (version: number) => change.mutateAsync({ status: 'canceled', version }),
  }
}

/** What the plan will cost, or one of its tasks. */
export function useProductionCostEstimate(
  universeId: string,
  projectId: string,
  runId: string,
  shelf?: Shelf,
) {
  const path = `${productionRunPath(universeId, projectId, runId, shelf)}/costs/estimate`
  const estimate = useProductionChange(
    [universeId, projectId, shelf],
    async (body: { plan_id: string; task_id?: string }) =>
      readCostEstimate(await productionRequest(path, { method: 'POST', body })),
  )
  return {
    ...estimate,
    execute: (planId: string, taskId?: string) => estimate.mutateAsync({ plan_id: planId, task_id: taskId }),
  }
}

export function useDeleteProductionRun(universeId: string, projectId: string, runId: string, shelf?: Shelf) {
  return useMutation({
    async mutationFn() {
      if (!runId) throw new Error('Choose the run to delete.')
      const path = productionRunPath(universeId, projectId, runId, shelf)
      await productionRequest(`${path}?confirm=true`, { method: 'DELETE' })
    },
    onSuccess(_answer, _input, _shown, { client }) {
      // Nothing of it can be saved any more.
      openPlan(universeId, projectId, runId, shelf ?? 'movie').discard()
      forgetWordsOf(runId)
      void client.invalidateQueries({
        queryKey: productionRunsQueryKey(universeId, projectId, shelf),
        exact: true,
      })
      forgetOnceLeft(client, productionRunQueryKey(universeId, projectId, runId, shelf))
    },
  })
}

/** A screen that still shows the run would ask for it again as soon as its data is gone. */
function forgetOnceLeft(client: QueryClient, queryKey: readonly unknown[]) {
  const cache = client.getQueryCache()
  const forget = () => {
    if (cache.findAll({ queryKey }).some((query) => query.getObserversCount() > 0)) return
    stopWaiting()
    client.removeQueries({ queryKey })
  }
  const stopWaiting = cache.subscribe(({ type }) => {
    if (type === 'observerRemoved') forget()
  })
  forget()
}
