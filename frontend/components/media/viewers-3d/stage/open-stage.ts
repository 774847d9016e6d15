/*
 * Turns a description of a stage into objects in the view's two scenes and keeps them in step.
 * `show` does what changes with the description: it loads models, decides which guides are seen
 * and tells the pointer. `arrange` runs while a drawing is prepared and places the models, because
 * their pose may also depend on the camera and on a drag. Both read the latest `stage`, so nothing
 * is arranged before the first `show`. Aborting the signal removes everything from the view again.
 */
import type { Object3D } from 'three'
import { modelsSignature, type StageModelsStatus } from '@/frontend/lib/sets/stages/models-status'
import { projectOntoPlane } from '@/frontend/lib/sets/stages/plane'
import { shownScale, shownYaw } from '@/frontend/lib/sets/stages/shown-placement'
import type { Vector } from '@/frontend/lib/space/vector'
import type { SplatView } from '../splat-view'
import { createStageModelLoader } from '../stage-models'
import {
  calibrationMarker,
  footPose,
  footRing,
  layGuide,
  moveGizmo,
  rotateGizmo,
  workFloorGrid,
} from './guides'
import { ModelGroup, type Standing } from './model-group'
import { isInteractive, type ShownStage, type StageActions } from './shown-stage'
import { stageLights } from './stage-light'
import { StagePointer } from './stage-pointer'

export interface StageReports extends StageActions {
  onModelsStatusChange?: (status: StageModelsStatus) => void
  onModelFailed: (model: Standing) => void
}

export interface OpenStage {
  show: (stage: ShownStage) => void
}

