/*
 * Lays out the controls for making a 3D model or a splat, from the choice of the model down to the
 * generate and reset buttons. The kind decides the wording and whether a prompt card may show,
 * while the settings store decides whether advanced controls appear. Generating, its cost, its
 * errors and the reasons that block it are handed through from the props, so nothing here starts a
 * request by itself.
 */
import { FieldOrganizer } from '@/frontend/components/making/generation-fields/field-organizer'
import { ModelTabs } from '@/frontend/components/making/generation-panel/model-tabs'
import { PromptCard } from '@/frontend/components/making/generation-panel/prompt-card'
import { usePromptCardVariant } from '@/frontend/components/making/generation-panel/use-prompt-card-variant'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { HUNYUAN3D_PRO_MODEL } from '@/frontend/lib/making/models/models-3d'
import { AdvancedControlsSection } from '../advanced-controls-section'
import { StudioGenerateButton } from '../studio-generate-button'
import { ResetFormButton } from '../studio-options'
import { NextGenerationPanel, TraySection } from '../tray-section'
import type { Model3DStudioProps } from './studio-props'

export function Model3DTray(props: Model3DStudioProps) {
  const { store, kind, onPromptTemplateChange } = props
  const copy = useStudioCopy()
  const { shouldRenderCard } = usePromptCardVariant()
  // The prompt card needs this as well as the variant from the hook, so a glb has no card here
  // whatever the variant says.
  const isPlace = kind === 'splat'
  // The template belongs to the caller, so it is cleared through two callbacks; resetting the
  // store is a separate third call and covers the settings.
  const reset = () => {
    onPromptTemplateChange(null)
    props.onResetTemplateState()
    store.actions.resetSettings()
  }
  return (
    <NextGenerationPanel>
      <TraySection label={copy(isPlace ? 'Choose a splat model' : 'Choose a 3D model')}>
        <p className="text-ui-13 text-ink-2">
          {copy('Choose the model first; its input and output options appear below.')}
        </p>
        <ModelTabs />
      </TraySection>
      <FieldOrganizer section="media" />
      {isPlace && shouldRenderCard && <PromptCard onPromptTemplateChange={onPromptTemplateChange} />}
      {store.settings.model === HUNYUAN3D_PRO_MODEL && (
        <AdvancedControlsSection sections={['controls']} defaultOpen />
      )}
      <StudioGenerateButton
        canGenerate={props.isValid}
        isGenerating={props.isGenerating}
        onGenerate={props.onGenerate}
        summary={[copy(isPlace ? '3D splat' : '3D model'), props.formattedCost]}
        blockedReason={props.blockedReason}
        error={props.error}
        onClearError={props.onClearError}
        failureFallback={text('The 3D result could not be made. Try again.')}
      />
      <ResetFormButton onReset={reset} />
    </NextGenerationPanel>
  )
}
