import { darkSchemeQuery, readStoredTheme, resolveTheme } from '@/frontend/components/ui/theme'

// Runs before anything is painted, so that nobody sees the other theme flash by.
document.documentElement.classList.add(resolveTheme(readStoredTheme(), matchMedia(darkSchemeQuery).matches))
