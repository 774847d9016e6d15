/*
 * Starts the Studio in the browser: renders the router, the providers and the route switch into
 * the root element, then begins to fetch often opened screens in the background. The public pages
 * and the layout go to the switch as lazy screens, each with a dynamic import of its module.
 */
import { createRoot } from 'react-dom/client'
import { BrowserRouter } from 'react-router'
import { StudioRouteSwitch } from '@/frontend/components/studio-frame/route-switch/studio-route-switch'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { text } from '@/frontend/lib/language/text'
import { fetchAhead } from './fetch-ahead'
import { studioRoutes } from './routes'
import { StudioProviders } from './studio-providers'
import '@/frontend/components/ui/theme.css'

const publicPages = {
  '/privacy': lazyScreen(
    () => import('@/frontend/components/account/public-pages/privacy-page'),
    'PrivacyPage',
  ),
  '/terms': lazyScreen(() => import('@/frontend/components/account/public-pages/terms-page'), 'TermsPage'),
  '/support': lazyScreen(
    () => import('@/frontend/components/account/public-pages/public-support-page'),
    'PublicSupportPage',
  ),
}

const Layout = lazyScreen(
  () => import('@/frontend/components/studio-frame/studio-layout/studio-layout'),
  'StudioLayout',
  text('Opening workspace…'),
)

const root = document.getElementById('root')
if (!root) throw new Error('The page has no element with the id "root".')

createRoot(root).render(
  <BrowserRouter>
    <StudioProviders languagePreference={window.tembrelLanguage}>
      <StudioRouteSwitch routes={studioRoutes} publicPages={publicPages} Layout={Layout} />
    </StudioProviders>
  </BrowserRouter>,
)
// Not awaited, as it pauses until the page is at rest before each import. A screen that fails to
// load here is passed over.
void fetchAhead()
