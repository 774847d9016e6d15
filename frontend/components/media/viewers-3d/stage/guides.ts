import {
  type BufferGeometry,
  CircleGeometry,
  DoubleSide,
  GridHelper,
  Group,
  Mesh,
  MeshBasicMaterial,
  type Object3D,
  Quaternion,
  RingGeometry,
  Shape,
  ShapeGeometry,
  SphereGeometry,
  Vector2,
  Vector3,
} from 'three'
import { type Plane, unitOr } from '@/frontend/lib/sets/stages/plane'
import { up } from '@/frontend/lib/space/rotation'
import { plus, times, type Vector } from '@/frontend/lib/space/vector'

const accent = '#a78bfa'
const gridColor = '#a3a3a3'

/** What a handle does when it is pressed. */
export type Handle = { kind: 'turn' } | { kind: 'step'; side: number; forward: number }

const handles = new WeakMap<Object3D, { handle: Handle; sign: Object3D }>()

/** The handle that a part belongs to, and what shows it. */
export const handleOf = (part: Object3D) => handles.get(part)

/** Where a guide lies on the floor, a little above it, below something that stands there. */
export function footPose(point: Vector, { normal }: Plane, footOffset = 0) {
  const above = unitOr(normal)
  return {
    position: plus(point, times(above, 0.012 - footOffset)),
    rotation: new Quaternion().setFromUnitVectors(new Vector3(...up), new Vector3(...above)),
  }
}

/** Lays a guide there, turned by a yaw. */
export function layGuide(guide: Object3D, { position, rotation }: ReturnType<typeof footPose>, yaw = 0) {
  guide.position.set(...position)
  guide.quaternion.copy(rotation).multiply(turn.setFromAxisAngle(upright, yaw))
}

const turn = new Quaternion()
const upright = new Vector3(...up)

/** Tells on which spot something stands. */
export const footRing = (): Group =>
  lying(part(new RingGeometry(0.46, 0.5, 64), 0.7), part(new CircleGeometry(0.46, 48), 0.12))

/** Four arms, each of which moves a model by a small step. */
export function moveGizmo(): Group {
  const step = 0.02
  const arms = [
    { yaw: 0, side: 0, forward: step },
    { yaw: Math.PI, side: 0, forward: -step },
    { yaw: -Math.PI / 2, side: -step, forward: 0 },
    { yaw: Math.PI / 2, side: step, forward: 0 },
  ]
  const gizmo = new Group()
  for (const { yaw, side, forward } of arms) {
    const sign = overAll(part(chevron, 0.65))
    const arm = lying(sign, target(new CircleGeometry(0.14, 16), { kind: 'step', side, forward }, sign))
    arm.position.z = 0.58
    const direction = new Group().add(arm)
    direction.rotation.y = yaw
    gizmo.add(direction)
  }
  return gizmo
}

/** An arc with a point at its end, by which a model is turned. */
export function rotateGizmo(): Group {
  const [begin, length] = [0.125 * Math.PI, 1.5 * Math.PI]
  const end = begin + length
  const sign = overAll(part(chevron, 0.65))
  const touch = target(new CircleGeometry(0.14, 16), { kind: 'turn' }, sign)
  for (const tip of [sign, touch]) {
    tip.position.set(0.58 * Math.cos(end), 0.58 * Math.sin(end), 0)
    tip.rotation.z = end + Math.PI
  }
  return lying(
    overAll(part(new RingGeometry(0.54, 0.62, 48, 1, begin, length), 0.5)),
    target(new RingGeometry(0.5, 0.68, 48, 1, begin, length), { kind: 'turn' }, sign),
    sign,
    touch,
  )
}

/** A stretch of floor, with a ring around the point from which it is measured. */
export function workFloorGrid(): Group {
  const grid = new GridHelper(10, 20, gridColor, gridColor)
  Object.assign(grid.material, { opacity: 0.12, transparent: true, depthWrite: false })
  return new Group().add(grid, lying(part(new RingGeometry(0.68, 0.72, 64), 0.3, gridColor)))
}

export const calibrationMarker = (): Mesh => overAll(part(new SphereGeometry(0.04), 1))

const chevron = new ShapeGeometry(
  new Shape([
    new Vector2(-0.12, 0.048),
    new Vector2(0, -0.1),
    new Vector2(0.12, 0.048),
    new Vector2(0.0624, 0.0264),
    new Vector2(0, -0.032),
    new Vector2(-0.0624, 0.0264),
  ]),
)

function part(shape: BufferGeometry, opacity: number, color = accent): Mesh {
  return new Mesh(
    shape,
    new MeshBasicMaterial({ color, opacity, transparent: true, depthWrite: false, side: DoubleSide }),
  )
}

/** Shapes are drawn upright. The group can still be turned and laid elsewhere. */
function lying(...parts: Object3D[]): Group {
  const shapes = new Group().add(...parts)
  shapes.rotation.x = -Math.PI / 2
  return new Group().add(shapes)
}

/** No model hides a handle. */
function overAll(mesh: Mesh): Mesh {
  Object.assign(mesh.material, { depthTest: false })
  mesh.renderOrder = 1
  return mesh
}

/** Takes the pointer for a handle that is too small to be met. */
function target(shape: BufferGeometry, handle: Handle, sign: Object3D): Mesh {
  const mesh = new Mesh(shape, new MeshBasicMaterial({ visible: false, side: DoubleSide }))
  handles.set(mesh, { handle, sign })
  return mesh
}
