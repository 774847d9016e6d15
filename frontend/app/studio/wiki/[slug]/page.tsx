/*
 * Shows one wiki article in the wiki's frame, or the not-found view when there is nothing to show
 * it with.
 */
import { NotFoundView } from '@/frontend/components/studio-frame/route-switch/not-found-view'
import { DesktopWikiArticle } from '@/frontend/components/wiki/desktop-wiki-article'
import { WikiRouteFrame } from '@/frontend/components/wiki/wiki-route-frame'
import { useParams } from '@/frontend/lib/navigation/navigation'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'

export function WikiArticleRoute() {
  const { slug } = useParams()
  const { data: session } = useDesktopSession()
  // Needs both a slug and a session, since the article takes the user's id from the session
  // without a fallback.
  if (!slug || !session) return <NotFoundView />
  return (
    // A new frame for each article: nothing of the last one stays open.
    <WikiRouteFrame key={slug} includeAdmin={session.isAdmin === true}>
      <DesktopWikiArticle slug={slug} userId={session.userId} />
    </WikiRouteFrame>
  )
}
