import { CANONICAL_COMPOSITION, type MovieReadiness } from '@/frontend/lib/production/movie-readiness'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { runIn } from '../stored-run'
import { type StoredTask, tasksWhere } from '../stored-task'
import { editProgress, type EditProgress } from './edit-progress'

/** How the edit and the film of a run stand now, whatever its tasks said last. */
export function movieReadiness(run: StoredRecord, movie: StoredRecord, store: Store): MovieReadiness {
  const tasks = tasksWhere(`run_id = ? AND kind IN ('edit', 'export') ORDER BY serial`, [run.id], store)
  const edit = tasks.find(({ kind }) => kind === 'edit')
  const film = tasks.find(
    ({ kind, output }) => kind === 'export' && store.find('finalCut', output.final_cut_id ?? ''),
  )
  const isExporting = tasks.some(({ kind, status }) => kind === 'export' && status === 'running')
  // Before its turn, the edit needs nobody.
  const hasBegun =
    film || isExporting || tasks.some(({ is_waiting, status }) => is_waiting || status !== 'pending')
  const parts = runIn(run).parts.flatMap((id) => store.find('scene', id) ?? [])
  const progress: EditProgress = hasBegun ? editProgress(movie, parts, store) : {}
  const made = film?.output.cut_id ?? edit?.output.cut_id
  return {
    edit_semantics: edit?.input.config?.edit_semantics ?? CANONICAL_COMPOSITION,
    review_state: film ? 'COMPLETE' : isExporting ? 'EXPORTING' : stateOf(edit, progress),
    headline: progress.reason ?? '',
    cut: { id: made ?? progress.cut?.id },
    composition: { open_proposal_id: progress.proposalId },
    export: { final_cut_id: film?.output.final_cut_id },
  }
}

/** Empty while the edit waits for its turn, or when it has failed: then its task tells why. */
function stateOf(edit: StoredTask | undefined, { waitsFor }: EditProgress): MovieReadiness['review_state'] {
  if (edit?.status === 'running') return 'PREPARING_COMPOSITION'
  if (edit?.status === 'succeeded' || edit?.is_waiting) return waitsFor ?? 'READY_FOR_EXPORT'
  return ''
}
