import { findText, type Open, readAmount, readList, readText, recordReader } from '../values/stored-record'
import { numberIn } from '../values/stored-values'

/** Work behind a gate begins once people have approved what comes before it. */
export interface ProductionGate {
  id: string
  /** Its key, such as `edit_approval`. */
  name: string
  /** `pending` while it waits. */
  status: Open<'pending' | 'approved'>
}

/** An entry of a run's activity. */
export interface ProductionRunEvent {
  id: string
  type: string
  message?: string
  role?: string
  created_at: string
}

export interface ProductionWorker {
  id: string
  agent_id: string
  role: string
  status: string
  last_heartbeat?: string
}

/** Workers report every few seconds. */
export const isWorkerHealthy = ({ last_heartbeat }: ProductionWorker, now: number): boolean =>
  last_heartbeat !== undefined && now - Date.parse(last_heartbeat) < 90_000

/** While a worker has one, nobody else writes to the same target. */
export interface ProductionLease {
  id: string
  agent_id: string
  role: string
  sequence_id: string
  /** From 0; without one, all of the sequence is meant. */
  panel_index?: number
  expires_at: string
}

/** A long job behind a task. */
export interface ProductionOperation {
  operation_id: string
  kind: string
  model?: string
  message?: string
  /** Up to 100. */
  progress: number
  production_task_id?: string
  created_at?: string
  status: Open<'queued' | 'failed' | 'needs_review' | 'canceled'>
  error?: string
}

export interface ProductionDiagnostics {
  /** Words joined by underscores. */
  next_action?: string
  blocked_tasks: unknown[]
}

export const readGate = recordReader<ProductionGate>({ id: readText, name: readText, status: readText })

export const readRunEvent = recordReader<ProductionRunEvent>({
  id: readText,
  type: readText,
  message: findText,
  role: findText,
  created_at: readText,
})

export const readWorker = recordReader<ProductionWorker>({
  id: readText,
  agent_id: readText,
  role: readText,
  status: readText,
  last_heartbeat: findText,
})

export const readLease = recordReader<ProductionLease>({
  id: readText,
  agent_id: readText,
  role: readText,
  sequence_id: readText,
  panel_index: numberIn,
  expires_at: readText,
})

export const readOperation = recordReader<ProductionOperation>({
  operation_id: readText,
  kind: readText,
  model: findText,
  message: findText,
  progress: readAmount,
  production_task_id: findText,
  created_at: findText,
  status: readText,
  error: findText,
})

export const readDiagnostics = recordReader<ProductionDiagnostics>({
  next_action: findText,
  blocked_tasks: readList,
})
