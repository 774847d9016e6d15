/*
 * Shows the wiki's index in its frame, giving both the same admin flag so they agree on what to
 * include.
 */
import { WikiIndex } from '@/frontend/components/wiki/wiki-index'
import { WikiRouteFrame } from '@/frontend/components/wiki/wiki-route-frame'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'

export function WikiIndexRoute() {
  const includeAdmin = useDesktopSession().data?.isAdmin === true
  return (
    <WikiRouteFrame includeAdmin={includeAdmin}>
      <WikiIndex includeAdmin={includeAdmin} />
    </WikiRouteFrame>
  )
}
