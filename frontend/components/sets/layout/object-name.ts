import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { layoutShapes } from '@/frontend/lib/sets/building/layout-document'
import { shapeLabels } from './shape-labels'

const partsOfRooms = [text('Floor'), text('Wall'), text('Back wall'), text('Left wall'), text('Right wall')]

/**
 * An object's name as people read it. The names that objects begin with are stored in English: by them, other
 * clients find a room's floor, and the service what nobody has named yet.
 */
export function shownObjectName(name: string, copy: StudioCopy): string {
  if (partsOfRooms.includes(name)) return copy(name)
  const [, word, number] = /^([A-Z][a-z]+) (\d+)$/.exec(name) ?? []
  const shape = layoutShapes.find((shape) => shape === word?.toLowerCase())
  return shape ? `${copy(shapeLabels[shape])} ${number}` : name
}
