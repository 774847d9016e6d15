import type { QueryClient } from '@tanstack/react-query'
import type { MediaAsset } from './media-asset'

/** The cached queries that hold assets: details, galleries, a universe's media, summaries, boards, the inbox. */
const families = new Set<unknown>([
  'media-asset',
  'related-media',
  'entityMediaAssets',
  'universeMediaAssets',
  'media-summaries',
  'recentMediaArchiveCheck',
  'collections',
  'inbox',
])

export type ChangedAsset = Partial<MediaAsset> & Pick<MediaAsset, 'id'>

/** Shows a changed asset wherever it is listed, without a request. */
export function showChangedAsset(client: QueryClient, changes: ChangedAsset): void {
  client.setQueriesData<unknown>(
    { predicate: ({ queryKey }) => families.has(queryKey[0]) },
    (cached: unknown) => {
      const changed = withAsset(cached, changes)
      return changed === cached ? undefined : changed
    },
  )
}

/** The same list, page or record when it doesn't hold the asset, so that nothing is drawn anew. */
function withAsset(held: unknown, changes: ChangedAsset): unknown {
  if (Array.isArray(held)) {
    const changed = held.map((part) => withAsset(part, changes))
    return changed.some((part, index) => part !== held[index]) ? changed : held
  }
  if (typeof held !== 'object' || held === null) return held
  if ('canonical_url' in held) return 'id' in held && held.id === changes.id ? { ...held, ...changes } : held
  const changed = Object.entries(held).flatMap(([name, part]) => {
    const next = withAsset(part, changes)
    return next === part ? [] : [[name, next] as const]
  })
  return changed.length > 0 ? { ...held, ...Object.fromEntries(changed) } : held
}
