import type { StudioCopy } from '@/frontend/lib/language/translator'
import { promptEntityTypeLabel, promptMatchesEntityFilter } from '@/frontend/lib/prompts/prompt-entity-types'
import type { PromptPreset, PromptType } from '@/frontend/lib/prompts/prompt-template'
import {
  templateSelectionKey,
  type TemplateSelectionKey,
} from '@/frontend/lib/prompts/template-selection-key'
import type { UserPrompt } from '@/frontend/lib/prompts/user-prompts'

/** A row of the library. */
export type PromptLibraryEntry = {
  key: TemplateSelectionKey
  /** All that a search looks through, in lower case. */
  words: string
} & ({ source: 'custom'; prompt: UserPrompt } | { source: 'preset'; prompt: PromptPreset })

export interface LibraryFilters {
  type: PromptType
  /** "all", or what the prompts are for. */
  entityType: string
  source: 'all' | PromptLibraryEntry['source']
  search: string
}

/** A person's prompts before the Studio's own. Read once for each list: searching then only compares. */
export function libraryEntries(
  saved: readonly UserPrompt[],
  presets: readonly PromptPreset[],
  copy: StudioCopy,
): PromptLibraryEntry[] {
  return [
    ...saved.map((prompt) => ({
      key: templateSelectionKey(prompt),
      source: 'custom' as const,
      prompt,
      words: searchedWords(prompt, copy),
    })),
    ...presets.map((prompt) => ({
      key: templateSelectionKey(prompt),
      source: 'preset' as const,
      prompt,
      words: searchedWords(prompt, copy),
    })),
  ]
}

function searchedWords(prompt: PromptPreset | UserPrompt, copy: StudioCopy): string {
  const { title, category, entityType, content } = prompt
  const label = promptEntityTypeLabel(entityType)
  const tags = 'tags' in prompt ? Object.values(prompt.tags ?? {}) : []
  // What is searched for is one line, so it never matches across two of these.
  return [title, category, label, copy(label), content, ...tags].join('\n').toLowerCase()
}

export function shownEntries(
  entries: readonly PromptLibraryEntry[],
  { type, entityType, source, search }: LibraryFilters,
): PromptLibraryEntry[] {
  const wanted = search.trim() && search.toLowerCase()
  return entries.filter(
    (entry) =>
      entry.prompt.type === type &&
      (source === 'all' || entry.source === source) &&
      promptMatchesEntityFilter(entry.prompt.entityType, entityType) &&
      entry.words.includes(wanted),
  )
}
