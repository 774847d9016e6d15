/*
 * Gathers what is needed to start the next clip: the start frame note, the prompt, the way into
 * detailed direction, and the generate button with its model and cost. Settings come from the
 * shared store, and both the prompt and the button lead to the same `onGenerate`. Whether the
 * source motion is kept changes the switch and the description on the direction button.
 */
import type { RefObject } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { listClipModelChoices } from '@/frontend/lib/making/models/clip-model-choices'
import { isKlingVideoToVideoModel, KLING_VIDEO_EDIT_MODEL } from '@/frontend/lib/making/models/kling'
import { useVideoModelCapabilities } from '@/frontend/lib/making/models/use-video-model-capabilities'
import { isCancellableVideoModel } from '@/frontend/lib/making/models/video-models'
import { DirectionSettingsButton } from '../direction-workspace'
import { PageContextToggle } from '../page-context-toggle'
import { StudioGenerateButton } from '../studio-generate-button'
import { NextGenerationPanel } from '../tray-section'
import { MotionPreservationSwitch, preservesMotion } from './motion-preservation-switch'
import { StartFrameNote } from './start-frame-note'
import type { VideoStudioProps } from './studio-props'
import { useShownCost } from './use-shown-cost'
import { VideoPromptComposer } from './video-prompt-composer'

interface VideoTrayProps extends VideoStudioProps {
  /**
   * Attached to the direction button, so the caller can reach that element, for instance to return
   * focus to it.
   */
  directionButton: RefObject<HTMLButtonElement | null>
  onDirect: () => void
}

export function VideoTray(props: VideoTrayProps) {
  const { store, entityType, isValid, isGenerating, onGenerate } = props
  const { settings, actions } = store
  const copy = useStudioCopy()
  const { data: capabilities } = useVideoModelCapabilities()
  // Capabilities may still be undefined here. If no choice matches the model in the settings, the
  // label falls back to "Video", and both the direction button and the cost summary show that.
  const choice = listClipModelChoices(capabilities).find(({ value }) => value === settings.model)
  const modelLabel = copy(choice?.label ?? 'Video')
  const keepsMotion = preservesMotion(settings)
  const cost = useShownCost(props)

  // Turning the switch on also moves to the video edit model. Turning it off clears the flag but
  // leaves the model as it is, so the earlier model does not come back.
  const keepMotion = (isOn: boolean) => {
    if (isOn) actions.updateModel(KLING_VIDEO_EDIT_MODEL)
    actions.updateMotionPreservation(isOn)
  }
  // The composer gets validity and progress joined in one flag, because its submit has no other
  // guard against a second request. The generate button gets them separately, so it can tell an
  // invalid form from a running one. `onCancel` is passed on just for models that can be
  // cancelled; for others it is undefined. The motion switch appears for Kling video-to-video
  // models alone.
  return (
    <NextGenerationPanel
      aside={
        props.hasPageContext && (
          <PageContextToggle
            entityType={entityType}
            active={props.includeContext}
            onChange={props.onToggleIncludeContext}
          />
        )
      }
    >
      <StartFrameNote {...store} />
      <VideoPromptComposer
        store={store}
        canGenerate={isValid && !isGenerating}
        onGenerate={() => void onGenerate()}
      />
      {isKlingVideoToVideoModel(settings.model) && (
        <MotionPreservationSwitch
          isOn={keepsMotion}
          help={text(
            'Keep the source clip’s action and camera. Use the prompt and references for appearance and setting.',
          )}
          onChange={keepMotion}
        />
      )}
      <DirectionSettingsButton
        buttonRef={props.directionButton}
        onClick={props.onDirect}
        model={modelLabel}
        details={
          keepsMotion
            ? text('visual changes, references, output')
            : text('shot, movement, references, output')
        }
      />
      <StudioGenerateButton
        canGenerate={isValid}
        isGenerating={isGenerating}
        onGenerate={onGenerate}
        onCancel={isCancellableVideoModel(settings.model) ? props.onCancel : undefined}
        summary={[modelLabel, cost]}
        blockedReason={props.blockedReason}
        error={props.error}
        onClearError={props.onClearError}
        failureFallback={text('The video could not be made. Try again.')}
      />
    </NextGenerationPanel>
  )
}
