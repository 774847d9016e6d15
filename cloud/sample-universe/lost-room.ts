/*
 * Describes a small room as plain shapes and two cameras, and names the files that belong to it.
 * Positions are the middles of the shapes, with the floor's upper side at 0: a wall 3.2 high
 * therefore sits at 1.6, and whoever changes a height has to move the shape by half the
 * difference. The side towards positive z has no wall, and both cameras stand just beyond the
 * floor's edge there, at 4.4 against 4, and look in.
 */
import { cameraLookingAt } from '@/frontend/lib/sets/building/atlas-camera'
import type {
  LayoutShape,
  SceneLayoutDocument,
  SceneLayoutObject,
} from '@/frontend/lib/sets/building/layout-document'
import type { Vector } from '@/frontend/lib/space/vector'

/** Files of the set that was built from the layout below: its views, the distances in them, and the set itself. */
export const lostRoom = {
  views: ['lost-room-door.webp', 'lost-room-window.webp'],
  depths: ['lost-room-door-depth.png', 'lost-room-window-depth.png'],
  set: 'lost-room.spz',
  seed: 9,
}

/**
 * Makes the id from the name, so “Back wall” becomes `back-wall`, and two objects of one name
 * would share an id. `more` is spread last and wins over the defaults: the desk gets its turn that
 * way, while the barrel keeps no rotation and the plain grey. The lantern shows how things stack:
 * 1.09 less half of 0.5 is 0.84, the top of the desk.
 */
const object = (
  name: string,
  kind: LayoutShape,
  position: Vector,
  scale: Vector,
  more: Partial<SceneLayoutObject> = {},
): SceneLayoutObject => ({
  id: name.toLowerCase().replaceAll(' ', '-'),
  name,
  kind,
  position,
  rotation: [0, 0, 0],
  scale,
  color: '#999999',
  ...more,
})

/** A room behind one of the doors of the Violet Side. */
export const lostRoomLayout: SceneLayoutDocument = {
  objects: [
    object('Floor', 'box', [0, -0.1, 0], [8, 0.2, 8], { appearance: 'Worn oak floorboards' }),
    object('Back wall', 'box', [0, 1.6, -4], [8, 3.2, 0.2], {
      appearance: 'Plaster',
      color: '#6f5a94',
      color_explicit: true,
    }),
    object('Left wall', 'box', [-4, 1.6, 0], [0.2, 3.2, 8], {
      appearance: 'Plaster',
      color: '#5f4d84',
      color_explicit: true,
    }),
    object('Right wall', 'box', [4, 1.6, 0], [0.2, 3.2, 8], {
      appearance: 'Plaster',
      color: '#5f4d84',
      color_explicit: true,
    }),
    object('Hearth', 'fireplace', [0, 0.95, -3.4], [2, 1.9, 0.9]),
    object('Bookshelf', 'shelf', [-2.8, 1.1, -3.6], [1.5, 2.2, 0.5], { appearance: 'Dark oak' }),
    object('Desk', 'workbench', [2.5, 0.42, -2.2], [1.8, 0.84, 0.9], { rotation: [0, -0.4, 0] }),
    object('Lantern', 'cylinder', [2.4, 1.09, -2.3], [0.26, 0.5, 0.26]),
    object('Barrel', 'cylinder', [-3.2, 0.45, -1.6], [0.7, 0.9, 0.7]),
    object('Rug', 'box', [0, 0.015, -1], [2.8, 0.03, 2], {
      appearance: 'Mustard wool carpet',
      color: '#b98a2f',
      color_explicit: true,
    }),
    object('Chair', 'box', [1, 0.5, -1.6], [0.7, 1, 0.7], { rotation: [0, 0.7, 0] }),
  ],
  cameras: [
    cameraLookingAt([1.6, 1.6, 4.4], [-0.2, 1, -2], 55),
    cameraLookingAt([-1.6, 1.6, 4.4], [0.2, 1, -2], 55),
  ],
  prompt: 'A room that somebody once lost, at night. Oak, plaster and a fire that nobody lit.',
}
