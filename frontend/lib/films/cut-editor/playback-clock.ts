import { clamp } from '@/frontend/lib/values/clamp'
import type { Timeline, TimelineClip } from '../cut-document/cut-types'
import { clipEnd } from '../cut-document/edit-result'
import { roundToMillisecond } from '../cut-document/frame-times'
import type { CutEditorState, EditorStore } from './cut-editor-state'
import { shownPictureAt } from './shown-picture'

const tick = 0.1

/** The preview's video element that is seen now. Its `data-preview-clip-id` names the clip that it shows. */
export const activePreviewVideoRef: { current: HTMLVideoElement | null } = { current: null }

/** Two players overlap for a moment when the export opens: the one that leaves takes back only its own element. */
export function releasePreviewVideo(video: HTMLVideoElement | null): void {
  if (activePreviewVideoRef.current === video) activePreviewVideoRef.current = null
}

/** Where playback stops: sound counts here, also while it is muted. */
export function timelineEnd(timeline: Timeline | undefined): number {
  let end = 0
  for (const track of timeline?.tracks ?? []) {
    for (const clip of track.hidden ? [] : track.clips) if (!clip.hidden) end = Math.max(end, clipEnd(clip))
  }
  return end
}

/** The video clip under the playhead, and the element that shows it; nothing where no video can play. */
export function playingPicture({ project, currentTime }: CutEditorState) {
  const { clip, media } = shownPictureAt(project, currentTime) ?? {}
  if (!clip || media?.type !== 'video' || !media.url || media.sourceStatus === 'missing_source') {
    return undefined
  }
  const video = activePreviewVideoRef.current
  if (video?.dataset.previewClipId !== clip.id) return { clip }
  if (video.error) return undefined
  return { clip, video: video.readyState >= 2 && !video.seeking ? video : undefined }
}

/** The time of the Cut that a playing video shows. */
const timeShownBy = (video: HTMLVideoElement, clip: TimelineClip) =>
  clamp(clip.start + video.currentTime - clip.in, clip.start, clipEnd(clip))

export function playbackActions({ getState, setState }: EditorStore) {
  let lastTick = 0

  return {
    /** At the end it begins anew. */
    togglePlay: () => {
      lastTick = performance.now()
      const { isPlaying, currentTime, project } = getState()
      const isOver = !isPlaying && currentTime >= timelineEnd(project?.timeline)
      setState({ isPlaying: !isPlaying, ...(isOver && { currentTime: 0, playhead: 0 }) })
    },
    pause: () => {
      if (getState().isPlaying) setState({ isPlaying: false })
    },
    setIsDraggingPlayhead: (isDraggingPlayhead: boolean) => setState({ isDraggingPlayhead }),
    setCurrentTime: (currentTime: number) => {
      if (Math.abs(currentTime - getState().currentTime) >= 0.0001) setState({ currentTime })
    },
    setPlayhead: (playhead: number) => {
      if (Math.abs(playhead - getState().playhead) >= 0.0001) setState({ playhead })
    },

    /** One tick of playback. It waits for the picture, so that nothing runs ahead of it. */
    advancePlayhead: () => {
      const state = getState()
      const { isPlaying, isDraggingPlayhead, project, currentTime, zoom } = state
      if (!isPlaying || isDraggingPlayhead || !project) return
      const picture = playingPicture(state)
      if (picture && !picture.video) return
      const end = timelineEnd(project.timeline)
      const { clip, video } = picture ?? {}
      // A picture that plays sets the time, so that the two never part.
      const reached = clip && video && !video.paused ? timeShownBy(video, clip) : currentTime + tick
      const next = Math.min(roundToMillisecond(Math.max(currentTime, reached)), end)
      lastTick = performance.now()
      setState({ currentTime: next, playhead: next * zoom, isPlaying: next < end })
    },

    /** The time for titles and fades: between two ticks they go on with the picture, or they would move in steps. */
    readPictureTime: (): number => {
      const state = getState()
      const { currentTime, isPlaying, isDraggingPlayhead } = state
      if (!isPlaying || isDraggingPlayhead) return currentTime
      const picture = playingPicture(state)
      if (picture && !picture.video) return currentTime
      if (picture?.video && !picture.video.paused) {
        return timeShownBy(picture.video, picture.clip)
      }
      return currentTime + Math.min(tick, Math.max(0, performance.now() - lastTick) / 1000)
    },
  }
}

/** Ticks while the Cut plays. */
export function runPlaybackClock(
  store: EditorStore & { subscribe: (listener: () => void) => unknown },
  playbackTick: () => void,
): void {
  let timer: ReturnType<typeof setInterval> | undefined
  store.subscribe(() => {
    const { isPlaying } = store.getState()
    if (isPlaying === (timer !== undefined)) return
    clearInterval(timer)
    timer = isPlaying ? setInterval(playbackTick, tick * 1000) : undefined
  })
}
