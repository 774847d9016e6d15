import type { TakeMediaType } from '../takes/take-kinds'

const storageKey = (id: string) => `tembrel:direct-dock-target:${id}`

/** Whether somebody last made Frames or Clips of a Shot, in this window. */
export function readDockTarget(id: string, fallback: TakeMediaType): TakeMediaType {
  try {
    const kept = sessionStorage.getItem(storageKey(id))
    return kept === 'image' || kept === 'video' ? kept : fallback
  } catch {
    return fallback
  }
}

export function writeDockTarget(id: string, target: TakeMediaType): void {
  try {
    sessionStorage.setItem(storageKey(id), target)
  } catch {
    // It is forgotten with the page.
  }
}
