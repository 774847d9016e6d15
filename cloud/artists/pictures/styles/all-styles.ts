import type { Style } from '../words/style'
import { anime, comic, ink, pencil, pixels, woodcut } from './drawn'
import { concept, oil, watercolour } from './painted'
import { film, noir, photo, vintage } from './photographed'
import { lightened, type Sheet } from './sheet'

/** How a picture gets onto its paper or film. The sheet that goes in is used up. */
export const styled: Record<Style, (sheet: Sheet) => Sheet> = {
  watercolour: (sheet) => watercolour(lightened(sheet)),
  ink: (sheet) => ink(lightened(sheet)),
  pencil: (sheet) => pencil(lightened(sheet)),
  oil,
  comic: (sheet) => comic(lightened(sheet)),
  anime,
  noir,
  concept,
  photo,
  film,
  vintage,
  pixel: pixels,
  woodcut: (sheet) => woodcut(lightened(sheet)),
}
