import { AmbientLight, DirectionalLight, type Light } from 'three'

/** Lights what stands in a set, softly from all around. */
export function stageLights(): Light[] {
  const key = new DirectionalLight('white', 0.85)
  key.position.set(4, 8, 2)
  const fill = new DirectionalLight('white', 0.35)
  fill.position.set(-3, 4, -2)
  return [new AmbientLight('white', 0.55), key, fill]
}
