import { type Material, Mesh, MeshPhysicalMaterial, MeshStandardMaterial, type Object3D } from 'three'

/** Models come with the most different materials. Lit alike, each shows its shape and colours. */
export function makeMatte(model: Object3D) {
  model.traverse((part) => {
    if (part instanceof Mesh) for (const material of materialsOf(part)) soften(material)
  })
}

export const materialsOf = ({ material }: Mesh): Material[] =>
  Array.isArray(material) ? material : [material]

function soften(material: Material) {
  // What is drawn without light has no gloss.
  if (!(material instanceof MeshStandardMaterial)) return
  // A model without a picture on it keeps the colour that it was given.
  if (material.map) material.color.set('white')
  Object.assign(material, { metalnessMap: null, roughnessMap: null, metalness: 0 })
  material.roughness = Math.max(material.roughness, 0.75)
  if (material instanceof MeshPhysicalMaterial) material.clearcoat = Math.min(material.clearcoat, 0.05)
}
