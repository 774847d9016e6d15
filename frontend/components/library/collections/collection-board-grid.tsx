/*
 * Lays out the media of one collection: placeholders for what is being made, then the wall of
 * visual media, then the sounds. The members are split by type into two lists, and both parts get
 * the same set of actions. Opening an asset in either part puts it into state here, which the one
 * preview at the end reads. The empty state shows when there are neither members nor anything
 * being made.
 */
import { Images } from 'lucide-react'
import { useMemo, useState } from 'react'
import { MediaAssetPreview } from '@/frontend/components/library/inbox/media-asset-studio-preview'
import { MediaGalleryPlaceholderTile } from '@/frontend/components/media/tiles/gallery-tiles'
import { useFavoriteToggle } from '@/frontend/components/media/tiles/use-favorite-toggle'
import { StudioEmptyState } from '@/frontend/components/ui/empty-state'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { CollectionDetail } from '@/frontend/lib/library/collections/collections-api'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { cn } from '@/frontend/lib/styling/cn'
import { soundMembers, visualMembers } from './board-members'
import { CollectionSounds } from './collection-sounds'
import { type BoardActions, boardColumns, CollectionWall } from './collection-wall'

interface CollectionBoardGridProps extends CollectionDetail {
  /**
   * Above zero it draws that many placeholders and holds back the empty state, even if there are
   * no members yet.
   */
  generatingCount: number
  /** Has to stay the same function. */
  onRemove: (asset: MediaAsset) => void
  onBrowse: () => void
}

/** All media of a collection. */
export function CollectionBoardGrid({
  collection,
  members,
  generatingCount,
  onRemove,
  onBrowse,
}: CollectionBoardGridProps) {
  const copy = useStudioCopy()
  // Null means that the preview is closed. Its siblings are all members in their own order, sounds
  // included, not in the order of the wall.
  const [previewed, setPreviewed] = useState<MediaAsset | null>(null)
  const toggleFavorite = useFavoriteToggle()
  // Stays one object for as long as onRemove and the favorite toggle stay the same functions; a
  // new function on each render would undo this.
  const actions = useMemo<BoardActions>(
    () => ({ onOpen: setPreviewed, onRemove, onToggleFavorite: toggleFavorite }),
    [onRemove, toggleFavorite],
  )
  // Filtering makes a new array each time. Without the memo, merely opening a preview would hand
  // the wall a new list.
  const visual = useMemo(() => visualMembers(members), [members])
  const sounds = useMemo(() => soundMembers(members), [members])
  return (
    <div className="flex flex-col gap-8">
      {members.length === 0 && generatingCount === 0 && (
        <StudioEmptyState
          icon={<Images />}
          label={copy('No media in this collection yet')}
          hint={copy(
            'Upload here (files go to your inbox), browse your media library, or save from any gallery via Save to collection.',
          )}
          cta={<StudioButton onClick={onBrowse}>{copy('Browse media library')}</StudioButton>}
        />
      )}
      {generatingCount > 0 && (
        <div className={cn('grid', boardColumns)}>
          {Array.from({ length: generatingCount }, (_, index) => (
            <MediaGalleryPlaceholderTile key={index} mediaType="image" text={copy('Generating…')} />
          ))}
        </div>
      )}
      {visual.length > 0 && <CollectionWall members={visual} actions={actions} />}
      {sounds.length > 0 && <CollectionSounds sounds={sounds} actions={actions} />}
      <MediaAssetPreview
        asset={previewed}
        siblings={members}
        title={collection.name}
        onClose={() => setPreviewed(null)}
        onSelectAsset={setPreviewed}
      />
    </div>
  )
}
