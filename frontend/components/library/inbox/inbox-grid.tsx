/*
 * Lays out the inbox items as cards in an area that takes dropped files and passes them to
 * onFiles. While files are dragged over it, an overlay with a hint is active.
 */
import { useMemo } from 'react'
import { FileDropOverlay } from '@/frontend/components/media/tiles/file-drop-overlay'
import { useFileDropZone } from '@/frontend/components/media/tiles/use-file-drop-zone'
import { EntityCardGrid } from '@/frontend/components/ui/entity-card-grid'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { InboxItemCard, type InboxItemActions } from './inbox-item-card'

interface InboxGridProps {
  items: readonly MediaAsset[]
  actions: InboxItemActions
  onFiles: (files: File[]) => void
}

/** The shown items. Files can be dropped on them. */
export function InboxGrid({ items, actions, onFiles }: InboxGridProps) {
  const copy = useStudioCopy()
  const { isDragActive, dropProps } = useFileDropZone({ onFiles })
  // A drag redraws the grid through isDragActive. The memo keeps the same elements meanwhile, but
  // only if the owner passes the same items and actions objects each time.
  const cards = useMemo(
    () => items.map((asset) => <InboxItemCard key={asset.id} asset={asset} {...actions} />),
    [items, actions],
  )
  return (
    <div {...dropProps} className="relative -m-3 min-h-[60vh] p-3">
      <EntityCardGrid className="grid grid-cols-2 gap-x-4 gap-y-6 sm:grid-cols-[repeat(auto-fill,minmax(16rem,1fr))]">
        {cards}
      </EntityCardGrid>
      <FileDropOverlay active={isDragActive} title={copy('Drop files to add them to the inbox')} />
    </div>
  )
}
