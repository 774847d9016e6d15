import type { LucideIcon } from 'lucide-react'
import type { LauncherKind } from './launcher-index'

/** A row of the launcher. */
export interface LauncherEntry {
  id: string
  label: string
  sublabel?: string
  href: string
  icon: LucideIcon
  imageUrl?: string
  /** The English title of the group in which it stands. */
  section: string
  kind?: LauncherKind
  /** The world or project that it belongs to: people search by that, too. */
  universeName?: string
  /** Runs in place of going to the address. */
  action?: () => void
}
