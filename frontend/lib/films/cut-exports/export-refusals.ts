import { text } from '@/frontend/lib/language/text'

/** Why the service makes no film, where only its own words tell people what to do. */
export const exportRefusals = {
  stillPicture: text('Still pictures can’t be exported as clips. Replace them with videos.'),
  changedCut: text('The Cut has changed since its price was shown. Check the price again.'),
  changedPrice: text('The price of this export has changed. Check it again.'),
  impossibleFilm: text('No film can be made in this size, frame rate or length.'),
  stopped: text('The export was stopped.'),
}
