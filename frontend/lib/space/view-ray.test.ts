/*
 * Compares the rays of plain views with those of a three.js camera set up alike, then follows one
 * ray back to its pixel.
 */
import { PerspectiveCamera, Raycaster, Vector2 } from 'three'
import { expect, test } from 'vitest'
import { plus, times, unit } from './vector'
import { pixelShowing, rayThrough } from './view-ray'

test('a point of a picture shows what the camera of the 3D engine shows there', () => {
  const camera = new PerspectiveCamera(40, 800 / 600, 0.1, 100)
  camera.position.set(3, 4, 5)
  camera.lookAt(0, 1, -2)
  // Nothing is rendered here, so the matrix that the raycaster reads has to be brought up to date
  // by hand.
  camera.updateMatrixWorld()
  const caster = new Raycaster()
  // Pixel (200, 450) becomes (−0.5, −0.5), as y points up in these coordinates.
  caster.setFromCamera(new Vector2((200 / 800) * 2 - 1, 1 - (450 / 600) * 2), camera)
  const view = { position: [3, 4, 5], target: [0, 1, -2], fov: 40, width: 800, height: 600 } as const
  const { direction } = rayThrough(view, { x: 200, y: 450 })
  expect(unit(direction)).toEqual(caster.ray.direction.toArray().map((value) => expect.closeTo(value, 6)))

  const along = (distance: number) => plus(view.position, times(unit(direction), distance))
  expect(pixelShowing(view, along(7))).toEqual({ x: expect.closeTo(200), y: expect.closeTo(450) })
  expect(pixelShowing(view, along(-7))).toBeUndefined()
})
