/*
 * Lists the assets of all universes as cards that can be searched, sorted and narrowed by universe
 * and type. useAssets supplies the whole list, which is sorted first, then filtered, then turned
 * into cards for the shared list page. Query and universe come from useListFilters, whose controls
 * are spread into that page; type and sort are held here.
 */
import { Shapes } from 'lucide-react'
import { useMemo, useState } from 'react'
import { StudioEntityListPage } from '@/frontend/components/ui/entity-list-page'
import { AssetCard } from '@/frontend/components/worlds/assets/asset-card'
import { AssetSortSelect } from '@/frontend/components/worlds/assets/asset-sort-select'
import { AssetTypeChips } from '@/frontend/components/worlds/assets/asset-type-chips'
import {
  type AssetFilter,
  type AssetSort,
  filterAssets,
  sortAssets,
} from '@/frontend/components/worlds/assets/assets'
import { NewAssetMenu } from '@/frontend/components/worlds/assets/new-asset-menu'
import { useAssets } from '@/frontend/components/worlds/assets/use-assets'
import { useListFilters } from '@/frontend/components/worlds/shelves/use-list-filters'
import { useUniverseNames } from '@/frontend/components/worlds/shelves/use-universe-names'
import { text } from '@/frontend/lib/language/text'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'

/** The characters, places and items of all universes. */
export function AssetsPage() {
  const { status } = useDesktopSession()
  const { assets, counts, universes, isLoading, isFetching, error, refetch } = useAssets()
  const { query, universe, isNarrowed, controls } = useListFilters(universes, text('Find assets...'))
  const [type, setType] = useState<AssetFilter['type']>('all')
  const [sort, setSort] = useState<AssetSort>('recent')
  const universeName = useUniverseNames(universes)

  // Sorting is a step of its own so that typing in the search field filters again without sorting
  // again.
  const sorted = useMemo(() => sortAssets(assets, sort), [assets, sort])
  // `index` counts after filtering, so the first six cards on show, 0 to 5, get priority whatever
  // the filters are. The `type` inside the callback is the asset's own and hides the chosen filter
  // of the same name. `universeName` is a dependency, so the cards are rebuilt whenever that
  // function changes identity.
  const cards = useMemo(
    () =>
      filterAssets(sorted, { query, universe, type }).map(({ type, entity }, index) => (
        <AssetCard
          key={entity.id}
          type={type}
          entity={entity}
          universeName={universeName(entity.universe_id)}
          priority={index < 6}
        />
      )),
    [sorted, query, universe, type, universeName],
  )
  // `filteredCount` is what remains after all filters, whereas the chips get the counts from
  // useAssets, marked as counted only when loading is over without an error. The type is held
  // outside useListFilters, so it has to be added to `hasActiveFilters` by hand.
  return (
    <StudioEntityListPage
      title={text('Assets')}
      itemNoun="asset"
      icon={Shapes}
      authStatus={status}
      isLoading={isLoading}
      isRefreshing={isFetching}
      error={error}
      onRefresh={() => void refetch()}
      filteredCount={cards.length}
      {...controls}
      createSlot={
        <NewAssetMenu universes={universes} selectedUniverse={universes.find(({ id }) => id === universe)} />
      }
      filters={
        <AssetTypeChips value={type} counts={counts} isCounted={!isLoading && !error} onChange={setType} />
      }
      trailingControls={<AssetSortSelect value={sort} onChange={setSort} />}
      hasActiveFilters={isNarrowed || type !== 'all'}
      emptyHint={text('Characters, places, and items from your universes will appear here.')}
      cardLayout="railTallRoomy"
    >
      {cards}
    </StudioEntityListPage>
  )
}