/** Puts models on a splat, with all that people need to arrange them, until the signal ends it. */
export function openStage(view: SplatView, signal: AbortSignal, reports: () => StageReports): OpenStage {
  let stage: ShownStage | undefined
  const { redraw } = view
  const loader = createStageModelLoader(signal)
  const models = new ModelGroup({
    loader,
    // Called only after a load has ended, hence `tellStatus` may be defined further down.
    onChange() {
      tellStatus()
      redraw()
    },
    onFailure: (model) => reports().onModelFailed(model),
  })
  // Without `onFailure`, a suggestion that can't be loaded isn't reported as a failed model.
  const suggested = new ModelGroup({ loader, opacity: 0.58, onChange: redraw })
  const coming = new ModelGroup({ loader, opacity: 0.72, onChange: redraw })
  const selectedRing = footRing()
  const comingRing = footRing()
  const handles = { move: moveGizmo(), rotate: rotateGizmo() }
  const grid = workFloorGrid()
  const markers = [calibrationMarker(), calibrationMarker(), calibrationMarker()]

  const inSet = [...stageLights(), models.object]
  // An object has one parent in three.js, so this scene needs lights of its own.
  const over = [
    ...stageLights(),
    suggested.object,
    coming.object,
    selectedRing,
    comingRing,
    ...Object.values(handles),
    grid,
    ...markers,
  ]
  view.scene.add(...inSet)
  view.guides.add(...over)

  // The yaw as last arranged, which can differ from the placement's when a model follows the
  // camera or is held.
  const yawOf = (id: string) => models.placeOf(id)?.rotation.y ?? 0
  // A raycaster also hits objects that are not visible, so only the handles on show may be offered
  // to it. At most one of the two is.
  const shownHandles = () => Object.values(handles).find(({ visible }) => visible)
  const pointer = new StagePointer(view, { signal, models, handles: shownHandles, yawOf, reports })

  const arrange = () => {
    if (!stage) return
    const { placements, selectedPlacementId, groundPlane } = stage
    const camera = view.camera.position.toArray() as Vector
    for (const placement of placements) {
      const place = models.placeOf(placement.id)
      if (!place) continue
      // While a model is held, its placement still has the old pose. The held one wins until the
      // drag ends.
      const held = pointer.held?.placement.id === placement.id ? pointer.held : undefined
      const position = held?.position ?? placement.position
      const yaw = held?.yaw ?? shownYaw(placement, camera, place.rotation.y)
      stand(place, position, yaw, shownScale(placement, camera))
      if (placement.id !== selectedPlacementId) continue
      layGuide(selectedRing, footPose(position, groundPlane))
      // The handles go down by the foot offset while the ring stays at the position. With an
      // offset of 0.2 they lie 0.188 below it, since guides are lifted by 0.012.
      const foot = footPose(position, groundPlane, placement.footOffset)
      for (const handle of Object.values(handles)) layGuide(handle, foot, yaw)
    }
  }
  view.prepareDrawing = arrange
  // Whoever first points at the set would else wait until its splats are sorted.
  const idle = requestIdleCallback(() => view.pick({ from: [0, 0, 0], direction: [0, -1, 0] }))

  let told: StageModelsStatus | undefined
  const tellStatus = () => {
    const { status } = models
    const signature = modelsSignature(stage?.placements ?? [])
    // The same status is told again when the signature differs, so that it can be matched with its
    // list of placements.
    if (told?.status === status && told.signature === signature) return
    told = { signature, status }
    reports().onModelsStatusChange?.(told)
  }
  signal.addEventListener('abort', () => {
    cancelIdleCallback(idle)
    view.prepareDrawing = undefined
    for (const object of [...inSet, ...over]) object.removeFromParent()
    redraw()
  })

  return {
    show(next) {
      if (stage && isSame(stage, next)) return
      // Has to come before `tellStatus`, which takes the signature from `stage`.
      stage = next
      const { placements, selectedPlacementId, transformMode, groundPlane, dragPreview } = next
      const { showEditorGuides = true, calibrationActive = false, calibrationPoints = [] } = next
      const { aiPreviewPlacements = [] } = next
      models.show(placements)
      // The status can change without a load, as when the only failed model is removed.
      tellStatus()
      suggested.show(aiPreviewPlacements)
      // Places exist as soon as `show` returns, so a suggestion can be placed before its file has
      // come.
      for (const { id, position, rotationY, scale } of aiPreviewPlacements) {
        stand(suggested.placeOf(id), position, rotationY, scale)
      }
      // The fixed id keeps the model loaded while it is carried about. Only another file replaces
      // it.
      coming.show(dragPreview ? [{ id: 'coming', ...dragPreview }] : [])
      comingRing.visible = dragPreview !== undefined
      if (dragPreview) {
        const { position, yaw = 0, scale = 1 } = dragPreview
        stand(coming.placeOf('coming'), position, yaw, scale)
        layGuide(comingRing, footPose(position, groundPlane))
      }

      const isWorking = isInteractive(next) && !calibrationActive
      const isSelected = isWorking && placements.some(({ id }) => id === selectedPlacementId)
      selectedRing.visible = isSelected
      handles.move.visible = isSelected && transformMode === 'move'
      handles.rotate.visible = isSelected && transformMode === 'rotate'

      const [focus = groundPlane.origin] = calibrationPoints
      grid.visible = isInteractive(next) && calibrationActive
      // The grid lies in the plane itself, without the small lift of other guides, even if the
      // chosen point is off the plane.
      layGuide(grid, { ...footPose(focus, groundPlane), position: projectOntoPlane(focus, groundPlane) })
      // There are three markers, so further points are not shown.
      markers.forEach((marker, index) => {
        const point = calibrationPoints[index]
        marker.visible = grid.visible && point !== undefined
        if (point) marker.position.set(...point)
      })
      // Hides suggestions and the model about to be placed as well, for they are in this scene
      // too.
      view.guides.visible = showEditorGuides
      pointer.show(next)
      redraw()
    },
  }
}

/** Whoever types beside the stage has its page drawn anew, not the set. */
const isSame = (one: ShownStage, other: ShownStage) => {
  // Takes the fields of both, so that one which was added or left out counts as a change. Values
  // are compared by identity: a list changed in place goes unnoticed.
  const fields = Object.keys({ ...one, ...other }) as (keyof ShownStage)[]
  return fields.every((field) => one[field] === other[field])
}

function stand(place: Object3D | undefined, position: Vector, yaw: number, scale: number) {
  place?.position.set(...position)
  place?.rotation.set(0, yaw, 0)
  place?.scale.setScalar(scale)
}
