/*
 * Builds the meshes of a shape from its list of parts, each with a geometry chosen by its form and
 * set at its own offset, all in one new group. The caller's material is shared between the parts,
 * and whoever takes the group has to dispose of the geometries.
 */
import {
  BoxGeometry,
  type BufferGeometry,
  CylinderGeometry,
  DoubleSide,
  Group,
  LatheGeometry,
  type Material,
  Mesh,
  MeshStandardMaterial,
  SphereGeometry,
  Vector2,
} from 'three'
import { type LayoutShape, layoutShapes } from '@/frontend/lib/sets/building/layout-document'
import { layoutShapeParts, type ShapePart } from '@/frontend/lib/sets/building/layout-shapes'

/** Models may hold surfaces that have only one side. */
export const layoutMaterial = (color: string) => new MeshStandardMaterial({ color, side: DoubleSide })

/** A shape within its unit box. What isn't known here shows as a box. */
export function buildLayoutShape(kind: string, material: Material): Group {
  const known = layoutShapes.includes(kind as LayoutShape) ? (kind as LayoutShape) : 'box'
  const parts = layoutShapeParts[known].map((part) => {
    // A part with a colour keeps it when the object is recoloured.
    const mesh = new Mesh(geometryOf(part), part.color ? layoutMaterial(part.color) : material)
    mesh.position.set(...part.at)
    return mesh
  })
  return new Group().add(...parts)
}

function geometryOf(part: ShapePart): BufferGeometry {
  if (part.form === 'box') return new BoxGeometry(...part.size)
  if (part.form === 'turned') {
    // Each point is a distance from the upright axis and a height; the outline is turned round
    // that axis in 48 steps.
    const profile = part.profile.map((point) => new Vector2(...point))
    return new LatheGeometry(profile, 48)
  }
  return part.form === 'sphere'
    ? new SphereGeometry(part.radius, 32, 24)
    : new CylinderGeometry(part.radius, part.radius, 1, 32)
}
