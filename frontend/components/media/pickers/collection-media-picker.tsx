/*
 * Lets one pick from media that a collection holds already, with no request of its own for the
 * list: the members come in as a prop. They are cut down to the wanted types and made into a
 * single group, which the summary filters then narrow. MediaPicker draws what is left. The
 * unfiltered group is kept beside the narrowed one, because it tells an empty collection from
 * filters that let nothing through.
 */
import { Images } from 'lucide-react'
import { useMemo } from 'react'
import { AssetThumbnail } from '@/frontend/components/media/tiles/asset-thumbnail'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { MediaAsset, MediaAssetType } from '@/frontend/lib/media/media-asset'
import { labelOf, mediaTypeNames } from '@/frontend/lib/media/media-choices'
import { DEFAULT_MEDIA_FILTERS } from '@/frontend/lib/media/media-filters'
import { toProxyMediaUrlForKind } from '@/frontend/lib/media/media-urls'
import { tileRatio } from '@/frontend/lib/media/tile-wall'
import { libraryColumns } from './library-columns'
import { MediaFilterBar } from './media-filter-bar'
import { MediaPicker, type PickerCall } from './media-picker'
import { countItems, type PickerItem } from './picker-groups'
import { TileButton } from './picture-tile'
import { useSummaryFilters } from './use-summary-filters'

type CollectionMember = Pick<
  MediaAsset,
  'id' | 'type' | 'canonical_url' | 'thumbnail_url' | 'width' | 'height'
>

interface CollectionMediaPickerProps extends PickerCall {
  /**
   * Hears the proxied address made for the item, not the member's canonical_url, and is called for
   * videos as well.
   */
  onSelectImageAction: (url: string) => void
  collectionName: string
  members: readonly CollectionMember[]
  mediaTypes?: readonly MediaAssetType[]
}

interface MemberItem extends PickerItem {
  /**
   * Kept whole, since the thumbnail, the label and the tile's height are all taken from it.
   */
  member: CollectionMember
}

const onlyImages: MediaAssetType[] = ['image']

const texts = {
  image: {
    description: text('Pick an image already in this collection.'),
    none: text('No images in this collection yet. Add media from inbox or universe browse.'),
    nonePass: text('No images match your filters.'),
  },
  video: {
    description: text('Pick a video already in this collection.'),
    none: text('No videos in this collection yet. Add media from inbox or universe browse.'),
    nonePass: text('No videos match your filters.'),
  },
}

/** Picks from the media that a board holds already. */
export function CollectionMediaPicker({
  onSelectImageAction,
  collectionName,
  members,
  mediaTypes = onlyImages,
  ...call
}: CollectionMediaPickerProps) {
  const copy = useStudioCopy()
  // Joined to a string so that the memo below compares by value: a caller that writes a new array
  // at each render would otherwise cause the groups to be rebuilt each time. ["image", "video"]
  // becomes "image,video" and is split again inside.
  const wantedTypes = mediaTypes.join()
  const groups = useMemo(() => {
    const types = wantedTypes.split(',')
    const items = members
      .filter(({ type }) => types.includes(type))
      .map((member): MemberItem => ({
        id: member.id,
        url: toProxyMediaUrlForKind(member.canonical_url, member.type),
        kind: member.type === 'video' ? 'video' : 'image',
        member,
      }))
    // No group at all when nothing has a wanted type; the length of this list is later read as
    // "the collection has something to show".
    return items.length > 0 ? [{ id: 'collection', name: collectionName, type: 'collection', items }] : []
  }, [members, wantedTypes, collectionName])
  const { narrow, bar, summaries } = useSummaryFilters(groups, call.isOpen)
  const shown = useMemo(() => narrow(groups), [narrow, groups])

  // Video wording needs video to be the only wanted type. With "image,video" the picker speaks of
  // images, though both are listed.
  const isVideo = wantedTypes === 'video'
  // Of the two empty messages, nonePass is used when the collection has members of the wanted
  // types but the filters hide them. Only then is clearing the filters offered.
  const { description, none, nonePass } = texts[isVideo ? 'video' : 'image']
  return (
    <MediaPicker
      {...call}
      kind={isVideo ? 'video' : 'image'}
      icon={<Images aria-hidden />}
      title={copy('Browse {0}', collectionName)}
      description={copy(description)}
      toolbar={bar.totalCount > 0 && <MediaFilterBar {...bar} resultCount={countItems(shown)} />}
      query={summaries}
      waiting={copy('Loading media…')}
      failed={copy('Failed to load images')}
      empty={copy(groups.length > 0 ? nonePass : none)}
      onClearFilters={groups.length > 0 ? () => bar.onFiltersChange(DEFAULT_MEDIA_FILTERS) : undefined}
      groups={shown}
      columns={libraryColumns.wide}
      heightOf={memberHeight}
      labelOf={() => copy('From {0}', collectionName)}
      renderTile={({ member }, tile) => (
        <TileButton {...tile} label={copy(labelOf(mediaTypeNames, member.type))}>
          <AssetThumbnail asset={member} />
        </TileButton>
      )}
      onUse={({ url }) => onSelectImageAction(url)}
    />
  )
}

/**
 * Pictures keep their proportions: with a ratio of 2, a tile 200 wide is 100 high. Other types get
 * a square.
 */
const memberHeight = ({ member }: MemberItem, width: number) =>
  member.type === 'image' ? width / tileRatio(member) : width
