/*
 * Builds a working stage from its single parts: the splat viewer, the overlay with the models and
 * the toolbars. All state lives in one component and flows down as props, and the overlay and the
 * buttons report back through callbacks. Whatever starts from a place in the picture goes through
 * a picker, which turns pixels into points of the splat or of the floor. The overlay and toolbars
 * wait until the viewer has handed over its view. Placements and floor are kept together, and each
 * change makes a new staging out of the current one.
 */
import { Camera, Crosshair, Grid3x3, Move, Plus, RotateCw, Sparkles } from 'lucide-react'
import { useState } from 'react'
import { NavigationModeToggle, StageModeToggle } from '@/frontend/components/media/viewers-3d/mode-toggles'
import type { SplatNavigationMode } from '@/frontend/components/media/viewers-3d/splat-navigation'
import type { SplatView } from '@/frontend/components/media/viewers-3d/splat-view'
import { SplatViewer } from '@/frontend/components/media/viewers-3d/splat-viewer'
import { StageOverlay } from '@/frontend/components/media/viewers-3d/stage-overlay'
import {
  ViewerToolbarButton,
  ViewerToolbarDock,
  ViewerToolbarGroup,
} from '@/frontend/components/media/viewers-3d/viewer-parts'
import { levelFloorAt } from '@/frontend/lib/sets/stages/ground-plane'
import { nudgeOnGround } from '@/frontend/lib/sets/stages/plane'
import type { StageMode } from '@/frontend/lib/sets/stages/stage-camera'
import { createStagePicker } from '@/frontend/lib/sets/stages/stage-picker'
import { newPlacement, type StagePlacement } from '@/frontend/lib/sets/stages/stage-placement'
import { addPlacement, changeFloor, patchPlacement, type Staging } from '@/frontend/lib/sets/stages/staging'
import { calibratedFloor, detectedFloor, floorSamples } from '@/frontend/lib/sets/stages/work-floor'
import type { Vector } from '@/frontend/lib/space/vector'
import { Section } from './section'

const set = new URL('../../cloud/sample-universe/media/lantern-row.spz', import.meta.url).href
const glbUrl = new URL('../../cloud/sample-universe/media/tove-in-her-coat.glb', import.meta.url).href
const tove = {
  entityType: 'character',
  entityId: 'tove',
  entityName: 'Tove',
  entryId: 'coat',
  glbUrl,
} as const

