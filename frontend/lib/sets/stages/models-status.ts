import { text } from '@/frontend/lib/language/text'
import type { StagePlacement } from './stage-placement'

/** Whether the models of a stage have loaded, and of which. Others may have been placed since it was told. */
export interface StageModelsStatus {
  signature: string
  status: 'loading' | 'ready' | 'failed'
}

export const modelsSignature = (placements: readonly StagePlacement[]): string =>
  JSON.stringify(placements.map(({ id, glbUrl }) => [id, glbUrl]))

/** Why a stage can’t be photographed yet. None once all its models are there. */
export function stageReadinessMessage(
  placements: readonly StagePlacement[],
  told: StageModelsStatus | undefined,
): string | undefined {
  const status = told?.signature === modelsSignature(placements) ? told.status : 'loading'
  if (placements.length === 0 || status === 'ready') return undefined
  return status === 'failed'
    ? text('A model on set could not load. Remove it or reopen the set to retry.')
    : text('Wait for the models on set to finish loading.')
}
