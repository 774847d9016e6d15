/*
 * Fills in missing durations and sound flags of the media in the editor by loading each file into
 * a detached media element. measureCutMedia gets unmeasured entries in small batches from
 * nextUnusedMedia, measures those of a batch side by side and hands the results to learnMedia,
 * until the signal is aborted.
 */
import { elementHasAudio, firstEvent } from '@/frontend/lib/media/measure-media'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { mp4HasAudioTrack } from '@/frontend/lib/media/mp4-sound'
import type { TimelineMedia } from '../cut-document/cut-types'
import { readCutEditor } from './cut-editor-store'
import { nextUnusedMedia, previewReady } from './unused-media'

const patience = 5000

interface Measured {
  /** Seconds. */
  duration?: number
  hasAudio?: boolean
}

async function measure({ type, url }: TimelineMedia, signal: AbortSignal): Promise<Measured> {
  const address = normalizeMediaUrl(url)
  const element = document.createElement(type === 'audio' ? 'audio' : 'video')
  element.muted = true
  element.preload = 'metadata'
  try {
    const until = AbortSignal.any([signal, AbortSignal.timeout(patience)])
    // Listening starts before the address is set, so that neither event can be missed.
    const loading = firstEvent(element, ['loadedmetadata', 'error'], until)
    element.src = address
    await loading
    if (element.error) return {}
    // An endless or unknown length becomes 0, which withMeasured doesn't take over.
    const duration = Number.isFinite(element.duration) ? element.duration : 0
    if (type === 'audio') return { duration }
    // Most engines tell of sound only after playing a little. The file itself knows.
    const hasAudio = elementHasAudio(element) || (await mp4HasAudioTrack(address, signal).catch(() => false))
    return { duration, hasAudio }
  } catch {
    return {}
  } finally {
    // Without a source the web view stops loading the file.
    element.removeAttribute('src')
    element.load()
  }
}

const isUnmeasured = ({ type, url, duration, metadata }: TimelineMedia) =>
  type !== 'image' && url !== '' && (!duration || (type === 'video' && metadata?.hasAudio === undefined))

function withMeasured(media: TimelineMedia, { duration, hasAudio }: Measured): TimelineMedia {
  const isNews = media.type === 'video' && media.metadata?.hasAudio === undefined && hasAudio !== undefined
  // What is known already stays: a video with duration 4 and no flag, measured as 4.1 with sound,
  // keeps 4 and gains hasAudio true. With nothing new the same object goes back.
  if (!isNews && (media.duration || !duration)) return media
  return {
    ...media,
    duration: media.duration || duration,
    ...(isNews && { metadata: { ...media.metadata, hasAudio } }),
  }
}

/** Finds out how long the media are that can be added to the Cut, and which videos have sound. */
export async function measureCutMedia(onWork: (isBusy: boolean) => void, signal: AbortSignal): Promise<void> {
  const done = new Set<string>()
  await previewReady(signal)
  while (!signal.aborted) {
    const batch = await nextUnusedMedia((media) => !done.has(media.id) && isUnmeasured(media), 2, signal)
    onWork(true)
    const measured = new Map<string, Measured>()
    await Promise.all(batch.map(async (media) => measured.set(media.id, await measure(media, signal))))
    if (signal.aborted) return
    // Files that couldn't be measured count as done too; otherwise the same ones would be picked
    // again and again.
    for (const { id } of batch) done.add(id)
    readCutEditor().learnMedia((media) => withMeasured(media, measured.get(media.id) ?? {}))
    onWork(false)
  }
}
