/*
 * Makes places a kind of universe entity, with a reference image.
 */
import { entityFamily } from './entity-family'

export const places = entityFamily('place', {
  nameless: 'A place needs a name.',
  defaults: { reference_image: '' },
})
