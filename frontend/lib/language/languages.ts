export const languageNames = {
  en: 'English',
  fr: 'Français',
  pt: 'Português',
  es: 'Español',
  it: 'Italiano',
  de: 'Deutsch',
  ja: '日本語',
} as const

export type LanguageCode = keyof typeof languageNames

/** Where the host keeps the language that a person has chosen. */
export interface LanguagePreference {
  read(): Promise<LanguageCode | null>
  write(language: LanguageCode): Promise<void>
}

/** Pairs of code and name, in the order of language menus. */
export const languageOptions = Object.entries(languageNames) as [LanguageCode, string][]

export function isSupportedLanguage(code: unknown): code is LanguageCode {
  return typeof code === 'string' && Object.hasOwn(languageNames, code)
}

/** A label as it stands within a sentence. German nouns keep their capital, and so do names such as "ISO". */
export function labelWithinSentence(label: string, language: LanguageCode) {
  if (language === 'de') return label
  return label.replaceAll(/\S+/g, (word) =>
    /^[\p{Lu}\d]{2,}$/u.test(word) ? word : word.toLocaleLowerCase(language),
  )
}

/** The first of a browser's preferred languages that the Studio speaks. */
export function preferredLanguage(preferred: readonly string[]): LanguageCode {
  return preferred.map((tag) => tag.toLowerCase().split('-')[0]).find(isSupportedLanguage) ?? 'en'
}
