/*
 * Turns requests about the look and sound of clips into edits on the editor's store. Plain fields
 * go through editClip as patches, while fades and effects go through editTimeline with a function
 * that builds the next timeline. Speed, volume, opacity and position are brought into range before
 * they reach the document. State is read when an action runs, so the returned functions can be
 * kept while the project changes.
 */
import { text } from '@/frontend/lib/language/text'
import { clamp } from '@/frontend/lib/values/clamp'
import { finiteOr } from '@/frontend/lib/values/document-values'
import {
  appendClipEffect,
  applyEffectToClipSet,
  dropClipEffect,
  orderClipEffects,
  patchClipEffect,
} from '../cut-document/clip-effects'
import { normalizeVideoFades } from '../cut-document/clip-fades'
import type { AudioFade, ClipEffect, ClipTransform, CropPosition, Timeline } from '../cut-document/cut-types'
import type { CutEditResult } from '../cut-document/edit-result'
import { clampUnit } from '../cut-document/levels'
import { updateClip } from '../cut-document/update-clips'
import type { EditorStore } from './cut-editor-state'
import { editClip, type EditOptions, editTimeline, locateClip } from './edit-timeline'

/**
 * Undefined stays undefined, so a field that wasn't given isn't patched. A number that isn't
 * finite takes the fallback: for speed, 9 becomes 4 and NaN becomes 1.
 */
const within = (value: number | undefined, low: number, high: number, otherwise: number) =>
  value === undefined ? undefined : clamp(finiteOr(value, otherwise), low, high)

/** How clips look and sound. */
export function clipActions(store: EditorStore) {
  const locate = (clipId: string) => locateClip(store.getState().project?.timeline, clipId)

  // The edited clip becomes the selection, replacing whatever was selected before.
  const editEffects = (clipId: string, message: string, edit: (timeline: Timeline) => CutEditResult) =>
    void editTimeline(store, edit, { message, changes: () => ({ selectedClips: [clipId] }) })

  return {
    setClipSpeed: (clipId: string, speed: number) =>
      void editClip(store, clipId, { speed: within(speed, 0.1, 4, 1) }),
    setClipOpacity: (clipId: string, opacity: number) =>
      void editClip(store, clipId, { transform: { opacity: clampUnit(opacity) } }),
    // Raising the volume above 0 also unmutes the clip, as the change would otherwise not be
    // heard. A volume of 0 leaves the muted flag as it is.
    setClipVolume: (clipId: string, given: number) => {
      const volume = clampUnit(given)
      editClip(store, clipId, { volume, ...(volume > 0 && { muted: false }) })
    },
    setClipMuted: (clipId: string, muted: boolean) => void editClip(store, clipId, { muted }),
    // updateClip refuses to change a locked clip, so without this option a clip could be locked
    // but not unlocked again.
    setClipLocked: (clipId: string, locked: boolean) =>
      void editClip(store, clipId, { locked }, { allowLockedClipMutation: true }),
    // Hiding leaves the clip's content alone, so it works on a locked clip too.
    setClipHidden: (clipId: string, hidden: boolean) =>
      void editClip(store, clipId, { hidden }, { allowLockedClipMutation: true }),
    /** Only what is given changes. */
    setClipTransform: (clipId: string, { x, y, scale, opacity, fit, crop }: Partial<ClipTransform>) =>
      void editClip(store, clipId, {
        transform: {
          x: within(x, 0, 100, 50),
          y: within(y, 0, 100, 50),
          scale: within(scale, 0.1, 4, 1),
          opacity: within(opacity, 0, 1, 1),
          fit,
          crop,
        },
      }),
    // Just x and y are copied, so nothing else that the position object may carry gets into the
    // document.
    updateClipCropSettings: (clipId: string, { position: { x, y } }: { position: CropPosition }) =>
      void editClip(store, clipId, { crop_position: { x, y } }),

    /** A side that isn't given stays as it is; one without a length goes. */
    setClipAudioFade: (clipId: string, fadeIn?: AudioFade, fadeOut?: AudioFade, options?: EditOptions) => {
      // updateClip drops a fade that its patch doesn't name, so the side that wasn't given is read
      // from the clip and sent along. With just fadeIn given, the stored fadeOut is passed on
      // unchanged.
      const audio = locate(clipId)?.clip.audio
      const fades = { fadeIn: fadeIn ?? audio?.fadeIn, fadeOut: fadeOut ?? audio?.fadeOut }
      editTimeline(store, (timeline) => updateClip(timeline, clipId, { audio: fades }), {
        ...options,
        message: text('Updated audio fade'),
      })
    },
    // Both sides are required here, in contrast to the audio fades.
    setClipVideoFade: (clipId: string, fadeIn: number, fadeOut: number, options?: EditOptions) => {
      const found = locate(clipId)
      // This also ends the call for an unknown clip, whose track kind is undefined.
      if (found?.track.kind !== 'video') return
      // The fades are fitted to the clip's present length before the edit, and updateClip
      // normalizes them again against the clip it finds.
      const video = normalizeVideoFades(found.clip.duration, { fadeIn, fadeOut })
      editTimeline(store, (timeline) => updateClip(timeline, clipId, { video }), {
        ...options,
        message: text('Updated video fade'),
      })
    },

    applyEffectToClips: (clipIds: readonly string[], effect: ClipEffect) =>
      void editTimeline(store, (timeline) => applyEffectToClipSet(timeline, clipIds, effect), {
        message: true,
        // The whole set is selected, not just the clips on which the effect made a difference.
        changes: () => ({ selectedClips: clipIds }),
      }),
    addClipEffect: (clipId: string, effect: ClipEffect) =>
      editEffects(clipId, text('Added audio effect'), (timeline) =>
        appendClipEffect(timeline, clipId, effect),
      ),
    updateClipEffect: (clipId: string, effectId: string, patch: Partial<ClipEffect>) =>
      editEffects(clipId, text('Updated effect'), (timeline) =>
        patchClipEffect(timeline, clipId, effectId, patch),
      ),
    removeClipEffect: (clipId: string, effectId: string) =>
      editEffects(clipId, text('Removed effect'), (timeline) => dropClipEffect(timeline, clipId, effectId)),
    // effectIds gives the effects in their new order.
    reorderClipEffects: (clipId: string, effectIds: readonly string[]) =>
      editEffects(clipId, text('Reordered effects'), (timeline) =>
        orderClipEffects(timeline, clipId, effectIds),
      ),
  }
}
