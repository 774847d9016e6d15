import { isPageGuideDismissedLocally, type GuideStorage } from './page-guide-dismissals'

export interface PageGuideRequest {
  guideId: string
  isAuthenticated: boolean
  /** The person asked for it, so it opens although they have seen it. */
  replayRequested?: boolean
  guidesEnabled?: boolean
  /** What the service knows from all of the person's devices. */
  dismissedGuideIds?: readonly string[]
  storage?: GuideStorage
  userKey?: string | null
}

export function shouldShowPageGuide({
  guideId,
  isAuthenticated,
  replayRequested = false,
  guidesEnabled = true,
  dismissedGuideIds = [],
  storage,
  userKey,
}: PageGuideRequest): boolean {
  if (!isAuthenticated || !guidesEnabled) return false
  if (replayRequested) return true
  return !dismissedGuideIds.includes(guideId) && !isPageGuideDismissedLocally(storage, userKey, guideId)
}
