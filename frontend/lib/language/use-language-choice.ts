/*
 * Keeps the Studio's language, with its translator and messages, in React state and remembers the
 * person's choice. Each change, whether from the stored choice, another window or the person, goes
 * through `switchTo`, which loads the language and then shows it if no later switch has begun. The
 * choice is kept by the host's `preference` if there is one, else in local storage. It is written
 * only after the language has loaded.
 */
import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { writeLocalStorage, readLocalStorage } from '../values/device-storage'
import {
  isSupportedLanguage,
  preferredLanguage,
  type LanguageCode,
  type LanguagePreference,
} from './languages'
import { loadStudioCopy } from './studio-catalogues'
import { englishMessages, type StudioMessages } from './studio-messages'
import { englishTranslator, type StudioCopy } from './translator'

const storageKey = 'tembrel.studio.language'

interface CurrentLanguage {
  language: LanguageCode
  copy: StudioCopy
  messages: StudioMessages
}

const english: CurrentLanguage = { language: 'en', copy: englishTranslator, messages: englishMessages }

async function loadLanguage(language: LanguageCode): Promise<CurrentLanguage> {
  // English needs no request, and the same object is given each time.
  if (language === 'en') return english
  // Both parts are fetched side by side and set together, so the screen never mixes the copy of
  // one language with the messages of another.
  const [copy, { translatedMessages }] = await Promise.all([
    loadStudioCopy(language),
    import('./translated-messages'),
  ])
  return { language, copy, messages: translatedMessages[language] }
}

/** Holds the current language: first English, then the stored choice, then what the person picks. */
export function useLanguageChoice(preference?: LanguagePreference) {
  const [current, setCurrent] = useState(english)
  // Counts the switches begun. It is a ref because a new count needs no render.
  const switches = useRef(0)

  /** The language switched to last wins, whatever order the catalogues arrive in. */
  const switchTo = useCallback(async (language: LanguageCode) => {
    const number = ++switches.current
    // When a load fails, the current language stays and the caller gets false.
    const loaded = await loadLanguage(language).catch(() => undefined)
    if (!loaded) return false
    if (number === switches.current) {
      // Returning the held object lets React skip the render when the language is already shown.
      setCurrent((held) => (held.language === language ? held : loaded))
    }
    // False also for a switch that was overtaken, so that `setLanguage` doesn't store it.
    return number === switches.current
  }, [])

  useEffect(() => {
    if (!preference) {
      void switchTo(supportedOr(readLocalStorage(storageKey)))
      const followOtherWindows = (event: StorageEvent) => {
        // The key is null when the whole storage was cleared; the new value is then null too, and
        // the browser's languages decide.
        if (event.key === storageKey || event.key === null) void switchTo(supportedOr(event.newValue))
      }
      window.addEventListener('storage', followOtherWindows)
      return () => window.removeEventListener('storage', followOtherWindows)
    }

    let isOver = false
    // Noted before the read, so that a switch begun while it runs can be told by a higher count.
    const asked = switches.current
    void preference
      .read()
      .catch(() => null)
      // A language picked meanwhile counts more than the stored one.
      .then((stored) => !isOver && asked === switches.current && switchTo(supportedOr(stored)))
    // A read can't be called off, so its answer is ignored once the hook is gone or has another
    // `preference`.
    return () => {
      isOver = true
    }
  }, [preference, switchTo])

  useEffect(() => {
    document.documentElement.lang = current.language
  }, [current.language])

  const setLanguage = useCallback(
    async (language: LanguageCode) => {
      if (!(await switchTo(language))) return
      // A failed write is swallowed: the language stays in use for now, though it wasn't stored.
      if (preference) await preference.write(language).catch(() => {})
      else writeLocalStorage(storageKey, language)
    },
    [preference, switchTo],
  )

  return useMemo(() => ({ ...current, setLanguage }), [current, setLanguage])
}

/**
 * Takes anything, as a stored value may be missing or name a language that isn't offered.
 */
function supportedOr(stored: unknown): LanguageCode {
  return isSupportedLanguage(stored) ? stored : preferredLanguage(navigator.languages)
}
