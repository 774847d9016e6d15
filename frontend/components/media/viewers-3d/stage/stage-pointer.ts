/*
 * Turns pointer events on the canvas into reports about placements. A press looks for a handle or
 * a model under the pointer: a step handle reports its move at once, anything else begins a drag
 * through `take`. During a drag, `held` has the pose that the stage draws, and only letting go
 * reports it. `show` must be told of each new stage, as it hands the pointer to the navigation or
 * takes it back, and ends drags that no longer fit. Nothing here changes a placement.
 */
import { type Intersection, type Object3D, Raycaster, Vector2, Vector3 } from 'three'
import { nudgeOnGround } from '@/frontend/lib/sets/stages/plane'
import type { StagePlacement } from '@/frontend/lib/sets/stages/stage-placement'
import type { Vector } from '@/frontend/lib/space/vector'
import type { SplatView } from '../splat-view'
import { dollyStageCamera } from './dolly'
import { handleOf } from './guides'
import { HeldModel } from './held-model'
import type { ModelGroup } from './model-group'
import { isInteractive, type ShownStage, type StageActions } from './shown-stage'

interface PointerOptions {
  signal: AbortSignal
  models: ModelGroup
  /** The handles that can be taken hold of now. */
  handles: () => Object3D | undefined
  yawOf: (id: string) => number
  reports: () => StageActions
}

/** Lets people select, move and turn what stands on a stage. */
export class StagePointer {
  held: HeldModel | undefined
  private stage: ShownStage | undefined
  private readonly caster = new Raycaster()
  /**
   * One controller for each drag. Aborting it removes all listeners of that drag together.
   */
  private letGo: AbortController | undefined
  private highlighted: Object3D | undefined
  /** The last press met nothing. */
  private hasMissed = false

  constructor(
    private readonly view: SplatView,
    private readonly options: PointerOptions,
  ) {
    const { canvas } = view
    const { signal } = options
    canvas.addEventListener('pointerdown', (event) => this.press(event), { signal })
    canvas.addEventListener('pointermove', (event) => this.hover(event), { signal })
    // Deselecting waits for the click, which comes after the release and relies on what the last
    // press met.
    const leave = () => this.isArranging && this.hasMissed && options.reports().onDeselectPlacement()
    canvas.addEventListener('click', leave, { signal })
    // A passive listener couldn't stop the page from scrolling.
    canvas.addEventListener('wheel', (event) => this.zoom(event), { signal, passive: false })
    signal.addEventListener('abort', () => {
      this.drop()
      view.navigation.setPointerEnabled(true)
      canvas.style.cursor = ''
    })
  }

  /** A drag ends without a result once it has lost its model, or its sense. */
  show(stage: ShownStage) {
    const last = this.stage
    this.stage = stage
    const isActive = isInteractive(stage)
    this.view.navigation.setPointerEnabled(!isActive)
    if (!isActive || stage.calibrationActive) this.highlight(undefined)
    const { held } = this
    if (!held) {
      this.view.canvas.style.cursor = isActive && stage.calibrationActive ? 'crosshair' : ''
      return
    }
    const { id } = held.placement
    // The drag was begun for one mode, and its result would mean something else in another.
    const isSame = isActive && !stage.calibrationActive && stage.transformMode === last?.transformMode
    // Counts only if the model was selected before. One that has just been pressed may be shown
    // once more before its selection arrives, and that doesn't end the drag.
    const wasLeft = last?.selectedPlacementId === id && stage.selectedPlacementId !== id
    // Compares the placement itself, not its id. A changed copy ends the drag, because the held
    // pose started from the old one.
    if (!isSame || wasLeft || !stage.placements.includes(held.placement)) this.drop()
  }

  private get isArranging(): boolean {
    return this.stage !== undefined && isInteractive(this.stage) && !this.stage.calibrationActive
  }

  private press(event: PointerEvent) {
    const { stage } = this
    if (!stage || !isInteractive(stage) || event.button !== 0 || !event.isPrimary) return
    this.drop()
    const actions = this.options.reports()
    if (stage.calibrationActive) {
      actions.onOverlayPointerDown?.(event.clientX, event.clientY)
      return
    }
    const touched = this.touch(event)
    this.hasMissed = !touched
    if (!touched) return
    const { handle, placement, point } = touched
    if (handle?.kind === 'step') {
      // Forward and side are seen from the model, so the step needs the yaw with which it is shown
      // now.
      const yaw = this.options.yawOf(placement.id)
      const { position, id } = placement
      const { side, forward } = handle
      actions.onMovePlacement(id, nudgeOnGround(position, stage.groundPlane, yaw, side, forward))
      return
    }
    this.take(event, stage, placement, point)
    // Handles belong to the model that is already selected.
    if (!handle) actions.onSelectPlacement(placement.id)
  }

