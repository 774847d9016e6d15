/*
 * Offers the quick changes to an asset: favorite, approve, archive or restore, and saving to a
 * collection. The first three are wrapped as an AssetChange that names its field and handed to the
 * change prop; the field under way comes back as changing and disables the buttons that would
 * write it again. Collections take another path, from the popover straight to their own callback.
 */
import { Archive, ArchiveRestore, BadgeCheck, Heart, Zap } from 'lucide-react'
import type { ComponentProps } from 'react'
import { SaveToCollectionPopover } from '@/frontend/components/media/tiles/save-to-collection-popover'
import type { AssetChange } from '@/frontend/components/media/tiles/use-asset-changes'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { mediaAssetApi } from '@/frontend/lib/media/media-asset-api'
import { DetailsSection } from './details-section'
import type { ShownAsset } from './shown-asset'

interface QuickActionsProps extends ShownAsset {
  onCollectionsChange: (ids: string[]) => void
}

export function QuickActionsSection({
  asset: { id, favorite, status, universe_id },
  detail,
  change,
  changing,
  onCollectionsChange,
}: QuickActionsProps) {
  const copy = useStudioCopy()
  // An archived asset doesn't count as approved, since status holds one value at a time. Approve
  // is therefore open to it, while an approved one can't be approved twice.
  const isArchived = status === 'archived'
  const isApproved = status === 'approved'
  // Approving and archiving write the same field, so a change by either blocks both. Favorite has
  // its own field and stays usable meanwhile, though it too waits for the details.
  const isFiling = !detail || changing === 'status'
  // Binds the id but starts nothing: the request goes out when the receiver of the change calls
  // send.
  const send = (field: AssetChange['field'], request: (id: string) => ReturnType<AssetChange['send']>) =>
    change({ id, field, send: () => request(id) })
  return (
    <DetailsSection icon={Zap} label={copy('Quick actions')}>
      <div className="grid grid-cols-2 gap-2">
        <QuickAction
          aria-pressed={Boolean(favorite)}
          disabled={!detail || changing === 'favorite'}
          onClick={() => send('favorite', favorite ? mediaAssetApi.unfavorite : mediaAssetApi.favorite)}
        >
          <Heart aria-hidden className={favorite ? 'fill-current' : undefined} />
          {copy(favorite ? 'Favorited' : 'Favorite')}
        </QuickAction>
        <QuickAction
          aria-pressed={isApproved}
          disabled={isFiling || isApproved}
          onClick={() => send('status', mediaAssetApi.approve)}
        >
          <BadgeCheck aria-hidden />
          {copy(isApproved ? 'Approved' : 'Approve')}
        </QuickAction>
        <QuickAction
          disabled={isFiling}
          onClick={() => send('status', isArchived ? mediaAssetApi.unarchive : mediaAssetApi.archive)}
        >
          {isArchived ? <ArchiveRestore aria-hidden /> : <Archive aria-hidden />}
          {copy(isArchived ? 'Restore from archive' : 'Archive')}
        </QuickAction>
        <SaveToCollectionPopover
          mediaId={id}
          universeId={universe_id || undefined}
          linkedCollectionIds={detail?.collection_ids}
          onLinkedCollectionIdsChange={onCollectionsChange}
        />
      </div>
    </DetailsSection>
  )
}

/**
 * The spread comes last, so a size or className given by a caller replaces the one set here; the
 * classes are not merged.
 */
function QuickAction(button: ComponentProps<typeof StudioButton>) {
  return <StudioButton size="sm" className="w-full min-w-0" {...button} />
}
