/*
 * Puts titles and captions on text tracks and changes their words, style, fades and pose. New
 * clips are built first and then placed by a function that editTimeline runs on the timeline; it
 * gives undefined when no track will do. The clips that were added become the selection, which
 * callers such as addTitle read afterwards. Changes to clips that exist go through editClip,
 * except for fades, which pass the caller's options to editTimeline.
 */
import { text } from '@/frontend/lib/language/text'
import { finiteOr } from '@/frontend/lib/values/document-values'
import type { CaptionCue } from '../cut-document/caption-cues'
import { normalizeFades } from '../cut-document/clip-fades'
import type { TextClipStyle, Timeline } from '../cut-document/cut-types'
import { counted, edited, findTrack } from '../cut-document/edit-result'
import { snapToFrame } from '../cut-document/frame-times'
import { withFreeTrack } from '../cut-document/new-tracks'
import { addClipToTrack } from '../cut-document/place-clips'
import { createTextClip, titleBackground } from '../cut-document/text-clips'
import { applyTitlePoseEdit, type TitlePoseEdit } from '../cut-document/title-pose'
import { updateClip } from '../cut-document/update-clips'
import type { EditorStore } from './cut-editor-state'
import { editClip, type EditOptions, editTimeline, locateClip, selectChanged } from './edit-timeline'

type MotionPreset = NonNullable<TextClipStyle['motion']>

/** The text track that is used when all are full and there may be no more. */
function openTextTrack(timeline: Timeline) {
  // The first unlocked and visible text track is taken, without a look at what lies there in that
  // time.
  const open = timeline.tracks.find(({ kind, locked, hidden }) => kind === 'text' && !locked && !hidden)
  return open && { timeline, trackId: open.id }
}

function newTitle(start: number, content: string, motion?: MotionPreset) {
  // With a motion a title lasts 2 seconds, otherwise 3.
  const clip = createTextClip(start, motion ? 2 : 3, content)
  const { text, transform } = clip
  if (!motion || !text) return clip
  const { shadow: _none, ...style } = text.style
  // The default style is spread first, so that motion, background and size win over it. The shadow
  // was taken out above and doesn't come back.
  return {
    ...clip,
    text: { ...text, style: { ...style, motion, backgroundColor: titleBackground, fontSize: 32 } },
    transform: { ...transform, y: 78 },
  }
}

/** It ends on the frame on which the next one can begin. */
function newCaption({ start, duration, text: content }: CaptionCue, fps: number) {
  // Both ends are snapped and the length is taken from them. If start and length were snapped
  // apart, each could round its own way and the end could miss its frame.
  const [from, to] = [snapToFrame(start, fps), snapToFrame(start + duration, fps)]
  const clip = createTextClip(from, to - from, content)
  const { text, transform } = clip
  return {
    ...clip,
    text: text && { ...text, style: { ...text.style, fontSize: 32 } },
    transform: { ...transform, y: 88 },
  }
}

/** Titles and captions. */
export function textActions(store: EditorStore) {
  return {
    addTextClip: (time: number, content = '', trackId?: string, motion?: MotionPreset) => {
      const clip = newTitle(time, content, motion)
      const add = (timeline: Timeline) => {
        // A named track is the only one that is tried: if it is gone or of another kind, no title
        // is added. Whether its time is free isn't asked here.
        const named = trackId && findTrack(timeline, trackId)?.kind === 'text' && { timeline, trackId }
        // Without a named track, free time is sought for the whole title: at 10, a plain one needs
        // 10 to 13. If there is none, a plain title still goes to an open track, while one with a
        // motion is not added.
        const place = trackId
          ? named
          : (withFreeTrack(timeline, { kind: 'text', start: time, end: time + clip.duration }) ??
            (motion ? undefined : openTextTrack(timeline)))
        return place ? addClipToTrack(place.timeline, place.trackId, clip) : undefined
      }
      editTimeline(store, add, { message: text('Added text'), changes: selectChanged })
    },

    /** The ids of the new clips. */
    addCaptionClips: (captions: readonly CaptionCue[]): readonly string[] => {
      const add = (timeline: Timeline) => {
        // One track is sought for the whole span, so that the captions stay together: cues from 1
        // to 3 and from 6 to 8 need a track that is free from 1 to 8. The cues needn't be in
        // order.
        const start = Math.min(...captions.map((caption) => caption.start))
        const end = Math.max(...captions.map((caption) => caption.start + caption.duration))
        const place =
          withFreeTrack(timeline, { kind: 'text', start, end, firstName: 'Captions' }) ??
          openTextTrack(timeline)
        if (!place) return undefined
        // Each caption is added to the timeline that the one before it left. Starting from
        // place.timeline each time would lose all but the last.
        let next = place.timeline
        const ids: string[] = []
        for (const caption of captions) {
          const result = addClipToTrack(next, place.trackId, newCaption(caption, timeline.fps))
          next = result.timeline
          ids.push(...result.changedClipIds)
        }
        // If no caption was placed, there is no edit either, even if a track had been made for
        // them.
        if (ids.length === 0) return undefined
        return edited(next, ids, counted(text('Added {0} caption'), text('Added {0} captions'), ids.length))
      }
      // This has to come before the edit: without captions, Math.min would give Infinity and
      // Math.max -Infinity as the span.
      if (captions.length === 0) return []
      const result = editTimeline(store, add, { message: true, changes: selectChanged })
      // An empty list means that nothing was added; addCaptionsOfClip turns it into an error.
      return result?.changedClipIds ?? []
    },

    setClipTextContent: (clipId: string, content: string) =>
      void editClip(store, clipId, { clipType: 'text', text: { content } }),
    setClipTextStyle: (clipId: string, style: Partial<TextClipStyle>) =>
      void editClip(store, clipId, { clipType: 'text', text: { style } }),

    setClipTextFade: (clipId: string, fadeIn: number, fadeOut: number, options?: EditOptions) => {
      const found = locateClip(store.getState().project?.timeline, clipId)
      // A clip counts as text by its track or by its own type, so a caption on another kind of
      // track can fade too.
      if (!found || (found.track.kind !== 'text' && !isText(found.clip.clipType))) return
      const fades = { fadeIn: finiteOr(fadeIn, 0), fadeOut: finiteOr(fadeOut, 0) }
      const animation = normalizeFades(found.clip.duration, fades)
      const patch = { clipType: 'text', text: { animation } }
      editTimeline(store, (timeline) => updateClip(timeline, clipId, patch), options)
    },

    /** Changes the path of a title at a time of its own. */
    editTitlePose: (clipId: string, time: number, edit: TitlePoseEdit) => {
      const timeline = store.getState().project?.timeline
      const found = locateClip(timeline, clipId)
      // Stricter than for fades: the clip must lie on a text track and have a text of its own.
      if (!timeline || found?.track.kind !== 'text' || !found.clip.text) return
      const patch = applyTitlePoseEdit(found.clip, time, timeline.fps, edit)
      // Without a patch there is nothing to change, and no edit is begun.
      if (patch) editClip(store, clipId, patch)
    },
  }
}

/**
 * It may stand below its use, since it is only read when an action runs, after the module has
 * loaded.
 */
const isText = (clipType: string) => clipType === 'text' || clipType === 'caption'
