import { Share2 } from 'lucide-react'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { useUniverseOverview } from '@/frontend/lib/universes/use-universe-overview'

/** Stands in the middle of a canvas without cards. */
export function GraphNotice({
  error,
  refetch,
}: Pick<ReturnType<typeof useUniverseOverview>, 'error' | 'refetch'>) {
  const copy = useStudioCopy()
  const parts = ['characters', 'places', 'items'] as const
  const failed = parts.filter((part) => error[part])
  if (failed[0]) {
    return (
      <ErrorStateBlock
        className="pointer-events-auto"
        reason={copy(humanizeError(error[failed[0]]))}
        onRetry={() => failed.forEach((part) => void refetch[part]())}
      />
    )
  }
  return (
    <EmptyStateMessage
      icon={<Share2 aria-hidden />}
      title={copy('No one here yet')}
      hint={copy(
        'Add characters, places and items, then draw lines between them to say who is what to whom.',
      )}
    />
  )
}
