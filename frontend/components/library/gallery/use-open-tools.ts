import { useState } from 'react'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'

export type ToolName =
  | 'library'
  | 'crop'
  | 'extractSubject'
  | 'lipSync'
  | 'saveToEntity'
  | 'edit'
  | 'upscale'
  | 'makeVideo'
  | 'make3D'
  | 'makeSplat'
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
    /** Closes the dialog as it stands open now: what ends late doesn't close it for the next medium. */
    close: (name: ToolName) => {
      const opening = openings[name]
      return () =>
        setOpenings((held) =>
          opening && held[name] === opening ? { ...held, [name]: { ...opening, isOpen: false } } : held,
        )
    },
  }
}

export type OpenTools = ReturnType<typeof useOpenTools>
