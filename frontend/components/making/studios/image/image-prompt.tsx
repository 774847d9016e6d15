/*
 * Builds the single prompt state of an image studio and shares it through a context. The
 * structured prompt state comes first; reference pictures and autofill are then given its prompt
 * and its updatePrompt, so their changes take the same path as typing. From there a change reaches
 * the image settings and, as text, the host's template. Consumers read it all through
 * useImageStudioPrompt, which has to run below the provider.
 */
import { createContext, type ReactNode, useContext } from 'react'
import { useImagePromptReferenceInputs } from '@/frontend/components/making/structured-prompts/use-image-prompt-reference-inputs'
import { useStructuredImagePromptState } from '@/frontend/components/making/structured-prompts/use-structured-image-prompt-state'
import { IMAGE_FILL } from '@/frontend/lib/making/ai-fill/image-fill'
import { useAutofill } from '@/frontend/lib/making/ai-fill/use-autofill'
import { useImageSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { useSessionGate } from '@/frontend/lib/session/session-gate'

/**
 * Derived from the hook, so a value added to its result reaches consumers without a second
 * declaration.
 */
type ImageStudioPrompt = ReturnType<typeof useImagePrompt>

/**
 * Null marks a missing provider, which useImageStudioPrompt turns into an error.
 */
const ImageStudioPromptContext = createContext<ImageStudioPrompt | null>(null)

interface ProviderProps {
  /** The dialog's prompt text, which follows the prompt. */
  template: string
  onTemplateChange: (text: string) => void
  children: ReactNode
}

/** One prompt for all parts of an Image Studio. Whatever is under way for it lands, though its section is closed. */
export function ImageStudioPromptProvider({ children, ...host }: ProviderProps) {
  // The hook runs in the provider and not in a section, so its state lasts as long as the provider
  // is mounted. A second provider further down would start a separate state.
  return <ImageStudioPromptContext value={useImagePrompt(host)}>{children}</ImageStudioPromptContext>
}

export function useImageStudioPrompt(): ImageStudioPrompt {
  const prompt = useContext(ImageStudioPromptContext)
  if (!prompt) throw new Error('useImageStudioPrompt must be used within ImageStudioPromptProvider')
  return prompt
}

function useImagePrompt({ template, onTemplateChange }: Omit<ProviderProps, 'children'>) {
  const generationContext = useGenerationContext()
  const imageContext = useImageSettingsContext()
  const { isSignedIn } = useSessionGate()
  const { entityType, context: pageContext } = generationContext

  const state = useStructuredImagePromptState({
    entityType,
    generationContext,
    isAuthenticated: isSignedIn,
    value: imageContext?.settings.structuredPrompt,
    // The settings store holds the value that is passed in above, so edits have to be written back
    // to it. Without a store this call does nothing.
    onChange: (prompt) => imageContext?.actions.updateStructuredPrompt(prompt),
    onTextChange: onTemplateChange,
    template,
    sceneFieldExternal: true,
  })
  const { prompt, updatePrompt } = state
  const references = useImagePromptReferenceInputs({
    entityType,
    generationContext,
    imageContext,
    prompt,
    updatePrompt,
  })
  const autofill = useAutofill(IMAGE_FILL, {
    prompt,
    entityType,
    pageContext,
    onPromptChange: updatePrompt,
  })
  // References and autofill come after the spread, so they would win over state entries of the
  // same names.
  return { ...state, references, autofill }
}
