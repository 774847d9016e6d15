import { NotFoundView } from '@/frontend/components/studio-frame/route-switch/not-found-view'
import { DesktopWikiArticle } from '@/frontend/components/wiki/desktop-wiki-article'
import { useParams } from '@/frontend/lib/navigation/navigation'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'

export function WikiArticleRoute() {
  const { slug } = useParams()
  const { data: session } = useDesktopSession()
  if (!slug || !session) return <NotFoundView />
  return (
    <div className="min-h-0 grow overflow-y-auto">
      <DesktopWikiArticle key={slug} slug={slug} userId={session.userId} />
    </div>
  )
}
