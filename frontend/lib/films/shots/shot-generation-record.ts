import type { TakeMediaType } from '../takes/take-kinds'

/** The last generation of a Shot, as the open page follows it. */
export interface ShotGenerationRecord {
  operationId: string
  mediaType: TakeMediaType
  status: 'pending' | 'succeeded' | 'failed'
  /** Why it failed, as the service said it. */
  error?: string
  /** What was made, while it hasn’t reached the Shot. */
  resultUrl?: string
}

export const pendingTakeId = (operationId: string) => `pending:${operationId}`
export const failedTakeId = (operationId: string) => `failed:${operationId}`

/** A placeholder stands among the Takes while a generation runs, and after it has failed. */
export const isPlaceholderTakeId = (id: string) => /^(pending|failed):/.test(id)
