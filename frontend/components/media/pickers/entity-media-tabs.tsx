/*
 * Shows an entity's media in a tab for each type that has files, working from the addresses in the
 * entity's own record. Those addresses are looked up together in the media summaries, and each
 * tile joins its address, its summary and the entity's record into an asset where that is
 * possible. The asset, or else the bare address, then goes to linkOf, which supplies the tile's
 * link state and actions. With a type filter there is at most one set of files, drawn without a
 * tab bar.
 */
import { useMemo } from 'react'
import { entityTypeLabel } from '@/frontend/components/entity-marks/entity-type-words'
import { GalleryFileTile } from '@/frontend/components/media/tiles/gallery-file-tile'
import { TileWall } from '@/frontend/components/media/tiles/tile-wall'
import { useFavoriteToggle } from '@/frontend/components/media/tiles/use-favorite-toggle'
import { ReadList } from '@/frontend/components/ui/read-list'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/frontend/components/ui/tabs'
import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaDestination } from '@/frontend/lib/library/use-media-destinations'
import type { MediaAssetType } from '@/frontend/lib/media/media-asset'
import { useMediaSummaries } from '@/frontend/lib/media/use-media-summaries'
import type { EntityMediaRecord } from '@/frontend/lib/records/entity-records'
import { useEntityMediaQuery } from '@/frontend/lib/worlds/entity-media/use-entity-media-query'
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
export const useBrowseEntityMedia = (universeId: string, { type, id, projectId }: MediaDestination) =>
  useEntityMediaQuery(universeId, type, id, true, projectId)

interface EntityMediaTabsProps {
  universeId: string
  entity: MediaDestination
  mediaTypeFilter?: MediaAssetType
  /**
   * Made by the caller and passed down to each tile, so what is linked is not kept in this view.
   */
  linkOf: ReturnType<typeof useMediaLinks>
}

export function EntityMediaTabs({ universeId, entity, mediaTypeFilter, linkOf }: EntityMediaTabsProps) {
  const copy = useStudioCopy()
  const query = useBrowseEntityMedia(universeId, entity)
  const { data: media } = query
  // Memoized because the lookup below depends on the identity of this list.
  const tabs = useMemo(() => (media ? tabsWithFiles(media, mediaTypeFilter) : []), [media, mediaTypeFilter])
  // One lookup covers the files of all tabs, so changing tabs needs no new one. The inner memo
  // keeps the list of addresses the same between renders.
  const catalog = useMediaSummaries(useMemo(() => tabs.flatMap(({ urls }) => urls), [tabs]))
  // Missing while the record is loading and when no tab has files; the empty message and the tab
  // bar both hang on it.
  const [first] = tabs
  const renderFiles = ({ id, urls }: FilledTab) =>
    media && <EntityFiles tab={id} {...{ urls, media, universeId, mediaTypeFilter, linkOf, catalog }} />
  // The default tab is read only when Tabs mounts, and at that time the record may not be there
  // yet. The key changes once the first tab is known, which mounts Tabs anew with that tab open.
  return (
    <Tabs key={first?.id} defaultValue={first?.id} className="flex min-h-0 flex-1 flex-col gap-3">
      <header className="flex min-h-10 shrink-0 flex-wrap items-center justify-between gap-x-4 gap-y-2">
        <div className="min-w-0">
          <h3 className="truncate text-ui-13 font-medium">{entity.name}</h3>
          <p className="text-ui-12 text-ink-2">{copy(entityTypeLabel(entity.type))}</p>
        </div>
        {first && !mediaTypeFilter && (
          <TabsList>
            {tabs.map(({ id, label, urls }) => (
              <TabsTrigger key={id} value={id} className="group">
                {copy(label)}
                <span className="hidden text-ink-2 tabular-nums group-data-active:inline">{urls.length}</span>
              </TabsTrigger>
            ))}
          </TabsList>
        )}
      </header>
      <ReadList
        query={query}
        isEmpty={!first}
        waiting={copy('Loading media…')}
        failed={copy('Could not load media for this entity.')}
        empty={copy('No matching media on this entity.')}
        className="m-auto"
      >
        {mediaTypeFilter
          ? first && renderFiles(first)
          : tabs.map((tab) => (
              <TabsContent key={tab.id} value={tab.id} className="flex min-h-0 flex-1 flex-col">
                {renderFiles(tab)}
              </TabsContent>
            ))}
      </ReadList>
    </Tabs>
  )
}

type FilledTab = (typeof ENTITY_MEDIA_TABS)[number] & { urls: string[] }

/**
 * Tabs without files are dropped: three images, no videos and one sound give two tabs. If the
 * wanted type has no files, the list is empty and the view says that nothing matches.
 */
const tabsWithFiles = (media: EntityMediaRecord, wanted: MediaAssetType | undefined): FilledTab[] =>
  ENTITY_MEDIA_TABS.filter(({ id }) => !wanted || id === tabOfType(wanted))
    .map((tab) => ({ ...tab, urls: entityMediaUrlsForTab(media, tab.id) }))
    .filter(({ urls }) => urls.length > 0)

interface EntityFilesProps extends Omit<EntityMediaTabsProps, 'entity'> {
  tab: EntityMediaTab
  urls: string[]
  media: EntityMediaRecord
  /**
   * Handed down whole, as the files need its loading and error states besides the summaries.
   */
  catalog: ReturnType<typeof useMediaSummaries>
}

/**
 * Loading or failure of the summaries is told above the wall and doesn't replace it: the addresses
 * are known from the record, so the tiles can be drawn either way.
 */
function EntityFiles({ tab, urls, media, universeId, mediaTypeFilter, linkOf, catalog }: EntityFilesProps) {
  const copy = useStudioCopy()
  const toggleFavorite = useFavoriteToggle()
  // The wall's items need an id, and the address serves as one; renderTile reads it back as the
  // url.
  const files = useMemo(() => urls.map((url) => ({ id: url })), [urls])
  // Audio and 3D files have no profile entry, so no tile in those tabs is compared with one.
  const profiles = { image: media.profile_image, video: media.profile_video, audio: null, '3d': null }
  return (
    <div className="min-h-0 flex-1 overflow-y-auto overscroll-contain -mx-1 p-1">
      {catalog.isLoading && <LabeledSpinner size="xs" text={copy('Resolving catalog…')} className="mb-2" />}
      {catalog.error && <UnreadNotice query={catalog}>{copy(humanizeError(catalog.error))}</UnreadNotice>}
      <TileWall
        items={files}
        heightOf={squareTile}
        className={libraryColumns.besideList}
        renderTile={({ id: url }) => {
          // May come back empty, and then the tile gets a fallback label and no favorite button.
          const asset = assetOfFile(url, catalog.getSummary(url), {
            media,
            universeId,
            wanted: mediaTypeFilter,
          })
          // The asset is preferred for linking; the address alone is the way for a file without
          // one.
          const link = linkOf(asset ? { asset } : { url })
          // Decides the label of a file without an asset: "Gallery file" if it can be linked, is
          // being linked or is linked already, else "Not in catalog". While the summaries load the
          // label stays blank, so a file isn't called missing too early.
          const isOffered = link.canAdd || link.isAdding || link.isLinked
          return (
            <GalleryFileTile
              asset={asset}
              fallbackLabel={catalog.isLoading ? '' : copy(isOffered ? 'Gallery file' : 'Not in catalog')}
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
