/*
 * Draws the splat viewer, the overlay with the models that stand on the set and, during a place
 * task, a layer that takes the pointer. A new model comes either from a drag or from a place task.
 * Both move the one `hover` point, which feeds the ghost, and both end in `place`. The viewer
 * hands over its view through `stage.showView`, and the parts drawn on top wait for it. While
 * `isLed` holds, selection, ghost, AI preview and placing layer are withheld.
 */
import { type DragEvent, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react'
import type { SplatView } from '@/frontend/components/media/viewers-3d/splat-view'
import { SplatViewer } from '@/frontend/components/media/viewers-3d/splat-viewer'
import { StageOverlay } from '@/frontend/components/media/viewers-3d/stage-overlay'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { GlbCatalogEntry } from '@/frontend/lib/sets/stages/glb-catalog'
import type { Vector } from '@/frontend/lib/space/vector'
import type { Pixel } from '@/frontend/lib/space/view-ray'
import { AiMarkers } from './ai-markers'
import { droppedModel } from './panels/dragged-model'
import { findEntry, useSplatStage } from './splat-stage'
import { usePlacingName } from './stage-status-bar'

/** The set with all that stands on it, and with the model that somebody is about to put there. */
export function StageSet() {
  const copy = useStudioCopy()
  const stage = useSplatStage()
  const { props, view, staging, mode, isLed, task, target, dragged, floor, ai } = stage
  const { active = true } = props
  // Once true it stays true, so the viewer is mounted at the first activation and kept mounted
  // when the stage turns inactive.
  const [hasOpened, setHasOpened] = useState(active)
  // React allows a component to set its own state while rendering. The check for `hasOpened` keeps
  // this from looping.
  if (active && !hasOpened) setHasOpened(true)
  // Runs again when a view arrives, so one that gets ready while the stage is inactive is put to
  // rest too.
  useEffect(() => view?.setResting(!active), [view, active])

  // Undefined while no point is found under the pointer, and then there is no ghost.
  const [hover, setHover] = useState<Vector>()
  // A place task goes before a drag.
  const coming = task?.kind === 'place' ? task.entry : dragged
  // Keeps its identity until the model or the point changes, so other renders don't hand the
  // overlay a new object.
  const ghost = useMemo(
    () => coming && hover && { glbUrl: coming.glbUrl, entityName: coming.entityName, position: hover },
    [coming, hover],
  )
  // Clears the ghost first, so it goes whether or not the model finds a place. A falsy result from
  // `stage.place` becomes a message that depends on `target`.
  const place = (entry: GlbCatalogEntry, pixel: Pixel, isFree: boolean) => {
    setHover(undefined)
    if (stage.place(entry, pixel, isFree)) return
    const wanted =
      target === 'ground' ? 'Choose a point on the work floor.' : 'Choose a visible splat surface.'
    toast.error(copy(wanted))
  }
  // The browser accepts a drop only if dragover is cancelled. The model comes from `dragged`
  // because browsers don't let the transferred data be read before the drop. Without a known model
  // the event is left alone.
  const dragOver = (event: DragEvent) => {
    if (!view || !dragged) return
    event.preventDefault()
    event.dataTransfer.dropEffect = 'copy'
    setHover(stage.pointAt(view.pixelOf(event), event.shiftKey))
  }
  // Here the data can be read, so the entry is looked up from the event itself. A drop that
  // matches no entry is left to the browser.
  const drop = (event: DragEvent) => {
    const entry = findEntry(stage.catalog, droppedModel(event.dataTransfer) ?? '')
    if (!view || !entry) return
    event.preventDefault()
    stage.setDragged()
    place(entry, view.pixelOf(event), event.shiftKey)
  }
  /** The middle of the set as it is seen, or what lies below where nothing can stand there. */
  const findMiddle = (seen: SplatView) => {
    const { width, height } = seen.readView()
    const below = (share: number) => ({ x: width / 2, y: height * share })
    // In a view of 800 by 600 this tries (400, 300), (400, 390) and (400, 480), and takes the
    // first pixel with a point. If none has one, it returns (400, 300), so callers always get a
    // pixel.
    return [0.5, 0.65, 0.8].map(below).find((pixel) => stage.pointAt(pixel, false)) ?? below(0.5)
  }
  return (
    <div
      className="absolute inset-0"
      onDragOver={dragOver}
      onDragLeave={() => setHover(undefined)}
      onDrop={drop}
    >
      {hasOpened && (
        <SplatViewer
          url={props.url}
          variant="preview"
          hideNavigationChrome
          navigationMode={stage.navigationMode}
          onNavigationModeChange={stage.setNavigationMode}
          keyboardShortcutsEnabled={active && !isLed && task?.kind !== 'place' && !stage.panel}
          onViewerReady={stage.showView}
        />
      )}
      {view && (
        <StageOverlay
          viewer={view}
          placements={staging.placements}
          groundPlane={staging.groundPlane}
          stageMode={mode}
          transformMode={stage.transformMode}
          selectedPlacementId={isLed ? undefined : stage.selected?.id}
          snapToGrid={stage.snaps}
          dragPreview={isLed ? undefined : ghost}
          aiPreviewPlacements={isLed ? undefined : ai.preview?.placements}
          calibrationActive={floor.points !== undefined}
          calibrationPoints={floor.points}
          onOverlayPointerDown={floor.pick}
          onSelectPlacement={stage.select}
          onDeselectPlacement={() => stage.select()}
          onMovePlacement={(id, position) => stage.update(id, { position })}
          onPatchPlacement={stage.update}
          onModelsStatusChange={stage.setModelsStatus}
        />
      )}
      {view && !isLed && ai.preview && <AiMarkers view={view} preview={ai.preview} />}
      {view && !isLed && task?.kind === 'place' && (
        <PlacingLayer
          findMiddle={() => findMiddle(view)}
          onPoint={(pixel, isFree) => setHover(stage.pointAt(pixel, isFree))}
          onLeave={() => setHover(undefined)}
          onPlace={(pixel, isFree) => place(task.entry, pixel, isFree)}
        />
      )}
    </div>
  )
}

interface PlacingLayerProps {
  findMiddle: () => Pixel
  onPoint: (pixel: Pixel, isFree: boolean) => void
  onLeave: () => void
  onPlace: (pixel: Pixel, isFree: boolean) => void
}

/**
 * Offsets count from the element that was hit. The placing button has no children and fills the
 * set, so they are pixels of the set.
 */
const pixelOf = ({ nativeEvent: { offsetX: x, offsetY: y } }: { nativeEvent: MouseEvent }) => ({ x, y })

/** Takes the pointer from the set until a model has found its place. Enter puts it into the middle. */
function PlacingLayer({ findMiddle, onPoint, onLeave, onPlace }: PlacingLayerProps) {
  const name = usePlacingName()
  const layer = useRef<HTMLButtonElement>(null)
  // An effect event sees the latest props without being a dependency. The callbacks are new on
  // each render of the set, and as dependencies they would make the effect take the focus again
  // and again.
  const begin = useEffectEvent(() => onPoint(findMiddle(), false))
  const end = useEffectEvent(onLeave)
  // Focus lets Enter work at once, and `begin` shows the ghost before the pointer moves. The
  // cleanup clears the hover point, so none is left over when the task ends.
  useEffect(() => {
    layer.current?.focus({ preventScroll: true })
    begin()
    return () => end()
  }, [])
  // `detail` counts clicks and is 0 when the keyboard triggers the button. Such a click has no
  // useful position, so the middle is used instead.
  return (
    <button
      ref={layer}
      type="button"
      aria-label={name}
      className="absolute inset-0 cursor-crosshair outline-none"
      onPointerMove={(event) => onPoint(pixelOf(event), event.shiftKey)}
      onPointerLeave={onLeave}
      onClick={(event) => onPlace(event.detail > 0 ? pixelOf(event) : findMiddle(), event.shiftKey)}
    />
  )
}
