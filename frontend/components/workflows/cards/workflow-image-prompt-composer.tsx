/*
 * Puts the structured editor for image prompts on a card, outside the panel it shares its contexts
 * with. The generation context gets a fixed form that cannot start anything, the image settings
 * come from the node, and the browsers for reference pictures work on both. What the editor
 * changes is patched into the node together with the text composed from it.
 */
import { useMemo } from 'react'
import { ContextAwareBrowsers } from '@/frontend/components/making/generation-panel/context-aware-browsers'
import { StructuredImagePromptEditor } from '@/frontend/components/making/structured-prompts/structured-image-prompt-editor'
import { ImageSettingsProvider } from '@/frontend/lib/making/generation-settings/settings-providers'
import { type GenerationForm, GenerationProvider } from '@/frontend/lib/making/generations/generation-context'
import { defaultStructuredImagePrompt } from '@/frontend/lib/making/prompts/empty-prompts'
import {
  normalizePromptEntityType,
  promptEntityTypeForGeneration,
} from '@/frontend/lib/making/prompts/prompt-entity-types'
import { getStructuredImagePrompt, withComposedText } from '@/frontend/lib/workflows/prompt-node'
import { useNodeImageSettings } from '@/frontend/lib/workflows/use-node-image-settings'
import type { PatchNode } from '@/frontend/lib/workflows/use-node-settings'
import type { WorkflowNodeData } from '@/frontend/lib/workflows/workflow-graph'
import { useWorkflowCanvas } from '../canvas-context'
import { PromptScrollArea } from './prompt-scroll-area'

/**
 * Stands in for the setters the context asks for, as the form around the editor has no state to
 * change.
 */
const nothing = () => undefined

/** Nothing is made here: the form only writes a prompt, and offers the pictures of whom it is for. */
const writingForm: GenerationForm = {
  type: 'image',
  template: '',
  setTemplateAction: nothing,
  estimatedCost: 0,
  formattedCost: '$0.00',
  isValid: true,
  validationErrors: [],
  isGenerating: false,
  setIsGeneratingAction: nothing,
  error: null,
  setErrorAction: nothing,
  nsfwWarning: null,
  setNsfwWarningAction: nothing,
}

interface ImagePromptComposerProps {
  data: WorkflowNodeData
  patch: PatchNode
}

export function WorkflowImagePromptComposer({ data, patch }: ImagePromptComposerProps) {
  const { scope } = useWorkflowCanvas()
  const { entityType, entityId, universeId, projectId } = scope
  // Handed to the settings provider as its state, so that settings changed inside the form are
  // read from and written to this node.
  const store = useNodeImageSettings(data, patch)
  // The editor and its default prompt take this normalized type, whereas the provider below gets
  // the entity type of the scope unchanged.
  const formType = promptEntityTypeForGeneration(normalizePromptEntityType(entityType))
  // A node without a structured prompt starts from the default for its entity type, with its plain
  // prompt as the scene, so text written earlier is not lost. This is only shown at first; it is
  // stored with the first change, which also sets the structured video prompt to undefined, so
  // that a node does not keep both.
  const value = useMemo(
    () => getStructuredImagePrompt(data) ?? { ...defaultStructuredImagePrompt(formType), scene: data.prompt },
    [data, formType],
  )
  return (
    <GenerationProvider {...writingForm} {...{ entityType, entityId, universeId, projectId }}>
      <ImageSettingsProvider existingHookState={store}>
        <ContextAwareBrowsers closeOnEscape />
        <PromptScrollArea>
          <StructuredImagePromptEditor
            value={value}
            entityType={formType}
            onChange={(structuredPrompt) =>
              patch(withComposedText({ structuredPrompt, structuredVideoPrompt: undefined }))
            }
          />
        </PromptScrollArea>
      </ImageSettingsProvider>
    </GenerationProvider>
  )
}
