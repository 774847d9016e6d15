/*
 * Connects the crop dialog to the editor store. The clip marked there as cropped decides whether
 * the dialog is open, and closing it clears that mark. Applying writes the position, and a changed
 * film format, back to the store.
 */
import { useShallow } from 'zustand/react/shallow'
import type { CropPosition, CutFormat } from '@/frontend/lib/films/cut-document/cut-types'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { asOneStep } from '@/frontend/lib/films/cut-editor/history'
import { croppableClip } from '@/frontend/lib/films/cut-editor/shown-picture'
import { CropVideoDialog } from './crop-video-dialog'

/** Opens whenever a clip is to be cropped. What was chosen is one undo step, and saved at once. */
export function CropClip() {
  const format = useCutEditorStore((editor) => editor.projectFormat)
  // With no clip to crop, the empty object leaves clip and media undefined, which keeps the dialog
  // closed. The shallow comparison avoids a render when a new result holds the same clip and
  // media.
  const { clip, media } =
    useCutEditorStore(useShallow((editor) => croppableClip(editor.project, editor.croppedClipId))) ?? {}
  const crop = (clipId: string, position: CropPosition, chosen: CutFormat) => {
    const { cutId, setProjectFormat, updateClipCropSettings, triggerAutosave } = readCutEditor()
    asOneStep(() => {
      if (chosen.id !== format.id) setProjectFormat(chosen)
      updateClipCropSettings(clipId, { position })
    })
    // Asked for only after both changes are made, and only if the Cut has an id.
    if (cutId) triggerAutosave(cutId)
  }
  return (
    <CropVideoDialog
      isOpen={clip !== undefined}
      onClose={() => readCutEditor().cropClip(undefined)}
      onSave={(position, chosen) => clip && crop(clip.id, position, chosen)}
      currentFormat={format}
      currentCropPosition={clip?.crop_position}
      videoUrl={media?.url ?? ''}
      videoName={media?.sourceName ?? ''}
    />
  )
}
