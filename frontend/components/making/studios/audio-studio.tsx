import { useAudioSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'
import { AudioStage } from './audio/audio-stage'
import { AudioTray } from './audio/audio-tray'
import { StudioStageLayout } from './stage-layout'

/** Makes speech, music, the sound of a clip, and voices that speak from then on. */
export function AudioStudio(props: DialogStudioProps) {
  const store = useAudioSettingsContext()
  return (
    store && (
      <StudioStageLayout
        stage={<AudioStage {...props} store={store} />}
        tray={<AudioTray {...props} store={store} />}
      />
    )
  )
}
