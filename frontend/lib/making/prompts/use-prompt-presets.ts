import { useQuery } from '@tanstack/react-query'
import type { PromptPreset, PromptType } from './prompt-template'

const none: readonly PromptPreset[] = []

/** The Studio's own prompts for a medium. They load when the first list shows them, and none are there until then. */
export function usePromptPresets(type: PromptType): readonly PromptPreset[] {
  const { data } = useQuery({
    queryKey: ['promptPresets'],
    queryFn: async () => (await import('./prompt-presets')).PRESETS_BY_TYPE,
    staleTime: Infinity,
  })
  return data?.[type] ?? none
}
