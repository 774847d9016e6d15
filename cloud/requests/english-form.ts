import { languageOf } from '@/cloud/artists/talk/languages'
import { languageOptions } from '@/frontend/lib/language/languages'
import { loadStudioCopy } from '@/frontend/lib/language/studio-catalogues'
import type { StudioCopy } from '@/frontend/lib/language/translator'

/** People leave out the question mark, and keyboards write other quotes. */
const plain = (text: string) =>
  text
    .toLowerCase()
    .replaceAll('’', "'")
    .replace(/[\s.?!？。]+$/u, '')
    .trim()

/**
 * Finds how a suggestion reads in English. The panel offers it in the language of the person, who sends it as it stands.
 * All other texts stay as they are.
 */
export function createEnglishForm(suggestions: readonly string[]): (text: string) => Promise<string> {
  const inEnglish = new Map(suggestions.map((english) => [plain(english), english]))
  const readSuggestions = (languages: readonly StudioCopy[]) =>
    new Map(suggestions.flatMap((english) => languages.map((copy) => [plain(copy(english)), english])))
  let inOthers: Promise<ReadonlyMap<string, string>> | undefined

  return async (text) => {
    const english = inEnglish.get(plain(text))
    if (english || text.length > 200 || languageOf(text) === 'en') return english ?? text
    inOthers ??= Promise.all(languageOptions.map(([code]) => loadStudioCopy(code))).then(readSuggestions)
    return (await inOthers).get(plain(text)) ?? text
  }
}
