import type { BindingMode, ResolutionState } from './composition'

/** What a finished film was exported from. */
export interface FinalCutLineage {
  final_cut_id: string
  /** Older exports and uploads recorded nothing. */
  recorded: boolean
  composition?: { id: string; checkpoint_id?: string; semantic_version: number }
  /** How each item was bound at the export. */
  shots: { item_id: string; shot_id: string; binding_mode: BindingMode; state: ResolutionState }[]
  cut?: {
    id: string
    version: number
    content_hash: string
    /** False when the Cut has changed since. */
    still_current: boolean
  }
  /** The compile that the Cut was made from. */
  render?: { record_id: string; compiler_version: string }
  export?: { options_hash: string }
  /** What can no longer be shown. */
  missing?: ('cut' | 'render' | 'composition' | 'production' | (string & {}))[]
}
