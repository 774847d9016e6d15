import { measureFilm } from '@/cloud/artists/describe-media'
import { hearWords } from '@/cloud/artists/subtitles/listen'
import type { JobKind } from '@/cloud/jobs/job-kind'
import { pathOfOwnFile } from '@/cloud/media/own-files'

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
