/*
 * Checks on two materials of a single mesh how `makeMatte` treats one with a picture and one
 * without.
 */
import { Group, Mesh, MeshPhysicalMaterial, Texture } from 'three'
import { expect, test } from 'vitest'
import { makeMatte } from './matte'

test('a model shows its own colours without gloss', () => {
  const painted = new MeshPhysicalMaterial({ color: 'red', map: new Texture(), metalness: 1, roughness: 0.1 })
  const plain = new MeshPhysicalMaterial({ color: 'red', clearcoat: 1 })
  makeMatte(new Group().add(new Mesh(undefined, [painted, plain])))
  // The picture turns the tint white, while plain red stays. Roughness rises from 0.1 to 0.75, and
  // clearcoat falls from 1 to 0.05.
  expect([painted.color.getHexString(), plain.color.getHexString()]).toEqual(['ffffff', 'ff0000'])
  expect(painted).toMatchObject({ metalness: 0, roughness: 0.75 })
  expect(plain.clearcoat).toBe(0.05)
})
