import { observe } from '@/cloud/artists/observe'
import type { JobKind } from '@/cloud/jobs/job-kind'
import { pathOfOwnFile } from '@/cloud/media/own-files'
import { recordSpending } from '../generations/generation-history'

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
