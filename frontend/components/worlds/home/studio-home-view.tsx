/*
 * Decides what the studio home shows for the state of its request: an error with a retry, the
 * placeholder, or the hero above the rows of cards. It loads nothing itself. A failure without
 * data must be checked before the placeholder, which would otherwise hide it.
 */
import { StudioErrorState } from '@/frontend/components/ui/error-state'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { PosterRail } from '@/frontend/components/worlds/entity-chrome/poster-rail'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { StudioHome } from '@/frontend/lib/worlds/universes/studio-home'
import { HomeHero } from './home-hero'
import { homeColumn } from './home-layout'
import { homeRails } from './home-rails'
import { StudioHomeLoadingState } from './studio-home-loading-state'

interface StudioHomeViewProps {
  data: StudioHome | undefined
  error: unknown
  isLoading: boolean
  onRetry: () => void
}

export function StudioHomeView({ data: feed, error, isLoading, onRetry }: StudioHomeViewProps) {
  const copy = useStudioCopy()
  // A page that could not be refreshed still serves.
  if (error && !feed) {
    return <StudioErrorState message={copy('Could not load the studio home.')} onRetry={onRetry} />
  }
  if (isLoading || !feed) return <StudioHomeLoadingState />
  // The dot covers a failed refresh and errors reported within the feed. `index` counts the rows
  // left after empty ones are dropped, so the topmost visible row gets the priority pictures.
  return (
    <div className={homeColumn}>
      {(error || (feed.errors ?? []).length > 0) && (
        <StatusDot tone="attention" label={copy('Some of this couldn’t load.')} className="-mb-6 self-end" />
      )}
      <HomeHero feed={feed} />
      {homeRails(feed, copy).map(({ key, ...rail }, index) => (
        <PosterRail key={key} {...rail} priorityCount={index === 0 ? 4 : 0} emptyLabel="" />
      ))}
    </div>
  )
}
