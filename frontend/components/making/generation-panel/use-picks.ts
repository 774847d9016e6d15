import { useSettingsStores } from '@/frontend/lib/making/generation-settings/settings-providers'
import {
  type GenerationContextValue,
  useGenerationContext,
} from '@/frontend/lib/making/generations/generation-context'
import { toFormType } from '@/frontend/lib/making/generations/settings-snapshot'
import { type Pick, withPick } from '@/frontend/lib/making/pick-targets/pick'
import { suggestScenePrompt } from '@/frontend/lib/making/pick-targets/suggested-prompt'

export interface FormBrowserProps {
  form: GenerationContextValue
  onPick: (pick: Pick) => void
  /** For forms from which Escape leads out step by step. */
  closeOnEscape?: boolean
}

/** Writes a pick into the settings of the form's medium, where the field that asked for it reads it. */
export function usePicks(onTemplateUpdate?: (text: string) => void) {
  const { type, entityType, sceneData = {}, context } = useGenerationContext()
  const medium = toFormType(type)
  const store = useSettingsStores()[medium]
  return (pick: Pick) => {
    const change = store?.actions.change as ((edit: (settings: object) => object) => void) | undefined
    change?.((settings) => withPick(medium, settings, pick))
    if (medium !== 'video' || entityType !== 'scene') return
    const prompt = suggestScenePrompt({ pick, model: store?.settings.model ?? '', sceneData, context })
    if (prompt) onTemplateUpdate?.(prompt)
  }
}
