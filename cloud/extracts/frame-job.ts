/*
 * Takes one frame from a film and keeps it as an extract, or shows the extract already kept under
 * the same name.
 */
import type { JobKind } from '../jobs/job-kind'
import { takeFrame } from '../making/take-from-film'
import { pathOfOwnFile } from '../media/own-files'
import { type ExtractTask, findExtract, keepExtract, shownExtract } from './extract'

interface FrameTask extends ExtractTask {
  /** Seconds from the start. */
  time: number | 'last'
}

export const frameJob: JobKind<FrameTask> = {
  kind: 'frame_extraction',
  async run({ time, ...task }, work) {
    // The name also serves to find an earlier extract. Times are rounded to milliseconds, so
    // 1.23456 and 1.235 both give "1.235 s.png" and share one picture.
    const part = time === 'last' ? 'last frame.png' : `${Math.round(time * 1000) / 1000} s.png`
    const known = findExtract(work.store, task, part)
    if (known) return { record: () => shownExtract(known) }
    const clip = pathOfOwnFile(work, task.clip)
    const path = await takeFrame({ clip, time }, work).catch(() =>
      // After its last frame has begun, a film has no further one to give.
      takeFrame({ clip, time: 'last' }, work),
    )
    return { record: await keepExtract(work, task, { path, prefix: 'images', part }) }
  },
}
