import { useImageSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'
import { Model3DStage } from './model-3d/model-3d-stage'
import { Model3DTray } from './model-3d/model-3d-tray'
import { StudioStageLayout } from './stage-layout'

/** Makes a 3D model of a picture, and of a place a world to look around in. */
export function Model3DStudio(props: DialogStudioProps) {
  const store = useImageSettingsContext()
  if (!store) return null
  const kind = props.entityType === 'place' ? 'splat' : 'glb'
  return (
    <StudioStageLayout
      stage={<Model3DStage {...props} store={store} kind={kind} />}
      tray={<Model3DTray {...props} store={store} kind={kind} />}
    />
  )
}
