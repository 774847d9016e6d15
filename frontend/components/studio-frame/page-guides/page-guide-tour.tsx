import { type QueryClient, useQueryClient } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useSearchParams } from '@/frontend/lib/navigation/navigation'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { matchGuidePage } from '@/frontend/lib/studio-frame/guides/guide-pages'
import type { PageGuide } from '@/frontend/lib/studio-frame/guides/page-guide'
import { shouldShowPageGuide } from '@/frontend/lib/studio-frame/guides/should-show-page-guide'
import { useStudioGuidePrefs } from '@/frontend/lib/studio-frame/guides/studio-guide-prefs'
import { wait } from '@/frontend/lib/values/wait'
import { guideTargetShown, isPageMissing } from './guide-target'
import type { OpenGuide } from './open-guide'

/** In milliseconds. Some pages go on asking or drawing for as long as they are open. */
const longestLoading = 3000

/** A guide brings along much that would keep the page itself waiting. */
async function pageIsWhole(client: QueryClient): Promise<void> {
  const end = performance.now() + longestLoading
  do await wait(100)
  while (client.isFetching() > 0 && performance.now() < end)
  await new Promise((resolve) => requestIdleCallback(resolve, { timeout: 1000 }))
}

interface PageGuideTourProps {
  pathname: string
  /** Grows whenever the person asks for the guide. */
  replayToken: number
}

/** Shows a page's guide at the first visit, and whenever the person asks for it. */
export function PageGuideTour(props: PageGuideTourProps) {
  const { data: session } = useDesktopSession()
  const userKey = session?.user.id || session?.user.email
  const { id: guideId } = matchGuidePage(props.pathname)
  return <Tour key={`${userKey} ${guideId}`} userKey={userKey} guideId={guideId} {...props} />
}

function Tour({
  userKey,
  guideId,
  pathname,
  replayToken,
}: PageGuideTourProps & { userKey: string | undefined; guideId: string }) {
  const isAuthenticated = useDesktopSession().status === 'authenticated'
  const guides = useStudioGuidePrefs()
  const { prefs, isReady } = guides
  const query = useSearchParams()
  const client = useQueryClient()
  const [opened, setOpened] = useState<{ guide: PageGuide; Guide: typeof OpenGuide }>()
  const [firstToken] = useState(replayToken)
  const decidedToken = useRef<number>(undefined)

  const decide = useEffectEvent(async () => {
    const replayRequested = replayToken !== firstToken
    // Nothing of what it explains is there, and once dismissed it would stay away from the page itself.
    if (!replayRequested && isPageMissing()) return
    const mayOpen = shouldShowPageGuide({
      guideId,
      isAuthenticated,
      replayRequested,
      guidesEnabled: prefs.enabled,
      dismissedGuideIds: prefs.dismissed_guide_ids,
      storage: localStorage,
      userKey,
    })
    if (!mayOpen) return
    if (!replayRequested) await pageIsWhole(client)
    // Asked for meanwhile, the guide is open already, or was closed again.
    if (decidedToken.current !== replayToken) return
    // Most pages open without a guide, so its texts and looks load on demand.
    const [{ guideOfPage }, { OpenGuide: Guide }] = await Promise.all([
      import('./guide-of-page'),
      import('./open-guide'),
    ])
    const guide = guideOfPage(pathname, query)
    if (guide.steps[0]) await guideTargetShown(guide.steps[0])
    if (replayRequested || !isPageMissing()) setOpened({ guide, Guide })
  })

  useEffect(() => {
    if (!isAuthenticated || !isReady || decidedToken.current === replayToken) return
    decidedToken.current = replayToken
    decide().catch((failure) => console.error('The page guide could not be loaded:', failure))
  }, [isAuthenticated, isReady, replayToken])

  // Switched off elsewhere: that is no dismissal.
  if (opened && !prefs.enabled) setOpened(undefined)
  if (!opened) return null

  const dismiss = () => {
    setOpened(undefined)
    // This device remembers it even if the service can't be reached.
    guides.dismissGuide(guideId).catch(() => {})
  }
  return <opened.Guide guide={opened.guide} onDismiss={dismiss} />
}
