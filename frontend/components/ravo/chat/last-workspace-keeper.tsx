import { useEffect } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { usePathname } from '@/frontend/lib/navigation/navigation'
import { saveLastWorkspaceHint } from '@/frontend/lib/ravo/chat/last-workspace'
import { routeToAgentContext } from '@/frontend/lib/ravo/chat/route-context'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { useRavoPanelContext } from './use-panel-context'

/** Remembers what a person looks at, for when they go on to Ravo's own page. */
export function LastWorkspaceKeeper() {
  const copy = useStudioCopy()
  const userId = useDesktopSession().data?.user.id
  const pathname = usePathname()
  const { subject, preamble, suggestions } = useRavoPanelContext()
  // A text, so that only what reads differently is stored anew.
  const asked = JSON.stringify(suggestions.map((suggestion) => copy(suggestion)))
  useEffect(() => {
    if (!userId) return
    const universeId = routeToAgentContext(pathname)?.universeId
    const hint = { pathname, subject, preamble, suggestions: JSON.parse(asked) as string[] }
    saveLastWorkspaceHint(userId, { ...hint, ...(universeId && { universeId }) })
  }, [userId, pathname, subject, preamble, asked])
  return null
}
