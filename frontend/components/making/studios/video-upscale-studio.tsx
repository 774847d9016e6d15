/*
 * Lets a finished clip be upscaled, with the same stage as other changes to a clip and a short
 * tray of its own. Stage and tray share the settings store from context, so the source picked in
 * the tray is what the stage shows. The scale is drawn by the general field organizer, and the
 * button below it takes validity, cost and errors from the props.
 */
import { FieldOrganizer } from '@/frontend/components/making/generation-fields/field-organizer'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useVideoSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import { videoSource } from '@/frontend/lib/making/generation-settings/video-source'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'
import { VIDEO_UPSCALER_MODEL } from '@/frontend/lib/making/models/video-tools'
import { StudioStageLayout } from './stage-layout'
import { StudioGenerateButton } from './studio-generate-button'
import { OptionsDisclosure, ResetFormButton } from './studio-options'
import { NextGenerationPanel, TraySection } from './tray-section'
import { ChangedVideoStage } from './video/changed-video-stage'
import { SourceVideoField } from './video/source-video-field'
import type { VideoStudioProps } from './video/studio-props'

/** Makes a finished clip larger. */
export function VideoUpscaleStudio(props: DialogStudioProps) {
  // Until there is a store, neither stage nor tray is rendered.
  const store = useVideoSettingsContext()
  return (
    store && (
      <StudioStageLayout
        stage={
          <ChangedVideoStage
            {...props}
            store={store}
            alt={text('Video being upscaled')}
            busyLabel={text('Upscaling your video…')}
            emptyTitle={text('Choose a video to upscale')}
            emptyHint={text('Pick a source in Next generation.')}
          />
        }
        tray={<UpscaleTray {...props} store={store} />}
      />
    )
  )
}

/**
 * The store is taken out of the props here, so what remains in `props` is about generating, errors
 * and the template.
 */
function UpscaleTray({ store, ...props }: VideoStudioProps) {
  const copy = useStudioCopy()
  const { settings, actions } = store
  // Resetting comes before the model and the source are set, since a later reset could wipe both.
  // The source returns to the clip this studio was opened with; without one, `undefined` is passed
  // on.
  const reset = () => {
    props.onResetTemplateState()
    actions.resetSettings()
    actions.updateModel(VIDEO_UPSCALER_MODEL)
    actions.updateVideoSource(props.prefillVideoUpscaleSourceUrl)
  }
  // Whether the button can be used rests on `isValid` alone. The source is looked at just to
  // choose the words: with no video the reason asks for one, otherwise the form's own reason is
  // shown.
  return (
    <NextGenerationPanel>
      <SourceVideoField store={store} />
      <TraySection label={copy('Scale')}>
        <FieldOrganizer section="controls" />
      </TraySection>
      <StudioGenerateButton
        canGenerate={props.isValid}
        isGenerating={props.isGenerating}
        onGenerate={props.onGenerate}
        summary={[copy('Video Upscaler'), props.formattedCost]}
        blockedReason={
          videoSource(settings) ? props.blockedReason : text('Choose a source video to upscale.')
        }
        error={props.error}
        onClearError={props.onClearError}
        failureFallback={text('The video could not be upscaled. Try again.')}
      />
      <OptionsDisclosure>
        <ResetFormButton onReset={reset} />
      </OptionsDisclosure>
    </NextGenerationPanel>
  )
}
