/*
 * Lays a theme's patch over the clip's prompt or takes it off again. The active look is not
 * stored: it is the first theme whose patch matches the prompt, so other edits to the prompt can
 * change which one is marked.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import {
  clearVideoPatch,
  type StudioTheme,
  videoPatchMatches,
} from '@/frontend/lib/making/looks/studio-theme'
import { ThemePicker, useThemes } from '../theme-picker'
import { useVideoPrompt } from './use-video-prompt'

/** Looks that are laid over the clip's prompt, and taken off again. */
export function VideoLookChips({ store }: { store: VideoSettingsStore }) {
  const copy = useStudioCopy()
  const { prompt, editPrompt } = useVideoPrompt(store)
  const active = useThemes('video').find(
    ({ videoPatch }) => videoPatch && videoPatchMatches(videoPatch, prompt),
  )

  // A theme without a video patch changes nothing. Laying one on overrides only the keys its patch
  // has.
  const toggle = ({ id, videoPatch }: StudioTheme) => {
    if (!videoPatch) return
    editPrompt((newest) =>
      id === active?.id ? clearVideoPatch(newest, videoPatch) : { ...newest, ...videoPatch },
    )
  }
  return (
    <ThemePicker
      mediaType="video"
      subtitle={copy('Pick a look — applied to style & motion · tap again to clear')}
      activeId={active?.id}
      onToggle={toggle}
    />
  )
}
