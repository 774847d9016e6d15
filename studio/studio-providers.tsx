/*
 * Wraps the Studio in the contexts its screens share and installs the listeners that hold for the
 * whole page. The toast host stands beside the children, inside the same theme, language and
 * tooltip contexts.
 */
import { QueryClientProvider } from '@tanstack/react-query'
import type { ReactNode } from 'react'
import { ThemeProvider } from '@/frontend/components/ui/theme-provider'
import { ToastHost } from '@/frontend/components/ui/toast'
import { TooltipProvider } from '@/frontend/components/ui/tooltip'
import { QueryCacheBinder } from '@/frontend/lib/cache/query-cache-binder'
import { queryClient } from '@/frontend/lib/cache/query-client'
import { LanguageProvider } from '@/frontend/lib/language/language-provider'
import type { LanguagePreference } from '@/frontend/lib/language/languages'
import { DesktopSessionProvider } from '@/frontend/lib/session/desktop-session'
import { usePointerFocusMarker } from './pointer-focus'
import { useSoughtPictures } from './sought-pictures'
import { useStrayDropGuard } from './stray-drops'

interface StudioProvidersProps {
  /** Where the host keeps the interface language. Without it the page's own storage does. */
  languagePreference?: LanguagePreference
  children: ReactNode
}

export function StudioProviders({ languagePreference, children }: StudioProvidersProps) {
  // These three hooks add capture listeners on mount and remove them on unmount, so they work for
  // as long as the providers stand.
  usePointerFocusMarker()
  useStrayDropGuard()
  useSoughtPictures()
  // The query client is the same instance that fetchAhead watches. With another one here,
  // fetchAhead would no longer notice running queries.
  return (
    <DesktopSessionProvider>
      <QueryClientProvider client={queryClient}>
        <ThemeProvider>
          <LanguageProvider preference={languagePreference}>
            <TooltipProvider>
              <QueryCacheBinder>{children}</QueryCacheBinder>
              <ToastHost />
            </TooltipProvider>
          </LanguageProvider>
        </ThemeProvider>
      </QueryClientProvider>
    </DesktopSessionProvider>
  )
}
