/*
 * Shows a library asset as a tile with a thumbnail, a large button over it that opens the asset,
 * and a type badge and a menu on top. The badge lets the pointer through, so a click on it opens
 * the asset too, while the menu button takes its own clicks. Callbacks are given the asset when
 * they are called. A list can therefore hand the same functions to many tiles, which the memoized
 * tile needs in order to skip renders when its props are unchanged.
 */
import { Download, Ellipsis, Eye, Trash2 } from 'lucide-react'
import { memo, type ReactNode } from 'react'
import { DropdownMenuItem, DropdownMenuSeparator } from '@/frontend/components/ui/dropdown-menu'
import { MenuOnDemand } from '@/frontend/components/ui/menu-on-demand'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { describeAsset } from '@/frontend/lib/media/describe-asset'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { labelOf, mediaBadgeWord, mediaTypeNames, mediaTypeWords } from '@/frontend/lib/media/media-choices'
import { cn } from '@/frontend/lib/styling/cn'
import { AssetThumbnail, AssetTypeIcon } from './asset-thumbnail'

/**
 * A further entry for a tile's menu, placed between downloading and removing.
 */
export interface AssetTileAction {
  /**
   * Must differ among the actions of one tile, as React tells the entries apart by it.
   */
  key: string
  /**
   * Shown as it is, without going through `copy`, so it has to come translated.
   */
  title: string
  icon: ReactNode
  onSelect: (asset: MediaAsset) => void
}

interface MediaAssetTileProps {
  asset: MediaAsset
  onOpen: (asset: MediaAsset) => void
  /**
   * Without it the menu has neither the entry nor the line that sets it apart.
   */
  onRemove?: (asset: MediaAsset) => void
  onDownload?: (asset: MediaAsset) => void
  extraActions?: readonly AssetTileAction[]
  /**
   * Shown as it comes, like the titles of the extra actions; the word used in its absence is
   * translated here.
   */
  removeTitle?: string
  className?: string
  /** Fills the place around it, which has the medium's own shape. Other tiles are square. */
  preserveAspectRatio?: boolean
  /**
   * Hands on the ratio that the thumbnail reports, together with the asset it belongs to.
   */
  onAspectRatio?: (asset: MediaAsset, ratio: number) => void
}

/** An asset of the library. It opens at a click; all else stands in its menu. */
export const MediaAssetTile = memo(function MediaAssetTile(props: MediaAssetTileProps) {
  // The props also go on to the menu as a whole, which picks its callbacks from them.
  const { asset, onOpen, className, preserveAspectRatio = false, onAspectRatio } = props
  const copy = useStudioCopy()
  // Names the type alone, so two pictures have the same name. The description accompanies it on
  // both buttons to tell them apart.
  const name = copy(labelOf(mediaTypeNames, asset.type))
  const description = describeAsset(asset, copy.language)
  // Empty words are dropped before joining, so the dot stands only between two words and an asset
  // without a second one shows no loose dot.
  const title = [labelOf(mediaTypeWords, asset.type), mediaBadgeWord(asset.role ?? '')]
    .filter(Boolean)
    .map((word) => copy(word))
    .join(' · ')
  // The thumbnail gets a ratio callback only if the caller gave one, and undefined otherwise. The
  // button comes after the thumbnail so that it lies over it and catches the click.
  return (
    <div
      className={cn(
        'group relative overflow-hidden rounded-surface bg-surface-2',
        preserveAspectRatio ? 'size-full' : 'aspect-square',
        className,
      )}
    >
      <AssetThumbnail
        asset={asset}
        onAspectRatio={onAspectRatio && ((ratio) => onAspectRatio(asset, ratio))}
      />
      <button
        type="button"
        title={title}
        aria-label={copy('Preview {0}', name)}
        aria-description={description}
        onClick={() => onOpen(asset)}
        className="absolute inset-0 rounded-[inherit] transition-colors duration-200 focus-visible:-outline-offset-4 motion-reduce:transition-none [@media(hover:hover)]:hover:bg-black/15"
      />
      <AssetTypeBadge type={asset.type} />
      <TileMenu {...props} name={name} description={description} />
    </div>
  )
})

/** Says in a tile's corner what it shows. */
export function AssetTypeBadge({ type }: { type: string }) {
  // The icon has no words of its own, so the surrounding element takes the role of an image and
  // carries the type's name.
  const copy = useStudioCopy()
  return (
    <span
      role="img"
      aria-label={copy(labelOf(mediaTypeNames, type))}
      className="pointer-events-none absolute top-2 left-2 grid size-6 place-items-center rounded-full bg-glass text-white"
    >
      <AssetTypeIcon type={type} className="size-3.5" />
    </span>
  )
}

/**
 * Offers the tile's actions by name. Opening is always among them, though a click on the tile does
 * the same; the others appear only if their callbacks are given, with removal last.
 */
function TileMenu({
  asset,
  name,
  description,
  onOpen,
  onDownload,
  onRemove,
  extraActions = [],
  removeTitle,
}: MediaAssetTileProps & { name: string; description: string }) {
  const copy = useStudioCopy()
  // The entries are passed as a function, so their elements aren't created until the menu calls
  // it.
  return (
    <MenuOnDemand
      button={
        <button
          type="button"
          aria-label={copy('Actions for {0}', name)}
          aria-description={description}
          className="shown-on-approach absolute top-1.5 right-1.5 grid size-7 place-items-center rounded-full bg-glass text-white hover:bg-black/75"
        >
          <Ellipsis aria-hidden className="size-4" />
        </button>
      }
    >
      {() => (
        <>
          <DropdownMenuItem onClick={() => onOpen(asset)}>
            <Eye aria-hidden />
            {copy('Preview')}
          </DropdownMenuItem>
          {onDownload && (
            <DropdownMenuItem onClick={() => onDownload(asset)}>
              <Download aria-hidden />
              {copy('Download')}
            </DropdownMenuItem>
          )}
          {extraActions.map(({ key, title, icon, onSelect }) => (
            <DropdownMenuItem key={key} onClick={() => onSelect(asset)}>
              {icon}
              {title}
            </DropdownMenuItem>
          ))}
          {onRemove && (
            <>
              <DropdownMenuSeparator />
              <DropdownMenuItem className="text-fault" onClick={() => onRemove(asset)}>
                <Trash2 aria-hidden className="text-fault" />
                {removeTitle ?? copy('Remove')}
              </DropdownMenuItem>
            </>
          )}
        </>
      )}
    </MenuOnDemand>
  )
}
