/*
 * Tells the reader what a relationship graph lacks: the entities, the lines between them, or both.
 * The parent passes in the state of two requests and whether there is anything to draw. `isEmpty`
 * then picks between two layouts: a small panel at the bottom while cards are on show, or a
 * message across the whole canvas when there are none. Retries go back through the `refetch`
 * functions of those same requests, so nothing is kept here.
 */
import { Panel } from '@xyflow/react'
import { Share2 } from 'lucide-react'
import { ConnectionsFailure } from '@/frontend/components/entity-pages/connections-failure'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { cn } from '@/frontend/lib/styling/cn'
import type { useUniverseOverview } from '@/frontend/lib/universes/use-universe-overview'
import type { useUniverseRelationships } from '@/frontend/lib/universes/use-universe-relationships'
import { canvasHintClass } from './begun-relationship'

interface GraphNoticeProps {
  /**
   * Decided by the parent. It isn't derived from the requests here, so an empty graph may still be
   * loading or have failed.
   */
  isEmpty: boolean
  overview: Pick<ReturnType<typeof useUniverseOverview>, 'error' | 'isLoading' | 'refetch'>
  ties: Pick<ReturnType<typeof useUniverseRelationships>, 'error' | 'isLoading' | 'refetch'>
}

/**
 * These names index `error`, `isLoading` and `refetch` alike, and their order decides whose error
 * is told first.
 */
const lists = ['characters', 'places', 'items'] as const

/** Says why a graph is empty, or which part of it is missing. */
export function GraphNotice({ isEmpty, overview: { error, isLoading, refetch }, ties }: GraphNoticeProps) {
  const copy = useStudioCopy()
  // With places and items failed this is ['places', 'items']: the full-size message gives the
  // reason for places, yet its retry fetches both again.
  const failed = lists.filter((list) => error[list])
  const retry = () => failed.forEach((list) => void refetch[list]())

  // While the lines load, failed lists wait unmentioned; afterwards both failures can stand in one
  // panel, each with its own retry.
  if (!isEmpty) {
    if (ties.isLoading) {
      return (
        // Usually the lines are there before anybody misses them.
        <Panel
          position="bottom-center"
          className={cn(
            canvasHintClass,
            'animate-ws-arrive [animation-delay:500ms] [animation-fill-mode:backwards]',
          )}
        >
          <LabeledSpinner size="sm" text={copy('Loading connections…')} />
        </Panel>
      )
    }
    if (failed.length === 0 && !ties.error) return null
    return (
      <Panel position="bottom-center" className={canvasHintClass}>
        {failed.length > 0 && (
          <ConnectionsFailure sentence={text('Some entities couldn’t be loaded.')} onRetry={retry} />
        )}
        {ties.error && <ConnectionsFailure onRetry={ties.refetch} />}
      </Panel>
    )
  }
  // A failure goes before loading, so one failed list shows at once while others are still on
  // their way. The layer lets the pointer through to the canvas, and the error block takes it back
  // for its retry button.
  return (
    <div className="pointer-events-none absolute inset-0 z-5 grid place-items-center">
      {failed[0] ? (
        <ErrorStateBlock
          className="pointer-events-auto"
          reason={copy(humanizeError(error[failed[0]]))}
          onRetry={retry}
        />
      ) : lists.some((list) => isLoading[list]) ? (
        <LabeledSpinner text={copy('Loading graph…')} />
      ) : (
        <EmptyStateMessage
          icon={<Share2 aria-hidden />}
          title={copy('No one here yet')}
          hint={copy(
            'Add characters, places and items, then draw lines between them to say who is what to whom.',
          )}
        />
      )}
    </div>
  )
}
