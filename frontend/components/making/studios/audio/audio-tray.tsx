/*
 * Lays out the tray of the audio studio: the prompt form, the generate button, and a disclosure
 * that starts open and holds the model tabs, the template picker, the advanced fields and the
 * reset. Settings come from the store in the props and validation errors from the generation
 * context, of which the button gets the first that passes visibleBlockedReason. Choosing the voice
 * design model changes the key of the advanced section, so that it is mounted afresh and its
 * defaultOpen takes effect again.
 */
import { ModelTabs } from '@/frontend/components/making/generation-panel/model-tabs'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { VOICE_DESIGN_MODEL } from '@/frontend/lib/making/models/audio-models'
import { audioModelName } from '@/frontend/lib/making/models/model-tabs'
import { AdvancedControlsSection } from '../advanced-controls-section'
import { StudioGenerateButton, visibleBlockedReason } from '../studio-generate-button'
import { OptionsDisclosure, ResetFormButton } from '../studio-options'
import { NextGenerationPanel, TraySection } from '../tray-section'
import { AudioPromptForm } from './audio-prompt-form'
import { AudioTemplatePicker } from './audio-template-picker'
import type { AudioStudioProps } from './studio-props'

export function AudioTray(props: AudioStudioProps) {
  const { store, isValid, isGenerating, onGenerate } = props
  const copy = useStudioCopy()
  const { validationErrors } = useGenerationContext()
  // A new voice gets its name among the further fields.
  const namesVoice = store.settings.model === VOICE_DESIGN_MODEL
  // The chosen template and its state are reached through the props and the settings through the
  // store, so a reset takes three calls. With resetSettings alone, the parent would not be told to
  // let go of the template.
  const reset = () => {
    props.onPromptTemplateChange(null)
    props.onResetTemplateState()
    store.actions.resetSettings()
  }
  return (
    <NextGenerationPanel>
      <AudioPromptForm {...props} />
      <StudioGenerateButton
        canGenerate={isValid}
        isGenerating={isGenerating}
        onGenerate={onGenerate}
        summary={[audioModelName(store.settings.model) ?? copy('Audio'), props.formattedCost]}
        // Most of these models want something else than a prompt.
        blockedReason={validationErrors.find(visibleBlockedReason)}
        error={props.error}
        onClearError={props.onClearError}
        failureFallback={text('The audio could not be made. Try again.')}
      />
      <OptionsDisclosure defaultOpen>
        <TraySection label={copy('Model')}>
          <ModelTabs />
        </TraySection>
        <AudioTemplatePicker {...props} />
        <AdvancedControlsSection
          key={String(namesVoice)}
          sections={['voice', 'controls', 'media']}
          fieldsScope="advanced"
          defaultOpen={namesVoice}
        />
        <ResetFormButton onReset={reset} />
      </OptionsDisclosure>
    </NextGenerationPanel>
  )
}
