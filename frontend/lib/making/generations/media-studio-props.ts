import type { PriceQuote } from '@/frontend/lib/making/pricing/use-generation-price-estimate'
import type { GeneratedMedia, GeneratedOutput } from './generated-output'
import type { TextGenerationType } from './generation-request'

/** What the AI dialog gives every studio. */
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
  onDeleteGenerated: (outputId: string, url: string, mediaType: GeneratedMedia['type']) => Promise<void>
  /** The result on the stage. */
  selectedOutputUrl: string | null
  setSelectedOutputUrl: (url: string | null) => void
}

/** All that the dialog knows; a studio takes what concerns it. An action is missing where it leads nowhere. */
export interface DialogStudioProps extends MediaStudioProps {
  template: string
  setTemplateAction: (text: string) => void
  setGeneratedOutputs: (outputs: GeneratedOutput[]) => void
  entityName?: string
  entityType?: string
  entityId?: string
  universeId?: string
  projectId?: string

  /** The page has words about what it is for, which a request may carry. */
  hasPageContext: boolean
  includeContext: boolean
  onToggleIncludeContext: (includes: boolean) => void
  /** The template that the next request names. */
  selectedPromptTemplateKey: string | null
  onPromptTemplateChange: (key: string | null) => void

  /** Ends the dialog with one picture, where the page has room for no more. */
  onUsePicture?: (url: string) => void
  /** Lead on to another studio with one result. */
  onEditImage?: (url: string) => void
  onUpscale?: (url: string) => void
  onMakeVideo?: (url: string) => void
  onMake3DModel?: (url: string) => void
  onMake3DSplat?: (url: string) => void
  onEditVideo?: (url: string) => void
  onUpscaleVideo?: (url: string) => void
  /** Leads back from an edit. */
  onExitEditMode?: () => void

  prefillEditSourceUrl: string
  prefillVideoEditSourceUrl: string
  prefillVideoUpscaleSourceUrl: string
  quote: PriceQuote
  /** First frames by the address of their clip. */
  posterUrls: ReadonlyMap<string, string>
  onCancel?: () => void
  modalType: TextGenerationType | 'image' | 'video' | 'audio' | 'upscale'
  onSelectGeneratedText?: (text: string) => void
  onClose: () => void
}
