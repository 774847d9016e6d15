/*
 * Lays out the form for the next text: the prompt, the generate button, then the options. Prompt
 * and template picker are given the same props, so a picked template replaces the words that the
 * prompt field shows. The button runs the same `onGenerate` as submitting from the field, and it
 * also shows the cost, the reason for being blocked and the last error.
 */
import { ModelTabs } from '@/frontend/components/making/generation-panel/model-tabs'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { AdvancedControlsSection } from '../advanced-controls-section'
import { StudioGenerateButton } from '../studio-generate-button'
import { OptionsDisclosure, ResetFormButton } from '../studio-options'
import { NextGenerationPanel, TraySection } from '../tray-section'
import type { TextStudioProps } from './studio-props'
import { TextPrompt } from './text-prompt'
import { TextTemplatePicker } from './text-template-picker'

export function TextTray(props: TextStudioProps) {
  const copy = useStudioCopy()
  // The form's state lives in two places: the template state behind the dialog's props, the
  // settings in the store. Resetting just one would leave old values of the other in the form.
  const reset = () => {
    props.onResetTemplateState()
    props.store.actions.resetSettings()
  }
  return (
    <NextGenerationPanel>
      <TextPrompt {...props} />
      <StudioGenerateButton
        canGenerate={props.isValid}
        isGenerating={props.isGenerating}
        onGenerate={props.onGenerate}
        summary={[copy('Text'), props.formattedCost]}
        blockedReason={props.blockedReason}
        error={props.error}
        onClearError={props.onClearError}
        failureFallback={text('The text could not be made. Try again.')}
      />
      <OptionsDisclosure defaultOpen>
        <TraySection label={copy('Model')}>
          <ModelTabs />
        </TraySection>
        <TextTemplatePicker {...props} />
        <AdvancedControlsSection sections={['controls', 'media']} />
        <ResetFormButton onReset={reset} />
      </OptionsDisclosure>
    </NextGenerationPanel>
  )
}
