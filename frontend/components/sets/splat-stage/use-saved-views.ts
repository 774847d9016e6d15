/*
 * Holds the saved views of a set and the id of the active one. Saving, applying and deleting go
 * through one function that sets the state and tells the host, while views that come from outside
 * only set the state. The initial values are read once, at mount.
 */
import { useState } from 'react'
import type { SplatView } from '@/frontend/components/media/viewers-3d/splat-view'
import { deleteView, type SavedViews, saveView } from '@/frontend/lib/sets/stages/saved-views'
import type { SplatPlaygroundProps } from './playground-props'

export type SavedViewActions = ReturnType<typeof useSavedViews>

/** Views of the set to which people come back. */
export function useSavedViews(
  view: SplatView | null,
  { initialCameraPresets = [], initialActiveCameraPresetId, onCameraPresetsChange }: SplatPlaygroundProps,
) {
  const [saved, setSaved] = useState<SavedViews>(() => ({
    presets: initialCameraPresets,
    activePresetId: initialActiveCameraPresetId,
  }))
  const change = (next: SavedViews) => {
    setSaved(next)
    onCameraPresetsChange?.(next.presets, next.activePresetId)
  }
  return {
    saved,
    /** For views that others have saved or deleted. */
    replace: (presets: SavedViews['presets']) => setSaved({ ...saved, presets }),
    save: () => view && change(saveView(saved, view.readView())),
    apply: (id: string) => {
      const chosen = saved.presets.find((preset) => preset.id === id)
      // An id that is not among the presets does nothing, and the active one stays as it was.
      if (!view || !chosen) return
      view.lookFrom(chosen)
      change({ ...saved, activePresetId: id })
    },
    remove: (id: string) => change(deleteView(saved, id)),
  }
}
