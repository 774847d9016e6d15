/*
 * Fetches an entity's media record and shows its files as walls of square tiles, with one tab for
 * each kind that has files. The record yields the addresses for a tab; each address is matched
 * with its summary to make an asset where possible, and linkOf then supplies the tile's link
 * state. Under a media type filter there is a single wall without a tab bar. The query hook is
 * exported, so components that ask for the same entity in the same universe share one cached
 * record.
 */
import { useQuery } from '@tanstack/react-query'
import { useMemo } from 'react'
import { GalleryFileTile } from '@/frontend/components/media/gallery-file-tile'
import { TileWall } from '@/frontend/components/media/tile-wall'
import { useFavoriteToggle } from '@/frontend/components/media/use-favorite-toggle'
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/frontend/components/ui/tabs'
import type { EntityMediaRecord } from '@/frontend/lib/entities/entity-records'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { fetchEntityMediaRecord } from '@/frontend/lib/media/entity-media-requests'
import type { MediaAssetType } from '@/frontend/lib/media/media-asset'
import type { MediaDestination } from '@/frontend/lib/media/use-media-destinations'
import { useMediaSummaries } from '@/frontend/lib/media/use-media-summaries'
import {
  assetOfFile,
  ENTITY_MEDIA_TABS,
  type EntityMediaTab,
  entityMediaUrlsForTab,
  tabOfType,
} from './entity-media'
import { libraryColumns, squareTile } from './library-columns'
import type { useMediaLinks } from './use-media-links'

/** The media of an entity as its own record names them. */
export function useBrowseEntityMedia(universeId: string, { type, id, projectId }: MediaDestination) {
  // The key names all that the request depends on, so that two entities, or one entity under two
  // projects, don't share a record. For 30 seconds a record counts as fresh, and going back to an
  // entity within that time causes no new request.
  return useQuery({
    queryKey: ['entityMedia', universeId, type, id, projectId ?? ''],
    queryFn: () => fetchEntityMediaRecord({ entityType: type, entityId: id, universeId, projectId }),
    staleTime: 30_000,
  })
}

interface EntityMediaTabsProps {
  universeId: string
  entity: MediaDestination
  mediaTypeFilter?: MediaAssetType
  linkOf: ReturnType<typeof useMediaLinks>
}

export function EntityMediaTabs({ universeId, entity, mediaTypeFilter, linkOf }: EntityMediaTabsProps) {
  const copy = useStudioCopy()
  const { data: media, error, refetch } = useBrowseEntityMedia(universeId, entity)
  // Looks at the data before the error: if a later refetch fails, the record already loaded stays
  // in view. The error block appears only when there is no record to show.
  if (!media) {
    return error ? (
      <ErrorStateBlock
        title={copy('Could not load media for this entity.')}
        reason={copy(humanizeError(error))}
        onRetry={() => void refetch()}
      />
    ) : (
      <LabeledSpinner size="sm" text={copy('Loading media…')} className="m-auto" />
    )
  }
  // A tab needs at least one file and, under a filter, must be the one that belongs to the wanted
  // type. An entity with three images, no videos and one audio file gets two tabs without a
  // filter.
  const tabs = ENTITY_MEDIA_TABS.map((tab) => ({
    ...tab,
    urls: entityMediaUrlsForTab(media, tab.id),
  })).filter(({ id, urls }) => urls.length > 0 && (!mediaTypeFilter || id === tabOfType(mediaTypeFilter)))
  // The first remaining tab is the one that opens; none at all means that nothing matches.
  const [first] = tabs
  if (!first) {
    return <p className="m-auto text-ui-13 text-ink-2">{copy('No matching media on this entity.')}</p>
  }
  const files = { media, universeId, mediaTypeFilter, linkOf }
  // The filter leaves one kind, so the first tab holds all there is to show.
  if (mediaTypeFilter) return <EntityFiles tab={first.id} urls={first.urls} {...files} />
  // The default value counts only when the tabs mount, so a refetch doesn't pull anyone out of the
  // tab they have chosen.
  return (
    <Tabs defaultValue={first.id} className="flex min-h-0 flex-1 flex-col gap-3">
      <TabsList className="shrink-0 self-start">
        {tabs.map(({ id, label, urls }) => (
          <TabsTrigger key={id} value={id} className="group">
            {copy(label)}
            <span className="hidden text-ink-2 tabular-nums group-data-active:inline">{urls.length}</span>
          </TabsTrigger>
        ))}
      </TabsList>
      {tabs.map(({ id, urls }) => (
        <TabsContent key={id} value={id} className="flex min-h-0 flex-1 flex-col">
          <EntityFiles tab={id} urls={urls} {...files} />
        </TabsContent>
      ))}
    </Tabs>
  )
}

function EntityFiles({
  tab,
  urls,
  media,
  universeId,
  mediaTypeFilter,
  linkOf,
}: Omit<EntityMediaTabsProps, 'entity'> & { tab: EntityMediaTab; urls: string[]; media: EntityMediaRecord }) {
  const copy = useStudioCopy()
  const toggleFavorite = useFavoriteToggle()
  const { getSummary, isLoading } = useMediaSummaries(urls)
  // The address doubles as the tile's id. Summaries that arrive render this component again with
  // the same urls, and the wall then keeps getting the same array of items.
  const files = useMemo(() => urls.map((url) => ({ id: url })), [urls])
  // A record names a profile file only for images and videos, so tiles in the other two tabs have
  // none to be compared with.
  const profiles = { image: media.profile_image, video: media.profile_video, audio: null, '3d': null }
  return (
    <div className="min-h-0 flex-1 overflow-y-auto overscroll-contain p-1">
      {isLoading && <LabeledSpinner size="xs" text={copy('Resolving catalog…')} className="mb-2" />}
      <TileWall
        items={files}
        heightOf={squareTile}
        className={libraryColumns.besideList}
        renderTile={({ id: url }) => {
          const asset = assetOfFile(url, getSummary(url), { media, universeId, wanted: mediaTypeFilter })
          // Without an asset the link goes by the bare address, and the tile below gets no
          // favorite toggle.
          const link = linkOf(asset ? { asset } : { url })
          return (
            <GalleryFileTile
              asset={asset}
              fallbackLabel={copy(link.canAdd || link.isLinked ? 'Gallery file' : 'Not in catalog')}
              profileUrl={profiles[tab]}
              referenceUrl={tab === 'image' ? media.reference_image?.trim() : undefined}
              onToggleFavorite={asset && toggleFavorite}
              {...link}
            />
          )
        }}
      />
    </div>
  )
}
