/*
 * Supplies videos in the editor with pictures along their length. completeThumbnails does this in
 * three ways that run together until the signal is aborted: a store subscription takes pictures
 * kept on the device, a window event from askForThumbnails starts a request at once, and a loop
 * works through unused videos one after another. Both kinds of request go through ensure, which
 * shares the attempted set so that no video is asked for twice in a run.
 */
import type { MadeKeyframes } from '@/frontend/lib/media/media-operations'
import type { TimelineMedia } from '../cut-document/cut-types'
import { readCutEditor, useCutEditorStore } from './cut-editor-store'
import { keepThumbnails, readKeptThumbnails } from './kept-thumbnails'
import { nextUnusedMedia, previewReady } from './unused-media'

const version = 2

type MakeThumbnails = (media: TimelineMedia) => Promise<MadeKeyframes>

/** Asks for the pictures along a video that was added to the Cut, before all others. */
export function askForThumbnails({ id: mediaId, type, url: mediaUrl }: TimelineMedia): void {
  if (type !== 'video') return
  window.dispatchEvent(new CustomEvent('generateKeyframes', { detail: { mediaId, mediaUrl } }))
}

const lacksThumbnails = ({ type, metadata }: TimelineMedia) =>
  type === 'video' && (metadata?.keyframeVersion !== version || !metadata.keyframes?.length)

/** Films of the movie itself are too long to be taken apart for a list. */
const isOfMovie = ({ id, sourceType }: TimelineMedia) => sourceType === 'project' || id.startsWith('project-')

const withThumbnails = (media: TimelineMedia, keyframes: readonly string[], keyframeVersion?: number) => ({
  ...media,
  metadata: { ...media.metadata, keyframes, keyframeVersion },
})

/** Gets the pictures along all videos that can be added to the Cut: from this device, else from the service. */
export async function completeThumbnails(make: MakeThumbnails, signal: AbortSignal): Promise<void> {
  const attempted = new Set<string>()

  async function ensure(media: TimelineMedia) {
    if (!lacksThumbnails(media) || isOfMovie(media) || attempted.has(media.id)) return
    // Noted before the wait, so that the event and the loop can't both ask for it, and a failure
    // isn't tried again.
    attempted.add(media.id)
    try {
      const { success, keyframes, keyframeVersion, message } = await make(media)
      if (!success || !keyframes) throw new Error(message || 'Keyframe generation failed')
      // Pictures of another version are shown but neither kept nor marked as current.
      const made = keyframeVersion === version ? version : undefined
      if (made) keepThumbnails(media, keyframes)
      readCutEditor().learnMedia((entry) =>
        entry.id === media.id ? withThumbnails(entry, keyframes, made) : entry,
      )
    } catch (error) {
      const reason = error instanceof Error ? error.message : String(error)
      console.warn(`Keyframe generation failed for ${media.id}; using clip without thumbnails. ${reason}`)
    }
  }

  let seen: readonly TimelineMedia[] | undefined
  const takeKept = () => {
    const { project, learnMedia } = readCutEditor()
    if (!project || project.media === seen) return
    // Set before learnMedia, whose change of the store calls takeKept again.
    seen = project.media
    learnMedia((media) => {
      const kept = lacksThumbnails(media) && readKeptThumbnails(media)
      return kept ? withThumbnails(media, kept, version) : media
    })
  }
  // subscribe returns the function that ends the subscription, so that serves as the abort
  // listener.
  signal.addEventListener('abort', useCutEditorStore.subscribe(takeKept))
  takeKept()

  const answer = (event: Event) => {
    const { mediaId, mediaUrl: url } = (event as CustomEvent<{ mediaId: string; mediaUrl?: string }>).detail
    const known = readCutEditor().project?.media.find(({ id }) => id === mediaId)
    // A video that the project doesn't list yet can be asked for by its address alone.
    const media = known ?? (url ? { id: mediaId, url, type: 'video' as const } : undefined)
    if (media) void ensure(media)
  }
  window.addEventListener('generateKeyframes', answer, { signal })

  await previewReady(signal)
  while (!signal.aborted) {
    // Without the check of attempted, a video that failed would be wanted again at once and the
    // loop would not move on.
    const isWanted = (media: TimelineMedia) =>
      lacksThumbnails(media) && !isOfMovie(media) && !attempted.has(media.id)
    for (const media of await nextUnusedMedia(isWanted, 1, signal)) await ensure(media)
  }
}
