import { createReadStream } from 'node:fs'
import { join } from 'node:path'
import { observe } from '@/cloud/artists/observe'
import type { Wanted } from '@/cloud/artists/seeing/cut-thing'
import type { JobKind } from '@/cloud/jobs/job-kind'
import { pathOfOwnFile } from '@/cloud/media/own-files'
import { Refusal } from '@/cloud/records/refusal'
import { text } from '@/frontend/lib/language/text'
import { recordSpending } from '../generations/generation-history'

interface MaskTask {
  /** The picture's storage key. */
  picture: string
  wanted: Wanted
  /** Whose price it has. */
  model: string
}

/** Finds a thing in a picture. Its mask is kept for a day, like all that is only worked with. */
export const maskJob: JobKind<MaskTask> = {
  kind: 'image_segmentation',
  async run({ picture, wanted, model }, work) {
    const path = join(work.folder, 'mask.png')
    const order = { picture: pathOfOwnFile(work, picture), wanted, path }
    if (!(await observe('maskThing', order, work.signal))) {
      throw new Refusal(422, text('Nothing was found there. Click on the subject or describe it.'))
    }
    const { key } = await work.save(createReadStream(path), { prefix: 'temp', extension: 'png' })
    return {
      record() {
        recordSpending(work.store, work.jobId, {
          operation: 'image_segmentation',
          model,
          prompt: `/${picture}`,
        })
        return { mask: key }
      },
    }
  },
}
