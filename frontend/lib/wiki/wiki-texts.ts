/*
 * Turns the per-language copy files into lookup tables keyed by the English text, and puts
 * articles and sections into a language through them. The tables are built once, when the module
 * loads. Because the English wording itself is the key, changing a word of it detaches its
 * translations, and readers then see English until the copy files follow.
 */
import de from '@/frontend/copy/wiki-copy-de.json'
import es from '@/frontend/copy/wiki-copy-es.json'
import fr from '@/frontend/copy/wiki-copy-fr.json'
import it from '@/frontend/copy/wiki-copy-it.json'
import ja from '@/frontend/copy/wiki-copy-ja.json'
import pt from '@/frontend/copy/wiki-copy-pt.json'
import type { LanguageCode } from '@/frontend/lib/language/languages'
import { mediaHost } from '@/settings/addresses'
import type { WikiSection } from './wiki-catalogue'

/** The file names no address: a build for another service has another one. */
const fill = (text: string) => text.replace('{mediaHost}', mediaHost)

/**
 * Keys are filled as well as values, so a lookup has to bring the text with the real host in it,
 * not with the placeholder.
 */
const tableOf = (texts: object) =>
  new Map(Object.entries(texts).map(([english, translated]) => [fill(english), fill(translated as string)]))

/** What the wiki says of its articles and figures, by the English text. */
export const wikiTextTranslations: Record<LanguageCode, ReadonlyMap<string, string>> = {
  en: new Map(),
  fr: tableOf(fr),
  pt: tableOf(pt),
  es: tableOf(es),
  it: tableOf(it),
  de: tableOf(de),
  ja: tableOf(ja),
}

/**
 * Only an absent key falls back to English; an empty translation would be returned as it is.
 */
export const translateWikiText = (language: LanguageCode, english: string) =>
  wikiTextTranslations[language].get(english) ?? english

/** Also an article of the service, which may lack tags. */
export function localizeWikiArticle<
  Article extends { title: string; description: string; tags?: readonly string[] },
>(language: LanguageCode, article: Article): Article {
  // English hands back the same object, so missing tags stay missing there, while the other
  // languages turn them into an empty list.
  if (language === 'en') return article
  return {
    ...article,
    title: translateWikiText(language, article.title),
    description: translateWikiText(language, article.description),
    tags: article.tags?.map((tag) => translateWikiText(language, tag)) ?? [],
  }
}

export function localizeWikiSection(language: LanguageCode, section: WikiSection): WikiSection {
  if (language === 'en') return section
  return {
    ...section,
    label: translateWikiText(language, section.label),
    description: translateWikiText(language, section.description),
  }
}
