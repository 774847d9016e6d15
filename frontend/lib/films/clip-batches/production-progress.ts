/** How far a sequence has come, as the service counts it. */
export interface ProductionProgress {
  /** Of the latest keyframe sheet; empty without one. */
  sheet_id: string
  /** Of the clip batch to go on with; empty without one. */
  batch_id: string
  /** How many of its clips wait for a review. */
  ready_clips?: number
  batch_running: boolean
}
