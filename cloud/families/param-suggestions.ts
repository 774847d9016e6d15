/*
 * Suggests form values from the name and description that were sent, without needing a stored
 * entity. The routes differ in their path and in how they tell the kind of form; the rest is built
 * once by `suggestions`, which hands the text to `readDetails` with the copy of every language on
 * offer.
 */
import type { FormKind } from '@/frontend/lib/entity-forms/entity-form'
import { languageOptions } from '@/frontend/lib/language/languages'
import { loadStudioCopy } from '@/frontend/lib/language/studio-catalogues'
import { readDetails } from '../making/details/read-details'
import type { Call, RouteGroup } from '../records/family'
import { sentText } from '../records/sent-values'

/** Reads from the lore of an entity what its form asks for. Nothing is stored. */
export const paramSuggestions: RouteGroup = {
  routes: [
    suggestions('characters', () => 'character'),
    suggestions('places', () => 'place'),
    suggestions('items', () => 'item'),
    suggestions('universes', () => 'universe'),
    suggestions('productions', ({ store, body }) =>
      store.find('book', sentText(body.projectId)) ? 'book' : 'movie',
    ),
  ],
}

/**
 * `kindOf` sees the whole call, because a production is a book only if its `projectId` finds one
 * in the store, and otherwise a movie.
 */
function suggestions(family: string, kindOf: (call: Call) => FormKind) {
  return {
    method: 'POST' as const,
    path: `/ai/${family}/infer-params`,
    async runAsync(call: Call) {
      const { name, description } = call.body
      const languages = await Promise.all(languageOptions.map(([code]) => loadStudioCopy(code)))
      return { suggestion: readDetails(kindOf(call), sentText(name), sentText(description), languages) }
    },
  }
}
