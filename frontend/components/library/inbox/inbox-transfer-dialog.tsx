/*
 * Shows the asset beside columns for choosing a universe and then a destination in it, with
 * buttons to leave and to send below. The state comes from useTransfer, and the parts hand choices
 * back to it through chooseUniverse, narrow, select and send. The control path is fixed: without a
 * universe there is only a hint to pick one, without a selection Send is disabled, and once the
 * status is 'done' nothing more can be sent.
 */
import { Check, Send } from 'lucide-react'
import { UniverseColumns } from '@/frontend/components/media/pickers/universe-columns'
import { AssetThumbnail } from '@/frontend/components/media/tiles/asset-thumbnail'
import { menuZIndex } from '@/frontend/components/ui/layers'
import { StudioModalFooter, StudioModalShell } from '@/frontend/components/ui/modal-shell'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { labelOf, mediaTypeNames } from '@/frontend/lib/media/media-choices'
import { cn } from '@/frontend/lib/styling/cn'
import { TransferDestinationList } from './transfer-destination-list'
import { is3D } from './transfer-destinations'
import { type Transfer, type TransferOptions, useTransfer } from './use-transfer'

/** Files an inbox item into a universe, or into something that the universe holds. */
export function InboxTransferDialog(props: TransferOptions) {
  const { asset, open, onClose } = props
  const copy = useStudioCopy()
  // Called once and handed down, so that the hint, the list and the button read the same choice.
  const transfer = useTransfer(props)
  // isBusy disables Cancel and Send, while isLocked disables the choice of universe and
  // destination.
  const { universeId, search, status, isBusy, isLocked } = transfer
  return (
    <StudioModalShell
      isOpen={open}
      onClose={onClose}
      title={copy('Transfer to destination')}
      eyebrow={
        <span className="inline-block first-letter:uppercase">
          {copy('{0} from inbox', copy(labelOf(mediaTypeNames, asset.type)))}
        </span>
      }
      icon={<Send aria-hidden />}
      panelZClass={menuZIndex.overlay}
      backdropZClass={menuZIndex.overlay}
      footer={
        <StudioModalFooter>
          <StudioButton variant="ghost" disabled={isBusy} onClick={onClose}>
            {copy(status === 'done' ? 'Close' : 'Cancel')}
          </StudioButton>
          <SendButton transfer={transfer} />
        </StudioModalFooter>
      }
    >
      <div className="mx-auto flex min-h-0 w-full max-w-4xl flex-1 flex-col gap-4 p-5 md:flex-row md:gap-8 md:pt-8">
        <TransferredAsset asset={asset} transfer={transfer} />
        <UniverseColumns
          universeId={universeId}
          onChoose={transfer.chooseUniverse}
          search={search}
          onSearch={(search) => transfer.narrow({ search })}
          searchPlaceholder={copy(universeId ? 'Search destinations…' : 'Search universes…')}
          hint={copy('Select a destination, then Send')}
          disabled={isLocked}
        >
          <TransferDestinationList transfer={transfer} mediaType={asset.type} />
        </UniverseColumns>
      </div>
    </StudioModalShell>
  )
}

/**
 * Types that are not listed get the square 'size-28'. Partial makes the lookup admit undefined, so
 * the compiler knows that the fallback is needed. In the small audio frame, an element that
 * directly follows an svg is hidden.
 */
const frames: Partial<Record<string, string>> = {
  video: 'aspect-video w-36',
  audio: 'size-14 [&_svg+*]:hidden',
}

/**
 * The hint is a polite live region, so screen readers announce its new text when the universe or
 * the status changes.
 */
function TransferredAsset({ asset, transfer }: { asset: MediaAsset; transfer: Transfer }) {
  const copy = useStudioCopy()
  return (
    <aside className="flex shrink-0 items-center gap-4 md:w-56 md:flex-col md:items-start">
      <div
        className={cn(
          'relative shrink-0 overflow-hidden rounded-surface bg-surface-2',
          frames[asset.type] ?? 'size-28',
        )}
      >
        <AssetThumbnail asset={asset} />
      </div>
      <div className="min-w-0">
        <p className="text-ui-13 font-medium first-letter:uppercase">
          {copy(labelOf(mediaTypeNames, asset.type))}
        </p>
        <p aria-live="polite" className="mt-1 text-ui-13 text-pretty text-ink-2">
          {copy(hintFor(asset, transfer))}
        </p>
      </div>
    </aside>
  )
}

/**
 * The first match wins, so the order matters: a lacking universe comes before all else, and a
 * finished transfer replaces the note on 3D files. A 3D asset with a universe chosen and the
 * status 'idle' gets that note. The result is English, and the caller translates it.
 */
function hintFor({ type }: MediaAsset, { universeId, status }: Transfer): string {
  if (!universeId) return text('Select a universe on the right, then choose where to file this media.')
  if (status === 'done') return text('Transfer complete.')
  if (is3D(type)) return text('3D files can transfer to characters, places, or items only.')
  return text('Select a destination, then tap Send.')
}

function SendButton({ transfer }: { transfer: Transfer }) {
  const copy = useStudioCopy()
  const { status, selection, isBusy, send } = transfer
  // A disabled button takes the place of Send, so the item can't be sent twice from the same
  // dialog.
  if (status === 'done') {
    return (
      <StudioButton variant="primary" disabled>
        <Check aria-hidden />
        {copy('Done')}
      </StudioButton>
    )
  }
  // Exactly one label applies in each state. With a destination named Oak chosen, it reads 'Send
  // to Oak' while idle, 'Sending…' on the way and plain 'Send' after an error, even though the
  // selection may still be there.
  return (
    <StudioButton
      variant="primary"
      disabled={!selection || isBusy}
      onClick={() => void send()}
      className="min-w-0 shrink"
    >
      {isBusy ? <Spinner size="sm" /> : <Send aria-hidden />}
      <span className="truncate">
        {status === 'sending' && copy('Sending…')}
        {status === 'idle' && selection && copy('Send to {0}', selection.destination.name)}
        {(status === 'error' || (status === 'idle' && !selection)) && copy('Send')}
      </span>
    </StudioButton>
  )
}
