/*
 * Checks which prompts the library shows for a set of filters, and in what order. The fixtures
 * pass through `libraryEntries` once, and each case lays its own change over filters that let
 * every text prompt through.
 */
import { expect, test } from 'vitest'
import { englishTranslator } from '@/frontend/lib/language/translator'
import type { PromptPreset } from '@/frontend/lib/making/prompts/prompt-template'
import type { UserPrompt } from '@/frontend/lib/making/prompts/stored-prompt'
import { type LibraryFilters, libraryEntries, shownEntries } from './library-entries'

/**
 * "Fog", made for a project, is expected under both "book" and "movie"; "Rain at sea" has no type
 * and is found under "general".
 */
const saved: UserPrompt[] = [
  { id: '1', title: 'Fog', type: 'text', entityType: 'project', created_at: '' },
  { id: '2', title: 'Rain at sea', type: 'text', tags: { mood: 'Gloomy' }, created_at: '' },
  { id: '3', title: 'Clip', type: 'video', entityType: 'movie', created_at: '' },
]
/**
 * The content repeats the word "Fog", so a search for it has to find "Names" by its content as
 * well.
 */
const presets: PromptPreset[] = [
  {
    id: 'preset-text-a',
    title: 'Names',
    category: 'Name',
    type: 'text',
    entityType: 'movie',
    content: 'Fog',
  },
]
const entries = libraryEntries(saved, presets, englishTranslator)
const everything: LibraryFilters = { type: 'text', entityType: 'all', source: 'all', search: '' }

// A search of blanks filters nothing, but other blanks count: " sea" matches inside "rain at sea",
// while " rain" finds nothing.
test.each<[Partial<LibraryFilters>, string[]]>([
  [{}, ['Fog', 'Rain at sea', 'Names']],
  [{ type: 'video' }, ['Clip']],
  [{ source: 'preset' }, ['Names']],
  [{ source: 'custom' }, ['Fog', 'Rain at sea']],
  [{ entityType: 'book' }, ['Fog']],
  [{ entityType: 'movie' }, ['Fog', 'Names']],
  [{ entityType: 'general' }, ['Rain at sea']],
  [{ search: '  ' }, ['Fog', 'Rain at sea', 'Names']],
  [{ search: 'FOG' }, ['Fog', 'Names']],
  [{ search: 'movie' }, ['Fog', 'Names']],
  [{ search: 'gloomy' }, ['Rain at sea']],
  [{ search: ' sea' }, ['Rain at sea']],
  [{ search: ' rain' }, []],
])('with %j the library shows %j', (filters, titles) => {
  const shown = shownEntries(entries, { ...everything, ...filters })
  expect(shown.map(({ prompt }) => prompt.title)).toEqual(titles)
})
