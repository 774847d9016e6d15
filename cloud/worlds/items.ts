/*
 * Sets up items through the shared entity family, adding a refusal text and an empty reference
 * image.
 */
import type { Item } from '@/frontend/lib/records/entity-records'
import { entityFamily } from './entity-family'

export const items = entityFamily<Item>('item', {
  nameless: 'An item needs a name.',
  defaults: { reference_image: '' },
})
