import { clipEnd } from '@/frontend/lib/films/cut-document/edit-result'
import { clipHasExtractedAudio } from '@/frontend/lib/films/cut-document/extracted-sound'
import { clipAudioGainAt, videoFadeOpacityAt } from '@/frontend/lib/films/cut-document/fade-curves'
import { clipLevel } from '@/frontend/lib/films/cut-document/film-content'
import { clampUnit } from '@/frontend/lib/films/cut-document/levels'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { measurePreviewTiming } from '@/frontend/lib/films/cut-editor/preview-timing'
import {
  isHeld,
  type ShownPicture,
  shownPictureAt,
  sourceTimeAt,
} from '@/frontend/lib/films/cut-editor/shown-picture'
import { applyAudioEffects } from './audio-effect-chain'

/** Seconds that a playing picture may be off before it jumps. */
const playingTolerance = 0.2

/** A play that was interrupted by the next pause or clip is no failure. A file that can't be played tells so itself. */
export function reportPlaybackError(prefix: string, error: unknown): void {
  const isExpected = error instanceof DOMException && ['AbortError', 'NotSupportedError'].includes(error.name)
  if (!isExpected) console.warn(prefix, error)
}

/**
 * Makes a video show a clip of the Cut, for as long as the signal lasts: its moment, whether it plays, its fades and
 * how loud it is. While the playhead is dragged the picture only follows it.
 */
export function followPlayhead(video: HTMLVideoElement, clipId: string, signal: AbortSignal): void {
  /** A playing video is a little ahead of the clock, and jumps only when the playhead does. */
  let followed: number | undefined

  function follow() {
    const { project, currentTime, isPlaying, isDraggingPlayhead, readPictureTime } = readCutEditor()
    const picture = shownPictureAt(project, currentTime)
    // The element may have been handed to the next clip already.
    const isOwn = picture?.clip.id === clipId && video.dataset.previewClipId === clipId
    if (!project || !isOwn) return
    const { clip } = picture
    const wanted = Math.min(sourceTimeAt(clip, currentTime, project.timeline), video.duration || Infinity)
    // Played on, a source that has ended would begin anew.
    const isOver = wanted >= video.duration || (video.ended && video.duration - wanted < playingTolerance)
    const plays = isPlaying && !isDraggingPlayhead && !isHeld(clip, currentTime) && !isOver
    const tolerance = plays ? playingTolerance : 0.25 / project.timeline.fps
    const isLed = !plays || wanted !== followed
    const isOff = isLed && Math.abs(video.currentTime - wanted) > tolerance && !(isOver && video.ended)
    followed = wanted
    if (isOff && video.readyState >= 1) video.currentTime = wanted

    const isSilent = !plays || clipHasExtractedAudio(project.timeline, clip)
    video.muted = isSilent
    if (!isSilent) applyAudioEffects(video, clip)
    if (plays && video.paused) {
      video.play().catch((error: unknown) => reportPlaybackError('Video preview playback failed:', error))
    }
    if (!plays && !video.paused) video.pause()
    fade(picture, readPictureTime())
  }

  function fade({ clip, track }: ShownPicture, time: number) {
    const opacity = String(videoFadeOpacityAt(clip, time - clip.start))
    if (video.style.opacity !== opacity) video.style.opacity = opacity
    video.volume = clampUnit(clipAudioGainAt(clip, time - clip.start, clipLevel(track, clip)))
  }

  /** Between two ticks of the clock: fades run smoothly, and the next clip begins on its frame. */
  function drawFrame() {
    if (signal.aborted) return
    requestAnimationFrame(drawFrame)
    const editor = readCutEditor()
    const picture = shownPictureAt(editor.project, editor.currentTime)
    if (!picture || picture.clip.id !== clipId) return
    const time = editor.readPictureTime()
    fade(picture, time)
    const end = clipEnd(picture.clip)
    const isRunning = editor.isPlaying && !editor.isDraggingPlayhead
    // Not only while the video plays: a source that ends with its clip has stopped by itself.
    if (isRunning && time >= end - 1 / 120) editor.setCurrentTime(end)
  }

  let seekBegan = 0

  follow()
  drawFrame()
  const begin = () => {
    followed = undefined
    follow()
  }
  video.addEventListener('loadedmetadata', begin, { signal })
  video.addEventListener('seeking', () => (seekBegan = performance.now()), { signal })
  video.addEventListener('seeked', () => measurePreviewTiming('seek', performance.now() - seekBegan), {
    signal,
  })
  signal.addEventListener('abort', useCutEditorStore.subscribe(follow))
}
