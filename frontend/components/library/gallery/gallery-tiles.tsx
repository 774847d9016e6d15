/*
 * Lays out a gallery's images or clips as a grid of cards, followed by a placeholder for each
 * label of work under way. The address lookup and the metadata hook are set up once here for the
 * entity and shared by the cards, which ask for a measurement through `onMeasure`. The grid also
 * works out for each asset whether it is the profile or reference medium.
 */
import {
  galleryGridStyle,
  MediaGalleryPlaceholderTile,
} from '@/frontend/components/media/tiles/gallery-tiles'
import { EntityCardGrid } from '@/frontend/components/ui/entity-card-grid'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { useMediaGalleryMetadata } from '@/frontend/lib/media/use-media-gallery-metadata'
import { isFileAt } from './is-file-at'
import type { MediaActions } from './media-actions'
import { MediaCard } from './media-card'
import { useTileAddress } from './use-tile-address'

interface GalleryTilesProps {
  mediaType: 'image' | 'video'
  entityType: string
  entityId: string
  entityName: string
  updatedAt?: string
  assets: readonly MediaAsset[]
  actions: MediaActions
  /** As stored; undefined where the gallery doesn't choose one. */
  profileUrl: string | undefined
  referenceUrl: string | undefined
  /** What is being added, in words. */
  underWay: readonly string[]
  maxColumns: number
}

/** The pictures or clips of a gallery. */
export function GalleryTiles(tiles: GalleryTilesProps) {
  // The labels in `underWay` serve as React keys below, so they must differ from one another.
  const { mediaType, entityType, entityId, entityName, updatedAt, assets, actions, underWay } = tiles
  const entity = { entityType, entityId, updatedAt }
  const addressOf = useTileAddress(entity)
  const { mediaMetadata, requestProbe } = useMediaGalleryMetadata({ mediaType, ...entity })
  // The matcher is built once per render, so the stored address is normalised once and not again
  // for each asset. It answers false to everything when there is no address. That is why the cards
  // get undefined where the gallery offers no choice: "not the chosen one" and "nothing to choose
  // here" stay apart.
  const isProfile = isFileAt(tiles.profileUrl)
  const isReference = isFileAt(tiles.referenceUrl)
  return (
    <EntityCardGrid className="grid gap-3" style={galleryGridStyle(mediaType, tiles.maxColumns)}>
      {assets.map((asset, index) => (
        <MediaCard
          key={asset.id}
          mediaType={mediaType}
          asset={asset}
          index={index}
          entityId={entityId}
          entityName={entityName}
          addressOf={addressOf}
          metadata={mediaMetadata[asset.canonical_url]}
          onMeasure={requestProbe}
          isProfile={tiles.profileUrl === undefined ? undefined : isProfile(asset)}
          isReference={tiles.referenceUrl === undefined ? undefined : isReference(asset)}
          actions={actions}
        />
      ))}
      {underWay.map((label) => (
        <MediaGalleryPlaceholderTile key={label} mediaType={mediaType} text={label} />
      ))}
    </EntityCardGrid>
  )
}
