import { languageOf } from '@/cloud/artists/talk/languages'
import { type LanguageCode, languageOptions } from '@/frontend/lib/language/languages'
import { loadCatalogue } from '@/frontend/lib/language/studio-catalogues'

const textsOf = async (code: LanguageCode) =>
  code === 'en' ? Object.keys(await loadCatalogue('de')) : Object.values(await loadCatalogue(code))

type Texts = readonly (readonly [LanguageCode, string])[]
let known: Promise<Texts> | undefined
const readTexts = () =>
  Promise.all(
    languageOptions.map(async ([code]) => [code, (await textsOf(code)).join('\n').toLowerCase()] as const),
  )

/** The language that has most of these words; of several that aren't English, the one that has them more often. */
function mostUsed(words: readonly string[], known: Texts): LanguageCode | undefined {
  const patterns = words.map((word) => new RegExp(`(?<!\\p{L})${word}`, 'u'))
  const counts = known.map(([, texts]) => patterns.filter((word) => word.test(texts)).length)
  const most = Math.max(...counts)
  const best = known.filter((_, at) => counts[at] === most)
  if (best.length > 1 && best.some(([code]) => code === 'en')) return undefined
  const uses = ([, texts]: Texts[number]) => texts.split(new RegExp(words.join('|'), 'u')).length
  return best.length > 1 ? best.toSorted((one, other) => uses(other) - uses(one))[0]?.[0] : best[0]?.[0]
}

/**
 * The language of a request: that in which the Studio uses most of its words. "Lösche Milo" has none of the small words
 * by which longer texts are known.
 */
export async function languageAsked(request: string): Promise<LanguageCode> {
  const usual = languageOf(request)
  if (usual === 'ja') return usual
  known ??= readTexts()
  const texts = await known
  const words = [
    ...new Set(
      request
        .slice(0, 200)
        .toLowerCase()
        .match(/\p{L}+/gu),
    ),
  ]
  const whole = words.map((word) => `${word}(?!\\p{L})`)
  // "Zeichne" and "apague" stand nowhere, but "zeichnen" and "apagar" do.
  const begun = words.filter((word) => word.length > 4).map((word) => word.replace(/(?:(?<=g)u)?.$/u, ''))
  return mostUsed(whole, texts) ?? mostUsed(begun, texts) ?? usual
}
