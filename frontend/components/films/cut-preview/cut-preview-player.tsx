/*
 * Builds the preview from the editor store: the picture at the playhead, the overlay canvas above
 * it and, unless read-only, the controls and the crop dialog. The project and the current time
 * decide which picture is mounted; in a gap it is the next one, invisible, so that it can load
 * ahead. The timeline's sound and the preparation of media begin with the mount and share one
 * abort signal, which ends them at the unmount.
 */
import { useEffect } from 'react'
import { useShallow } from 'zustand/react/shallow'
import {
  colorGradeCssFilter,
  colorGradeFilterId,
  colorGradeMatrix,
  effectiveClipColorGrading,
} from '@/frontend/lib/films/cut-document/color-grading'
import { validCrop } from '@/frontend/lib/films/cut-document/picture-crop'
import type { CutProject } from '@/frontend/lib/films/cut-editor/cut-editor-state'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { preparePreviewMedia } from '@/frontend/lib/films/cut-editor/prepare-preview-media'
import {
  nextPictureAfter,
  type ShownPicture,
  shownPictureAt,
} from '@/frontend/lib/films/cut-editor/shown-picture'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { cn } from '@/frontend/lib/styling/cn'
import { CanvasPreviewCompositor } from './canvas-preview-compositor'
import { CropClip } from './crop-clip'
import { PreviewControls } from './preview-controls'
import { playTimelineSound } from './timeline-sound'
import { Unplayable, VideoPicture } from './video-picture'

/**
 * Shows and plays the Cut at the playhead. It fills its parent; the picture in it is one frame of the film. Read-only, it
 * has nothing to press.
 */
export function CutPreviewPlayer({ readOnly = false }: { readOnly?: boolean }) {
  const copy = useStudioCopy()
  const { width, height } = useCutEditorStore((editor) => editor.projectFormat)
  const timeline = useCutEditorStore((editor) => editor.project?.timeline)
  const media = useCutEditorStore((editor) => editor.project?.media)
  const readPictureTime = useCutEditorStore((editor) => editor.readPictureTime)
  // The time keeps changing during play, and pictureAt builds a new object on each call. Comparing
  // its fields shallowly limits renders to a change of picture, not to every tick.
  const picture = useCutEditorStore(useShallow(({ project, currentTime }) => pictureAt(project, currentTime)))
  // Looks at the whole timeline, not at the playhead. In a gap between visible clips this stays
  // true, and the notice isn't shown.
  const hasClips = timeline?.tracks.some(
    ({ kind, hidden, clips }) => kind === 'video' && !hidden && clips.some((clip) => !clip.hidden),
  )

  // Runs once for each mount, with the save target of that moment. Without a target no media is
  // prepared, but the sound is played all the same.
  useEffect(() => {
    const shown = new AbortController()
    playTimelineSound(shown.signal)
    const target = readCutEditor().readSaveTarget()
    if (target) void preparePreviewMedia(target, shown.signal)
    return () => shown.abort()
  }, [])

  // The inner box is the largest of the film's shape that fits the parent. In a parent of 1000 ×
  // 500 pixels, a 1080 × 1920 film gets a width of min(1000, 500 × 0.5625) = 281.25.
  return (
    <div
      data-onboarding-target={onboardingTargets.cutPreview}
      className="group/preview @container-size relative grid size-full place-items-center overflow-hidden rounded-surface bg-black"
    >
      <div
        data-testid="cut-picture"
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
      {!readOnly && (
        <>
          <PreviewControls picture={picture?.isShown ? picture : undefined} />
          <CropClip />
        </>
      )}
    </div>
  )
}

/** In a gap, the next picture is fetched already. */
function pictureAt(project: CutProject | undefined, time: number) {
  // The flag isShown tells a picture at the playhead from one that is only fetched ahead; the
  // controls get only the former. With no picture now or later the result is undefined.
  const shown = shownPictureAt(project, time)
  const picture = shown ?? (project && nextPictureAfter(project, time))
  return picture && { ...picture, isShown: shown !== undefined }
}

/**
 * A picture fetched ahead is made transparent instead of being left out, so its file loads and its
 * element is ready when the playhead arrives.
 */
function Picture({ clip, media, isShown }: ShownPicture & { isShown: boolean }) {
  const colorGrading = useCutEditorStore((editor) => editor.colorGrading)
  const grading = effectiveClipColorGrading(colorGrading, clip)
  const { x, y } = validCrop(clip.crop_position)
  // The film keeps the same part of a picture that has another shape.
  const style = { objectPosition: `${x}% ${y}%` }
  // An empty filter text becomes undefined, so that no filter is set. A video without an address
  // gets the notice in place of a player.
  return (
    <div
      className={cn('absolute inset-0 isolate', !isShown && 'opacity-0')}
      style={{ filter: colorGradeCssFilter(grading) || undefined }}
    >
      <svg aria-hidden className="absolute size-0">
        <filter id={colorGradeFilterId} colorInterpolationFilters="sRGB">
          <feColorMatrix type="matrix" values={colorGradeMatrix(grading).values} />
        </filter>
      </svg>
      {media.type === 'image' ? (
        <img
          src={normalizeMediaUrl(media.url)}
          alt=""
          className="absolute inset-0 size-full object-cover"
          style={style}
        />
      ) : media.url ? (
        <VideoPicture clip={clip} media={media} style={style} />
      ) : (
        <Unplayable />
      )}
    </div>
  )
}
