/*
 * Shows the video clip at the playhead and has the following one loaded beside it. The address of
 * each depends on the quality and on what has failed so far, and that of the shown clip is held
 * steady while the Cut plays. GaplessPreviewVideo gets both as slots and reports back the element
 * in use, which is then tied to the playhead, and the addresses that fail, which change the choice
 * at the next render.
 */
import { type CSSProperties, useCallback, useLayoutEffect, useState } from 'react'
import { useShallow } from 'zustand/react/shallow'
import { useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { activePreviewVideoRef, releasePreviewVideo } from '@/frontend/lib/films/cut-editor/playback-clock'
import {
  type PreviewQuality,
  previewSourceUrl,
  usePreviewQualityStore,
} from '@/frontend/lib/films/cut-editor/preview-quality'
import {
  nextPictureAfter,
  type ShownPicture,
  sourceTimeAt,
} from '@/frontend/lib/films/cut-editor/shown-picture'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { followPlayhead } from './follow-playhead'
import { GaplessPreviewVideo } from './gapless-preview-video'
import type { VideoSlot } from './video-slots'

type ShownVideo = Pick<ShownPicture, 'clip' | 'media'>

/** Addresses that could not be played. */
type Failed = ReadonlySet<string>

/**
 * Never added to: the error handler copies the set before it adds an address.
 */
const none: Failed = new Set()

/** The film itself takes the place of a copy that can't be played. */
function addressOf({ clip, media }: ShownVideo, quality: PreviewQuality, failed: Failed): string {
  // Failures are looked up by normalized address, the same form that goes into the slots. If the
  // film's own address has failed too, it is returned all the same, and VideoPicture then shows
  // the message.
  const url = normalizeMediaUrl(previewSourceUrl(media, quality, clip))
  return failed.has(url) ? normalizeMediaUrl(media.url) : url
}

const slotOf = ({ clip }: ShownVideo, url: string): VideoSlot => ({
  clipId: clip.id,
  url,
  in: clip.in,
  out: clip.out,
})

/** A light copy that is ready while its clip plays waits for the next pause. */
function useSteadyAddress(clipId: string, quality: PreviewQuality, wanted: string, failed: Failed): string {
  // While '/film' plays and '/small' becomes ready, '/film' stays in use until the pause. A failed
  // address, another clip or another quality is replaced at once, even during playback.
  const isPlaying = useCutEditorStore((editor) => editor.isPlaying)
  const [used, setUsed] = useState({ clipId, quality, url: wanted })
  const isSame = used.clipId === clipId && used.quality === quality
  if (isSame && (used.url === wanted || (isPlaying && !failed.has(used.url)))) return used.url
  // Setting state during a render makes React render again at once. It ends there, since the
  // stored address then equals the wanted one.
  setUsed({ clipId, quality, url: wanted })
  return wanted
}

/** The video at the playhead, with the one that follows it. */
export function VideoPicture({ clip, media, style }: ShownVideo & { style: CSSProperties }) {
  const { id: clipId } = clip
  const quality = usePreviewQualityStore((preview) => preview.quality)
  const [{ shownFor, failed, attempt }, setFailures] = useState({
    shownFor: clipId,
    failed: none,
    attempt: 0,
  })
  // Kept as state and not as a ref, so that the effect below runs again when the other element
  // takes over.
  const [video, setVideo] = useState<HTMLVideoElement | null>(null)
  // Compared field by field, so a newly built object with the same contents causes no render.
  const next = useCutEditorStore(
    useShallow(({ project }) => project && nextPictureAfter(project, clip.start)),
  )
  const fps = useCutEditorStore((editor) => editor.project?.timeline.fps ?? 30)
  const url = useSteadyAddress(clipId, quality, addressOf({ clip, media }, quality, failed), failed)
  const nextVideo = next?.media.type === 'video' && next.media.url ? next : undefined

  // What failed may be back when its clip is shown again.
  if (shownFor !== clipId) {
    // Failures are kept unless the new clip's address is itself among them. Then the set is
    // emptied and attempt goes up, which as the key mounts the player anew and has it load again.
    // A failed copy alone doesn't count, because the film's address has replaced it by then.
    const isLost = failed.has(url)
    setFailures({ shownFor: clipId, failed: isLost ? none : failed, attempt: attempt + (isLost ? 1 : 0) })
  }
  // The ref is set before the state, so its readers needn't wait for a render. On null, the
  // element to release is known only as the state before.
  const takeOver = useCallback((element: HTMLVideoElement | null) => {
    if (element) activePreviewVideoRef.current = element
    setVideo((before) => {
      if (!element) releasePreviewVideo(before)
      return element
    })
  }, [])
  // The cleanup aborts the old signal before a new following starts, so two clips or elements
  // don't follow the playhead at once.
  useLayoutEffect(() => {
    if (!video) return undefined
    const shown = new AbortController()
    followPlayhead(video, clipId, shown.signal)
    return () => shown.abort()
  }, [video, clipId])

  return (
    <>
      <GaplessPreviewVideo
        key={attempt}
        shown={slotOf({ clip, media }, url)}
        next={nextVideo && slotOf(nextVideo, addressOf(nextVideo, quality, failed))}
        nextTime={nextVideo ? sourceTimeAt(nextVideo.clip, nextVideo.clip.start, { fps }) : 0}
        onActiveElement={takeOver}
        onError={(url) => setFailures((before) => ({ ...before, failed: new Set(before.failed).add(url) }))}
        style={style}
      />
      {failed.has(url) && <Unplayable />}
    </>
  )
}

export function Unplayable() {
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
