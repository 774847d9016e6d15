/*
 * Shows the video scopes above one grading panel, which edits the inspected clip if there is one
 * and the whole Cut otherwise. The clip's sliders start from its own override laid over the
 * neutral grade, while the scopes get the effective grade, worked out from that of the Cut and the
 * clip on show. The clip panel is keyed by clip id, so no local state passes from one clip to the
 * next.
 */
import {
  clipColorGradeOverride,
  effectiveClipColorGrading,
  neutralColorGrading,
  overlayColorGrading,
} from '@/frontend/lib/films/cut-document/color-grading'
import type { TimelineTrack } from '@/frontend/lib/films/cut-document/cut-types'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { shownPictureAt } from '@/frontend/lib/films/cut-editor/shown-picture'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ColorGradePanel } from './color-grade-panel'
import type { InspectedClip } from './inspected-clip'
import { PanelSection } from './panel-section'
import { VideoScopes } from './video-scopes'

interface ColorSectionProps {
  track: TimelineTrack | undefined
  inspected: InspectedClip | undefined
}

/** The colours of the selected video clip, or of the whole Cut. */
export function ColorSection({ track, inspected }: ColorSectionProps) {
  const copy = useStudioCopy()
  const ofCut = useCutEditorStore((editor) => editor.colorGrading)
  // The clip at the playhead, which need not be the selected one. Where there is no picture, the
  // scopes get no clip id.
  const shown = useCutEditorStore(({ project, currentTime }) => shownPictureAt(project, currentTime)?.clip)
  // Read without subscribing, since only actions are taken from it.
  const editor = readCutEditor()
  const { clip, isLocked } = inspected ?? {}
  return (
    <PanelSection title={copy('Color')}>
      <VideoScopes clipId={shown?.id} settings={effectiveClipColorGrading(ofCut, shown)} />
      {clip ? (
        <ColorGradePanel
          key={clip.id}
          scope="clip"
          settings={overlayColorGrading(neutralColorGrading, clipColorGradeOverride(clip) ?? {})}
          onChange={(changes) => editor.updateClipColorGrading(clip.id, changes)}
          onReset={() => editor.resetClipColorGrading(clip.id)}
          disabled={isLocked}
        />
      ) : (
        <ColorGradePanel
          scope="master"
          settings={ofCut}
          onChange={editor.updateColorGrading}
          onReset={editor.resetColorGrading}
          disabled={track?.locked}
        />
      )}
    </PanelSection>
  )
}
