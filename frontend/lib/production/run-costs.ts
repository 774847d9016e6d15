import { findFlag, readAmount, readText, recordReader } from '../values/stored-record'
import { numberIn, recordIn } from '../values/stored-values'

/** All in dollars. */
export interface ProductionCostSummary {
  spent_usd: number
  reserved_usd: number
  refunded_usd: number
  forecast_usd: number
  remaining_usd: number
  /** Whether the limit keeps new paid work from beginning. */
  hard_stop?: boolean
  /** Amounts by name. */
  by_provider: Record<string, unknown>
  by_model: Record<string, unknown>
}

export interface ProductionCostEstimate {
  /** Missing where nothing was said. */
  estimated_usd?: number
  /** Whether that is more than the run may spend. */
  hard_stop?: boolean
}

export interface ProductionCostEntry {
  task_id: string
  status: string
  actual_usd: number
  reserved_usd: number
}

export const readCostSummary = recordReader<ProductionCostSummary>({
  spent_usd: readAmount,
  reserved_usd: readAmount,
  refunded_usd: readAmount,
  forecast_usd: readAmount,
  remaining_usd: readAmount,
  hard_stop: findFlag,
  by_provider: recordIn,
  by_model: recordIn,
})

export const readCostEstimate = recordReader<ProductionCostEstimate>({
  estimated_usd: numberIn,
  hard_stop: findFlag,
})

export const readCostEntry = recordReader<ProductionCostEntry>({
  task_id: readText,
  status: readText,
  actual_usd: readAmount,
  reserved_usd: readAmount,
})
