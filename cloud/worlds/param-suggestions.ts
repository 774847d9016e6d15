import { languageOptions } from '@/frontend/lib/language/languages'
import { loadStudioCopy } from '@/frontend/lib/language/studio-catalogues'
import type { FormKind } from '@/frontend/lib/worlds/entity-forms/entity-form'
import { readDetails } from '../artists/details/read-details'
import { sentText } from '../records/sent-values'
import type { Call, RouteGroup } from '../requests/family'
import { longestName } from '../requests/sent-fields'

/** Reads from the lore of an entity what its form asks for. Nothing is stored. */
export const paramSuggestions: RouteGroup = {
  routes: [
    suggestions('characters', () => ['character']),
    suggestions('places', () => ['place']),
    suggestions('items', () => ['item']),
    suggestions('universes', () => ['universe']),
    suggestions('productions', ({ store, body }) => {
      const projects = ['movie', 'book'] as const
      const own = projects.filter((kind) => store.find(kind, sentText(body.projectId)))
      // A new one has no id yet, so it may be either: its form knows which formats it offers.
      return own.length > 0 ? own : projects
    }),
  ],
}

function suggestions(family: string, kindsOf: (call: Call) => readonly FormKind[]) {
  return {
    method: 'POST' as const,
    path: `/ai/${family}/infer-params`,
    async runAsync(call: Call) {
      const { name, description } = call.body
      const languages = new Map(
        await Promise.all(languageOptions.map(async ([code]) => [code, await loadStudioCopy(code)] as const)),
      )
      const read = kindsOf(call).map((kind) =>
        readDetails(kind, sentText(name).slice(0, longestName), sentText(description), languages),
      )
      return { suggestion: Object.assign({}, ...read) as object }
    },
  }
}
