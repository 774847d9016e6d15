/*
 * Draws the picture under the playhead, cropped and graded, in a frame with the shape of the film,
 * and starts the sound of the audio tracks beside it. The editor store is what the parts share:
 * the player derives a picture from project and time, Picture picks an image, a video or a notice
 * for it, and VideoPicture hands the current and the next clip to a pair of video elements. The
 * element that pair reports back is published in activePreviewVideoRef and made to follow the
 * playhead. Addresses that fail are kept in state, so the next drawing tries another one.
 */
import { type CSSProperties, useCallback, useEffect, useLayoutEffect, useState } from 'react'
import { useShallow } from 'zustand/react/shallow'
import {
  colorGradeCssFilter,
  colorGradeFilterId,
  colorGradeMatrix,
  effectiveClipColorGrading,
} from '@/frontend/lib/cut-document/color-grading'
import { centredCrop } from '@/frontend/lib/cut-document/picture-crop'
import { useCutEditorStore } from '@/frontend/lib/cut-editor/cut-editor-store'
import { activePreviewVideoRef, releasePreviewVideo } from '@/frontend/lib/cut-editor/playback-clock'
import {
  nextPictureAfter,
  type ShownPicture,
  shownPictureAt,
  sourceTimeAt,
} from '@/frontend/lib/cut-editor/shown-picture'
import { onboardingTargets } from '@/frontend/lib/guides/onboarding-targets'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { CutProject } from '@/frontend/lib/cut-editor/cut-editor-state'
import { cn } from '@/frontend/lib/styling/cn'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { CanvasPreviewCompositor } from './canvas-preview-compositor'
import { followPlayhead } from './follow-playhead'
import { GaplessPreviewVideo } from './gapless-preview-video'
import { playTimelineSound } from './timeline-sound'
import type { VideoSlot } from './video-slots'

/** Shows and plays the Cut at the playhead. It fills its parent; the picture in it is one frame of the film. */
export function CutPreviewPlayer() {
  const copy = useStudioCopy()
  const { width, height } = useCutEditorStore((editor) => editor.projectFormat)
  const timeline = useCutEditorStore((editor) => editor.project?.timeline)
  const media = useCutEditorStore((editor) => editor.project?.media)
  const readPictureTime = useCutEditorStore((editor) => editor.readPictureTime)
  // pictureAt makes a new object at each call. The shallow comparison keeps the player from being
  // drawn again at every change of currentTime while the fields of that object stay the same.
  const picture = useCutEditorStore(useShallow(({ project, currentTime }) => pictureAt(project, currentTime)))
  // Only visible clips on visible video tracks count. A gap between two clips therefore doesn't
  // bring up the notice, but a missing project does, since the result is then undefined.
  const hasClips = timeline?.tracks.some(
    ({ kind, hidden, clips }) => kind === 'video' && !hidden && clips.some((clip) => !clip.hidden),
  )

  // The sound follows the store by itself, so it is started once for each mount. Aborting the
  // signal is what ends its subscription and drops its audio elements.
  useEffect(() => {
    const playing = new AbortController()
    playTimelineSound(playing.signal)
    return () => playing.abort()
  }, [])

  // The outer box is a size container, and the frame takes its full width or as much as its height
  // allows. A 1920 by 1080 film in a box of 1000 by 450 pixels gets min(1000, 450 × 16/9), which
  // is 800 pixels.
  return (
    <div
      data-onboarding-target={onboardingTargets.cutPreview}
      className="@container-size grid size-full place-items-center overflow-hidden rounded-surface bg-black"
    >
      <div
        className="relative overflow-hidden"
        style={{
          aspectRatio: `${width} / ${height}`,
          width: `min(100cqw, 100cqh * ${width / height})`,
        }}
      >
        {picture && <Picture {...picture} />}
        {!hasClips && (
          <p className="absolute inset-0 grid place-items-center text-ui-13 text-white/70">
            {copy('No media available at current time')}
          </p>
        )}
        <CanvasPreviewCompositor timeline={timeline} media={media} currentTime={readPictureTime} />
      </div>
    </div>
  )
}

const pictureClass = 'absolute inset-0 size-full object-cover'

/**
 * A picture that isn't shown yet is mounted all the same and only made transparent, so that its
 * file loads before the playhead gets there.
 */
