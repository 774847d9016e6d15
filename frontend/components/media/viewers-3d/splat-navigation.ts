import { Euler, type PerspectiveCamera, Vector3 } from 'three'
import type { OrbitControls } from 'three/addons/controls/OrbitControls.js'
import {
  isBesidePage,
  isEditableTarget,
  isKeyTaken,
} from '@/frontend/components/shortcuts/should-handle-shortcut'
import { flightKeys, flightStep, flightTurn, type Turn } from './flight'
import { leadByKeys } from './lead-by-keys'

export type SplatNavigationMode = 'orbit' | 'drone'

const up = new Vector3(0, 1, 0)
/** Radians for each pixel that the mouse moves. */
const sensitivity = 0.0022
const steepest = Math.PI / 2 - 0.05

/** Leads a camera around a splat, or lets a person fly through it with mouse and keys. */
export class SplatNavigationController {
  private mode: SplatNavigationMode = 'orbit'
  private readonly held = new Set<string>()
  private hasTurned = false
  private hasPointer = true
  private hasKeys = true
  private readonly end = new AbortController()

  constructor(
    private readonly camera: PerspectiveCamera,
    private readonly controls: OrbitControls,
    private readonly box: HTMLElement,
  ) {
    const { signal } = this.end
    const land = () => this.held.clear()
    box.addEventListener('click', () => this.captureMouse(), { signal })
    document.addEventListener('pointerlockchange', () => this.showCursor(), { signal })
    document.addEventListener('mousemove', (event) => this.look(event), { signal })
    // Before the page's own shortcuts.
    window.addEventListener('keydown', (event) => this.press(event), { signal, capture: true })
    // A key may be released anywhere, also in a field that took the focus meanwhile.
    window.addEventListener('keyup', ({ key }) => this.held.delete(key.toLowerCase()), {
      signal,
      capture: true,
    })
    window.addEventListener('blur', land, { signal })
    leadByKeys(controls, box)
    this.showCursor()
  }

  get isFlying(): boolean {
    return this.mode !== 'orbit'
  }

  setMode(mode: SplatNavigationMode) {
    this.mode = mode
    this.held.clear()
    this.takeMouse()
  }

  /** While the pointer does something else, it no longer leads the camera. Keys still do. */
  setPointerEnabled(isEnabled: boolean) {
    if (isEnabled === this.hasPointer) return
    this.hasPointer = isEnabled
    this.takeMouse()
  }

  setKeyboardEnabled(isEnabled: boolean) {
    this.hasKeys = isEnabled
    if (!isEnabled) this.held.clear()
  }

  /** Moves by what is held and where the mouse looks. Tells whether anything changed. */
  move(seconds: number): boolean {
    // After a pause, such as a covered window, nobody jumps ahead.
    const passed = Math.min(seconds, 0.05)
    const turn = flightTurn(this.held, passed)
    if (turn.left || turn.up) this.turn(turn)
    const { hasTurned } = this
    this.hasTurned = false
    if (this.held.size === 0) return hasTurned
    const step = flightStep(this.held, passed)
    const forward = this.camera.getWorldDirection(new Vector3()).setY(0)
    if (forward.lengthSq() < 1e-6) forward.set(0, 0, -1)
    forward.normalize()
    const right = forward.clone().cross(up)
    const way = forward.multiplyScalar(step.forward).addScaledVector(right, step.right)
    way.y += step.up
    this.camera.position.add(way)
    this.controls.target.add(way)
    return hasTurned || way.lengthSq() > 0
  }

  dispose() {
    if (this.hasMouse) document.exitPointerLock()
    this.end.abort()
  }

  private takeMouse() {
    this.controls.enabled = this.hasPointer && !this.isFlying
    if (this.hasMouse) document.exitPointerLock()
    this.showCursor()
  }

  private get hasMouse() {
    return document.pointerLockElement === this.box
  }

  private captureMouse() {
    if (!this.isFlying || !this.hasPointer || this.hasMouse) return
    // Refused when asked for again too soon; the next click asks anew.
    void Promise.resolve(this.box.requestPointerLock()).catch(() => {})
  }

  private showCursor() {
    const flying = this.hasMouse ? 'none' : 'crosshair'
    const leading = this.isFlying ? flying : 'grab'
    this.box.style.cursor = this.hasPointer ? leading : ''
  }

  private look({ movementX, movementY }: MouseEvent) {
    if (!this.isFlying || !this.hasMouse) return
    this.turn({ left: -movementX * sensitivity, up: -movementY * sensitivity })
  }

  private turn({ left, up }: Turn) {
    const { quaternion, position } = this.camera
    const angles = new Euler().setFromQuaternion(quaternion, 'YXZ')
    angles.y += left
    angles.x = Math.min(Math.max(angles.x + up, -steepest), steepest)
    quaternion.setFromEuler(angles)
    this.controls.target.copy(position).add(this.camera.getWorldDirection(new Vector3()))
    this.hasTurned = true
  }

  private press(event: KeyboardEvent) {
    // Whoever flies gets the mouse back first. Else Escape would close what the set lies in, under a dead mouse.
    if (event.key === 'Escape' && this.hasMouse) {
      event.preventDefault()
      event.stopImmediatePropagation()
      document.exitPointerLock()
      return
    }
    const { target, ctrlKey, metaKey, altKey } = event
    const key = event.key.toLowerCase()
    const isFlight = this.isFlying && this.hasKeys && flightKeys.has(key) && !ctrlKey && !metaKey && !altKey
    if (!isFlight || isKeyTaken(event)) return
    if (isEditableTarget(target) || isBesidePage(target)) return
    if ((key === ' ' || key.startsWith('arrow')) && this.pressesAnother(target)) return
    event.preventDefault()
    this.held.add(key)
  }

  /** Space and arrows belong to the control that has the focus, unless it is one of the viewer's own. */
  private pressesAnother(target: EventTarget | null) {
    const control =
      target instanceof Element && target.closest('button, a, summary, [role]:not([role="dialog"])')
    return control ? !this.box.parentElement?.contains(control) : false
  }
}
