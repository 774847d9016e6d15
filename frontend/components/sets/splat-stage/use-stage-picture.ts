/*
 * Takes a still of the stage and passes it on, either to the host, with the camera and placements
 * that belong to it, or to a saved file. A request first needs a view and no problem, then the
 * capture runs, and a failure ends as a toast. The choice to copy pictures to the place is held
 * here too and reported to the host.
 */
import { useState } from 'react'
import { captureCanvasFrame } from '@/frontend/components/media/viewers-3d/capture-canvas-frame'
import type { SplatView } from '@/frontend/components/media/viewers-3d/splat-view'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { saveFile } from '@/frontend/lib/media/save-file'
import { shownView } from '@/frontend/lib/sets/stages/saved-views'
import type { StageMode } from '@/frontend/lib/sets/stages/stage-camera'
import type { SplatPlaygroundProps } from './playground-props'
import type { SavedViewActions } from './use-saved-views'
import type { EditedStaging } from './use-staging'

interface StagePictureOptions {
  view: SplatView | null
  views: SavedViewActions
  staging: EditedStaging
  /** Why the stage can't be photographed yet. */
  findProblem: () => string | undefined
  mode: StageMode
  props: SplatPlaygroundProps
}

export type StagePicture = ReturnType<typeof useStagePicture>

/** Takes pictures of the set with all that stands on it. */
export function useStagePicture({ view, views, staging, findProblem, mode, props }: StagePictureOptions) {
  const copy = useStudioCopy()
  const { snapshotFilename = 'splat-playground.png', onSnapshotCaptured } = props
  const [isCapturing, setCapturing] = useState(false)
  const [hasPicture, setHasPicture] = useState(false)
  const [copiesToPlace, setCopiesToPlace] = useState(props.initialCopySnapshotToPlace ?? false)

  const capture = async (from: SplatView) => {
    // Read before the wait, so edits made meanwhile are not listed with the picture.
    const { placements } = staging.read()
    let camera = from.readView()
    const picture = await from.takePicture((canvas) => {
      // Read again when the canvas is captured, as the camera may have moved since the request.
      // The reported camera and the matching preset then fit the picture.
      camera = from.readView()
      return captureCanvasFrame([canvas])
    })
    const { position, target, fov } = camera
    const meta = {
      camera: { position, target, fov, mode },
      cameraPresetId: shownView(views.saved, camera)?.id,
      objects: placements,
    }
    // A host that takes the picture gets it instead of a download, and is waited for: if it
    // rejects, the toast appears and hasPicture is not set.
    if (onSnapshotCaptured) await onSnapshotCaptured(picture, snapshotFilename, meta)
    else saveFile(picture, snapshotFilename)
  }
  return {
    isCapturing,
    /** Something can be done with the last picture. */
    hasPicture,
    copiesToPlace,
    setCopiesToPlace: (copies: boolean) => {
      setCopiesToPlace(copies)
      props.onCopySnapshotToPlaceChange?.(copies)
    },
    take: async () => {
      if (isCapturing) return
      const problem = view ? findProblem() : text('Wait for the set to finish loading.')
      if (problem || !view) {
        toast.error(problem && copy(problem))
        return
      }
      setCapturing(true)
      try {
        await capture(view)
        // Not set back anywhere, so a later failure leaves the earlier picture usable.
        setHasPicture(true)
      } catch (failure) {
        console.error('Playground snapshot failed:', failure)
        toast.error(copy(humanizeError(failure, text('Snapshot failed'))))
      }
      // Reached after success and failure alike, since the catch doesn't throw again.
      setCapturing(false)
    },
  }
}
