import { hasKlingShots } from '@/frontend/lib/making/generation-settings/clip-length'
import type { VideoGenerationSettings } from '@/frontend/lib/making/generation-settings/video-settings'

/** The clip is told shot by shot, so its prompt stays empty. */
export const isMultiShot = (settings: VideoGenerationSettings): boolean =>
  hasKlingShots(settings) && settings.klingMultiPrompt.some(({ prompt }) => prompt.trim())
