/*
 * Stands in for a universe with one of two panels: an error with a retry when reading it failed,
 * or a plain notice when it was not found. Both lead back through the router.
 */
import { CircleX } from 'lucide-react'
import { PanelEmptyState, PanelErrorState } from '@/frontend/components/ui/panel-state'
import { isNotFound } from '@/frontend/lib/api/request-error'
import { errorText } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useRouter } from '@/frontend/lib/navigation/navigation'
import type { UniverseOverview } from './universe-contents'

/** Stands for a universe that isn't there, or couldn't be read. */
export function UnreadUniverse({ overview: { error, refetch } }: { overview: UniverseOverview }) {
  const copy = useStudioCopy()
  const router = useRouter()
  // A not-found error falls through to the notice below, as does having no error at all, because
  // reading again would not bring the universe back.
  if (error.universe && !isNotFound(error.universe)) {
    return (
      <PanelErrorState
        message={errorText(error.universe)}
        entityLabel="universe"
        onRetry={() => void refetch.universe()}
        onGoBack={router.back}
      />
    )
  }
  return (
    <PanelEmptyState
      icon={CircleX}
      title={copy('Universe not found')}
      description={copy('It may have been deleted, or you may not have access to it.')}
      primaryAction={{ label: copy('Go back'), onClick: router.back }}
    />
  )
}
