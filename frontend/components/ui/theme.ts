import { writeLocalStorage, readLocalStorage } from '@/frontend/lib/values/device-storage'

export type Theme = 'light' | 'dark' | 'system'
export type ResolvedTheme = Exclude<Theme, 'system'>

export const themeStorageKey = 'tembrel-theme'

export const darkSchemeQuery = '(prefers-color-scheme: dark)'

/** The person's own choice, else the system's scheme. */
export function readStoredTheme(): Theme {
  const stored = readLocalStorage(themeStorageKey)
  return stored === 'light' || stored === 'dark' ? stored : 'system'
}

export function storeTheme(theme: Theme) {
  writeLocalStorage(themeStorageKey, theme)
}

export function resolveTheme(theme: Theme, systemIsDark: boolean): ResolvedTheme {
  if (theme === 'system') return systemIsDark ? 'dark' : 'light'
  return theme
}

/**
 * Shows a theme at once. Colour transitions are held back meanwhile: otherwise every control would fade
 * at its own pace.
 */
export function showTheme(theme: ResolvedTheme) {
  const root = document.documentElement
  if (root.classList.contains(theme)) return
  root.setAttribute('data-theme-changing', '')
  root.classList.remove('light', 'dark')
  root.classList.add(theme)
  // The frame after next: the new colours have been drawn by then.
  requestAnimationFrame(() => requestAnimationFrame(() => root.removeAttribute('data-theme-changing')))
}
