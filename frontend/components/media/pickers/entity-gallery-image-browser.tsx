/*
 * Picks a picture from one entity's gallery, out of two reads: the filtered list of its image
 * assets, and the entity's own media record. The record serves only to bring the reference and
 * profile images to the front. The ordered addresses become the items of one group, and a map
 * leads from each address back to its asset for the tile.
 */
import { useMemo } from 'react'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { entityTypeLabel, entityTypeWord } from '@/frontend/components/entity-marks/entity-type-words'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { DEFAULT_MEDIA_FILTERS } from '@/frontend/lib/media/media-filters'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { useEntityMediaQuery } from '@/frontend/lib/worlds/entity-media/use-entity-media-query'
import { libraryColumns, squareTile } from './library-columns'
import { MediaFilterBar } from './media-filter-bar'
import { MediaPicker, type PickerCall } from './media-picker'
import { itemsOfUrls } from './picker-groups'
import { PictureTile } from './picture-tile'
import { useEntityMediaList } from './use-service-list'

interface EntityGalleryImageBrowserProps extends PickerCall {
  /** Hears the address as it is stored. */
  onSelectImageAction: (url: string) => void
  entityType: string
  entityId: string
  universeId: string
}

/** Picks from the pictures in an entity's gallery; those by which it is known come first. */
export function EntityGalleryImageBrowser({
  onSelectImageAction,
  entityType,
  entityId,
  universeId,
  ...call
}: EntityGalleryImageBrowserProps) {
  const { isOpen } = call
  const copy = useStudioCopy()
  // Only the data is taken from this read, so its failure isn't reported in the picker; it bears
  // on the order alone.
  const { data: media } = useEntityMediaQuery(universeId, entityType, entityId, isOpen)
  const { assets, isFiltered, hasToolbar, bar, state } = useEntityMediaList(
    { entityType, entityId },
    'image',
    isOpen,
  )
  // With the gallery a, b, c, the reference image c and the profile image a, the result is c, a,
  // b. The Set keeps the first place of each address, so one moved to the front doesn't appear
  // again further down.
  const items = useMemo(() => {
    const urls = assets.map(({ canonical_url }) => canonical_url)
    // Both sides are normalized for the comparison, but the gallery's own spelling is returned. A
    // known picture that the current list lacks, perhaps because of a filter, is therefore not
    // added.
    const known = [media?.reference_image, media?.profile_image]
      .map(normalizeMediaUrl)
      .flatMap((address) => urls.filter((url) => normalizeMediaUrl(url) === address))
    // The alt text reads an item's id as a number counted from 0, so item 0 is announced as image
    // 1.
    return itemsOfUrls([...new Set([...known, ...urls])])
  }, [assets, media])

  // Keyed by the stored address, the same spelling that the items carry; a normalized key could
  // miss.
  const files = useMemo(() => new Map(assets.map((asset) => [asset.canonical_url, asset])), [assets])
  const type = copy(entityTypeLabel(entityType))
  const word = copy(entityTypeWord(entityType))
  return (
    <MediaPicker
      {...call}
      {...state}
      kind="image"
      icon={<EntityTypeIcon type={entityType} />}
      title={copy('Select {0} Image', type)}
      description={copy('Choose from the saved gallery for this {0}.', word)}
      toolbar={hasToolbar && <MediaFilterBar {...bar} resultCount={items.length} totalCount={items.length} />}
      waiting={copy('Loading images...')}
      failed={copy('Failed to load images')}
      empty={
        isFiltered
          ? copy('No images match your current filters. Try adjusting your filters.')
          : copy('No images found for this {0}. Generate some images first!', word)
      }
      onClearFilters={isFiltered ? () => bar.onFiltersChange(DEFAULT_MEDIA_FILTERS) : undefined}
      groups={items.length > 0 ? [{ id: entityId, name: type, type: entityType, items }] : []}
      columns={libraryColumns.wide}
      heightOf={squareTile}
      labelOf={() => copy('From this {0}’s gallery', word)}
      renderTile={({ id, url }, tile) => (
        <PictureTile
          {...tile}
          url={url}
          file={files.get(url)}
          alt={copy('{0} image {1}', type, Number(id) + 1)}
        />
      )}
      onUse={({ url }) => onSelectImageAction(url)}
    />
  )
}
