/*
 * Draws the rows of a combobox list, mounting only those near the visible part. A scrolling box
 * holds a spacer as high as all rows together, and each mounted row is placed in it by its
 * computed offset. Because a row out of view has no element to scroll to, the parent gets a handle
 * through the ref that scrolls by index instead.
 */
import { Combobox } from '@base-ui/react/combobox'
import { useVirtualizer } from '@tanstack/react-virtual'
import { Check } from 'lucide-react'
import { type Ref, useImperativeHandle, useRef } from 'react'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { entityTypeLabel } from '@/frontend/components/entity-marks/entity-type-words'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { PickerOwner } from './picker-groups'

export interface OptionScroll {
  /**
   * The index counts in the whole list of owners, not among the mounted rows.
   */
  showOption: (index: number) => void
}

/** The rows of the entity list. Only those in view are in the page: a universe may hold a thousand. */
export function EntityOptions({ owners, ref }: { owners: readonly PickerOwner[]; ref: Ref<OptionScroll> }) {
  // Null until the box is mounted, so the virtualizer reads it through a function rather than
  // once.
  const list = useRef<HTMLDivElement>(null)
  // oxlint-disable-next-line react/incompatible-library -- Only React's own compiler can't take it, which isn't used.
  const rows = useVirtualizer({
    count: owners.length,
    getScrollElement: () => list.current,
    // Rows are never measured, so this is their real height, forced on them by the style below:
    // row 10 starts at 320. Change it together with the look of a row.
    estimateSize: () => 32,
    overscan: 12,
  })
  useImperativeHandle(ref, () => ({ showOption: (index) => rows.scrollToIndex(index) }))
  return (
    <div ref={list} role="presentation" className="max-h-60 overflow-y-auto overscroll-contain">
      <div role="presentation" className="relative" style={{ height: rows.getTotalSize() }}>
        {rows.getVirtualItems().map(({ index, start, size }) => {
          // The row passes on its place in the full list and the full length, as neither the
          // combobox nor a screen reader can count rows that aren't mounted: index 499 of 1000 is
          // read as 500 of 1000.
          const owner = owners[index]
          return (
            owner && (
              <Combobox.Item
                key={owner.id}
                index={index}
                value={owner}
                aria-setsize={owners.length}
                aria-posinset={index + 1}
                style={{ top: start, height: size }}
                className="group absolute inset-x-0 flex cursor-pointer items-center gap-2 rounded-control px-2 text-ui-13 select-none data-highlighted:bg-ink/10"
              >
                <OptionContent owner={owner} />
              </Combobox.Item>
            )
          )
        })}
      </div>
    </div>
  )
}

/**
 * The ring fills through group-data-selected, which reads the state of the surrounding item, so
 * this has to stay inside an element with the group class.
 */
function OptionContent({ owner: { name, type } }: { owner: PickerOwner }) {
  const copy = useStudioCopy()
  return (
    <>
      <EntityTypeIcon type={type} className="size-4 shrink-0 text-ink-2" />
      <span className="min-w-0 flex-1 truncate">{name}</span>
      <span className="shrink-0 text-ui-12 text-ink-2">{copy(entityTypeLabel(type))}</span>
      <span className="grid size-4.5 shrink-0 place-items-center rounded-full border border-ink/25 group-data-selected:border-action group-data-selected:bg-action group-data-selected:text-action-foreground">
        <Combobox.ItemIndicator>
          <Check aria-hidden className="size-3" />
        </Combobox.ItemIndicator>
      </span>
    </>
  )
}
