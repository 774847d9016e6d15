import type { SplatView, ViewPoint } from '@/frontend/components/media/viewers-3d/splat-view'
import { text } from '@/frontend/lib/language/text'
import {
  type CameraPath,
  type CameraPathKeyframe,
  interpolateCameraPath,
} from '@/frontend/lib/sets/stages/camera-path'
import { keyframeOf } from '@/frontend/lib/sets/stages/saved-views'
import { type FilmOptions, filmSizeOf, recordCameraPathVideo } from './record-camera-path-video'

/** What a camera path asks of the view of a set. */
export interface CameraPathControls {
  capture: () => CameraPathKeyframe
  apply: (view: ViewPoint) => void
  /** Films the set along a path. */
  render: (path: CameraPath, options: FilmOptions) => Promise<Blob>
}

interface StageReports {
  /** Why the stage can't be filmed yet, as while its models load. */
  findProblem: () => string | undefined
  /** Whatever lies over the set has to go meanwhile. */
  onFilmingChange?: (isFilming: boolean) => void
}

export function createCameraPathControls(
  view: SplatView,
  { findProblem, onFilmingChange }: StageReports,
): CameraPathControls {
  let isFilming = false
  const setFilming = (isNow: boolean) => {
    isFilming = isNow
    onFilmingChange?.(isNow)
  }
  return {
    capture: () => keyframeOf(view.readView()),
    apply: view.lookFrom,
    async render(path, options) {
      const problem = isFilming ? text('A video is already rendering.') : findProblem()
      if (problem) throw new Error(problem)
      setFilming(true)
      const giveBack = borrowCamera(view)
      try {
        view.setFilmSize(filmSizeOf(path))
        const drawAt = (seconds: number, copy: (canvas: HTMLCanvasElement) => void) => {
          view.lookFrom(interpolateCameraPath(path, seconds))
          return view.takePicture(copy)
        }
        return await recordCameraPathVideo(path, drawAt, options)
      } finally {
        view.setFilmSize()
        giveBack()
        setFilming(false)
      }
    },
  }
}

/** Moves the camera along a path, until it is there or somebody stops it. Then it returns to where it was. */
export function playCameraPath(view: SplatView, path: CameraPath, onEnd: () => void): () => void {
  const giveBack = borrowCamera(view)
  const begin = performance.now()
  const show = (now: number) => {
    const seconds = (now - begin) / 1000
    view.lookFrom(interpolateCameraPath(path, seconds))
    if (seconds < path.duration) frame = requestAnimationFrame(show)
    else onEnd()
  }
  let frame = requestAnimationFrame(show)
  return () => {
    cancelAnimationFrame(frame)
    giveBack()
  }
}

/** Nobody looks around until it is given back. */
function borrowCamera({ holdView, controls }: SplatView) {
  const giveBack = holdView()
  const { enabled } = controls
  controls.enabled = false
  return () => {
    giveBack()
    controls.enabled = enabled
  }
}
