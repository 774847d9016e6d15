import type { LucideIcon } from 'lucide-react'

/** Something that can be put on a canvas. */
export interface PaletteItem {
  id: string
  label: string
  Icon: LucideIcon
  /** The tint of the icon's tile. */
  iconClass: string
}
