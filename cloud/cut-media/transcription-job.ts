import type { JobKind } from '../jobs/job-kind'
import { hearWords } from '../making/subtitles/listen'
import { measureFilm } from '../media/describe-media'
import { pathOfOwnFile } from '../media/own-files'

/** Writes down what is said in a film or a sound. Silence gives no lines. */
export const transcriptionJob: JobKind<{ clip: string }> = {
  kind: 'transcription',
  async run({ clip }, work) {
    const path = pathOfOwnFile(work, clip)
    const { hasSound } = await measureFilm(path)
    const cues = hasSound ? await hearWords(path, work) : []
    return { record: () => ({ cues }) }
  },
}
