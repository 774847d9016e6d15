import type { Style } from '../words/style'
import { anime, comic, ink, pencil, pixels, woodcut } from './drawn'
import { concept, oil, watercolour } from './painted'
import { film, noir, photo, vintage } from './photographed'
import type { Sheet } from './sheet'

/** How a picture gets onto its paper or film. The sheet that goes in is used up. */
export const styled: Record<Style, (sheet: Sheet) => Sheet> = {
  watercolour,
  ink,
  pencil,
  oil,
  comic,
  anime,
  noir,
  concept,
  photo,
  film,
  vintage,
  pixel: pixels,
  woodcut,
}
