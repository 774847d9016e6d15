/*
 * Maps the codes of a refused composition seed to sentences for the reader.
 */
import { text } from '@/frontend/lib/language/text'

const sentences: Readonly<Record<string, string | undefined>> = {
  storyboard_not_approved: text('The Storyboards are not approved yet.'),
  storyboard_not_canonical: text('These Storyboards are not on the canonical Shot pipeline yet.'),
  storyboard_selection_required: text('A Scene has several eligible Storyboards. Choose one first.'),
  source_not_found: text('There is no Storyboard to create a composition from.'),
}

/** Why no composition could be made, in English. */
export function compositionSeedErrorMessage(code: string | undefined, fallback: string): string {
  // A missing code, or one that the table doesn't hold, gives the caller's fallback, so new codes
  // need no change here to stay readable.
  return sentences[code ?? ''] ?? fallback
}
