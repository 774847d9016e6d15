import type { FormKind } from '@/frontend/lib/entity-forms/entity-form'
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

function suggestions(family: string, kindOf: (call: Call) => FormKind) {
  return {
    method: 'POST' as const,
    path: `/ai/${family}/infer-params`,
    run: (call: Call) => ({
      suggestion: readDetails(kindOf(call), sentText(call.body.name), sentText(call.body.description)),
    }),
  }
}
