/*
 * Adds the store of audio settings to the props that a dialog's studio gets.
 */
import type { AudioSettingsStore } from '@/frontend/lib/making/generation-settings/use-audio-settings'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'

export interface AudioStudioProps extends DialogStudioProps {
  store: AudioSettingsStore
}
