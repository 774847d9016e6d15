/*
 * Shows one alert for all lists of a universe that could not be read, with one button to retry
 * them.
 */
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { universeLists, type UniverseOverview } from './universe-contents'

/** Says that some of what a universe holds is missing from the page. */
export function UnreadLists({ overview: { error, refetch } }: { overview: UniverseOverview }) {
  const copy = useStudioCopy()
  // Retry goes through this selection only, so lists that were read are not requested again. Each
  // request starts without waiting for the one before.
  const unread = universeLists.filter((list) => error[list])
  if (unread.length === 0) return null
  return (
    <div role="alert" className="flex items-center gap-3">
      <StatusDot tone="attention" label={copy('Some of this couldn’t load.')} />
      <StudioButton size="sm" onClick={() => unread.forEach((list) => void refetch[list]())}>
        {copy('Retry')}
      </StudioButton>
    </div>
  )
}
