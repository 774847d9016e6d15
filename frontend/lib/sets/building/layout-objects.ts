/*
 * Makes the starting contents of a layout: its default cameras, single shapes, models, walls and
 * whole rooms. Each object passes through one builder, which gives it a fresh id, no turn and the
 * plain colour. The ground lies at height 0, and since positions are centres, a box of height 1
 * stands at 0.5.
 */
import type { Vector } from '@/frontend/lib/space/vector'
import { sameValue } from '@/frontend/lib/values/document-values'
import { type AtlasCamera, cameraLookingAt } from './atlas-camera'
import {
  type LayoutShape,
  plainColor,
  type SceneLayoutDocument,
  type SceneLayoutObject,
} from './layout-document'

export const layoutFov = 55

const camerasAt = (target: Vector, ...positions: Vector[]): AtlasCamera[] =>
  positions.map((position) => cameraLookingAt(position, target, layoutFov))

/**
 * These positions also serve as the mark of untouched cameras in `camerasForRoom`, so changing
 * them makes stored layouts with the earlier ones count as placed.
 */
const newCameras = () => camerasAt([0, 1, 0], [7, 5, 9], [5, 5, 9])

export const newSceneLayoutDocument = (): SceneLayoutDocument => ({
  objects: [],
  cameras: newCameras(),
  prompt: '',
})

/** Where nobody has placed the cameras yet, they enter the room: its walls would hide what is in it. */
export const camerasForRoom = (cameras: AtlasCamera[]): AtlasCamera[] =>
  sameValue(cameras, newCameras()) ? camerasAt([0, 1.2, -2], [2.5, 2.4, 4.6], [0.5, 2.4, 4.6]) : cameras

const newObject = (
  name: string,
  position: Vector,
  scale: Vector,
  kind: SceneLayoutObject['kind'] = 'box',
): SceneLayoutObject => ({
  id: crypto.randomUUID(),
  name,
  kind,
  position,
  rotation: [0, 0, 0],
  scale,
  color: plainColor,
})

/** `number` tells it from the objects that are there already. */
export const newShape = (kind: LayoutShape, number: number): SceneLayoutObject =>
  newObject(`${kind.charAt(0).toUpperCase()}${kind.slice(1)} ${number}`, [0, 0.5, 0], [1, 1, 1], kind)

export const newModel = (name: string, url: string): SceneLayoutObject => ({
  ...newObject(name, [0, 0, 0], [1, 1, 1], 'model'),
  url,
})

export const newWall = () => newObject('Wall', [0, 1.5, 0], [4, 3, 0.2])

/**
 * A floor is recognised by this exact name alone; once renamed, the next room brings another.
 */
const floorName = 'Floor'

/**
 * The side towards positive z stays open. `hasRoomForRoom` reserves four places, so a fifth object
 * here needs a change there too.
 */
export const buildRoomObjects = (withFloor: boolean): SceneLayoutObject[] => [
  ...(withFloor ? [newObject(floorName, [0, -0.1, 0], [10, 0.2, 10])] : []),
  newObject('Back wall', [0, 2, -5], [10, 4, 0.2]),
  newObject('Left wall', [-5, 2, 0], [0.2, 4, 10]),
  newObject('Right wall', [5, 2, 0], [0.2, 4, 10]),
]

export const hasFloor = ({ objects }: SceneLayoutDocument): boolean =>
  objects.some(({ name }) => name === floorName)
