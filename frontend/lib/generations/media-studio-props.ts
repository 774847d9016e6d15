import type { GeneratedMedia, GeneratedOutput } from './generated-output'

/** What the AI dialog gives every studio. What a studio needs besides stands in its own props. */
export interface MediaStudioProps {
  isOpen: boolean
  /** The takes made since the dialog opened, the newest first. */
  generatedOutputs: GeneratedOutput[]
  formattedCost: string
  isGenerating: boolean
  isValid: boolean
  /** Why nothing can be made with the present settings. */
  blockedReason: string | null
  onGenerate: () => Promise<void>
  error: string | null
  onClearError: () => void
  onResetTemplateState: () => void
  /** A text that a pick suggests: it never replaces what a person typed. */
  onTemplateUpdate: (text: string) => void
  /** A text that belongs to the picked panel: it does. */
  onPanelTemplateUpdate: (text: string) => void
  onDeleteGenerated: (outputId: string, url: string, mediaType: GeneratedMedia['type']) => Promise<void>
  /** The result on the stage. */
  selectedOutputUrl: string | null
  setSelectedOutputUrl: (url: string | null) => void
}
