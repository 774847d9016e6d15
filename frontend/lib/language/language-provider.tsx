import { createContext, useContext, type ReactNode } from 'react'
import type { LanguageCode, LanguagePreference } from './languages'
import { englishMessages, type StudioMessages } from './studio-messages'
import { englishTranslator, type StudioCopy } from './translator'
import { useLanguageChoice } from './use-language-choice'

export interface LanguageContextValue {
  language: LanguageCode
  /** Translates the Studio's English texts. */
  copy: StudioCopy
  messages: StudioMessages
  /** Switches once the language's catalogue has loaded, and saves the choice. */
  setLanguage: (language: LanguageCode) => Promise<void>
}

const LanguageContext = createContext<LanguageContextValue>({
  language: 'en',
  copy: englishTranslator,
  messages: englishMessages,
  setLanguage: () => Promise.resolve(),
})

/** `preference` keeps the choice outside the page; without it the page's own storage does. */
export function LanguageProvider({
  preference,
  children,
}: {
  preference?: LanguagePreference
  children: ReactNode
}) {
  return <LanguageContext value={useLanguageChoice(preference)}>{children}</LanguageContext>
}

export function useLanguage() {
  return useContext(LanguageContext)
}

export function useStudioCopy() {
  return useContext(LanguageContext).copy
}
