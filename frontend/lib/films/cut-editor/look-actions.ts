/*
 * Builds the store actions that change colours and format. Those for the whole Cut write their
 * fields through changeDocument, whereas those for one clip go through editTimeline and keep the
 * grade as a color effect on the clip. Both paths record an undo step, but an edit of a clip that
 * changes nothing leaves the document and the history alone.
 */
import { text } from '@/frontend/lib/language/text'
import { appendClipEffect, dropClipEffect, patchClipEffect } from '../cut-document/clip-effects'
import {
  colorEffectSettings,
  findColorEffect,
  neutralColorGrading,
  normalizeColorGrading,
  overlayColorGrading,
} from '../cut-document/color-grading'
import type { ColorGrading, CutFormat, Timeline } from '../cut-document/cut-types'
import type { CutEditResult } from '../cut-document/edit-result'
import { randomId } from '../cut-document/text-clips'
import type { EditorStore } from './cut-editor-state'
import { editTimeline, locateClip } from './edit-timeline'
import { changeDocument } from './history'

/** The colours of the whole Cut and of single clips, and its format. */
export function lookActions(store: EditorStore) {
  const editGrade = (clipId: string, message: string, edit: (timeline: Timeline) => CutEditResult) =>
    void editTimeline(store, edit, { message, changes: () => ({ selectedClips: [clipId] }) })
  // Undefined means there is no such clip, while an object without effect means a clip that has no
  // grade yet; updateClipColorGrading needs to tell these apart.
  const findGrade = (clipId: string) => {
    const found = locateClip(store.getState().project?.timeline, clipId)
    return found && { effect: findColorEffect(found.clip) }
  }

  return {
    setProjectFormat: (projectFormat: CutFormat) => changeDocument(store, { projectFormat }),
    updateColorGrading: (changes: Partial<ColorGrading>) =>
      changeDocument(store, { colorGrading: overlayColorGrading(store.getState().colorGrading, changes) }),
    resetColorGrading: () => changeDocument(store, { colorGrading: neutralColorGrading }),

    updateClipColorGrading: (clipId: string, changes: Partial<ColorGrading>) => {
      const found = findGrade(clipId)
      if (!found) return
      const { effect } = found
      // Fields that changes doesn't name keep the values of the present effect. The whole set is
      // handed on, so a patch and a new effect carry the same kind of params.
      const params = { ...normalizeColorGrading(effect && colorEffectSettings(effect)), ...changes }
      if (effect) {
        editGrade(clipId, text('Updated clip color grade'), (timeline) =>
          patchClipEffect(timeline, clipId, effect.id, { params }),
        )
      } else {
        const added = { id: randomId(), kind: 'color', name: 'Color Grade', enabled: true, params }
        editGrade(clipId, text('Added clip color grade'), (timeline) =>
          appendClipEffect(timeline, clipId, added),
        )
      }
    },
    resetClipColorGrading: (clipId: string) => {
      const effect = findGrade(clipId)?.effect
      if (!effect) return
      editGrade(clipId, text('Reset clip color grade'), (timeline) =>
        dropClipEffect(timeline, clipId, effect.id),
      )
    },
  }
}
