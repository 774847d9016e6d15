/*
 * Turns English texts into those of one language, with the English text itself as the key of the
 * catalogue. A translator is a function that looks up the text, then puts its arguments in place
 * of the numbered placeholders; it also carries its language as a property. A text without an
 * entry is shown in English, so an incomplete catalogue still works. The English translator goes
 * the same way, with a catalogue just for the texts whose key differs from what is shown.
 */
import type { LanguageCode } from './languages'

/**
 * Maps an English text to its translation. The key has to match letter for letter, placeholders
 * included.
 */
export type StudioCopyCatalogue = Readonly<Record<string, string>>

/** Gives the text to show for an English text; `{0}`, `{1}` … stand for the arguments. */
export interface StudioCopy {
  (english: string, ...values: unknown[]): string
  /** What it translates into. Amounts are written by it too. */
  readonly language: LanguageCode
}

/**
 * The returned function keeps no state between calls, so one translator can be shared by all who
 * need its language.
 */
export function createTranslator(catalogue: StudioCopyCatalogue, language: LanguageCode = 'en'): StudioCopy {
  // Made once for each translator and used for each number: 12345 becomes "12,345" in English and
  // "12.345" in German.
  const numbers = new Intl.NumberFormat(language)
  const translate = (english: string, ...values: unknown[]) => {
    // Looks at own keys only, or the text "constructor" would find what each object inherits. An
    // empty translation is kept, because `??` replaces just null and undefined.
    const text = (Object.hasOwn(catalogue, english) ? catalogue[english] : undefined) ?? english
    // Without arguments the placeholders stay in the text as they are.
    if (values.length === 0) return text
    // One pass over the template: a value that itself contains "{1}" is not filled in again. As
    // the replacement is a function, a "$&" in a value has no special meaning either.
    return text.replace(/\{(\d+)\}/g, (placeholder, digits: string) => {
      const index = Number(digits)
      // A placeholder without an argument stays visible: "{0} × {1} px" with 1920 alone gives
      // "1,920 × {1} px".
      if (index >= values.length) return placeholder
      const value = values[index]
      // Only numbers are grouped. A year given as the number 2026 would read "2,026" in English,
      // so pass such values as strings.
      return typeof value === 'number' ? numbers.format(value) : String(value)
    })
  }
  return Object.assign(translate, { language })
}

/** Where English has one word for what other languages tell apart, a longer text asks for the right one. */
export const englishTranslator = createTranslator({
  'Short length': 'Short',
  'Primary movement': 'Primary',
  'Further movement': 'Secondary',
  'Cut this clip': 'Cut',
  'Cut these layers': 'Cut',
  'Uploaded film': 'Upload',
  'Focus on reading': 'Focus',
  'YouTube Short': 'Short',
  '{0} clip was cut': 'Cut {0} clip',
  '{0} clips were cut': 'Cut {0} clips',
  'Cropping frame': 'Frame',
  'Time on the timeline': 'Time',
  'Expand the header': 'Expand',
  'Story themes': 'Themes',
  '{0} story theme': '{0} theme',
  '{0} story themes': '{0} themes',
  'Spatial scale': 'Scale',
  'Body height': 'Height',
  'Body type of a book': 'Body type',
  'Film composition': 'Composition',
  'Set focal point': 'Set focus',
  'Advanced model': 'Advanced',
  'Active in the story': 'Active',
  'Background role': 'Background',
  'Balanced model': 'Balanced',
  'Account connections': 'Connections',
  'Source of the item': 'Source',
  'Composition item': 'Item',
  'Composition item {0}': 'Item {0}',
  'Archived chats': 'Archived',
  'Size of a model': 'Size',
  'New to the plan': 'New',
  'Free of charge': 'Free',
  'Edit number': 'Edit',
  'Removal included': 'Included',
  'Archive design': 'Archive',
  '{0} composition item': '{0} item',
  '{0} composition items': '{0} items',
  'Speech shape': 'Speech',
  'Clear fill': 'Clear',
  'Classic look': 'Classic',
  'Words of the bubble': 'Words',
  '{0} ticket still open': '{0} open',
  '{0} tickets still open': '{0} open',
  'Center the words': 'Center',
  'Fit in the frame': 'Fit',
  'Fill the frame': 'Cover',
  'Clean line': 'Clean',
  'Black weight': 'Black',
  'Edit of a film': 'Edit',
  'Export of a production': 'Export',
  'Finished production': 'Complete',
  'Finished export': 'Complete',
  'Heading in the text': 'Title',
  '{0} month ago': '{0}mo ago',
  '{0} year ago': '{0}y ago',
  'Stage of the work': 'Stage',
  'Box in space': 'Box',
  'A set you can look around': 'A model you can look around',
  'A voice of one’s own': 'Custom',
  'Layout of a set': 'Layout',
  'Operations of a run': 'Operations',
  'Stale worker': 'Stale',
  'Pinned chats': 'Pinned',
  'Pinned chat': 'Pinned',
  'Length of a text': 'Length',
  'Media asset': 'Asset',
  'Low quality': 'Low',
  'Medium quality': 'Medium',
  'High quality': 'High',
  'Add a scene panel to begin.': 'Add a panel to begin.',
  'Add scene panel': 'Add panel',
  'Delete scene panel': 'Delete panel',
  'Delete scene panel {0}': 'Delete panel {0}',
  'Scene panel {0}': 'Panel {0}',
  'Sheet panel {0}': 'Panel {0}',
  'Scene panel title': 'Panel title',
  'Scene panel {0} title': 'Panel {0} title',
  'Scene panel {0} script': 'Panel {0} script',
})
