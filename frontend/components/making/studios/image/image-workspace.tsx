/*
 * Lays out the full design workspace as a list of sections, from the model to the output controls.
 * The sections mostly read and write shared state themselves; what is handled here are the two
 * actions that cut across it, picking a starting point and resetting the form. Both have to change
 * the structured prompt in the settings store as well as the template state held by the studio, or
 * the two would disagree.
 */
import type { RefObject } from 'react'
import { PromptEditorSection } from '@/frontend/components/making/prompt-fields/prompt-editor-section'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useImageSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'
import {
  type AnyTemplate,
  templatePromptText,
  templateStructuredImagePrompt,
} from '@/frontend/lib/making/prompts/template-prompts'
import { templateSelectionKey } from '@/frontend/lib/making/prompts/template-selection-key'
import { AdvancedControlsSection } from '../advanced-controls-section'
import { DirectionWorkspace } from '../direction-workspace'
import { ResetFormButton } from '../studio-options'
import { ImageDirectionSection } from './direction-section'
import { ImageReferencesSection } from './image-references-tray'
import { ImageThemeChips } from './image-theme-chips'
import { ImageModelSection } from './model-section'
import { StartingPointsSection } from './starting-points'
import { hasSubjects } from './subject-fields'

interface WorkspaceProps {
  /**
   * The dialog's side of the state: template text, selected template and its reset.
   */
  studio: DialogStudioProps
  onBack: () => void
  triggerRef: RefObject<HTMLElement | null>
}

/** All that can be said about the next picture. */
export function ImageWorkspace({ studio, onBack, triggerRef }: WorkspaceProps) {
  const copy = useStudioCopy()
  const { entityType, context = '' } = useGenerationContext()
  const store = useImageSettingsContext()

  // Loads a template into the prompt, or clears the prompt when called without one. The result
  // tells the caller whether anything was applied.
  const startFrom = (template?: AnyTemplate) => {
    // The page context is passed to both template calls, so the text and the structured prompt are
    // made from the same material.
    const words = template ? templatePromptText(template, context) : ''
    // A template that yields no words is refused before anything is written, so the present prompt
    // survives. The test needs a template, because empty words are the expected outcome when
    // clearing.
    if (template && !words.trim()) return false
    const prompt = template && templateStructuredImagePrompt(template, context)
    // Undefined becomes null, which replaces the former structured prompt. This covers clearing
    // and also a template that has text but no structured form; skipping the call would leave the
    // old fields beside the new text.
    store?.actions.updateStructuredPrompt(prompt ?? null)
    studio.setTemplateAction(words)
    // Stores the key that marks the chosen starting point in the section below; null unmarks it.
    studio.onPromptTemplateChange(template ? templateSelectionKey(template) : null)
    return true
  }
  // Goes further than clearing a starting point: besides the template choice and text state, the
  // image settings are reset too. The settings call is skipped if there is no store, while the
  // studio's part still runs.
  const reset = () => {
    studio.onPromptTemplateChange(null)
    studio.onResetTemplateState()
    store?.actions.resetSettings()
  }
  // Kept apart from the list because it is spread in only for entity types that have subjects; for
  // others the section is left out altogether, not shown empty.
  const subjects = {
    key: 'subjects',
    label: text('Subjects'),
    content: <ImageDirectionSection focus="subjects" />,
  }
  return (
    <DirectionWorkspace
      title={copy('Design your image')}
      description={copy('Choose a model, then shape the subject, look, references, and output.')}
      onBack={onBack}
      triggerRef={triggerRef}
      sections={[
        {
          key: 'model',
          label: text('Model & starting point'),
          content: (
            <>
              <ImageModelSection />
              <StartingPointsSection selectedKey={studio.selectedPromptTemplateKey} onPick={startFrom} />
            </>
          ),
        },
        ...(hasSubjects(entityType) ? [subjects] : []),
        {
          key: 'style',
          label: text('Style & mood'),
          content: (
            <>
              <ImageDirectionSection focus="style" />
              <ImageThemeChips />
            </>
          ),
        },
        {
          key: 'setting',
          label: text('Setting & light'),
          content: <ImageDirectionSection focus="setting" />,
        },
        { key: 'camera', label: text('Camera'), content: <ImageDirectionSection focus="camera" /> },
        { key: 'references', label: text('References'), content: <ImageReferencesSection /> },
        {
          key: 'output',
          label: text('Output controls'),
          content: (
            <PromptEditorSection title={copy('Output controls')}>
              <p className="text-ui-13 text-ink-2">
                {copy(
                  'Set the number, size, and shape of your images. Other options depend on the selected model.',
                )}
              </p>
              <AdvancedControlsSection title={text('Image settings')} defaultOpen />
              <ResetFormButton onReset={reset} />
            </PromptEditorSection>
          ),
        },
      ]}
    />
  )
}
