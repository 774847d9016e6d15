import { CircleX } from 'lucide-react'
import { PanelEmptyState } from '@/frontend/components/ui/panel-state'
import { isNotFound } from '@/frontend/lib/api/request-error'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useRouter } from '@/frontend/lib/navigation/navigation'
import type { UniverseOverview } from './universe-contents'

/** Stands for a universe that isn't there, or couldn't be read. */
export function UnreadUniverse({ overview: { error, refetch } }: { overview: UniverseOverview }) {
  const copy = useStudioCopy()
  const router = useRouter()
  const goBack = { label: copy('Go back'), onClick: router.back }
  const icon = <CircleX aria-hidden className="size-10" strokeWidth={1.5} />
  if (!error.universe || isNotFound(error.universe)) {
    return (
      <PanelEmptyState
        icon={icon}
        title={copy('Universe not found')}
        description={copy('It may have been deleted, or you may not have access to it.')}
        primaryAction={goBack}
      />
    )
  }
  return (
    <PanelEmptyState
      icon={icon}
      title={copy('Couldn’t load this universe')}
      description={copy(humanizeError(error.universe))}
      primaryAction={{ label: copy('Try again'), onClick: () => void refetch.universe() }}
      secondaryAction={goBack}
    />
  )
}
