/*
 * Gives each layout shape an English label, which the inspector and shownObjectName translate when
 * they show it.
 */
import { text } from '@/frontend/lib/language/text'
import type { LayoutShape } from '@/frontend/lib/sets/building/layout-document'

export const shapeLabels: Record<LayoutShape, string> = {
  box: text('Box in space'),
  sphere: text('Sphere'),
  cylinder: text('Cylinder'),
  cauldron: text('Cauldron'),
  fireplace: text('Fireplace'),
  shelf: text('Shelf'),
  workbench: text('Workbench'),
}
