/*
 * Draws one file of a library as a stack of layers: the picture or label at the bottom, then marks
 * and overlays, then a button over the whole tile, and last the favorite button. Marks and the
 * linked overlay let the pointer through, and the favorite button lies above the large one, so it
 * gets its own clicks. The link state is handed in from outside and drives both the overlay, which
 * shows it, and the button, which acts on it. The overlay's hover and focus styles need an
 * ancestor with the `group` class, which the tile's root carries.
 */
import { Check, X } from 'lucide-react'
import { Badge } from '@/frontend/components/ui/badge'
import { Spinner } from '@/frontend/components/ui/spinner'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { labelOf, mediaTypeNames } from '@/frontend/lib/media/media-choices'
import { cn } from '@/frontend/lib/styling/cn'
import { AssetThumbnail } from './asset-thumbnail'
import { FavoriteToggleButton } from './favorite-toggle-button'
import { CoverBadge, MediaClassificationBadges, StoryboardReferenceBadge } from './media-badges'
import { ClipPreview, SoundPreview } from './playing-previews'
import { usePlayWhilePointed } from './use-play-while-pointed'

/** How a file stands to what the library was opened for. */
interface LinkProps {
  isLinked: boolean
  isAdding: boolean
  canAdd: boolean
  /**
   * Called when the tile is clicked while `canAdd` holds and the file isn't linked.
   */
  onPick: () => void
  /** Lets a linked file be taken out again. */
  onRemove?: () => void
  /**
   * On a linked file this takes the click away, so a removal can't be started twice, and puts a
   * spinner in place of the words.
   */
  isRemoving?: boolean
}

interface GalleryFileTileProps extends LinkProps {
  /** Missing where the library doesn't know the file. */
  asset?: MediaAsset
  /**
   * Shown only without an asset; if it is missing too, a general word stands there.
   */
  fallbackLabel?: string
  /** The pictures by which the shown entity is known. */
  profileUrl?: string | null
  referenceUrl?: string | null
  /**
   * The favorite button appears only with this and a known asset.
   */
  onToggleFavorite?: (asset: MediaAsset) => void
}

/** A file of a library, which a click adds to what the library was opened for. */
export function GalleryFileTile({
  asset,
  fallbackLabel,
  profileUrl,
  referenceUrl,
  onToggleFavorite,
  ...link
}: GalleryFileTileProps) {
  const copy = useStudioCopy()
  // The pointer handlers go on the tile's root, so playback follows the pointer over the whole
  // tile and not just over the clip, which the button covers.
  const { video, whilePointed } = usePlayWhilePointed()
  // The overlays read these, while the whole `link` goes on to the button, so both work from the
  // same state.
  const { isLinked, isAdding, canAdd, onRemove, isRemoving } = link
  const address = asset?.canonical_url
  // Holds the address itself when true. A sound without an address counts as no sound here and
  // gets the ordinary thumbnail.
  const isSound = asset?.type === 'audio' && address
  // The check for a value comes first because two missing addresses are equal: without it, a file
  // with no address would be marked as cover of an entity that has no picture.
  const isAddress = (url: string | null | undefined) => Boolean(url) && url === address
  return (
    <div
      {...whilePointed}
      className={cn(
        'group relative size-full overflow-hidden rounded-control bg-surface-2',
        !canAdd && !isLinked && !isAdding && 'opacity-60',
      )}
    >
      {!asset && (
        <span className="grid size-full place-items-center p-2 text-center text-ui-11 text-ink-2">
          {fallbackLabel ?? copy('Gallery file')}
        </span>
      )}
      {asset && !isSound && <AssetThumbnail asset={asset} />}
      {asset?.type === 'video' && address && <ClipPreview ref={video} address={address} />}
      {asset && !isLinked && (
        <span className="pointer-events-none absolute top-1.5 right-1.5 flex flex-col items-end gap-1">
          {isAddress(profileUrl) && <CoverBadge />}
          {isAddress(referenceUrl) && <StoryboardReferenceBadge />}
        </span>
      )}
      {asset && <FileMarks asset={asset} />}
      {isLinked && <LinkedTileOverlay interactive={onRemove !== undefined} isRemoving={isRemoving} />}
      {isAdding && !isLinked && (
        <span className="absolute inset-0 grid place-items-center bg-glass text-white">
          <Spinner size="sm" variant="white" />
        </span>
      )}
      <LinkButton type={asset?.type} {...link} />
      {isSound && <SoundPreview address={address} />}
      {asset && onToggleFavorite && (
        <span className="absolute top-1.5 left-1.5">
          <FavoriteToggleButton
            revealOnHover
            isFavorite={asset.favorite}
            onToggle={() => onToggleFavorite(asset)}
          />
        </span>
      )}
    </div>
  )
}

