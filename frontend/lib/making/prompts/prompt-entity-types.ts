import { text } from '@/frontend/lib/language/text'

/** What a prompt is offered for. Older prompts may also name "project", which stands for movies and books. */
export const PROMPT_ENTITY_TYPE_OPTIONS = [
  { value: 'general', label: text('General') },
  { value: 'character', label: text('Character') },
  { value: 'place', label: text('Place') },
  { value: 'item', label: text('Item') },
  { value: 'scene', label: text('Scene') },
  { value: 'storyboard', label: text('Storyboard') },
  { value: 'movie', label: text('Movie') },
  { value: 'book', label: text('Book') },
  { value: 'universe', label: text('Universe') },
] as const

export type PromptEntityType = (typeof PROMPT_ENTITY_TYPE_OPTIONS)[number]['value']

type Named = string | null | undefined

const options = new Map<Named, (typeof PROMPT_ENTITY_TYPE_OPTIONS)[number]>(
  PROMPT_ENTITY_TYPE_OPTIONS.map((option) => [option.value, option]),
)

export const isProjectPromptEntityType = (entityType: Named) => entityType === 'project'

export function normalizePromptEntityType(entityType: Named): PromptEntityType {
  if (isProjectPromptEntityType(entityType)) return 'movie'
  return options.get(entityType)?.value ?? 'general'
}

export function promptEntityTypeLabel(entityType: Named): string {
  if (isProjectPromptEntityType(entityType)) return text('Movie / Book')
  return options.get(entityType)?.label ?? PROMPT_ENTITY_TYPE_OPTIONS[0].label
}

/** Whether a prompt is offered for the record at hand. */
export function matchesPromptEntityType(promptType: Named, entityType: Named): boolean {
  return normalizePromptEntityType(promptType) === 'general' || isFor(promptType, entityType)
}

/** Whether a list that is filtered by `filter` shows a prompt. General prompts show only among general ones. */
export function promptMatchesEntityFilter(promptType: Named, filter: string): boolean {
  return filter === 'all' || isFor(promptType, filter)
}

function isFor(promptType: Named, entityType: Named): boolean {
  if (isProjectPromptEntityType(promptType)) return entityType === 'movie' || entityType === 'book'
  return normalizePromptEntityType(promptType) === entityType
}

const storyboardFields = ['storyboard_urls', 'storyboard_videos', 'storyboard_video_urls']

/** A scene with storyboards, even an empty list of them, is worked on as a storyboard. */
export function resolvePromptEntityType(entityType: Named, record?: object | null): PromptEntityType {
  const fields = (record ?? {}) as Record<string, unknown>
  const hasStoryboards = storyboardFields.some((name) => fields[name] !== undefined && fields[name] !== null)
  return entityType === 'scene' && hasStoryboards ? 'storyboard' : normalizePromptEntityType(entityType)
}

/** Which record's empty fields complete a prompt. */
export const promptEntityTypeForGeneration = (entityType: string) =>
  ['storyboard', 'general'].includes(entityType) ? 'scene' : entityType
