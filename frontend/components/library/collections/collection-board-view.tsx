/*
 * Puts together the page of one collection: a header with its actions, the board itself, and two
 * overlays for details and for adding media. The loaded detail goes into one state hook, whose
 * results are shared out to the header, the grid and the modal. Which overlay is open is kept
 * here, and both the header and the empty board can open the library. Refreshing is left to the
 * caller and passes through to the menu.
 */
import { Folder, LibraryBig } from 'lucide-react'
import { useMemo, useState } from 'react'
import { InboxMediaActions } from '@/frontend/components/library/inbox/media-asset-studio-preview'
import { AddToCollectionModal } from '@/frontend/components/media/pickers/add-to-collection-modal'
import { PageHeaderWithBack } from '@/frontend/components/ui/page-header'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { CollectionDetail } from '@/frontend/lib/library/collections/collections-api'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { CollectionBoardGrid } from './collection-board-grid'
import { CollectionDetailsSheet } from './collection-details-sheet'
import { CollectionMenu } from './collection-menu'
import { itemCount } from './item-count'
import { useCollectionBoardState } from './use-collection-board-state'

interface CollectionBoardViewProps {
  detail: CollectionDetail
  /**
   * Goes on to the menu, where it disables the refresh entry; the board stays in view meanwhile.
   */
  isRefreshing: boolean
  onRefresh: () => void
}

/** A collection with all its media, and the ways to bring more. */
export function CollectionBoardView({ detail, isRefreshing, onRefresh }: CollectionBoardViewProps) {
  const copy = useStudioCopy()
  // The subtitle drops an empty or missing description, so that no separator is left hanging
  // behind the count.
  const { collection, members } = detail
  const board = useCollectionBoardState(detail)
  // One value for both overlays, so they can't be open together; undefined means neither.
  const [opened, setOpened] = useState<'details' | 'library'>()
  // Closing unmounts the details sheet, and unsaved texts go with it. The library modal stays
  // mounted and is told through its open property.
  const close = () => setOpened(undefined)
  // Lets the modal know what is already in the collection. It follows the members, so an added or
  // removed asset shows there once the detail has changed.
  const memberIds = useMemo(() => new Set(members.map(({ id }) => id)), [members])
  return (
    <div data-ws-root="" className="flex flex-col gap-6">
      <PageHeaderWithBack
        backHref="/studio/collections"
        backLabel={copy('Back to collections')}
        icon={Folder}
        wrapActionsOnMobile
        title={collection.name}
        subtitle={[itemCount(members.length, copy), collection.description].filter(Boolean).join(' · ')}
        actions={
          <>
            <StudioButton variant="primary" onClick={() => setOpened('library')}>
              <LibraryBig aria-hidden />
              {copy('Add media')}
            </StudioButton>
            <InboxMediaActions labelled {...board.mediaActions} />
            <StudioButton aria-haspopup="dialog" onClick={() => setOpened('details')}>
              <Folder aria-hidden />
              {copy('Details')}
            </StudioButton>
            <CollectionMenu collection={collection} isRefreshing={isRefreshing} onRefresh={onRefresh} />
          </>
        }
      />
      <div data-onboarding-target={onboardingTargets.collectionBoard}>
        <CollectionBoardGrid
          {...detail}
          generatingCount={board.generatingCount}
          onRemove={board.remove}
          onBrowse={() => setOpened('library')}
        />
      </div>
      {opened === 'details' && <CollectionDetailsSheet collection={collection} onClose={close} />}
      <AddToCollectionModal
        open={opened === 'library'}
        onClose={close}
        defaultTab="inbox"
        destinationLabel={collection.name}
        linkedMediaIds={memberIds}
        onAddAsset={({ canonical_url }) => board.addByUrl(canonical_url)}
        onAddByUrl={board.addByUrl}
        onRemoveAsset={({ canonical_url }) => board.removeByUrl(canonical_url)}
      />
    </div>
  )
}
