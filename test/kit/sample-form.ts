import type { GenerationForm } from '@/frontend/lib/making/generations/generation-context'

const nothing = () => {}

/** A picture of a character, as the AI dialog would ask for it. */
export const sampleForm: GenerationForm = {
  type: 'image',
  template: '',
  setTemplateAction: nothing,
  entityType: 'character',
  entityId: 'tove',
  universeId: 'halcyon-drift',
  estimatedCost: 0,
  formattedCost: '',
  isValid: true,
  validationErrors: [],
  isGenerating: false,
  setIsGeneratingAction: nothing,
  error: null,
  setErrorAction: nothing,
  nsfwWarning: null,
  setNsfwWarningAction: nothing,
}
