import { useState } from 'react'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'

export type ToolName =
  | 'library'
  | 'crop'
  | 'saveToEntity'
  | 'edit'
  | 'upscale'
  | 'makeVideo'
  | 'make3D'
  | 'extend'

export interface ToolOpening {
  isOpen: boolean
  /** The medium that it was opened for; a tool of the toolbar begins without one. */
  asset?: MediaAsset
  /** The place of the medium in the gallery. */
  index: number
}

/** The dialogs of a gallery's tools. One that was closed keeps its medium, and what it still has under way. */
export function useOpenTools() {
  const [openings, setOpenings] = useState<Partial<Record<ToolName, ToolOpening>>>({})
  return {
    openings,
    open:
      (name: ToolName) =>
      (asset?: MediaAsset, index = 0) =>
        setOpenings((held) => ({ ...held, [name]: { isOpen: true, asset, index } })),
    close: (name: ToolName) => () =>
      setOpenings((held) => {
        const opening = held[name]
        return opening ? { ...held, [name]: { ...opening, isOpen: false } } : held
      }),
  }
}

export type OpenTools = ReturnType<typeof useOpenTools>
