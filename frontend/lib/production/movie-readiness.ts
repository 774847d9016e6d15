import { findText, type Open, readText, recordReader } from '../values/stored-record'

/** Where the edit of a movie stands on its way to a film. */
export type MovieEditStateKey =
  | 'WAITING_FOR_SEQUENCE_REVIEW'
  | 'WAITING_FOR_TAKE_READINESS'
  | 'PREPARING_COMPOSITION'
  | 'COMPILING_RENDER'
  | 'WAITING_FOR_COMPOSITION_REVIEW'
  | 'WAITING_FOR_CUT_REVIEW'
  | 'READY_FOR_EXPORT'
  | 'EXPORTING'
  | 'COMPLETE'

/** Says of a run that its edit is made from the movie's composition. */
export const CANONICAL_COMPOSITION = 'canonical_composition_v1'

/** What the service tells of the edit and the export of a run's movie. */
export interface MovieReadiness {
  edit_semantics: string
  review_state: Open<MovieEditStateKey>
  headline: string
  cut: { id?: string }
  composition: { open_proposal_id?: string }
  export: { final_cut_id?: string }
}

export const readMovieReadiness = recordReader<MovieReadiness>({
  edit_semantics: readText,
  review_state: readText,
  headline: readText,
  cut: recordReader({ id: findText }),
  composition: recordReader({ open_proposal_id: findText }),
  export: recordReader({ final_cut_id: findText }),
})
