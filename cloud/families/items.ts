/*
 * Makes items a kind of universe entity, with a reference image.
 */
import { entityFamily } from './entity-family'

export const items = entityFamily('item', {
  nameless: 'An item needs a name.',
  defaults: { reference_image: '' },
})
