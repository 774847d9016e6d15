/*
 * Takes a film's sound as an mp3 and keeps it, unless findExtract already knows one.
 */
import { takeSound } from '@/cloud/artists/take-from-film'
import type { JobKind } from '@/cloud/jobs/job-kind'
import { pathOfOwnFile } from '@/cloud/media/own-files'
import { type ExtractTask, findExtract, keepExtract, shownExtract } from './extract'

/**
 * The leading dot makes nameOfPart swap the film's ending: Row.mp4 becomes Row.mp3.
 */
const part = '.mp3'

/** Gives nothing when the film is silent. */
export const soundJob: JobKind<ExtractTask> = {
  kind: 'sound_extraction',
  async run(task, work) {
    const known = findExtract(work.store, task, part)
    if (known) return { record: () => shownExtract(known) }
    const path = await takeSound({ clip: pathOfOwnFile(work, task.clip) }, work)
    // extractSound reads a missing url as no audio track.
    if (!path) return { record: () => ({}) }
    return { record: await keepExtract(work, task, { path, prefix: 'audios', part }) }
  },
}
