import { matchesPromptEntityType } from './prompt-entity-types'
import type { PromptType } from './prompt-template'
import type { AnyTemplate } from './template-prompts'

export interface TemplateFilters {
  type: PromptType
  /** What the prompt is for. */
  entityType: string
  /** Of a text; templates without a genre suit every one. */
  genreFilter?: string
  /** Of a sound, likewise. */
  audioUseFilter?: 'music' | 'noise'
}

/** The Studio's own templates for a medium, then all that a person saved: words for one medium can serve another. */
export function offeredTemplates(
  presets: readonly AnyTemplate[],
  saved: readonly AnyTemplate[],
  { type, entityType, genreFilter, audioUseFilter }: TemplateFilters,
): AnyTemplate[] {
  return [...presets, ...saved].filter(
    (template) =>
      matchesPromptEntityType(template.entityType, entityType) &&
      (type !== 'text' || suits(template.genre, genreFilter)) &&
      (type !== 'audio' || suits(template.audioUse, audioUseFilter)),
  )
}

const suits = (own: string | undefined, wanted: string | undefined) => !own || !wanted || own === wanted
