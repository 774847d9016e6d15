/*
 * Gives the props of the 3D studio: those of dialog studios, plus the settings store and the kind.
 */
import type { ImageSettingsStore } from '@/frontend/lib/making/generation-settings/use-image-settings'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'

export interface Model3DStudioProps extends DialogStudioProps {
  store: ImageSettingsStore
  /** What is being made. */
  kind: 'glb' | 'splat'
}
