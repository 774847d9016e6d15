/*
 * Encodes the opened file for a preview or an export, one job at a time. useMedia checks the id
 * and the shared slot, and within the job compares the file with its recorded identity before
 * rendering. Errors inside the job become sentences for a person; refusals before it are thrown as
 * they are.
 */
import type { TaskSlot } from '@/src/tasks/task-slot'
import { type DesktopProgress, progressReporter } from './desktop-progress'
import { encodingFailure } from './encoding-failure'
import { isUnchanged, type LocalOriginal } from './local-original'
import type { MediaTools } from './media-tools'
import { type RenderedVideo, renderVideo } from './render-video'

export interface MediaSurroundings {
  tools: MediaTools
  platform: NodeJS.Platform
  /** Shared with every other export of the host. */
  jobs: TaskSlot
  currentOriginal: () => LocalOriginal | null
  report: (progress: DesktopProgress) => void
}

interface Clip {
  output: string
  start: number
  end: number
}

const failures = {
  missing: 'The original or a required media tool is unavailable.',
  other:
    'Encoding or output verification failed. Check the file, available disk space, and FFmpeg installation.',
}

/** Makes previews and clips of the opened camera file, one at a time. */
export function localMedia({ tools, platform, jobs, currentOriginal, report }: MediaSurroundings) {
  return {
    async useMedia(originalId: unknown, operation: 'proxy' | 'export', clip?: Clip): Promise<RenderedVideo> {
      const original = currentOriginal()
      if (!original || original.id !== originalId) throw new Error('Select a local source first.')
      // Nothing is awaited between this check and jobs.run, so no other call can take the slot in
      // between.
      if (jobs.isTaken) throw new Error('An encoding job is active.')

      return jobs.run(async (signal) => {
        const onProgress = progressReporter(operation, report)
        onProgress(0)
        try {
          if (!(await isUnchanged(original))) throw new Error('The original has changed.')
          // Without a clip there is no output, which makes renderVideo build a preview of the
          // whole source. The await keeps a failure inside this try; a bare return would pass the
          // catch by.
          return await renderVideo({ tools, platform, input: original.path, ...clip, signal, onProgress })
        } catch (error) {
          throw encodingFailure(error, signal, failures)
        }
      })
    },
  }
}
