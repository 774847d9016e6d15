import type { TakeMediaType } from '../takes/take-kinds'

/** The last generation of a Shot, as the open page follows it. */
export interface ShotGenerationRecord {
  operationId: string
  mediaType: TakeMediaType
  status: 'pending' | 'succeeded' | 'failed'
  /**
   * Of an order that the service hasn't answered yet: whether this window still waits for that. Its id is the key by which
   * it was sent.
   */
  answer?: 'awaited' | 'lost'
  /** Why it failed, as the service said it. */
  error?: string
  /** What was made, while it hasn’t reached the Shot. */
  resultUrl?: string
}

/** Told when a generation is ordered, with its key as its id, and again once the service has taken it. */
export type FollowGeneration = (
  shotId: string,
  operationId: string,
  mediaType: TakeMediaType,
  answer?: ShotGenerationRecord['answer'],
) => void

export const pendingTakeId = (operationId: string) => `pending:${operationId}`
export const failedTakeId = (operationId: string) => `failed:${operationId}`

/** A placeholder stands among the Takes while a generation runs, and after it has failed. */
export const isPlaceholderTakeId = (id: string) => /^(pending|failed):/.test(id)
