/*
 * Adds the text settings store to the dialog's props, so tray parts can share one.
 */
import type { TextSettingsStore } from '@/frontend/lib/making/generation-settings/text-settings'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'

export interface TextStudioProps extends DialogStudioProps {
  store: TextSettingsStore
}
