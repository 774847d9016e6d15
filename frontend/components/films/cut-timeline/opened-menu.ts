import type { MenuPlace } from '@/frontend/components/ui/pointer-menu'

/** Where somebody asked what can be done. */
export interface OpenedMenu {
  at: MenuPlace
  trackId: string
  /** None for an empty part of a track. */
  clipId?: string
  /** The moment under the pointer, in seconds. */
  clickTime: number
}
