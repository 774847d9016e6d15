/*
 * Sets up places through the shared entity family, adding a refusal text and an empty reference
 * image.
 */
import type { Place } from '@/frontend/lib/records/entity-records'
import { entityFamily } from './entity-family'

export const places = entityFamily<Place>('place', {
  nameless: 'A place needs a name.',
  defaults: { reference_image: '' },
})
