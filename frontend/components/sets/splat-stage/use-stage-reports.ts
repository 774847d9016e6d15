import { useEffect, useEffectEvent, useRef } from 'react'
import type { SplatView } from '@/frontend/components/media/viewers-3d/splat-view'
import type { StageCamera, StageMode } from '@/frontend/lib/sets/stages/stage-camera'
import { sameValue } from '@/frontend/lib/values/document-values'
import type { SplatPlaygroundProps } from './playground-props'
import type { EditedStaging } from './use-staging'

/** Tells whoever keeps the stage what was changed on it. */
export function useStagingReports(
  { placements, groundPlane }: EditedStaging,
  mode: StageMode,
  { onPlacementsChange, onGroundPlaneChange, onStageModeChange }: SplatPlaygroundProps,
) {
  const tellPlacements = useEffectEvent((all: typeof placements) => onPlacementsChange?.(all, groundPlane))
  useEffect(() => {
    tellPlacements(placements)
  }, [placements])
  useChangeReport(groundPlane, onGroundPlaneChange)
  useChangeReport(mode, onStageModeChange)
}

/** What the stage was opened with is no change. */
function useChangeReport<Value>(value: Value, report: ((value: Value) => void) | undefined) {
  const told = useRef(value)
  const tell = useEffectEvent((changed: Value) => report?.(changed))
  useEffect(() => {
    if (told.current === value) return
    told.current = value
    tell(value)
  }, [value])
}

/** Looking around redraws nothing beside the set, so the camera is asked now and then. */
const interval = 500

/** Looks at the set as it was left, and tells from where people look at it since. */
export function useStageCamera(view: SplatView | null, mode: StageMode, props: SplatPlaygroundProps) {
  const { initialCamera, initialCameraPresets, initialActiveCameraPresetId, onCameraChange } = props
  const last = useRef<Omit<StageCamera, 'mode'> & Partial<StageCamera>>(undefined)
  const tell = useEffectEvent((from: SplatView, during: StageMode) => {
    const { position, target, fov } = from.readPoint()
    const camera = { position, target, fov, mode: during }
    if (sameValue(camera, last.current)) return
    const isOpening = last.current === undefined
    last.current = camera
    // From where a set is first seen is no change, or opening one would save it.
    if (!isOpening) onCameraChange?.(camera)
  })
  useEffect(() => {
    if (!view) return undefined
    const ask = () => tell(view, mode)
    ask()
    const timer = setInterval(ask, interval)
    return () => {
      clearInterval(timer)
      // Whoever leaves right after looking around comes back to that view.
      ask()
    }
  }, [view, mode])
  return {
    /** A set that had to be opened anew shows what it showed before. */
    restore(opened: SplatView) {
      const active = initialCameraPresets?.find(({ id }) => id === initialActiveCameraPresetId)
      const start = last.current ?? initialCamera ?? active
      if (start) opened.lookFrom(start)
    },
  }
}
