import type { StudioCopy } from '@/frontend/lib/language/translator'
import { promptMatchesEntityFilter } from '@/frontend/lib/making/prompts/prompt-entity-types'
import type { PromptPreset, PromptType } from '@/frontend/lib/making/prompts/prompt-template'
import { searchedWords } from '@/frontend/lib/making/prompts/searched-words'
import type { UserPrompt } from '@/frontend/lib/making/prompts/stored-prompt'
import {
  templateSelectionKey,
  type TemplateSelectionKey,
} from '@/frontend/lib/making/prompts/template-selection-key'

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
