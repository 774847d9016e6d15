import { text } from '@/frontend/lib/language/text'
import type { LayerOf, Point } from '@/frontend/lib/records/page'
import { resolveCornerPoints } from './frame-outline'
import { emptyFrame } from './ornaments'
import { pictureAddress } from './picture-frame'

/**
 * What an empty panel says of itself, and whether that is to be translated; nothing if it keeps silent. Some speak only
 * to who can fill them.
 */
export function panelLabel(
  { settings }: LayerOf<'placeholder'>,
  isEditable = false,
): { words: string; isOurs: boolean } | undefined {
  if (pictureAddress(settings) || (settings.hideLabelWhenReadonly && !isEditable)) return undefined
  const { label, text: written, bookArtPlaceholder } = settings
  const given = [bookArtPlaceholder ? undefined : written, label].find(isFilled)
  // What a book design asks for is stored in English.
  if (given !== undefined) return { words: given, isOurs: bookArtPlaceholder === true }
  return { words: bookArtPlaceholder ? emptyFrame : text('Drop image'), isOurs: true }
}

/** Where it stands, in fractions of the panel's box: slanted panels share much of theirs with others. */
export function panelMiddle({ settings }: LayerOf<'placeholder'>): Point {
  const corners = resolveCornerPoints(settings)
  const middle = (side: 'x' | 'y') => corners.reduce((sum, corner) => sum + corner[side], 0) / corners.length
  return { x: middle('x'), y: middle('y') }
}

const isFilled = (value: unknown): value is string => typeof value === 'string' && value.trim() !== ''
