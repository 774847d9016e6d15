import { useEffect, useEffectEvent, useState } from 'react'
import type { SplatView } from '@/frontend/components/media/viewers-3d/splat-view'
import {
  createCameraPathControls,
  playCameraPath,
} from '@/frontend/components/sets/camera-paths/camera-path-controls'
import { useSteadyFunctions } from '@/frontend/components/ui/use-steady-functions'
import type { SplatPlaygroundProps } from './playground-props'

interface CameraPathOptions {
  view: SplatView | null
  /** Why the stage can’t be filmed yet. */
  findProblem: () => string | undefined
  /** Clears the way for whoever leads the camera. */
  onBegin: () => void
  props: SplatPlaygroundProps
}

/** Hands the camera to a path. Tells whether one leads it now: then nothing else lies over the set. */
export function useCameraPaths({ view, findProblem, onBegin, props }: CameraPathOptions): boolean {
  const { cameraPathMode = false, cameraPathPreview: preview } = props
  const [isFilming, setFilming] = useState(false)
  const stage = useSteadyFunctions({ findProblem })

  const tell = useEffectEvent((controls?: ReturnType<typeof createCameraPathControls>) =>
    props.onCameraPathControls?.(controls),
  )
  useEffect(() => {
    if (!view) return undefined
    tell(createCameraPathControls(view, { findProblem: stage.findProblem, onFilmingChange: setFilming }))
    return () => tell()
  }, [view, stage])

  const begin = useEffectEvent(onBegin)
  useEffect(() => {
    if (cameraPathMode) begin()
  }, [cameraPathMode])

  const end = useEffectEvent(() => props.onCameraPathPreviewEnd?.())
  useEffect(() => (view && preview ? playCameraPath(view, preview, () => end()) : undefined), [view, preview])
  return isFilming || preview !== undefined
}