/** Adds the file or takes it out. It stays one button all the while, or the keyboard would lose its place. */
function LinkButton({
  type,
  isLinked,
  isAdding,
  canAdd,
  onPick,
  onRemove,
  isRemoving,
}: LinkProps & { type: string | undefined }) {
  const copy = useStudioCopy()
  // A linked file keeps its button even without `onRemove`; it is then named "Added" and does
  // nothing.
  if (!canAdd && !isAdding && !isLinked && !isRemoving) return null
  // Stays undefined for a file the library doesn't know, which then gets the wording without a
  // type.
  const name = type && copy(labelOf(mediaTypeNames, type))
  const add = name ? copy('Add {0} to gallery', name) : copy('Add to gallery')
  const remove = name ? copy('Remove {0} from gallery', name) : copy('Remove from gallery')
  const onRemoveNow = isRemoving ? undefined : onRemove
  // Being linked is asked first, so a linked file is not added again even while `canAdd` holds.
  // With `isAdding` true and `canAdd` false there is no handler: the button stays, marked by
  // `aria-disabled` and not by `disabled`, which would take it out of the keyboard's reach.
  const onClick = isLinked ? onRemoveNow : canAdd ? onPick : undefined
  return (
    <button
      type="button"
      aria-label={isLinked ? (onRemoveNow ? remove : copy('Added')) : add}
      aria-disabled={!onClick}
      onClick={onClick}
      className={cn(
        'absolute inset-0 rounded-[inherit] focus-visible:-outline-offset-4',
        onClick ? !isLinked && '[@media(hover:hover)]:hover:bg-black/15' : 'cursor-default',
      )}
    />
  )
}

/** What a file is for, how far it has come, and its first tags. */
function FileMarks({ asset }: { asset: MediaAsset }) {
  // Other services may leave them out.
  const tags = (asset.tags as string[] | null | undefined) ?? []
  // Two tags are written out and the rest are counted: five tags give two badges and "+3". The tag
  // serves as the key, so tags are expected to differ.
  return (
    <span className="pointer-events-none absolute inset-x-1.5 bottom-1.5 flex flex-wrap gap-1">
      <MediaClassificationBadges asset={asset} />
      {tags.slice(0, 2).map((tag) => (
        <Badge key={tag} variant="onMedia">
          <span className="truncate">#{tag}</span>
        </Badge>
      ))}
      {tags.length > 2 && <Badge variant="onMedia">+{tags.length - 2}</Badge>}
    </span>
  )
}

/** Marks a tile whose file is linked already. Under the pointer it offers to take the file out. */
export function LinkedTileOverlay({
  interactive = false,
  isRemoving = false,
}: {
  /**
   * Changes the look alone. The overlay takes no clicks, so whoever sets this must supply the
   * button that removes the file.
   */
  interactive?: boolean
  isRemoving?: boolean
}) {
  const copy = useStudioCopy()
  // Leaves out the display class on purpose: "Added" starts as `flex` and "Remove" as `hidden`,
  // and the pointer or a visible keyboard focus anywhere in the group swaps the two.
  const pill = 'items-center gap-1 rounded-full px-2 py-1 text-ui-11 font-medium [&_svg]:size-3'
  return (
    <span
      className={cn(
        'chosen-inside pointer-events-none absolute inset-0 rounded-[inherit]',
        interactive && 'group-hover:bg-fault/15',
      )}
    >
      <span className="absolute top-1.5 right-1.5">
        {isRemoving ? (
          <span className="grid size-6 place-items-center rounded-full bg-glass">
            <Spinner size="xs" variant="white" />
          </span>
        ) : (
          <>
            <span
              className={cn(
                pill,
                'flex bg-glass text-white',
                interactive && 'group-has-focus-visible:hidden group-hover:hidden',
              )}
            >
              <Check aria-hidden />
              {copy('Added')}
            </span>
            {interactive && (
              <span
                className={cn(
                  pill,
                  'dark hidden bg-glass text-fault group-has-focus-visible:flex group-hover:flex',
                )}
              >
                <X aria-hidden />
                {copy('Remove')}
              </span>
            )}
          </>
        )}
      </span>
    </span>
  )
}
