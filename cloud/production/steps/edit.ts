import { createProposalFor } from '@/cloud/films/composition-proposals/stored-proposal'
import { Refusal } from '@/cloud/records/refusal'
import { sentNumber, sentText } from '@/cloud/records/sent-values'
import { formatClockTime } from '@/frontend/lib/films/storyboards/sequence-timing'
import { type EditProgress, editProgress, isEditReady, waitForEdit } from '../films/edit-progress'
import { makeCut } from '../films/make-cut'
import type { Step, StepMaker, StepResult } from '../step-maker'
import { changeTask, tasksWhere } from '../stored-task'

/** The movie's composition and the Cut that follows it. */
export const edit: StepMaker = {
  async make(step) {
    const { project, parts, store } = step
    return {
      record() {
        const progress = editProgress(project, parts, store)
        if (progress.waitsFor) return waitForEdit(progress)
        const proposed = proposeWish(progress, step)
        if (typeof proposed === 'object') return proposed
        const cut = makeCut(progress, step)
        const isNew = cut.id !== progress.cut?.id
        const thumbnail = sentText(cut.fields.thumbnail)
        return {
          output: { cut_id: cut.id, scene_id: undefined, storyboard_id: undefined },
          made: [
            {
              kind: 'cut',
              ...(thumbnail && { metadata: { preview_url: thumbnail } }),
              entity_type: 'cut',
              entity_id: cut.id,
            },
          ],
          review: {
            summary: `“${sentText(cut.fields.name)}” lasts ${formatClockTime(sentNumber(cut.fields.duration, 0))}.`,
            ...(thumbnail && { preview: { kind: 'image', url: thumbnail } }),
            ...(proposed && { findings: [proposed] }),
          },
          decisions: [
            ...(proposed ? [`“${step.task.note}” was left out: ${proposed}`] : []),
            isNew
              ? 'The approved Clips were put on a new timeline, in the order of the script.'
              : `“${sentText(cut.fields.name)}” follows the edit already, so it is used as it is.`,
          ],
        }
      },
    }
  },

  isReady: isEditReady,

  /** Whoever approves an edit has it exported, also when there is a film of the one before. */
  approve({ task, run, config, store }) {
    const cut = store.find('cut', task.output.cut_id ?? '')
    const films = tasksWhere(`run_id = ? AND kind = 'export' AND status = 'succeeded'`, [run.id], store)
    for (const { id, output, attempt_count } of films) {
      if (!cut || (output.cut_id === cut.id && output.cut_version === cut.version)) continue
      const max_attempts = attempt_count + 1 + config.retries
      changeTask(store, id, { status: 'pending', approval: undefined, output: {}, max_attempts })
    }
  },
}

/**
 * What somebody wants done differently becomes a proposal, which they review like their own. Where it can’t, this gives
 * the reason, and they get the edit back with it: made anew, it would end the same way each time.
 */
function proposeWish(progress: EditProgress, { task, store }: Step): StepResult | string | undefined {
  const { note, output } = task
  const { composition } = progress
  if (!composition || !note || output.proposed === note) return undefined
  try {
    const { id } = createProposalFor(composition, { instruction: note, selected: [] }, store)
    const result = waitForEdit({ ...progress, waitsFor: 'WAITING_FOR_COMPOSITION_REVIEW', proposalId: id })
    return { ...result, output: { ...result.output, proposed: note } }
  } catch (problem) {
    if (problem instanceof Refusal) return problem.message
    throw problem
  }
}
