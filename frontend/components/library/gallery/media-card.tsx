/*
 * Shows one picture or clip as a gallery tile: a preview button fills it, with the favorite
 * toggle, badges, tags and action bar laid over it as siblings. Sizes come from the measured
 * metadata when the parent has it, otherwise from the asset's own record. Once the tile has come
 * into view and is still unmeasured, it reports its URL through onMeasure, and the result returns
 * as the metadata prop. One playback object links a clip's tile to its action bar.
 */
import { AudioLines } from 'lucide-react'
import { memo, useEffect, useId } from 'react'
import { FavoriteToggleButton } from '@/frontend/components/media/tiles/favorite-toggle-button'
import { galleryTileClassName } from '@/frontend/components/media/tiles/gallery-tiles'
import {
  CoverBadge,
  MediaClassificationBadges,
  MediaStatusBadge,
  StoryboardReferenceBadge,
} from '@/frontend/components/media/tiles/media-badges'
import { MediaPicture } from '@/frontend/components/media/tiles/media-picture'
import { useInViewOnce } from '@/frontend/components/media/tiles/use-in-view-once'
import { useTilePlayback } from '@/frontend/components/media/tiles/use-tile-playback'
import { Badge } from '@/frontend/components/ui/badge'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaMetadata } from '@/frontend/lib/media/measure-media'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { cn } from '@/frontend/lib/styling/cn'
import { type CardActions, MediaCardActionBar } from './media-card-action-bar'
import { VideoTile } from './video-tile'

interface MediaCardProps extends CardActions {
  /**
   * Goes into the preview button's label and a picture's alt text, so it is read out rather than
   * shown.
   */
  entityName: string
  /** Where the tile loads its file from. */
  addressOf: (url: string) => string
  /** What was measured of the file. */
  metadata: MediaMetadata | undefined
  /**
   * Asks the parent to measure the file at this URL. Nothing is returned; the answer is expected
   * in metadata on a later render.
   */
  onMeasure: (url: string) => void
  /**
   * Looked up in the asset's cover and reference lists, but only when isProfile or isReference is
   * null or undefined. An explicit false hides the badge even if the list holds this id.
   */
  entityId: string
}

/** A picture or a clip of a gallery. All that can be done with it stands beside its preview button. */
export const MediaCard = memo(function MediaCard(card: MediaCardProps) {
  // The component is memoized, so a parent that passes a new addressOf, onMeasure or actions on
  // each render loses the benefit and redraws every tile.
  const { mediaType, asset, index, entityName, onMeasure, actions } = card
  const copy = useStudioCopy()
  // Being in view gates both the measuring and a clip's address. A picture is handed its address
  // at once.
  const { ref, isVisible } = useInViewOnce()
  // Called for pictures too, because hooks must run in the same order on each render; the action
  // bar gets the result for clips only.
  const playback = useTilePlayback()
  // Id of the preview button, whose label names the medium. The favorite toggle points to it so
  // that its own short label gains that context.
  const nameId = useId()
  const url = asset.canonical_url
  const address = card.addressOf(url)
  const isImage = mediaType === 'image'
  // One source is taken whole, not merged field by field: metadata without a duration gives 0 even
  // if the asset has one. A 1920 by 1080 clip of 7.6 seconds reads "1920 × 1080 · 8s".
  const { width, height, duration = 0, hasAudio } = card.metadata ?? sizeOf(asset)
  // Only a clip's file tells whether it has sound.
  const isMeasured = card.metadata !== undefined || (isImage && width > 0)
  // A picture whose record already has a width is never sent for measuring, while a clip is until
  // its metadata arrives. An onMeasure that changes identity makes an unmeasured tile ask again.
  useEffect(() => {
    if (isVisible && !isMeasured) onMeasure(url)
  }, [isVisible, isMeasured, onMeasure, url])

  // People count from one, so index 0 is announced as image 1. The callbacks still receive the
  // index counted from zero.
  const number = index + 1
  return (
    <article ref={ref} className={cn('group relative', galleryTileClassName(mediaType))}>
      <button
        id={nameId}
        type="button"
        aria-label={copy(isImage ? 'Preview {0} image {1}' : 'Preview {0} video {1}', entityName, number)}
        onClick={() => actions.preview(asset, index)}
        className="absolute inset-0 overflow-hidden rounded-[inherit] focus-visible:-outline-offset-2"
      >
        {isImage ? (
          <MediaPicture
            src={url}
            address={address}
            alt={`${entityName} - ${copy('Image')} ${number}`}
            width={width}
            height={height}
            className="transition-transform duration-300 group-hover:scale-[1.03] motion-reduce:transform-none"
          />
        ) : (
          <VideoTile
            key={url}
            address={isVisible ? address : undefined}
            thumbnail={asset.thumbnail_url}
            playback={playback}
          />
        )}
      </button>
      <div className="absolute top-2 left-2">
        <FavoriteToggleButton
          revealOnHover
          describedBy={nameId}
          isFavorite={asset.favorite}
          onToggle={() => actions.toggleFavorite(asset, index)}
        />
      </div>
      <div className="pointer-events-none absolute top-2 right-2 flex flex-col items-end gap-1">
        {asset.status && asset.status !== 'draft' && <MediaStatusBadge status={asset.status} />}
        {(card.isProfile ?? asset.cover_for_entity_ids?.includes(card.entityId)) && <CoverBadge />}
        {(card.isReference ?? asset.reference_for_entity_ids?.includes(card.entityId)) && (
          <StoryboardReferenceBadge />
        )}
        <span className="flex flex-col items-end gap-1 transition-opacity duration-200 motion-reduce:transition-none [@media(hover:hover)]:not-group-hover:not-group-has-focus-visible:opacity-0">
          {width > 0 && height > 0 && (
            <Badge variant="onMedia" className="tabular-nums">
              {width} × {height}
              {duration > 0 && ` · ${Math.round(duration)}s`}
            </Badge>
          )}
          {hasAudio && (
            <Badge variant="onMedia" title={copy('Has audio')}>
              <AudioLines aria-label={copy('Has audio')} />
            </Badge>
          )}
        </span>
      </div>
      <div className="pointer-events-none absolute inset-x-2 bottom-2 flex flex-wrap gap-1 transition-opacity duration-200 group-hover:opacity-0 group-has-focus-visible:opacity-0 motion-reduce:transition-none [@media(hover:none)]:hidden">
        <MediaClassificationBadges asset={asset} hideStatus />
        <Tags tags={asset.tags ?? []} />
      </div>
      <MediaCardActionBar {...card} nameId={nameId} playback={isImage ? undefined : playback} />
    </article>
  )
})

/**
 * Shows the first two tags and counts the rest: five tags give two badges and "+3". The tag itself
 * is the key, so tags within one asset need to be distinct.
 */
function Tags({ tags }: { tags: readonly string[] }) {
  return (
    <>
      {tags.slice(0, 2).map((tag) => (
        <Badge key={tag} variant="onMedia">
          <span className="truncate">#{tag}</span>
        </Badge>
      ))}
      {tags.length > 2 && <Badge variant="onMedia">+{tags.length - 2}</Badge>}
    </>
  )
}

/**
 * Brings the asset's record into the shape of a measurement. A missing width or height becomes 0,
 * which hides the size badge and leaves a picture unmeasured; hasAudio is left out, so no sound
 * badge appears before measuring.
 */
function sizeOf({ width = 0, height = 0, duration }: MediaAsset): MediaMetadata {
  return { width, height, duration }
}
