/*
 * Flattens palette content into one list of menu entries, with titles as headings above their
 * choices. Choosing an entry calls `onSelect` with the item's id, while the place and `onClose`
 * pass straight on to `PointerMenu`.
 */
import { type MenuPlace, PointerMenu, type PointerMenuEntry } from '@/frontend/components/ui/pointer-menu'
import { type PaletteContent, type PaletteItem, toPaletteGroups } from './palette-item'

type WorkflowAddNodeMenuProps = PaletteContent & {
  at: MenuPlace
  title: string
  /** The first line; otherwise the title is. */
  heading?: string
  onSelect: (id: string) => void
  onClose: () => void
}

/**
 * A list, so that it can be spread: an empty title adds no line.
 */
const heads = (label: string): PointerMenuEntry[] => (label ? [{ type: 'heading', label }] : [])

/** Adds what is chosen where somebody has right-clicked the empty canvas. */
export function WorkflowAddNodeMenu({
  title,
  heading = title,
  groups,
  items,
  onSelect,
  ...menu
}: WorkflowAddNodeMenuProps) {
  const choices = (items: readonly PaletteItem[] = []): PointerMenuEntry[] =>
    items.map(({ id, label, Icon }) => ({ icon: Icon, label, action: () => onSelect(id) }))
  // Taken apart, `groups` and `items` no longer fit the `PaletteContent` union, so one of its two
  // shapes is built again.
  const entries = toPaletteGroups(groups ? { groups } : { items }).flatMap((group) => [
    ...heads(group.title),
    ...(group.subsections ?? []).flatMap((section) => [...heads(section.title), ...choices(section.items)]),
    ...choices(group.items),
  ])
  return <PointerMenu label={title} heading={heading} entries={entries} {...menu} />
}
