/*
 * Adds the text settings store to the props that dialog studios share.
 */
import type { TextSettingsStore } from '@/frontend/lib/generation-settings/text-settings'
import type { DialogStudioProps } from '@/frontend/lib/generations/media-studio-props'

export interface TextStudioProps extends DialogStudioProps {
  store: TextSettingsStore
}
