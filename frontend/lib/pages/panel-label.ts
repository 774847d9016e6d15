import { text } from '../language/text'
import type { LayerOf } from './page'
import { pictureAddress } from './picture-frame'

/** What an empty panel says of itself, and whether that is to be translated; nothing if it keeps silent. */
export function panelLabel({
  settings,
}: LayerOf<'placeholder'>): { words: string; isOurs: boolean } | undefined {
  if (pictureAddress(settings) || settings.hideLabelWhenReadonly) return undefined
  const { label, text: written, bookArtPlaceholder } = settings
  const given = [bookArtPlaceholder ? undefined : written, label].find(isFilled)
  if (given !== undefined) return { words: given, isOurs: false }
  return { words: bookArtPlaceholder ? text('Add an illustration') : text('Drop image'), isOurs: true }
}

const isFilled = (value: unknown): value is string => typeof value === 'string' && value.trim() !== ''
