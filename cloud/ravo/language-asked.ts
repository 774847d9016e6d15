import { languageOf } from '@/cloud/artists/talk/languages'
import { type LanguageCode, languageOptions } from '@/frontend/lib/language/languages'
import { loadCatalogue } from '@/frontend/lib/language/studio-catalogues'

const textsOf = async (code: LanguageCode) =>
  code === 'en' ? Object.keys(await loadCatalogue('de')) : Object.values(await loadCatalogue(code))

let known: Promise<(readonly [LanguageCode, string])[]> | undefined
const readTexts = () =>
  Promise.all(
    languageOptions.map(async ([code]) => [code, (await textsOf(code)).join('\n').toLowerCase()] as const),
  )

/**
 * The language of a request: that in which the Studio uses most of its words. "Lösche Milo" has none of the small words
 * by which longer texts are known.
 */
export async function languageAsked(request: string): Promise<LanguageCode> {
  const usual = languageOf(request)
  if (usual === 'ja') return usual
  known ??= readTexts()
  const words = (
    request
      .slice(0, 200)
      .toLowerCase()
      .match(/\p{L}+/gu) ?? []
  ).map((word) => new RegExp(`(?<!\\p{L})${word}(?!\\p{L})`, 'u'))
  const counts = (await known).map(([, texts]) => words.filter((word) => word.test(texts)).length)
  const most = Math.max(...counts)
  const best = languageOptions.filter((_, at) => counts[at] === most)
  return best.length === 1 && best[0] ? best[0][0] : usual
}
