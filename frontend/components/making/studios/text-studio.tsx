import { useTextSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'
import { StudioStageLayout } from './stage-layout'
import { TextStage } from './text/text-stage'
import { TextTray } from './text/text-tray'

/** Writes a name, a title or a longer text for the field that asked for it. */
export function TextStudio(props: DialogStudioProps) {
  const store = useTextSettingsContext()
  return (
    store && (
      <StudioStageLayout stage={<TextStage {...props} />} tray={<TextTray {...props} store={store} />} />
    )
  )
}
