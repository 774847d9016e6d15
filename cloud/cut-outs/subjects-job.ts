import { recordSpending } from '../generations/generation-history'
import type { JobKind } from '../jobs/job-kind'
import { observe } from '../making/observe'
import { pathOfOwnFile } from '../media/own-files'

/** Finds out who and what a picture shows. The task names the picture by its storage key. */
export const subjectsJob: JobKind<{ picture: string; model: string }> = {
  kind: 'subject_detection',
  async run({ picture, model }, work) {
    const subjects = await observe('findSubjects', { picture: pathOfOwnFile(work, picture) }, work.signal)
    return {
      record() {
        recordSpending(work.store, work.jobId, {
          operation: 'image_segmentation',
          model,
          prompt: `/${picture}`,
        })
        return { subjects }
      },
    }
  },
}
