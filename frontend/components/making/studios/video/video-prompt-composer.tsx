/*
 * Draws the part of the clip form where words are written, with audio direction below it. The
 * settings decide between two forms: fields for separate shots, or one prompt with pickers for
 * camera movement and framing. The single prompt reads and writes a structured prompt through
 * `useVideoPrompt`, so the textarea and both pickers edit different fields of one shared value.
 * When the source clip's motion is kept, the pickers go away and the wording asks for visual
 * changes alone.
 */
import { KlingPromptModeField } from '@/frontend/components/making/generation-fields/kling-prompt-mode-field'
import { KlingShotsField } from '@/frontend/components/making/generation-fields/kling-shots-field'
import { renderCameraMovement } from '@/frontend/components/making/prompt-fields/camera-movement-preview'
import { useExpandablePromptTextarea } from '@/frontend/components/making/prompt-fields/expandable-prompt-textarea'
import { PromptNsfwBadge } from '@/frontend/components/making/prompt-fields/prompt-nsfw-badge'
import { FramingField } from '@/frontend/components/making/prompt-fields/shot-distance-picker'
import { VisualChoicePicker } from '@/frontend/components/making/prompt-fields/visual-choice-picker'
import { EmptyStatePanel } from '@/frontend/components/ui/empty-state'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { hasKlingShots } from '@/frontend/lib/making/generation-settings/clip-length'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { isKlingV4Model, isKlingVideoToVideoModel } from '@/frontend/lib/making/models/kling'
import { CAMERA_MOVEMENT_OPTIONS } from '@/frontend/lib/making/prompts/camera-movements'
import { VideoAudioDirectionSection } from '../video-audio-direction-section'
import { preservesMotion } from './motion-preservation-switch'
import { useVideoPrompt } from './use-video-prompt'
import { VideoOutputQuickControls } from './video-output-quick-controls'

interface VideoPromptComposerProps {
  store: VideoSettingsStore
  onGenerate: () => void
  canGenerate: boolean
}

/** What happens in the clip, with what people direct most often. */
export function VideoPromptComposer(props: VideoPromptComposerProps) {
  return (
    <div className="flex flex-col gap-3">
      {hasKlingShots(props.store.settings) ? <ShotPrompts /> : <ClipPrompt {...props} />}
      <AudioDirection {...props.store} />
    </div>
  )
}

/** Each shot has its words and its length. One prompt for all of them would not be sent, so none can be written. */
function ShotPrompts() {
  // No generate handler is passed down to this form; the submit callback belongs to the single
  // prompt's textarea.
  return (
    <>
      <KlingPromptModeField />
      <KlingShotsField />
      <div className="flex flex-wrap gap-2">
        <VideoOutputQuickControls />
      </div>
    </>
  )
}

function ClipPrompt({ store, onGenerate, canGenerate }: VideoPromptComposerProps) {
  const copy = useStudioCopy()
  const { setNsfwWarningAction } = useGenerationContext()
  // `words` is the text given to the NSFW badge, while the textarea shows just `prompt.scene`. The
  // rename keeps the imported `text` helper from being shadowed.
  const { prompt, text: words, editPrompt } = useVideoPrompt(store)
  const keepsMotion = preservesMotion(store.settings)

  const { textarea, fullscreenModal } = useExpandablePromptTextarea({
    value: prompt.scene ?? '',
    // The updater receives the newest prompt and replaces one field, so a chosen movement or
    // framing survives typing. Spreading the `prompt` of this render instead could bring back
    // stale values.
    onChange: (scene) => editPrompt((newest) => ({ ...newest, scene })),
    placeholder: keepsMotion ? changesOnly : placeholderFor(store.settings.model),
    className: 'min-h-44',
    footerControls: (
      <>
        <VideoOutputQuickControls />
        <PromptNsfwBadge text={words} setNsfwWarningAction={setNsfwWarningAction} />
      </>
    ),
    // Submitting from the textarea bypasses the generate button and its disabled state, so
    // `canGenerate` has to be checked again here.
    onSubmit: () => {
      if (canGenerate) onGenerate()
    },
  })
  // A missing movement or distance is shown as an empty string, which keeps the pickers
  // controlled. Distance sits one level deeper than the other fields, so its update spreads
  // `newest.camera` too; without that the other camera values would be lost.
  return (
    <>
      {keepsMotion && <p className="text-ui-13 font-medium">{copy('Allowed visual changes')}</p>}
      {textarea}
      {fullscreenModal}
      {!keepsMotion && (
        <div role="group" aria-label={copy('Quick direction')} className="grid grid-cols-2 gap-3">
          <VisualChoicePicker
            compact
            label={copy('Camera movement')}
            description={copy('Choose how the camera travels. Preview the choices in the dropdown.')}
            placeholder={copy('Choose movement')}
            options={CAMERA_MOVEMENT_OPTIONS}
            value={prompt.movement ?? ''}
            onChange={(movement) => editPrompt((newest) => ({ ...newest, movement }))}
            renderPreview={renderCameraMovement}
          />
          <FramingField
            value={prompt.camera?.distance ?? ''}
            onChange={(distance) =>
              editPrompt((newest) => ({ ...newest, camera: { ...newest.camera, distance } }))
            }
          />
        </div>
      )}
    </>
  )
}

function AudioDirection(store: VideoSettingsStore) {
  const copy = useStudioCopy()
  // The panel starts open if there are notes to show. Notes of "  " trim to an empty string and
  // leave it closed, as do missing notes.
  return (
    <EmptyStatePanel
      summary={copy('Audio direction')}
      defaultOpen={Boolean(store.settings.structuredPrompt?.audioNotes?.trim())}
      className="-mx-2"
    >
      <div className="px-2 pt-2">
        <VideoAudioDirectionSection />
      </div>
    </EmptyStatePanel>
  )
}

/**
 * Declared below its use in `ClipPrompt`, which is fine because that function reads it on render,
 * after the module has been evaluated.
 */
const changesOnly = text(
  'Describe only the visual changes to the source clip: appearance, environment, lighting, or style.',
)

function placeholderFor(model: string) {
  if (isKlingVideoToVideoModel(model)) {
    return text('Describe the new shot using @Video1 as the video reference.')
  }
  return isKlingV4Model(model)
    ? text('Describe the scene… Use @Image1 and @Element1 when referencing style images or elements.')
    : text('A cinematic video shot: camera movement, subject action, lighting, mood, and pacing.')
}
