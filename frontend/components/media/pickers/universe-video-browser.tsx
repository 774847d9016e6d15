/*
 * Shows the video assets of one universe in a picker, grouped by owner, and hands the address of a
 * picked one to the caller. The assets are narrowed twice: the toolbar's filters go to the service
 * with the query, and the entity search then narrows the groups built from its answer. The counts,
 * the empty message and the clear button follow from what these two steps leave.
 */
import { useMemo } from 'react'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { entityTypeLabel } from '@/frontend/components/entity-marks/entity-type-words'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { libraryColumns } from './library-columns'
import { MediaPicker } from './media-picker'
import { countItems } from './picker-groups'
import { PickerToolbar } from './picker-toolbar'
import { useEntitySearch } from './use-entity-search'
import { useUniverseMediaList } from './use-service-list'
import type { VideoBrowserProps } from './video-browser-props'
import { groupUniverseVideos } from './video-groups'
import { VideoBrowserTile } from './video-tile'

/** The clips of a whole universe, by the entity that they belong to. */
export function UniverseVideoBrowser({
  onSelectVideoAction,
  universeId,
  sceneGalleryVideos,
  sceneName,
  excludeSceneIds,
  ...picker
}: VideoBrowserProps) {
  const copy = useStudioCopy()
  // `isOpen` becomes the query's `enabled`, so a closed picker doesn't ask for the list. A change
  // of the filters in `bar` changes what is asked for.
  const { assets, isFiltered, hasToolbar, bar, state } = useUniverseMediaList(
    universeId,
    'video',
    picker.isOpen,
  )
  // The entity search memoises its owners, matches and found groups on this array. A caller that
  // passes a fresh gallery or exclusion list on each render makes all of that run again.
  const groups = useMemo(
    () => groupUniverseVideos(assets, { sceneGalleryVideos, sceneName, excludeSceneIds }, copy),
    [assets, sceneGalleryVideos, sceneName, excludeSceneIds, copy],
  )
  // `bar` goes in because clearing the search also resets the service's filters.
  const { found, field } = useEntitySearch(groups, bar)
  // Used only when there are no groups at all. If there are groups but none is found, the entity
  // search has hidden them, and the message below says that instead.
  const none = isFiltered
    ? text('No videos match your current filters. Try adjusting your filters.')
    : text('No videos found in this universe. Generate some videos first!')
  // The total counts the clips of all groups built from the loaded assets, the result only those
  // that the search left. Tile labels count from one: an item with the id "0" is video 1.
  return (
    <MediaPicker
      {...picker}
      {...state}
      kind="video"
      icon={<EntityTypeIcon type="universe" />}
      title={copy('Browse Universe Videos')}
      description={copy('Select a video from any entity in this universe.')}
      refresh={{
        label: copy('Refresh videos'),
        isRefreshing: state.query.isFetching,
        onRefresh: () => void state.query.refetch(),
      }}
      toolbar={
        (groups.length > 0 || hasToolbar) && (
          <PickerToolbar
            entities={field}
            label={copy('Search videos or filter by entity')}
            placeholder={copy('Search or select entities to filter…')}
            bar={{
              ...bar,
              resultCount: countItems(found),
              totalCount: countItems(groups),
            }}
          />
        )
      }
      waiting={copy('Loading videos...')}
      failed={copy('Failed to load videos')}
      empty={copy(
        groups.length > 0 ? 'No videos match your current search. Try adjusting your search.' : none,
      )}
      hint={copy('Your own files are uploaded on the Media tab of a scene, movie, character or place.')}
      onClearFilters={groups.length > 0 || isFiltered ? field.onClear : undefined}
      groups={found}
      isGrouped
      columns={libraryColumns.video}
      labelOf={(_item, { name, type }) => `${name} · ${copy(entityTypeLabel(type))}`}
      renderTile={({ id, url }, tile, { name }) => (
        <VideoBrowserTile {...tile} url={url} label={copy('{0} video {1}', name, Number(id) + 1)} />
      )}
      onUse={({ url }) => onSelectVideoAction(url)}
    />
  )
}
