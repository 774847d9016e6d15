/*
 * Adds the store of the audio settings to the shared dialog studio props.
 */
import type { AudioSettingsStore } from '@/frontend/lib/generation-settings/use-audio-settings'
import type { DialogStudioProps } from '@/frontend/lib/generations/media-studio-props'

export interface AudioStudioProps extends DialogStudioProps {
  store: AudioSettingsStore
}
