/*
 * Fits a ready list of clips into MediaPicker, with words and an icon that follow the entity type.
 * The items arrive already narrowed; the filter bar only reports changes to whoever owns the
 * filters. A pick goes back to the caller as a bare URL through onSelectVideoAction.
 */
import type { ComponentProps } from 'react'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { entityTypeLabel, entityTypeWord } from '@/frontend/components/entity-marks/entity-type-words'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { DEFAULT_MEDIA_FILTERS } from '@/frontend/lib/media/media-filters'
import { libraryColumns } from './library-columns'
import { MediaFilterBar } from './media-filter-bar'
import { MediaPicker } from './media-picker'
import type { PickerItem } from './picker-groups'
import type { VideoBrowserProps } from './video-browser-props'
import { VideoBrowserTile } from './video-tile'

interface OwnVideoPickerProps
  extends VideoBrowserProps, Pick<ComponentProps<typeof MediaPicker>, 'query' | 'nextPage'> {
  /**
   * Their ids must be numbers in text, counted from zero, as itemsOfUrls makes them: a tile's
   * label adds one, so id "4" reads as video 5.
   */
  items: PickerItem[]
  /** Whether filters may be why there is nothing to show. */
  isFiltered: boolean
  bar: ComponentProps<typeof MediaFilterBar>
}

/** The clips of one entity or project. */
export function OwnVideoPicker({
  onSelectVideoAction,
  entityType,
  items,
  isFiltered,
  bar,
  ...picker
}: OwnVideoPickerProps) {
  const copy = useStudioCopy()
  const type = copy(entityTypeLabel(entityType))
  const word = copy(entityTypeWord(entityType))
  // The toolbar stays while filters may have emptied the list, or nobody could loosen them, and
  // while the clips load. An empty list is passed on as no groups, not as one empty group, because
  // MediaPicker tells that there is nothing to show by the number of groups.
  return (
    <MediaPicker
      {...picker}
      kind="video"
      icon={<EntityTypeIcon type={entityType} />}
      title={copy('Select {0} Video', type)}
      description={copy('Choose from the saved video gallery for this {0}.', word)}
      toolbar={(items.length > 0 || isFiltered || picker.query.isLoading) && <MediaFilterBar {...bar} />}
      waiting={copy('Loading videos...')}
      failed={copy('Failed to load videos')}
      empty={
        isFiltered
          ? copy('No videos match your current filters. Try adjusting your filters.')
          : copy('No videos found for this {0}. Generate some videos first!', word)
      }
      onClearFilters={isFiltered ? () => bar.onFiltersChange(DEFAULT_MEDIA_FILTERS) : undefined}
      groups={items.length > 0 ? [{ id: entityType, name: type, type: entityType, items }] : []}
      columns={libraryColumns.video}
      labelOf={() => copy('From this {0}’s gallery', word)}
      renderTile={({ id, url }, tile) => (
        <VideoBrowserTile {...tile} url={url} label={copy('{0} video {1}', type, Number(id) + 1)} />
      )}
      onUse={({ url }) => onSelectVideoAction(url)}
    />
  )
}
