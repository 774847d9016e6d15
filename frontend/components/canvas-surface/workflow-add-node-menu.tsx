import { type MenuPlace, PointerMenu } from '@/frontend/components/ui/pointer-menu'
import type { PaletteItem } from './palette-item'

interface WorkflowAddNodeMenuProps {
  at: MenuPlace
  title: string
  heading: string
  items: readonly PaletteItem[]
  onSelect: (id: string) => void
  onClose: () => void
}

/** Adds what is chosen where somebody has right-clicked the empty canvas. */
export function WorkflowAddNodeMenu({ title, items, onSelect, ...menu }: WorkflowAddNodeMenuProps) {
  const entries = items.map(({ id, label, Icon }) => ({ icon: Icon, label, action: () => onSelect(id) }))
  return <PointerMenu label={title} entries={entries} {...menu} />
}
