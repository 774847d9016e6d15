import type { Store, StoredRecord } from '@/cloud/records/store'
import { CANONICAL_COMPOSITION, type MovieReadiness } from '@/frontend/lib/production/movie-readiness'
import { runIn } from '../stored-run'
import { type StoredTask, tasksWhere } from '../stored-task'
import { editProgress } from './edit-progress'

type State = MovieReadiness['review_state']

/** How the edit and the film of a run stand now, whatever its tasks said last. */
export function movieReadiness(run: StoredRecord, movie: StoredRecord, store: Store): MovieReadiness {
  const tasks = tasksWhere(`run_id = ? AND kind IN ('edit', 'export') ORDER BY serial`, [run.id], store)
  const edit = tasks.find(({ kind }) => kind === 'edit')
  const exports = tasks.filter(({ kind }) => kind === 'export')
  const film = exports.find(
    ({ status, output }) => status === 'succeeded' && store.find('finalCut', output.final_cut_id ?? ''),
  )
  const state = stateOf(edit, exports, film !== undefined)
  const isOpen = state === 'READY_FOR_EXPORT'
  const parts = runIn(run).parts.flatMap((id) => store.find('scene', id) ?? [])
  const { waitsFor, reason, cut, proposalId } = isOpen ? editProgress(movie, parts, store) : {}
  return {
    edit_semantics: edit?.input.config?.edit_semantics ?? CANONICAL_COMPOSITION,
    review_state: waitsFor ?? state,
    headline: reason ?? '',
    cut: { id: film?.output.cut_id ?? edit?.output.cut_id ?? cut?.id },
    composition: { open_proposal_id: proposalId },
    export: { final_cut_id: film?.output.final_cut_id },
  }
}

/** Empty while nothing of it has its turn, or when it has failed: then the tasks tell more. */
function stateOf(edit: StoredTask | undefined, exports: readonly StoredTask[], hasFilm: boolean): State {
  if (edit?.status === 'running') return 'PREPARING_COMPOSITION'
  if (edit?.is_waiting) return 'READY_FOR_EXPORT'
  if (edit?.status === 'pending') return ''
  if (exports.some(({ status }) => status === 'running')) return 'EXPORTING'
  if (exports.some(({ is_waiting }) => is_waiting)) return 'READY_FOR_EXPORT'
  // An edit that was made anew counts more than the film of the one before.
  if (edit?.approval === 'waiting') return 'READY_FOR_EXPORT'
  if (hasFilm) return 'COMPLETE'
  return edit?.status === 'succeeded' ? 'READY_FOR_EXPORT' : ''
}