  private take(event: PointerEvent, stage: ShownStage, placement: StagePlacement, point: Vector3) {
    const { canvas, camera, redraw } = this.view
    const { reports, yawOf } = this.options
    // The height that the camera sees at the distance of the touched point; divided by the canvas
    // height it gives the size of a pixel there. With a field of view of 50° and a distance of 7,
    // it is 2 × 7 × tan 25° ≈ 6.53, or about 0.0065 for each of 1000 pixels.
    const reach = 2 * camera.position.distanceTo(point) * Math.tan((camera.fov * Math.PI) / 360)
    const start = {
      point: point.toArray(),
      ray: this.rayAt(event),
      right: new Vector3().setFromMatrixColumn(camera.matrixWorld, 0).toArray(),
      pixel: reach / Math.max(canvas.clientHeight, 1),
    }
    // Keeps the stage as it was at the press, so the ground plane and the grid setting stay the
    // same throughout the drag.
    const held = new HeldModel(placement, yawOf(placement.id), start, stage)
    this.held = held

    const follow = (to: PointerEvent) => {
      // Measured from the press and not from the last event, so that rounding doesn't add up.
      const way = { x: to.clientX - event.clientX, y: to.clientY - event.clientY }
      held.follow(way, this.rayAt(to), to.shiftKey)
      if (held.hasMoved) redraw()
    }
    const release = (end: PointerEvent) => {
      // The release may be further on than the last move. `held` is kept in this closure, so its
      // result outlives `drop`, which runs before the report and frees the stage for what the
      // report brings about.
      follow(end)
      this.drop()
      const { position, yaw, hasMoved } = held
      if (!hasMoved) return
      if (stage.transformMode === 'move') reports().onMovePlacement(placement.id, position)
      else reports().onPatchPlacement(placement.id, { rotationY: yaw, facingMode: 'fixed' })
    }
    const drop = () => this.drop()
    this.letGo = new AbortController()
    const { signal } = this.letGo
    const reactions = { pointermove: follow, pointerup: release, pointercancel: drop }
    for (const [type, react] of Object.entries(reactions)) {
      // Other fingers neither move nor end this drag.
      const heed = (next: Event) =>
        next instanceof PointerEvent && next.pointerId === event.pointerId && react(next)
      window.addEventListener(type, heed, { signal })
    }
    window.addEventListener('blur', drop, { signal })
    // Also comes after an ordinary release, but its listener has been removed by then.
    canvas.addEventListener('lostpointercapture', drop, { signal })
    canvas.setPointerCapture(event.pointerId)
    canvas.style.cursor = 'grabbing'
  }

  /** Ends a drag. The model stands again where its placement says. */
  private drop() {
    // Several events may end the same drag, and only the first has an effect.
    if (!this.held) return
    this.held = undefined
    this.letGo?.abort()
    this.view.canvas.style.cursor = ''
    this.view.redraw()
  }

  private hover(event: PointerEvent) {
    // With a button down, the pointer is doing something else, and the highlight stays as it is.
    if (!this.isArranging || this.held || event.buttons > 0) return
    const touched = this.touch(event)
    // Models have no sign, so going from a handle to a model takes the highlight away.
    this.highlight(touched?.sign)
    this.view.canvas.style.cursor = touched ? (touched.handle ? 'pointer' : 'grab') : ''
  }

  private highlight(sign: Object3D | undefined) {
    if (sign === this.highlighted) return
    this.highlighted?.scale.setScalar(1)
    sign?.scale.setScalar(1.15)
    this.highlighted = sign
    this.view.redraw()
  }

  private zoom(event: WheelEvent) {
    // Unlike hovering, zooming also works while the floor is calibrated.
    if (!this.stage || !isInteractive(this.stage)) return
    event.preventDefault()
    dollyStageCamera(this.view, event.deltaY)
    this.view.redraw()
  }

  /** What lies under the pointer. Handles come first, for they are drawn over everything. */
  private touch(event: MouseEvent) {
    const { handles, models } = this.options
    this.aim(event)
    const { selectedPlacementId, placements = [] } = this.stage ?? {}
    const onHandle = this.nearest(handles())
    const grip = onHandle && handleOf(onHandle.object)
    const hit = grip ? onHandle : this.nearest(models.object)
    // A handle doesn't know its model, but handles are shown only for the selected one. A part of
    // a model is traced up to its place.
    const id = grip ? selectedPlacementId : models.ownerOf(hit?.object ?? null)
    const placement = placements.find((each) => each.id === id)
    // A hit without a placement counts as a miss. `handle` is absent when a model itself was met.
    return hit && placement && { ...grip, placement, point: hit.point }
  }

  private nearest(object: Object3D | undefined): Intersection | undefined {
    // Intersections come sorted by distance, so the first is the nearest.
    return object && this.caster.intersectObject(object)[0]
  }

  private aim({ clientX, clientY }: MouseEvent) {
    const { canvas, camera } = this.view
    const { left, top, width, height } = canvas.getBoundingClientRect()
    // A canvas without a size divides by 1, which keeps the numbers finite.
    const [x, y] = [(clientX - left) / (width || 1), (clientY - top) / (height || 1)]
    // The camera may have moved since the last drawing.
    camera.updateMatrixWorld()
    // The caster wants -1 to 1 with y upwards. On a canvas of 1000 by 1000, the pixel (500, 430)
    // becomes (0, 0.14).
    this.caster.setFromCamera(new Vector2(x * 2 - 1, 1 - y * 2), camera)
  }

  private rayAt(event: MouseEvent) {
    this.aim(event)
    const { origin, direction } = this.caster.ray
    // Copied into arrays, since the next `aim` overwrites the caster's ray.
    return { from: origin.toArray() as Vector, direction: direction.toArray() as Vector }
  }
}
