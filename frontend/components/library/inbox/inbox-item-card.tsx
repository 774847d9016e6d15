/*
 * Draws one inbox item: a picture that opens it, its type with a status or source, a transfer
 * button and a menu for details, download and removal. The card keeps no state of its own; a click
 * calls the matching callback with the asset, and the owner decides what follows.
 */
import { Download, Ellipsis, Info, Send, Trash2 } from 'lucide-react'
import { memo } from 'react'
import { AssetThumbnail } from '@/frontend/components/media/tiles/asset-thumbnail'
import { AssetTypeBadge } from '@/frontend/components/media/tiles/media-asset-tile'
import { DropdownMenuItem, DropdownMenuSeparator } from '@/frontend/components/ui/dropdown-menu'
import { MenuOnDemand } from '@/frontend/components/ui/menu-on-demand'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { describeAsset } from '@/frontend/lib/media/describe-asset'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { labelOf, mediaBadgeWord, mediaSourceWords, mediaTypeNames } from '@/frontend/lib/media/media-choices'

/**
 * Taking the asset as an argument lets one function serve all cards, which the memo of the card
 * depends on.
 */
type ItemAction = (asset: MediaAsset) => void

/** They have to stay the same functions, or each drawing of the page would draw all cards anew. */
export interface InboxItemActions {
  onOpen: ItemAction
  onDetails: ItemAction
  onTransfer: ItemAction
  onDownload: ItemAction
  onRemove: ItemAction
}

interface InboxItemCardProps extends InboxItemActions {
  asset: MediaAsset
}

/**
 * The memo compares each prop by identity. As the actions arrive as single props, a new object
 * around the same functions redraws nothing, while one new function redraws every card.
 */
export const InboxItemCard = memo(function InboxItemCard({ asset, ...actions }: InboxItemCardProps) {
  const copy = useStudioCopy()
  // The line under the name shows the status if there is one and the source only otherwise.
  const { type, status, source } = asset
  const name = copy(labelOf(mediaTypeNames, type))
  // Cards of the same type have buttons with the same names, so the description goes along to the
  // preview, transfer and menu buttons to help tell the items apart.
  const description = describeAsset(asset, copy.language)
  return (
    <article className="flex flex-col gap-2.5">
      <div className="group relative aspect-16/10 overflow-hidden rounded-surface bg-surface-2">
        <AssetThumbnail asset={asset} />
        <AssetTypeBadge type={type} />
        <button
          type="button"
          aria-label={copy('Preview {0}', name)}
          aria-description={description}
          onClick={() => actions.onOpen(asset)}
          className="absolute inset-0 rounded-[inherit] focus-visible:-outline-offset-4"
        />
      </div>
      <div className="flex items-center gap-1">
        <div className="min-w-0 flex-1">
          <p className="truncate text-ui-13 font-medium first-letter:uppercase">{name}</p>
          <p className="truncate text-ui-12 text-ink-2 first-letter:uppercase">
            {copy(status ? mediaBadgeWord(status) : labelOf(mediaSourceWords, source ?? ''))}
          </p>
        </div>
        <StudioButton size="sm" aria-description={description} onClick={() => actions.onTransfer(asset)}>
          <Send aria-hidden className="size-3.5" />
          {copy('Transfer')}
        </StudioButton>
        <ItemMenu asset={asset} name={name} description={description} {...actions} />
      </div>
    </article>
  )
})

/**
 * The type leaves out onOpen and onTransfer, which have buttons on the card itself. The card still
 * spreads all its actions in, and those two are ignored.
 */
function ItemMenu({
  asset,
  name,
  description,
  onDetails,
  onDownload,
  onRemove,
}: Omit<InboxItemCardProps, 'onOpen' | 'onTransfer'> & { name: string; description: string }) {
  const copy = useStudioCopy()
  // The rows are passed as a function, so they are not built with each drawing of a card but when
  // MenuOnDemand calls it. The asset is bound here, as the items themselves know nothing of it.
  return (
    <MenuOnDemand
      button={
        <StudioButton
          variant="ghost"
          size="sm"
          iconOnly
          aria-label={copy('More actions for {0}', name)}
          aria-description={description}
        >
          <Ellipsis aria-hidden />
        </StudioButton>
      }
    >
      {() => (
        <>
          <DropdownMenuItem onClick={() => onDetails(asset)}>
            <Info aria-hidden />
            {copy('Details')}
          </DropdownMenuItem>
          <DropdownMenuItem onClick={() => onDownload(asset)}>
            <Download aria-hidden />
            {copy('Download')}
          </DropdownMenuItem>
          <DropdownMenuSeparator />
          <DropdownMenuItem className="text-fault" onClick={() => onRemove(asset)}>
            <Trash2 aria-hidden className="text-fault" />
            {copy('Remove')}
          </DropdownMenuItem>
        </>
      )}
    </MenuOnDemand>
  )
}
