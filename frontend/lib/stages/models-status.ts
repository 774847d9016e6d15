import type { StagePlacement } from './stage-placement'

/** Whether the models of a stage have loaded, and of which. Others may have been placed since it was told. */
export interface StageModelsStatus {
  signature: string
  status: 'loading' | 'ready' | 'failed'
}

export const modelsSignature = (placements: readonly StagePlacement[]): string =>
  JSON.stringify(placements.map(({ id, glbUrl }) => [id, glbUrl]))
