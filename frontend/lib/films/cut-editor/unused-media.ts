import { wait } from '@/frontend/lib/values/wait'
import { isGone, usedMediaIds } from '../cut-document/cut-media'
import type { TimelineMedia } from '../cut-document/cut-types'
import { readCutEditor, useCutEditorStore } from './cut-editor-store'
import { playingPicture } from './playback-clock'

export function isPreviewLoading(): boolean {
  const picture = playingPicture(readCutEditor())
  return picture !== undefined && !picture.video
}

/** Resolves once the preview shows its picture, which nothing in the background may hold up. */
export async function previewReady(signal: AbortSignal): Promise<void> {
  while (!signal.aborted && isPreviewLoading()) await wait(250, signal)
}

/**
 * The next media that some work is for, as soon as there are any and the Cut stands still. What lies on the timeline is
 * prepared with the preview.
 */
export function nextUnusedMedia(
  isWanted: (media: TimelineMedia) => boolean,
  count: number,
  signal: AbortSignal,
): Promise<TimelineMedia[]> {
  return new Promise((resolve, reject) => {
    let seen: object | undefined
    const look = () => {
      const { project, isPlaying } = readCutEditor()
      if (isPlaying || !project || project === seen) return
      seen = project
      const used = usedMediaIds(project.timeline)
      const found = project.media.filter((media) => !used.has(media.id) && !isGone(media) && isWanted(media))
      if (found.length === 0) return
      stop()
      resolve(found.slice(0, count))
    }
    const stop = useCutEditorStore.subscribe(look)
    const end = () => {
      stop()
      reject(signal.reason as Error)
    }
    if (signal.aborted) {
      end()
      return
    }
    signal.addEventListener('abort', end, { once: true })
    look()
  })
}
