/*
 * Gathers the presets and the person's saved prompts for one medium and has them narrowed down to
 * what the page is about.
 */
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { offeredTemplates, type TemplateFilters } from '@/frontend/lib/making/prompts/offered-templates'
import { resolvePromptEntityType } from '@/frontend/lib/making/prompts/prompt-entity-types'
import { usePromptPresets } from '@/frontend/lib/making/prompts/use-prompt-presets'
import { useUserPrompts } from '@/frontend/lib/making/prompts/use-user-prompts'

/** The templates of one medium that suit what the form is for. */
export function useOfferedTemplates(filters: Omit<TemplateFilters, 'entityType'>) {
  const { entityType, sceneData } = useGenerationContext()
  const presets = usePromptPresets(filters.type)
  // Until there are saved prompts to read, the presets are offered alone.
  const { data: saved = [] } = useUserPrompts()
  // Saved prompts are fetched without a type, so those for other media are dropped here.
  const own = saved.filter(({ type }) => type === filters.type)
  return offeredTemplates(presets, own, {
    ...filters,
    entityType: resolvePromptEntityType(entityType, sceneData),
  })
}
