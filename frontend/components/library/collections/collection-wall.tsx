/*
 * Lays out visual media in columns, each tile as high as its shape asks for at the width it gets.
 * Heights come from the asset or from ratios that tiles report after loading, which are kept here
 * by id. A reported ratio changes the height function and so the layout. Opening, removing and
 * favorites go out through the actions.
 */
import { Heart } from 'lucide-react'
import { useCallback, useMemo, useState } from 'react'
import { MediaAssetTile } from '@/frontend/components/media/tiles/media-asset-tile'
import { MediaClassificationBadges } from '@/frontend/components/media/tiles/media-badges'
import { TileWall } from '@/frontend/components/media/tiles/tile-wall'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { tileRatio } from '@/frontend/lib/media/tile-wall'

/**
 * Shared by the wall and the sound rows; each function gets the whole asset, not its id.
 */
export interface BoardActions {
  onOpen: (asset: MediaAsset) => void
  onRemove: (asset: MediaAsset) => void
  onToggleFavorite: (asset: MediaAsset) => void
}

/**
 * The placeholders in CollectionBoardGrid use these classes too, so both grids change columns at
 * the same widths.
 */
export const boardColumns = 'gap-3 grid-cols-2 sm:grid-cols-3 md:grid-cols-4 lg:grid-cols-5 xl:grid-cols-6'

/**
 * A column 150 wide gives a 3D tile a height of 180; one 240 wide gives a square of 240.
 */
const lowest3DTile = 180

/** Pictures, clips and 3D files, each in its own shape. */
export function CollectionWall({
  members,
  actions,
}: {
  members: readonly MediaAsset[]
  actions: BoardActions
}) {
  const copy = useStudioCopy()
  const { onOpen, onRemove, onToggleFavorite } = actions
  /** The shapes of media whose size the library doesn't know, once they have loaded. */
  const [loadedRatios, setLoadedRatios] = useState<Partial<Record<string, number>>>({})
  // Adds to the latest ratios rather than to those of one render, so that several tiles loading
  // together don't overwrite each other.
  const learnRatio = useCallback(
    ({ id }: MediaAsset, ratio: number) => setLoadedRatios((ratios) => ({ ...ratios, [id]: ratio })),
    [],
  )
  // The ratio is width by height: at a width of 300, a ratio of 1.5 makes a tile 200 high.
  const heightOf = useCallback(
    (asset: MediaAsset, width: number) =>
      asset.type === 'image' || asset.type === 'video'
        ? width / tileRatio(asset, loadedRatios[asset.id])
        : Math.max(lowest3DTile, width),
    [loadedRatios],
  )
  // The order of false and true has to match the two names. Tiles share these two lists instead of
  // getting a new one on each render.
  const [markFavorite, removeFavorite] = useMemo(
    () =>
      [false, true].map((isFavorite) => [
        {
          key: 'favorite',
          title: copy(isFavorite ? 'Remove favorite' : 'Mark as favorite'),
          icon: <Heart aria-hidden className={isFavorite ? 'fill-current' : undefined} />,
          onSelect: onToggleFavorite,
        },
      ]),
    [copy, onToggleFavorite],
  )
  // A tile reports its ratio only if the asset lacks a width or height. The shade with the badges
  // ignores the pointer, so that clicks reach the tile below.
  return (
    <TileWall
      aria-label={copy('Collection board')}
      items={members}
      heightOf={heightOf}
      className={boardColumns}
      renderTile={(asset) => (
        <div className="group relative size-full">
          <MediaAssetTile
            preserveAspectRatio
            asset={asset}
            onOpen={onOpen}
            onRemove={onRemove}
            removeTitle={copy('Remove from collection')}
            extraActions={asset.favorite ? removeFavorite : markFavorite}
            onAspectRatio={asset.width && asset.height ? undefined : learnRatio}
          />
          <span className="pointer-events-none absolute inset-x-0 bottom-0 hidden rounded-b-surface bg-linear-to-t from-black/60 to-transparent p-2 pt-8 opacity-0 transition-opacity duration-200 group-hover:opacity-100 motion-reduce:transition-none [@media(hover:hover)]:block">
            <MediaClassificationBadges asset={asset} />
          </span>
        </div>
      )}
    />
  )
}