/** A set with models on it, without the panels of a stage. */
export function Stage() {
  // Null until the viewer is ready, and again if it reports null. Nothing that needs a view is
  // rendered before that.
  const [viewer, setViewer] = useState<SplatView | null>(null)
  // Written from two sides, by the viewer itself and by the toggle that shows only in 'navigate'
  // mode.
  const [navigationMode, setNavigationMode] = useState<SplatNavigationMode>('orbit')
  const [stageMode, setStageMode] = useState<StageMode>('direct')
  const [transformMode, setTransformMode] = useState<'move' | 'rotate'>('move')
  const [selected, setSelected] = useState<string>()
  const [picture, setPicture] = useState('')
  // Undefined means that no floor is being measured. An empty list means that measuring has begun
  // and no point is picked yet.
  const [points, setPoints] = useState<Vector[]>()
  // Only a preview: it is drawn by the overlay but never becomes part of the staging.
  const [suggestion, setSuggestion] = useState<StagePlacement[]>([])
  // Handlers derive the next staging from the one of their own render, so a handler has to make
  // its change in a single call. A second call in the same handler would start from the old value
  // and drop the first.
  const [staging, setStaging] = useState<Staging>({ placements: [], groundPlane: levelFloorAt(0) })

  // Made anew for each use, because the camera and the floor may have changed since the last one.
  const pickerOf = (view: SplatView) => createStagePicker(view.readView(), staging.groundPlane, view.pick)
  const measureFloor = (picked: Vector[]) => {
    const [a, b, c] = picked
    // The first and second point are kept and measuring goes on. The third clears the list, which
    // ends it whether or not a floor comes out.
    setPoints(a && b && c ? undefined : picked)
    const floor = a && b && c && calibratedFloor(staging.groundPlane, [a, b, c])
    // Without a usable floor the old one stays.
    if (floor) setStaging(changeFloor(staging, floor))
  }
  const findFloor = (view: SplatView) => {
    const picker = pickerOf(view)
    const seen = picker.view
    // Samples are shares of the picture: x 0.5 in a view 800 wide is looked up at 400. Samples
    // that hit nothing are dropped, so there may be fewer points than samples, or none.
    const points = floorSamples.flatMap(({ x, y }) => {
      const point = picker.splat({ x: x * seen.width, y: y * seen.height })
      return point ? [point] : []
    })
    const floor = detectedFloor(staging.groundPlane, points)
    if (floor) setStaging(changeFloor(staging, floor))
  }
  const takePicture = async (view: SplatView) => {
    // Scales the canvas so that the picture is 1920 pixels wide whatever the size on screen. A
    // canvas shown 960 wide gets a ratio of 2.
    view.setPixelRatio(1920 / view.canvas.clientWidth)
    setPicture(await view.takePicture((canvas) => canvas.toDataURL('image/webp')))
    // Only after the picture has been awaited, or it would be taken at the normal ratio.
    view.setPixelRatio()
  }
  const add = (view: SplatView) => {
    const picker = pickerOf(view)
    const { width, height } = picker.view
    // The middle of the lower half: in a view of 800 by 600 that is 400, 450. This asks for the
    // floor and not the splat, so the model stands on the plane even where the set has a gap.
    const point = picker.floor({ x: width / 2, y: height * 0.75 })
    // A view that does not meet the floor there adds nothing.
    if (!point) return
    const added = addPlacement(staging, tove, point)
    setStaging(added.staging)
    // Selects the new model at once, by the id that addPlacement gave it.
    setSelected(added.id)
  }
  return (
    <Section title="Stage">
      <div className="relative h-140 w-full overflow-hidden rounded-surface bg-surface-2">
        <SplatViewer
          url={set}
          variant="preview"
          hideNavigationChrome
          navigationMode={navigationMode}
          onNavigationModeChange={setNavigationMode}
          onViewerReady={(view) => {
            // The view may be null, hence the question mark. The camera is set before the state,
            // so the overlay first appears over the intended view.
            view?.lookFrom({ position: [0, 2.2, 7], target: [0, 0.8, 1] })
            setViewer(view)
          }}
        />
        {viewer && (
          <>
            <StageOverlay
              viewer={viewer}
              placements={staging.placements}
              groundPlane={staging.groundPlane}
              stageMode={stageMode}
              transformMode={transformMode}
              selectedPlacementId={selected}
              aiPreviewPlacements={suggestion}
              calibrationActive={points !== undefined}
              calibrationPoints={points}
              onOverlayPointerDown={(clientX, clientY) => {
                // Reads the splat itself, since the floor plane is what is being measured. A click
                // that hits nothing does not count as one of the three points.
                const point = pickerOf(viewer).splat(viewer.pixelOf({ clientX, clientY }))
                if (point) measureFloor([...(points ?? []), point])
              }}
              onSelectPlacement={setSelected}
              onDeselectPlacement={() => setSelected(undefined)}
              onMovePlacement={(id, position) => setStaging(patchPlacement(staging, id, { position }))}
              onPatchPlacement={(id, patch) => setStaging(patchPlacement(staging, id, patch))}
            />
            <ViewerToolbarDock>
              <ViewerToolbarGroup>
                <StageModeToggle
                  stageMode={stageMode}
                  onStageModeChange={setStageMode}
                  isCalibratingGround={points !== undefined}
                />
                {stageMode === 'navigate' && (
                  <NavigationModeToggle mode={navigationMode} onModeChange={setNavigationMode} />
                )}
              </ViewerToolbarGroup>
              <ViewerToolbarGroup>
                <ViewerToolbarButton
                  icon={<Grid3x3 />}
                  title="Find the floor"
                  onClick={() => findFloor(viewer)}
                />
                <ViewerToolbarButton
                  icon={<Crosshair />}
                  title="Pick three points of the floor"
                  onClick={() => setPoints(points ? undefined : [])}
                />
                <ViewerToolbarButton
                  icon={<Sparkles />}
                  title="Suggest a place"
                  onClick={() => {
                    // Starts from the first model on the stage, or from a new one at the origin if
                    // the stage is empty. The new one is used for its position and turn only and
                    // is not added.
                    const { position, rotationY } = staging.placements[0] ?? newPlacement(tove, [0, 0, 0])
                    const beside = nudgeOnGround(position, staging.groundPlane, rotationY, 1, 0)
                    // Works as a switch: the first click shows the suggestion and the next one
                    // takes it away.
                    setSuggestion(suggestion.length > 0 ? [] : [newPlacement(tove, beside)])
                  }}
                />
                <ViewerToolbarButton icon={<Plus />} title="Add Tove" onClick={() => add(viewer)} />
                <ViewerToolbarButton icon={<Move />} title="Move" onClick={() => setTransformMode('move')} />
                <ViewerToolbarButton
                  icon={<RotateCw />}
                  title="Turn"
                  onClick={() => setTransformMode('rotate')}
                />
              </ViewerToolbarGroup>
              <ViewerToolbarGroup>
                <ViewerToolbarButton
                  icon={<Camera />}
                  title="Take a picture"
                  onClick={() => void takePicture(viewer)}
                />
              </ViewerToolbarGroup>
            </ViewerToolbarDock>
          </>
        )}
      </div>
      {picture && <img src={picture} alt="The stage" className="w-72" />}
    </Section>
  )
}
