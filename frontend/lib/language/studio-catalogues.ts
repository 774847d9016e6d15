import type { LanguageCode } from './languages'
import { createTranslator, englishTranslator, type StudioCopy, type StudioCopyCatalogue } from './translator'

type CatalogueModule = { default: StudioCopyCatalogue }

/** One module for each language, fetched when the language is first needed. */
const catalogues: Record<Exclude<LanguageCode, 'en'>, () => Promise<CatalogueModule>> = {
  fr: () => import('@/frontend/copy/studio-copy-fr.json'),
  pt: () => import('@/frontend/copy/studio-copy-pt.json'),
  es: () => import('@/frontend/copy/studio-copy-es.json'),
  it: () => import('@/frontend/copy/studio-copy-it.json'),
  de: () => import('@/frontend/copy/studio-copy-de.json'),
  ja: () => import('@/frontend/copy/studio-copy-ja.json'),
}

/** All that the Studio says in a language, by its English texts. */
export const loadCatalogue = async (language: keyof typeof catalogues): Promise<StudioCopyCatalogue> =>
  (await catalogues[language]()).default

const loads = new Map<LanguageCode, Promise<StudioCopy>>()

/** Loads a language's translator once; a failed load is forgotten, so that the next request tries again. */
export function loadStudioCopy(language: LanguageCode): Promise<StudioCopy> {
  if (language === 'en') return Promise.resolve(englishTranslator)
  const known = loads.get(language)
  if (known) return known

  const load = catalogues[language]()
    .then((module) => createTranslator(module.default, language))
    .catch((failure: unknown) => {
      loads.delete(language)
      throw failure
    })
  loads.set(language, load)
  return load
}
