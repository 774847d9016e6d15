/*
 * Lays out media assets as a grid of cards and accepts files dropped anywhere on the padded area
 * around them. The two concerns stay apart: dropped files only go out through onFiles, and the
 * cards change when the parent passes other items.
 */
import { useMemo } from 'react'
import { useFileDrop } from '@/frontend/components/media/use-file-drop'
import { EntityCardGrid } from '@/frontend/components/ui/entity-card-grid'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { cn } from '@/frontend/lib/styling/cn'
import { InboxItemCard, type InboxItemActions } from './inbox-item-card'

interface InboxGridProps {
  items: readonly MediaAsset[]
  actions: InboxItemActions
  onFiles: (files: File[]) => void
}

/** The shown items. Files can be dropped on them. */
export function InboxGrid({ items, actions, onFiles }: InboxGridProps) {
  const { isOver, dropEvents } = useFileDrop(onFiles)
  // A drag over the area flips isOver and renders again, so the card elements are kept while items
  // and actions are the same objects. An actions object built anew at each render would undo this.
  const cards = useMemo(
    () => items.map((asset) => <InboxItemCard key={asset.id} asset={asset} {...actions} />),
    [items, actions],
  )
  return (
    <div
      {...dropEvents}
      className={cn(
        '-m-3 min-h-[60vh] rounded-sheet p-3 outline-2 -outline-offset-2 outline-transparent outline-dashed transition-colors duration-150 motion-reduce:transition-none',
        isOver && 'bg-ink/4 outline-ink/40',
      )}
    >
      <EntityCardGrid className="grid grid-cols-2 gap-x-4 gap-y-6 sm:grid-cols-[repeat(auto-fill,minmax(16rem,1fr))]">
        {cards}
      </EntityCardGrid>
    </div>
  )
}
