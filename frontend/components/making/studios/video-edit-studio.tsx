/*
 * Lets a finished clip be edited: the stage shows the clip and its results, and the tray beside it
 * gathers what the next edit needs. Both read one settings store, taken from context and handed
 * down as a prop, so a source chosen in the tray also reaches the stage. The model in that store
 * decides which controls the tray shows and which label stands beside the cost. Generating waits
 * for a valid form and, except for subtitles, for a source video.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useVideoSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import { videoSource } from '@/frontend/lib/making/generation-settings/video-source'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'
import {
  isKlingVideoEditModel,
  isKlingVideoToVideoModel,
  KLING_VIDEO_EDIT_MODEL,
} from '@/frontend/lib/making/models/kling'
import { findVideoEditMode } from '@/frontend/lib/making/models/video-edit-modes'
import { SUBTITLES_MODEL } from '@/frontend/lib/making/models/video-tools'
import { AdvancedControlsSection } from './advanced-controls-section'
import { StudioStageLayout } from './stage-layout'
import { StudioGenerateButton } from './studio-generate-button'
import { OptionsDisclosure, ResetFormButton } from './studio-options'
import { NextGenerationPanel } from './tray-section'
import { ChangedVideoStage } from './video/changed-video-stage'
import { KlingVideoToVideoQuickControls } from './video/kling-video-to-video-quick-controls'
import { MotionPreservationSwitch } from './video/motion-preservation-switch'
import { SourceVideoField } from './video/source-video-field'
import type { VideoStudioProps } from './video/studio-props'
import { useShownCost } from './video/use-shown-cost'
import { EditReferenceImages, VideoEditModeFields } from './video/video-edit-mode-fields'
import { VideoEditModes } from './video/video-edit-modes'
import { VideoEditPromptField } from './video/video-edit-prompt-field'

/** Changes a finished clip, in one of several ways. */
export function VideoEditStudio(props: DialogStudioProps) {
  // Without a settings store nothing is rendered, so the stage and the tray can take `store` as
  // given.
  const store = useVideoSettingsContext()
  return (
    store && (
      <StudioStageLayout
        stage={
          <ChangedVideoStage
            {...props}
            store={store}
            alt={text('Video being edited')}
            busyLabel={text('Editing your video…')}
            emptyTitle={text('Choose a source video')}
            emptyHint={text('Pick the video you want to edit in Next generation.')}
          />
        }
        tray={<EditTray {...props} store={store} />}
      />
    )
  )
}

/**
 * The whole props object goes on to the prompt field as well as to the button. The prompt field
 * gets one flag that already counts a running generation, while the button is told about that
 * separately. A missing source takes precedence over `props.blockedReason`, so the user is first
 * asked for the video.
 */
function EditTray(props: VideoStudioProps) {
  const { store, isValid, isGenerating, onGenerate } = props
  const { settings, actions } = store
  const copy = useStudioCopy()
  const { model, motionPreservation } = settings
  // Looked up anew from the model on each render, so the label in the button's summary follows a
  // change of mode.
  const mode = findVideoEditMode(model)
  const cost = useShownCost(props)
  // For subtitles the form's own check asks for the video.
  const lacksSource = !videoSource(settings) && model !== SUBTITLES_MODEL
  // The order matters: the settings are reset first, and the edit model and the source are set on
  // top. Resetting last could undo both, and the form might then no longer stand on an edit model.
  // The source goes back to the clip the studio was opened with, not to the one chosen since.
  const reset = () => {
    props.onResetTemplateState()
    actions.resetSettings()
    actions.updateModel(KLING_VIDEO_EDIT_MODEL)
    actions.updateVideoSource(props.prefillVideoEditSourceUrl)
  }
  // Two model checks shape the tray. Motion preservation belongs to the Kling edit model, while
  // the quick controls and the reference images appear for each Kling video-to-video model.
  return (
    <NextGenerationPanel>
      <SourceVideoField store={store} />
      {isKlingVideoEditModel(model) && (
        <MotionPreservationSwitch
          isOn={motionPreservation}
          help={text(
            'Keep the source video’s action and camera. Describe only the appearance or setting changes you want.',
          )}
          onChange={actions.updateMotionPreservation}
        />
      )}
      <VideoEditPromptField {...props} canGenerate={isValid && !lacksSource && !isGenerating} />
      <VideoEditModeFields />
      {isKlingVideoToVideoModel(model) && (
        <div className="flex flex-wrap gap-1.5">
          <KlingVideoToVideoQuickControls />
        </div>
      )}
      <StudioGenerateButton
        canGenerate={isValid && !lacksSource}
        isGenerating={isGenerating}
        onGenerate={onGenerate}
        summary={[copy(mode.label), cost]}
        blockedReason={lacksSource ? text('Choose a source video to edit.') : props.blockedReason}
        error={props.error}
        onClearError={props.onClearError}
        failureFallback={text('The edited video could not be made. Try again.')}
      />
      <OptionsDisclosure defaultOpen>
        <VideoEditModes {...store} />
        {isKlingVideoToVideoModel(model) && <EditReferenceImages store={store} />}
        <AdvancedControlsSection fieldsScope="advanced" />
        <ResetFormButton onReset={reset} />
      </OptionsDisclosure>
    </NextGenerationPanel>
  )
}
