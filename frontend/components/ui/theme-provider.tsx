/*
 * Holds the chosen theme, works out which one to show, and puts it on the page. The choice comes
 * from storage and changes through setTheme or through another window; the system's scheme is
 * watched alongside and decides while the choice is system.
 */
import {
  createContext,
  useContext,
  useLayoutEffect,
  useMemo,
  useState,
  useSyncExternalStore,
  type ReactNode,
} from 'react'
import {
  darkSchemeQuery,
  readStoredTheme,
  resolveTheme,
  showTheme,
  storeTheme,
  themeStorageKey,
  type ResolvedTheme,
  type Theme,
} from './theme'

interface ThemeContextValue {
  theme: Theme
  resolvedTheme: ResolvedTheme
  setTheme: (theme: Theme) => void
}

/**
 * What useTheme returns outside a provider: light, and a setter that does nothing.
 */
const ThemeContext = createContext<ThemeContextValue>({
  theme: 'system',
  resolvedTheme: 'light',
  setTheme: () => {},
})

/**
 * Kept outside the component, since React would subscribe anew whenever it is handed a different
 * function.
 */
function watchSystemScheme(onChange: () => void) {
  const scheme = matchMedia(darkSchemeQuery)
  scheme.addEventListener('change', onChange)
  return () => scheme.removeEventListener('change', onChange)
}

const systemIsDark = () => matchMedia(darkSchemeQuery).matches

export function ThemeProvider({ children }: { children: ReactNode }) {
  const [theme, setTheme] = useState(readStoredTheme)
  const resolvedTheme = resolveTheme(theme, useSyncExternalStore(watchSystemScheme, systemIsDark))

  // A layout effect runs before the browser paints, so the old colours do not flash up after a
  // change.
  useLayoutEffect(() => showTheme(resolvedTheme), [resolvedTheme])

  useLayoutEffect(() => {
    const followOtherWindows = (event: StorageEvent) => {
      // The event comes from other windows, not from the one that wrote. Its key is null when the
      // whole storage was cleared.
      if (event.key === themeStorageKey || event.key === null) setTheme(readStoredTheme())
    }
    addEventListener('storage', followOtherWindows)
    return () => removeEventListener('storage', followOtherWindows)
  }, [])

  const value = useMemo(
    () => ({
      theme,
      resolvedTheme,
      setTheme: (next: Theme) => {
        storeTheme(next)
        setTheme(next)
      },
    }),
    [theme, resolvedTheme],
  )
  return <ThemeContext value={value}>{children}</ThemeContext>
}

export function useTheme() {
  return useContext(ThemeContext)
}
