/*
 * Builds the ready-made text prompts once, when the module loads. The keys of the universe
 * templates drive it: each key yields a name prompt and a description prompt for a universe, and a
 * chapter script prompt for a book. The fixed writing tasks follow at the end of the exported
 * list.
 */
import { GENERATION_TEMPLATES } from '@/frontend/lib/worlds/genres/generation-templates'
import { GENRE_OPTIONS } from '@/frontend/lib/worlds/genres/genres'
import type { PromptPreset } from '../prompt-template'
import { chapterScriptPrompt } from './chapter-scripts'
import { writingTasks } from './writing-tasks'

const genres = Object.keys(GENERATION_TEMPLATES.universe).map((key) => {
  const label = key && GENRE_OPTIONS.find(({ value }) => value === key)?.label
  // A key without a label still keeps its genre but takes the name "general", which ends up in the
  // ids, so two such keys would collide.
  return { key, name: label ? key : 'general', label: label || 'General', genre: key ? { genre: key } : {} }
})

const UNIVERSE_GENRE_PROMPT_PRESETS = genres.flatMap(({ key, name, label, genre }): PromptPreset[] => {
  const shared = { type: 'text', entityType: 'universe', ...genre } as const
  const template = GENERATION_TEMPLATES.universe[key]
  return [
    {
      ...shared,
      id: `preset-text-universe-name-${name}`,
      title: `${label} Universe Name`,
      category: 'Universe Name',
      content: template?.name,
    },
    {
      ...shared,
      id: `preset-text-universe-description-${name}`,
      title: `${label} Universe Description`,
      category: 'Universe Description',
      content: template?.description,
    },
  ]
})

/**
 * An empty key passes no label, so "General" never reaches the script prompt as a genre.
 */
const CHAPTER_SCRIPT_PROMPT_PRESETS = genres.map(({ key, name, label, genre }): PromptPreset => ({
  id: `preset-text-book-chapter-script-${name}`,
  title: `${label} Chapter Script`,
  chipLabel: 'Chapter script',
  category: 'Chapter Script',
  type: 'text',
  entityType: 'book',
  ...genre,
  content: chapterScriptPrompt(key ? label : undefined),
}))

/** Those of the genres are computed, so that a new genre brings its own. */
export const TEXT_PROMPT_PRESETS: readonly PromptPreset[] = [
  ...UNIVERSE_GENRE_PROMPT_PRESETS,
  ...CHAPTER_SCRIPT_PROMPT_PRESETS,
  ...writingTasks,
]
