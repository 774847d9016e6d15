import { useRef, useState } from 'react'
import { useVideoSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'
import { StudioStageLayout } from './stage-layout'
import type { VideoStudioProps } from './video/studio-props'
import { useOfferedClipModel } from './video/use-offered-clip-model'
import { usePromptFromElsewhere } from './video/use-video-prompt'
import { VideoStage } from './video/video-stage'
import { VideoTray } from './video/video-tray'
import { VideoWorkspace } from './video/video-workspace'

/** Makes clips: the newest stands on the stage, beside it the next one takes shape. */
export function VideoStudio(props: DialogStudioProps) {
  const store = useVideoSettingsContext()
  return store && <DirectedVideoStudio {...props} store={store} />
}

function DirectedVideoStudio(props: VideoStudioProps) {
  useOfferedClipModel(props.store)
  usePromptFromElsewhere(props.store, props.template)
  const [isDirecting, setDirecting] = useState(false)
  const directionButton = useRef<HTMLButtonElement>(null)
  return (
    <StudioStageLayout
      stage={<VideoStage {...props} />}
      tray={<VideoTray {...props} directionButton={directionButton} onDirect={() => setDirecting(true)} />}
      workspace={
        <VideoWorkspace {...props} triggerRef={directionButton} onBack={() => setDirecting(false)} />
      }
      workspaceOpen={isDirecting}
    />
  )
}
