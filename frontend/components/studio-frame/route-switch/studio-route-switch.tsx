/*
 * Decides what the window shows from the address and the session. A public page comes first, then
 * the connecting screen, then sign-in, and only after these the signed-in routes within the
 * layout. Two error boundaries are nested: the inner one lets the layout stand when a page fails,
 * the outer one catches what fails around it. Both receive the path together with its search.
 */
import { Suspense, type ComponentType, type ReactNode } from 'react'
import { Navigate, Route, Routes, useLocation } from 'react-router'
import { DesktopLoginScreen } from '@/frontend/components/studio-frame/sign-in/desktop-login-screen'
import { WaitingText } from '@/frontend/components/ui/waiting-text'
import { useIsOwnWindow } from '@/frontend/lib/autosave/own-window'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { ConnectingScreen } from './connecting-screen'
import { useFocusKeeper, useHeadingFocus } from './lost-focus'
import { NotFoundView } from './not-found-view'
import { RouteErrorBoundary } from './route-error-boundary'
import { useSecondPressGuard } from './second-press'

export interface StudioRoute {
  path: string
  Screen: ComponentType
}

interface StudioRouteSwitchProps {
  /** The signed-in pages. */
  routes: StudioRoute[]
  /** Pages by their exact path that show whoever is, or isn't, signed in. */
  publicPages: Record<string, ComponentType>
  Layout: ComponentType<{ children: ReactNode }>
}

export function StudioRouteSwitch(props: StudioRouteSwitchProps) {
  const { pathname, search } = useLocation()
  return (
    // For what stands outside the pages' own boundary: the layout and the public pages.
    <RouteErrorBoundary location={pathname + search}>
      <WindowContent {...props} />
    </RouteErrorBoundary>
  )
}

function WindowContent({ routes, publicPages, Layout }: StudioRouteSwitchProps) {
  const copy = useStudioCopy()
  const { pathname, search } = useLocation()
  const { status, data: session } = useDesktopSession()
  const isOwnWindow = useIsOwnWindow(session?.userId)
  // These hooks stand above the early returns because React needs the same hooks in the same order
  // at each render. They are therefore also active on public pages and while signing in.
  useFocusKeeper()
  useSecondPressGuard()
  useHeadingFocus(pathname)

  // Looked up before the session is considered, so "/terms" shows even while the check is still
  // running.
  const PublicPage = publicPages[pathname]
  if (PublicPage) return <PublicPage />
  // This must precede the routes: a window that isn't the user's own stays on the connecting
  // screen even when the session is authenticated.
  if (status === 'loading' || !isOwnWindow) return <ConnectingScreen />
  if (status === 'unauthenticated') return <DesktopLoginScreen />

  return (
    <Layout>
      <RouteErrorBoundary location={pathname + search}>
        <Suspense fallback={<WaitingText>{copy('Opening page…')}</WaitingText>}>
          <Routes>
            <Route path="/" element={<Navigate to="/studio/universes" replace />} />
            {routes.map(({ path, Screen }) => (
              <Route key={path} path={path} element={<Screen />} />
            ))}
            <Route path="*" element={<NotFoundView />} />
          </Routes>
        </Suspense>
      </RouteErrorBoundary>
    </Layout>
  )
}
