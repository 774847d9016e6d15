/*
 * Turns the flat catalog into the rows of the library: entries are grouped by their character or
 * item, given a subtitle, and only then filtered. As numbering comes before filtering, a model
 * keeps its number however far the list is narrowed.
 */
import { text } from '@/frontend/lib/language/text'
import type { GlbCatalogEntry } from '@/frontend/lib/sets/stages/glb-catalog'
import { catalogEntryKey } from '@/frontend/lib/sets/stages/stage-placement'
import { groupBy } from '@/frontend/lib/values/group-by'

export interface ListedModel {
  /**
   * Identifies the model in the list, in the AI selection and in the data of a drag.
   */
  key: string
  entry: GlbCatalogEntry
  /** Tells models of one character or item apart. */
  subtitle: string
}

export type ModelFilter = 'all' | GlbCatalogEntry['entityType']

const typeNames = { character: text('Character'), item: text('Item') }

/** What can be placed, with all models of somebody together. */
export function listModels(
  catalog: readonly GlbCatalogEntry[],
  { filter, search }: { filter: ModelFilter; search: string },
  copy: (english: string, ...values: (string | number)[]) => string,
): ListedModel[] {
  // The type is part of the group key, so a character and an item with the same entityId stay
  // apart.
  const groups = groupBy(catalog, ({ entityType, entityId }) => `${entityType}:${entityId}`)
  // A search of blanks becomes an empty string, which is found in every text, so it filters
  // nothing out.
  const wanted = search.trim().toLowerCase()
  return Array.from(groups.values())
    .flatMap((group) =>
      group.map((entry, index) => {
        const type = copy(typeNames[entry.entityType])
        // Numbers start at 1 and appear only in groups of several: two models read “Character ·
        // Model 1” and “Character · Model 2”, a lone one just “Character”.
        const subtitle = group.length > 1 ? `${type} · ${copy('Model {0}', index + 1)}` : type
        return { key: catalogEntryKey(entry), entry, subtitle }
      }),
    )
    .filter(
      ({ entry: { entityType, entityName }, subtitle }) =>
        (filter === 'all' || filter === entityType) &&
        `${entityName} ${subtitle}`.toLowerCase().includes(wanted),
    )
}
