import { type LucideIcon, Users } from 'lucide-react'
import { ItemIcon, PlaceIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { text } from '@/frontend/lib/language/text'

export interface ReferenceKind {
  type: 'character' | 'place' | 'item'
  /** Where a scene or chapter keeps them. */
  list: 'characters' | 'places' | 'items'
  /** What one of them is called. */
  name: string
  label: string
  addLabel: string
  icon: LucideIcon
}

/** What a scene or chapter refers to. */
export const referenceKinds: readonly ReferenceKind[] = [
  {
    type: 'character',
    list: 'characters',
    name: text('Character'),
    label: text('Characters'),
    addLabel: text('Add character'),
    icon: Users,
  },
  {
    type: 'place',
    list: 'places',
    name: text('Place'),
    label: text('Places'),
    addLabel: text('Add place'),
    icon: PlaceIcon,
  },
  {
    type: 'item',
    list: 'items',
    name: text('Item'),
    label: text('Items'),
    addLabel: text('Add item'),
    icon: ItemIcon,
  },
]