function Picture({ clip, media, isShown }: ShownPicture & { isShown: boolean }) {
  const colorGrading = useCutEditorStore((editor) => editor.colorGrading)
  const grading = effectiveClipColorGrading(colorGrading, clip)
  const { x, y } = clip.crop_position ?? centredCrop
  // The film keeps the same part of a picture that has another shape.
  const style = { objectPosition: `${x}% ${y}%` }
  return (
    <div
      className={cn('absolute inset-0', !isShown && 'opacity-0')}
      style={{ filter: colorGradeCssFilter(grading) || undefined }}
    >
      <svg aria-hidden className="absolute size-0">
        <filter id={colorGradeFilterId} colorInterpolationFilters="sRGB">
          <feColorMatrix type="matrix" values={colorGradeMatrix(grading).values} />
        </filter>
      </svg>
      {media.type === 'image' ? (
        <img src={normalizeMediaUrl(media.url)} alt="" className={pictureClass} style={style} />
      ) : media.url ? (
        <VideoPicture clip={clip} media={media} style={style} />
      ) : (
        <Unplayable />
      )}
    </div>
  )
}

/** In a gap, the next picture is fetched already. */
function pictureAt(project: CutProject | undefined, time: number) {
  // With clips at 0–4 s and 6–9 s, second 5 has no picture of its own, so the clip from 6 s comes
  // back with isShown false. When nothing lies ahead either, there is no picture to draw.
  const shown = shownPictureAt(project, time)
  const picture = shown ?? (project && nextPictureAfter(project, time))
  return picture && { ...picture, isShown: shown !== undefined }
}

function Unplayable() {
  const copy = useStudioCopy()
  return (
    <p
      role="alert"
      className="absolute inset-0 grid place-items-center bg-black p-4 text-ui-13 text-white/80"
    >
      {copy('This video could not be previewed. Check its source in Media.')}
    </p>
  )
}

/** Addresses that could not be played. */
type Failed = ReadonlySet<string>

/** A smaller copy plays sooner; the film itself takes its place when that fails. */
function slotOf({ clip, media }: Pick<ShownPicture, 'clip' | 'media'>, failed: Failed): VideoSlot {
  // In order of preference: the clip's own proxy, the proxy of its media, then the full file.
  // Absent ones drop out. The addresses are normalized here, and onError hands the same form back,
  // so they can be looked up in the failed set.
  const urls = [clip.render?.proxyUrl, media.metadata?.proxyUrl, media.url].flatMap((url) =>
    url ? normalizeMediaUrl(url) : [],
  )
  // With A, B and C to choose from, a failed A gives B. Once all three have failed, C is kept, and
  // because C is in the failed set the caller knows to show the notice.
  const url = urls.find((url) => !failed.has(url)) ?? urls.at(-1) ?? ''
  return { clipId: clip.id, url, in: clip.in, out: clip.out }
}

function VideoPicture({
  clip,
  media,
  style,
}: Pick<ShownPicture, 'clip' | 'media'> & { style: CSSProperties }) {
  const { id: clipId } = clip
  // Covers the shown and the next clip alike, so an address that failed while waiting isn't tried
  // again when its clip is reached. Each failure makes a new Set, because React wouldn't draw
  // again for a changed old one.
  const [failed, setFailed] = useState<Failed>(new Set())
  const [video, setVideo] = useState<HTMLVideoElement | null>(null)
  // Looked up from the start of the clip and not from the playhead, so the answer stays the same
  // for as long as this clip is shown.
  const next = useCutEditorStore(
    useShallow(({ project }) => project && nextPictureAfter(project, clip.start)),
  )
  const fps = useCutEditorStore((editor) => editor.project?.timeline.fps ?? 30)
  const shownSlot = slotOf({ clip, media }, failed)
  // An image or a video without an address can't wait in a video element, so there is no next slot
  // then.
  const nextVideo = next?.media.type === 'video' && next.media.url ? next : undefined

  // Must stay the same function: the pair has it among the dependencies of an effect, and a new
  // one at each drawing would release and take over the element again. At a change the pair
  // reports null first and the new element second, so the old element is released before the new
  // one is stored.
  const takeOver = useCallback((element: HTMLVideoElement | null) => {
    if (element) activePreviewVideoRef.current = element
    setVideo((before) => {
      if (!element) releasePreviewVideo(before)
      return element
    })
  }, [])
  // Following starts anew when the element or the clip changes, as one element may go on to show
  // another clip. The old signal is aborted before the new following begins, so two never steer
  // the same video.
  useLayoutEffect(() => {
    if (!video) return undefined
    const shown = new AbortController()
    followPlayhead(video, clipId, shown.signal)
    return () => shown.abort()
  }, [video, clipId])

  return (
    <>
      <GaplessPreviewVideo
        shown={shownSlot}
        next={nextVideo && slotOf(nextVideo, failed)}
        nextTime={nextVideo ? sourceTimeAt(nextVideo.clip, nextVideo.clip.start, { fps }) : 0}
        onActiveElement={takeOver}
        onError={(url) => setFailed((before) => new Set(before).add(url))}
        className={pictureClass}
        style={style}
      />
      {failed.has(shownSlot.url) && <Unplayable />}
    </>
  )
}
