import { exchange } from '@/frontend/lib/api/exchange'
import { wait } from '@/frontend/lib/values/wait'
import type { TimelineMedia } from '../cut-document/cut-types'
import { clipEnd } from '../cut-document/edit-result'
import type { PreviewMediaResult } from '../cut-document/preview-media'
import type { CutProject } from './cut-editor-state'
import { readCutEditor } from './cut-editor-store'
import { cutPath, type SaveTarget } from './save-cut-copy'
import { isPreviewLoading } from './unused-media'

/** Milliseconds until the next look: with nothing to do, while the picture loads, and for a file that failed. */
const pauses = { idle: 2500, loading: 1000, failed: 15_000 }

/** The media that the film plays, those nearest to the playhead first. */
export function mediaByDistance({ timeline, media }: CutProject, time: number): TimelineMedia[] {
  const clips = timeline.tracks
    .filter(({ hidden }) => !hidden)
    .flatMap((track) => track.clips.filter(({ hidden }) => !hidden))
    .map((clip) => {
      const isUnderPlayhead = clip.start <= time && time < clipEnd(clip)
      return { id: clip.mediaId, distance: isUnderPlayhead ? -1 : Math.abs(clip.start - time) }
    })
    .sort((one, other) => one.distance - other.distance)
  const known = new Map(media.map((entry) => [entry.id, entry]))
  return [...new Set(clips.map(({ id }) => known.get(id ?? '')))].filter((entry) => entry !== undefined)
}

/** A file that was replaced is prepared again. */
const keyOf = ({ id, url, updatedAt }: TimelineMedia) => [id, url, updatedAt].join('|')

const isPlayable = ({ type, url, sourceStatus }: TimelineMedia) =>
  type !== 'image' && url !== '' && sourceStatus !== 'missing_source'

function withPrepared(media: TimelineMedia, result: PreviewMediaResult): TimelineMedia {
  const { status, proxyUrl, duration, hasAudio, keyframes = [], waveform = [] } = result
  return {
    ...media,
    duration: duration || media.duration,
    metadata: {
      ...media.metadata,
      preprocessingStatus: status === 'ready' ? 'ready' : 'failed',
      ...(proxyUrl && { proxyUrl }),
      ...(hasAudio !== undefined && { hasAudio }),
      ...(keyframes.length > 0 && { keyframes, keyframeVersion: 2 }),
      ...(waveform.length > 0 && { waveform }),
    },
  }
}

/** Nothing when the service can't tell now. */
async function askFor(
  { id, updatedAt = '' }: TimelineMedia,
  target: SaveTarget,
  signal: AbortSignal,
): Promise<PreviewMediaResult | undefined> {
  const body = { mediaId: id, revision: updatedAt }
  const answer = await exchange(`${cutPath(target)}/preview-media`, { method: 'POST', body, signal })
  if (answer.ok) return (await answer.json()) as PreviewMediaResult
  return answer.status === 404 || answer.status >= 500 ? undefined : { status: 'failed' }
}

/**
 * Has the service make what editing needs of the media on the timeline: a light copy, small pictures and a waveform. One
 * file at a time, and never while the preview waits for its picture.
 */
export async function preparePreviewMedia(target: SaveTarget, signal: AbortSignal): Promise<void> {
  const answers = new Map<string, PreviewMediaResult>()
  const notBefore = new Map<string, number>()
  const isWaiting = (media: TimelineMedia) => {
    const key = keyOf(media)
    const isDone = answers.has(key) && media.metadata?.preprocessingStatus !== undefined
    return isPlayable(media) && !isDone && (notBefore.get(key) ?? 0) <= Date.now()
  }

  /** How long to wait before the next. */
  async function prepareNext(): Promise<number> {
    const { cutId, cutVersion, project, currentTime } = readCutEditor()
    // The service knows nothing yet of a Cut that was never saved.
    if (cutId !== target.cutId || !project || cutVersion === undefined) return pauses.idle
    if (isPreviewLoading()) return pauses.loading
    const media = mediaByDistance(project, currentTime).find(isWaiting)
    if (!media) return pauses.idle
    const key = keyOf(media)
    const result = answers.get(key) ?? (await askFor(media, target, signal).catch(() => undefined))
    if (signal.aborted || readCutEditor().cutId !== target.cutId) return 0
    if (result?.status === 'pending') return pauses.idle
    if (result) {
      answers.set(key, result)
      readCutEditor().learnMedia((entry) => (keyOf(entry) === key ? withPrepared(entry, result) : entry))
    } else {
      notBefore.set(key, Date.now() + pauses.failed)
    }
    return 0
  }

  while (!signal.aborted) {
    const pause = await prepareNext()
    if (pause > 0) await wait(pause, signal)
  }
}
