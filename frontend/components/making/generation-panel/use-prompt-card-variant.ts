/*
 * Gathers the model and the world prompt mode from the settings providers around the form, and
 * lets promptCardVariant choose the prompt card.
 */
import {
  useAudioSettingsContext,
  useImageSettingsContext,
  useVideoSettingsContext,
} from '@/frontend/lib/making/generation-settings/settings-providers'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { promptCardVariant } from '@/frontend/lib/making/generations/prompt-card'

/** Whether the form at hand asks for words, and in which form. */
export function usePromptCardVariant() {
  const { type, purpose, entityType } = useGenerationContext()
  const image = useImageSettingsContext()?.settings
  const video = useVideoSettingsContext()?.settings
  const audio = useAudioSettingsContext()?.settings
  // Only the store of the form's own type counts. A type without an entry here, such as 'text',
  // leaves the model undefined.
  const model = new Map([
    ['image', image?.model],
    ['video', video?.model],
    ['audio', audio?.model],
  ]).get(type)
  // Outside an image provider, the empty object keeps this from throwing.
  const { worldPromptMode } = image ?? {}
  const variant = promptCardVariant({ type, model, purpose, entityType, worldPromptMode })
  return { variant, shouldRenderCard: variant !== 'hidden' }
}
