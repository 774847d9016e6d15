/*
 * Keeps a stage of models open on a splat view and draws nothing into the page itself. An effect
 * opens the stage once for each viewer, and every render then hands it the present props, while
 * its reports go back through the newest callbacks.
 */
import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { StageModelsStatus } from '@/frontend/lib/sets/stages/models-status'
import type { SplatView } from './splat-view'
import type { OpenStage, StageReports } from './stage/open-stage'
import type { ShownStage, StageActions } from './stage/shown-stage'

interface StageOverlayProps extends ShownStage, StageActions {
  viewer: SplatView
  onModelsStatusChange?: (status: StageModelsStatus) => void
}

/** Characters and items that stand on a splat, where people select, move and turn them. */
export function StageOverlay({
  viewer,
  onSelectPlacement,
  onDeselectPlacement,
  onMovePlacement,
  onPatchPlacement,
  onOverlayPointerDown,
  onModelsStatusChange,
  ...shown
}: StageOverlayProps) {
  const copy = useStudioCopy()
  const [stage, setStage] = useState<OpenStage>()
  const reports = useEffectEvent((): StageReports => ({
    onSelectPlacement,
    onDeselectPlacement,
    onMovePlacement,
    onPatchPlacement,
    onOverlayPointerDown,
    onModelsStatusChange,
    onModelFailed({ entityName, glbUrl }) {
      const message = entityName
        ? copy('Could not load {0}.', entityName)
        : copy('Could not load this 3D model.')
      // Failures of the same file share one id.
      toast.error(message, { id: `stage-model-${glbUrl}` })
    },
  }))
  useEffect(() => {
    const end = new AbortController()
    const open = async () => {
      const { openStage } = await import('./stage/open-stage')
      // The viewer may have changed or gone during the import, and nothing would end a stage
      // opened then.
      if (!end.signal.aborted) setStage(openStage(viewer, end.signal, () => reports()))
    }
    void open()
    return () => {
      end.abort()
      setStage(undefined)
    }
  }, [viewer])
  // Without a dependency list this runs after each render, including the one that setStage causes,
  // which gives a new stage its first content.
  useLayoutEffect(() => stage?.show(shown))
  return null
}
