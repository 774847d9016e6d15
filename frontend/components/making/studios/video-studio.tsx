/*
 * Lays out the making of new clips: a stage for results, a tray for the next clip and a workspace
 * that opens for directing it. The settings store comes from context, and the inner component runs
 * its hooks only once there is one. Extending a clip is shared state: the stage is given it, and
 * the tray is held back while it runs.
 */
import { useRef, useState } from 'react'
import { useVideoSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'
import { preparingLastFrame } from '@/frontend/lib/media/use-clip-frame'
import { StudioStageLayout } from './stage-layout'
import type { VideoStudioProps } from './video/studio-props'
import { useExtend } from './video/use-extend'
import { useOfferedClipModel } from './video/use-offered-clip-model'
import { usePromptFromElsewhere } from './video/use-video-prompt'
import { VideoStage } from './video/video-stage'
import { VideoTray } from './video/video-tray'
import { VideoWorkspace } from './video/video-workspace'

/** Makes clips: the newest stands on the stage, beside it the next one takes shape. */
export function VideoStudio(props: DialogStudioProps) {
  // The hooks that need a store live in the inner component, since hooks can't be called
  // conditionally here.
  const store = useVideoSettingsContext()
  return store && <DirectedVideoStudio {...props} store={store} />
}

function DirectedVideoStudio(props: VideoStudioProps) {
  useOfferedClipModel(props.store)
  usePromptFromElsewhere(props.store, props.template)
  const [isDirecting, setDirecting] = useState(false)
  // Shared by the tray, which gets it as `directionButton`, and the workspace, which gets it as
  // its trigger.
  const directionButton = useRef<HTMLButtonElement>(null)
  const extension = useExtend(props.store)
  // Until its picture is there, the next clip would begin with another one.
  const next = extension.isExtending ? { ...props, isValid: false, blockedReason: preparingLastFrame } : props
  // The tray alone gets `next`, so the block while extending applies there; stage and workspace
  // get the props as they came.
  return (
    <StudioStageLayout
      stage={<VideoStage {...props} extension={extension} />}
      tray={<VideoTray {...next} directionButton={directionButton} onDirect={() => setDirecting(true)} />}
      workspace={
        <VideoWorkspace {...props} triggerRef={directionButton} onBack={() => setDirecting(false)} />
      }
      workspaceOpen={isDirecting}
    />
  )
}
