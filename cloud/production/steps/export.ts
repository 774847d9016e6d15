/*
 * Orders a film of the Cut and tells of it when it is ready, in separate runs of one task. The
 * first run begins an export job and keeps its id in the output; a later one finds the job by that
 * id and reports the film or the failure. As long as the edit itself waits for something, no
 * export is begun.
 */
import { beginExport, orderFilm } from '@/cloud/films/cut-exports/ordered-film'
import { findJob } from '@/cloud/jobs/job-table'
import { Refusal } from '@/cloud/records/refusal'
import { sentText } from '@/cloud/records/sent-values'
import { editProgress, findEdit, isEditReady, waitForEdit } from '../films/edit-progress'
import { makeCut } from '../films/make-cut'
import type { Step, StepMaker, StepResult } from '../step-maker'

/** The film of the Cut that follows the movie's composition. */
export const exportFilm: StepMaker = {
  price({ task, project, store }) {
    // An export that has been begun adds no further cost.
    if (task.output.export_id) return 0
    const { cut } = findEdit(project, store)
    return cut ? orderFilm({ store, record: cut, body: {} }).price.cost_usd : 0
  },

  async make(step, work) {
    const { task, project, parts, store } = step
    const { export_id, export_attempt } = task.output
    const begun = findJob(store, sentText(export_id))
    // A failure counts only for the attempt that began the export. With export_attempt 1 and
    // attempt_count 1 the task is refused; at attempt_count 2 the old failure is passed over and a
    // new export is begun.
    if (begun?.status === 'failed' && export_attempt === task.attempt_count) {
      throw new Refusal(422, begun.failure ?? '')
    }
    return {
      record() {
        // Comes before the look at the edit, so a finished film is told even if the edit waits
        // again.
        if (begun?.status === 'completed') return tellFilm(sentText(begun.result?.final_cut_id), step)
        const progress = editProgress(project, parts, store)
        if (progress.waitsFor) return waitForEdit(progress)
        const cut = makeCut(progress, step)
        const errand = work.errand(cut)
        const { id } = beginExport(errand, orderFilm(errand), work.jobId)
        // The version is kept for the approval of the edit: a film of this Cut at the same version
        // stays, while one of another version has its export task set back to pending.
        return {
          jobs: [id],
          output: {
            cut_id: cut.id,
            cut_version: cut.version,
            export_id: id,
            export_attempt: task.attempt_count,
          },
        }
      },
    }
  },

  isReady: isEditReady,
}

function tellFilm(id: string, { store }: Step): StepResult {
  const film = store.find('finalCut', id)
  const [url, thumbnail] = [sentText(film?.fields.file_url), sentText(film?.fields.thumbnail)]
  return {
    output: { final_cut_id: id, export_id: undefined, export_attempt: undefined },
    made: [
      {
        kind: 'final_cut_video',
        url,
        ...(thumbnail && { metadata: { preview_url: thumbnail } }),
        entity_type: 'finalCut',
        entity_id: id,
      },
    ],
    review: { preview: { kind: 'video', url } },
  }
}
