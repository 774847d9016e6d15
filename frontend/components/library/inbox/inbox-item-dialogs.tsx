/*
 * Turns the chosen item and action into the dialog that belongs to it: preview, details, removal
 * or transfer. As all of them derive from the one choice, no two are open for different actions.
 * The owner holds that choice; closing reports undefined, and turning in the preview reports the
 * next asset with the action 'open'.
 */
import { useState } from 'react'
import { MediaAssetDetailsPanel } from '@/frontend/components/media/details/media-asset-details-panel'
import { DeleteGeneratedMediaDialog } from '@/frontend/components/media/tiles/delete-generated-media-dialog'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { usePromoteInboxItem } from '@/frontend/lib/library/inbox/use-inbox'
import { useOtherUses } from '@/frontend/lib/library/use-other-uses'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { InboxTransferDialog } from './inbox-transfer-dialog'
import { MediaAssetPreview } from './media-asset-studio-preview'
import type { ChosenInboxItem } from './use-inbox-item-actions'
import { useRemoveInboxItem } from './use-remove-inbox-item'

interface InboxItemDialogsProps {
  chosen: ChosenInboxItem | undefined
  onChange: (chosen: ChosenInboxItem | undefined) => void
  /** The list in which the preview turns. */
  shown: readonly MediaAsset[]
}

export function InboxItemDialogs({ chosen, onChange, shown }: InboxItemDialogsProps) {
  const copy = useStudioCopy()
  const promotion = usePromoteInboxItem()
  const removal = useRemoveInboxItem()
  const close = () => onChange(undefined)
  // For a choice of asset a with 'details', assetFor('details') gives a and the other actions give
  // undefined, which keeps their dialogs closed.
  const assetFor = (action: ChosenInboxItem['action']) =>
    chosen?.action === action ? chosen.asset : undefined

  // The dialog still shows its item while it moves out.
  const transferred = assetFor('transfer')
  const [lastTransferred, setLastTransferred] = useState(transferred)
  // Set while drawing, so React draws again before anything is shown and the dialog does not flash
  // the previous item. The comparison stops this from repeating endlessly, and closing leaves the
  // last item in place.
  if (transferred && transferred !== lastTransferred) setLastTransferred(transferred)
  const removed = assetFor('remove')
  // Hooks can't be called conditionally, so this one runs with undefined while nothing is to be
  // removed.
  const otherUses = useOtherUses(removed?.canonical_url)
  return (
    <>
      <MediaAssetPreview
        asset={assetFor('open') ?? null}
        siblings={shown}
        title={copy('Inbox')}
        onClose={close}
        onSelectAsset={(asset) => onChange({ asset, action: 'open' })}
      />
      <MediaAssetDetailsPanel
        mediaId={assetFor('details')?.id}
        initialSummary={assetFor('details')}
        onClose={close}
      />
      <DeleteGeneratedMediaDialog
        isOpen={removed !== undefined}
        mediaKind={removed?.type}
        otherUses={otherUses}
        onClose={close}
        onConfirm={() => removed && removal.mutateAsync(removed.id)}
      />
      {lastTransferred && (
        <InboxTransferDialog
          asset={lastTransferred}
          open={transferred !== undefined}
          onClose={close}
          onConfirm={(input) => promotion.mutateAsync({ mediaId: lastTransferred.id, input })}
          isPending={promotion.isPending}
        />
      )}
    </>
  )
}
