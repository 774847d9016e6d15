/*
 * Draws palette groups as titled sections of rows that can be dragged, and also clicked when there
 * is a click handler. `PaletteList` keeps `groups` for itself and hands its other props through
 * `Rows` to each `Row`, which binds the handlers to the id of its item. Subsections stand before
 * the group's own items, the order in which `getPaletteItemIds` lists them too, so the first id
 * found there is the top row here.
 */
import { GripVertical, Plus } from 'lucide-react'
import type { DragEventHandler } from 'react'
import { onFirstPress } from '@/frontend/components/ui/on-first-press'
import { cn } from '@/frontend/lib/styling/cn'
import type { PaletteGroup, PaletteItem } from './palette-item'

/** The workflow look has larger tiles. */
export type PaletteVariant = 'default' | 'workflow'

interface RowProps {
  variant: PaletteVariant
  /**
   * Called with the id while the row renders; it has to return the handler that runs later, when
   * the drag starts.
   */
  onItemDragStart: (id: string) => DragEventHandler<HTMLElement>
  onItemClick?: (id: string) => void
}

export function PaletteList({ groups, ...row }: RowProps & { groups: readonly PaletteGroup[] }) {
  // An empty title gives neither a heading nor an `aria-label`, as with the one group that
  // `toPaletteGroups` makes from a plain list.
  return groups.map(({ id, title, subsections = [], items = [] }) => (
    <section key={id} aria-label={title || undefined}>
      {title && <h4 className="px-2 pt-2.5 pb-1 text-ui-12 text-ink-2">{title}</h4>}
      {subsections.map((section) => (
        <section key={section.id} aria-label={section.title}>
          <h5 className="px-2 pt-1.5 pb-0.5 text-ui-11 font-medium text-ink-2">{section.title}</h5>
          <Rows items={section.items} {...row} />
        </section>
      ))}
      <Rows items={items} {...row} />
    </section>
  ))
}

function Rows({ items, ...row }: RowProps & { items: readonly PaletteItem[] }) {
  return (
    items.length > 0 && (
      <ul>
        {items.map((item) => (
          <li key={item.id}>
            <Row item={item} {...row} />
          </li>
        ))}
      </ul>
    )
  )
}

function Row({ item, variant, onItemDragStart, onItemClick }: RowProps & { item: PaletteItem }) {
  const { id, label, Icon, iconClass } = item
  const isWorkflow = variant === 'workflow'
  // With a click handler the row is a real button, so the keyboard reaches it; a `div` here can
  // only be dragged.
  const Element = onItemClick ? 'button' : 'div'
  const Trailing = onItemClick ? Plus : GripVertical
  return (
    <Element
      {...(onItemClick && {
        type: 'button',
        // Two would lie one on the other, and running them costs twice.
        onClick: onFirstPress(() => onItemClick(id)),
      })}
      draggable
      onDragStart={onItemDragStart(id)}
      className={cn(
        'group flex w-full cursor-grab items-center rounded-control bg-popover text-left text-ui-13 select-none',
        'hover:bg-surface-3 focus-visible:-outline-offset-2 active:cursor-grabbing',
        isWorkflow ? 'gap-3 p-2 font-medium' : 'gap-2 px-2 py-1.5',
      )}
    >
      {!isWorkflow && <GripVertical aria-hidden className="size-3.5 shrink-0 text-ink-2" />}
      <span
        className={cn(
          'grid shrink-0 place-items-center',
          isWorkflow ? 'size-9 rounded-control' : 'size-7 rounded-[8px]',
          iconClass,
        )}
      >
        <Icon className={isWorkflow ? 'size-4.5' : 'size-3.5'} aria-hidden />
      </span>
      <span className="min-w-0 flex-1 truncate first-letter:uppercase">{label}</span>
      {isWorkflow && (
        <Trailing
          aria-hidden
          className="size-4 text-ink-2 opacity-0 group-hover:opacity-100 group-focus-visible:opacity-100"
        />
      )}
    </Element>
  )
}
