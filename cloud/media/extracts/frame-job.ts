import { measureFilm } from '@/cloud/artists/describe-media'
import { takeFrame } from '@/cloud/artists/take-from-film'
import type { JobKind } from '@/cloud/jobs/job-kind'
import { pathOfOwnFile } from '@/cloud/media/own-files'
import { type ExtractTask, findExtract, keepExtract, shownExtract } from './extract'

interface FrameTask extends ExtractTask {
  /** Seconds from the start. */
  time: number | 'last'
}

export const frameJob: JobKind<FrameTask> = {
  kind: 'frame_extraction',
  async run({ time, ...task }, work) {
    const part = time === 'last' ? 'last frame.png' : `${Math.round(time * 1000) / 1000} s.png`
    const known = findExtract(work.store, task, part)
    if (known) return { record: () => shownExtract(known) }
    const clip = pathOfOwnFile(work, task.clip)
    const path = await takeFrame({ clip, time: time === 'last' ? time : await frameStart(clip, time) }, work)
    return { record: await keepExtract(work, task, { path, prefix: 'images', part }) }
  },
}

/** What is seen at a moment began before it. The tool gives the first frame that begins at the given time or later. */
async function frameStart(clip: string, time: number): Promise<number> {
  const { frameRate = 30 } = await measureFilm(clip)
  return Math.max(0, time - 1 / frameRate + 0.001)
}
