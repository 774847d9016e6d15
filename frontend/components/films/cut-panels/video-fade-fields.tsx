/*
 * Edits how long the picture of a video clip fades in and out. The two number fields read the
 * stored fades and write both back together through the store. The help line changes with the
 * automation mode, in which it points to the handles on the clip instead.
 */
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { finiteOr } from '@/frontend/lib/values/document-values'
import type { InspectedClip } from './inspected-clip'
import { LiveNumber } from './number-fields'
import { PanelGroup } from './panel-section'

export function VideoFadeFields({ clip, isLocked }: InspectedClip) {
  const copy = useStudioCopy()
  // Read through the hook, so the help line changes as soon as the mode does.
  const onClips = useCutEditorStore((editor) => editor.automationMode)
  const { setClipVideoFade } = readCutEditor()
  // A clip without video settings, or with only one fade stored, reads as 0 for what is missing.
  const { fadeIn = 0, fadeOut = 0 } = clip.video ?? {}
  // Each fade ends at the clip's duration. When one changes, the other is sent along as it is, and
  // a typed value that is no finite number becomes 0.
  const field = { min: 0, max: clip.duration, step: 0.05, disabled: isLocked }
  return (
    <PanelGroup
      title={copy('Video fade')}
      help={copy(
        onClips
          ? 'Drag the fade handles on the video clip.'
          : 'Fade the picture to or from black. Audio fades are separate.',
      )}
    >
      <div className="grid grid-cols-2 gap-3">
        <LiveNumber
          label={copy('Fade in (s)')}
          value={fadeIn}
          {...field}
          onChange={(value) => setClipVideoFade(clip.id, finiteOr(value, 0), fadeOut)}
        />
        <LiveNumber
          label={copy('Fade out (s)')}
          value={fadeOut}
          {...field}
          onChange={(value) => setClipVideoFade(clip.id, fadeIn, finiteOr(value, 0))}
        />
      </div>
    </PanelGroup>
  )
}
