/*
 * Puts the field and framing keys of a plan into words that can be translated. Known keys have
 * their words in a table; others get theirs from `wordsOfKey`.
 */
import { text } from '@/frontend/lib/language/text'
import { englishTranslator } from '@/frontend/lib/language/translator'
import { wordsOfKey } from '../shots/key-words'

/**
 * Looked up by the whole key. `add_lens` therefore misses `lens` here, and only then loses its
 * `add_` on the way to `wordsOfKey`.
 */
const words: Partial<Record<string, string>> = {
  name: text('name'),
  purpose: text('purpose'),
  direction: text('direction'),
  coverage: text('coverage'),
  objective: text('objective'),
  duration: text('duration'),
  framing: text('framing'),
  camera: text('camera'),
  lens: text('lens'),
  movement: text('movement'),
  lighting: text('lighting'),
  position: text('position'),
  storyboard_membership: text('leaves this Sequence'),
}

/** A field that a plan changes, as it stands within a sentence. */
export const planFieldWord = (field: string, copy = englishTranslator): string =>
  copy(words[field] ?? wordsOfKey(field.replace(/^add_/, '')))

const framings: Partial<Record<string, string>> = {
  extreme_close_up: text('extreme close up'),
  close_up: text('close up'),
  medium_close_up: text('medium close up'),
  medium: text('medium'),
  full: text('full'),
  wide: text('wide'),
}

/**
 * Here the fallback gets the key as it is, without cutting a prefix.
 */
export const framingWords = (key: string, copy = englishTranslator): string =>
  copy(framings[key] ?? wordsOfKey(key))
