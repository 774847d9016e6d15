/*
 * Turns pointer input on the canvas into reports about one selected object. A press and release in
 * nearly the same spot casts a ray into the members and reports whose part was hit. A drag on the
 * gizmo changes the object's group directly, and its final place is reported when the drag ends.
 * From take to release or drop, `held` marks the open drag and orbiting is off. `show` brings in
 * selection, mode and lock, and ends a drag that no longer fits them.
 */
import { type PerspectiveCamera, Raycaster, Vector2 } from 'three'
import type { OrbitControls } from 'three/addons/controls/OrbitControls.js'
import { TransformControls } from 'three/addons/controls/TransformControls.js'
import type { SceneLayoutObject } from '@/frontend/lib/sets/building/layout-document'
import type { LayoutMembers } from './layout-members'

export type TransformMode = 'translate' | 'rotate' | 'scale'

export interface ShownHandles {
  selectedId?: string
  mode: TransformMode
  /** Moves, turns and sizes go in steps. */
  snaps: boolean
  /** The pointer does nothing. */
  isLocked: boolean
}

export interface HandleReports {
  /** Without an id, somebody has pressed beside everything. */
  onSelect: (id?: string) => void
  /**
   * Comes once, after a drag that has moved something, and not during it.
   */
  onTransform: (id: string, change: Pick<SceneLayoutObject, 'position' | 'rotation' | 'scale'>) => void
}

interface HandlesOptions {
  camera: PerspectiveCamera
  canvas: HTMLCanvasElement
  orbit: OrbitControls
  members: LayoutMembers
  signal: AbortSignal
  /**
   * Asked for at each report, so the handlers may change while the view stays open.
   */
  reports: () => HandleReports
  /** Something stands elsewhere than before. */
  onMove: () => void
  redraw: () => void
}

/** Pixels. Whoever clicks may tremble a little. */
const longestClick = 4

/** A handle can be pulled through the middle, and out on the other side. */
const size = (pulled: number) => Math.max(Math.abs(pulled), 0.01)

/** Selects objects with the pointer, and lets people move, turn and size the selected one. */
export class LayoutHandles {
  private readonly gizmo: TransformControls
  private shown: ShownHandles = { mode: 'translate', snaps: false, isLocked: false }
  /** What is being dragged, as it was when that began. */
  private held: { id: string; object: SceneLayoutObject | undefined; hasMoved: boolean } | undefined
  private pressed: Vector2 | undefined

  constructor(private readonly options: HandlesOptions) {
    const { camera, canvas, signal, redraw, onMove } = options
    this.gizmo = new TransformControls(camera, canvas)
    this.gizmo.addEventListener('change', redraw)
    this.gizmo.addEventListener('dragging-changed', ({ value }) => (value ? this.take() : this.release()))
    this.gizmo.addEventListener('objectChange', () => {
      if (this.held) this.held.hasMoved = true
      onMove()
    })
    canvas.addEventListener('pointerdown', (event) => this.press(event), { signal })
    canvas.addEventListener('pointerup', (event) => this.click(event), { signal })
    canvas.addEventListener('pointercancel', () => this.drop(), { signal })
    // The gizmo's own listeners don't know the signal, so they are removed by hand.
    signal.addEventListener('abort', () => this.gizmo.dispose())
  }

  get guide() {
    return this.gizmo.getHelper()
  }

  /**
   * Needs members that already hold the new layout: it compares their objects by identity and
   * attaches to their groups.
   */
  show(shown: ShownHandles) {
    const { held, gizmo, options } = this
    const { selectedId, mode, snaps, isLocked } = shown
    const isSame = selectedId === held?.id && mode === this.shown.mode && !isLocked
    // Undo can change or remove what somebody holds.
    if (held && (!isSame || options.members.objectOf(held.id) !== held.object)) this.drop()
    this.shown = shown
    gizmo.setMode(mode)
    // Steps are a quarter unit, 15 degrees (half a turn divided by 12) and a tenth in size. Null
    // turns a step off.
    gizmo.setTranslationSnap(snaps ? 0.25 : null)
    gizmo.setRotationSnap(snaps ? Math.PI / 12 : null)
    gizmo.setScaleSnap(snaps ? 0.1 : null)
    gizmo.enabled = !isLocked
    // This can run in the middle of a drag, when orbiting has to stay off.
    options.orbit.enabled = !isLocked && !this.held
    const place = options.members.placeOf(selectedId)
    if (!place) gizmo.detach()
    else if (gizmo.object !== place) gizmo.attach(place)
  }

  private take() {
    const id = this.shown.selectedId
    if (id === undefined) return
    this.held = { id, object: this.options.members.objectOf(id), hasMoved: false }
    this.options.orbit.enabled = false
  }

  private release() {
    const { held, options } = this
    // Cleared before the report, so that a `show` called in answer to it finds no open drag to
    // drop.
    this.held = undefined
    options.orbit.enabled = !this.shown.isLocked
    // Pressing a handle without pulling it reports nothing.
    const place = held?.hasMoved && options.members.placeOf(held.id)
    if (!place) return
    const { position, rotation, scale } = place
    // The angles are listed singly because an Euler's own array also carries the order of its
    // axes. Sizes lose their sign and stay at 0.01 or more: -0.5 becomes 0.5, and 0.003 becomes
    // 0.01.
    options.reports().onTransform(held.id, {
      position: position.toArray(),
      rotation: [rotation.x, rotation.y, rotation.z],
      scale: [size(scale.x), size(scale.y), size(scale.z)],
    })
  }

  /** Ends a drag without a result. */
  private drop() {
    const { held, gizmo, options } = this
    if (!held) return
    // Has to come before `dragging` is set to false: that fires dragging-changed and so calls
    // `release`, which would otherwise report the dropped drag.
    this.held = undefined
    gizmo.detach()
    gizmo.dragging = false
    options.members.putBack(held.id)
    options.onMove()
  }

  private press({ clientX, clientY, button, isPrimary }: PointerEvent) {
    // An axis is set while the pointer is on a handle, and such a press belongs to the gizmo.
    const isFree = button === 0 && isPrimary && !this.shown.isLocked && !this.gizmo.axis
    this.pressed = isFree ? new Vector2(clientX, clientY) : undefined
  }

  private click({ clientX, clientY }: PointerEvent) {
    const { pressed, options } = this
    this.pressed = undefined
    // A shift of 3 by 2 pixels is about 3.6 and still a click; 3 by 3 is about 4.2 and counts as a
    // drag.
    if (!pressed || pressed.distanceTo(new Vector2(clientX, clientY)) > longestClick) return
    const { left, top, width, height } = options.canvas.getBoundingClientRect()
    const [x, y] = [(clientX - left) / (width || 1), (clientY - top) / (height || 1)]
    const caster = new Raycaster()
    // Runs from -1 to 1 with up as positive: the middle of the canvas gives 0, 0 and its top left
    // corner -1, 1.
    caster.setFromCamera(new Vector2(x * 2 - 1, 1 - y * 2), options.camera)
    const [nearest] = caster.intersectObject(options.members.group)
    options.reports().onSelect(options.members.ownerOf(nearest?.object))
  }
}
