import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'

/** What the parts of every studio for clips are given. */
export interface VideoStudioProps extends DialogStudioProps {
  store: VideoSettingsStore
}
