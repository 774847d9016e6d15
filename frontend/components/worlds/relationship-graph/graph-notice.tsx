/*
 * Chooses what to say over the graph from two queries, one for the entities and one for their
 * relationships. With cards on the canvas it shows at most a small panel at the bottom: a spinner
 * while the relationships load, else the errors there are, else nothing. Without cards it lays a
 * centred message over the canvas, which depends on the entities alone.
 */
import { Panel } from '@xyflow/react'
import { Share2 } from 'lucide-react'
import { canvasHintClass } from '@/frontend/components/canvas-surface/begun-link'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { ReadList } from '@/frontend/components/ui/read-list'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import { readingOf } from '@/frontend/lib/cache/reading'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import type { useUniverseOverview } from '@/frontend/lib/worlds/universes/use-universe-overview'
import type { useUniverseRelationships } from '@/frontend/lib/worlds/universes/use-universe-relationships'

interface GraphNoticeProps {
  isEmpty: boolean
  overview: Pick<ReturnType<typeof useUniverseOverview>, 'error' | 'isLoading' | 'refetch'>
  ties: Pick<ReturnType<typeof useUniverseRelationships>, 'error' | 'isLoading' | 'refetch'>
}

const lists = ['characters', 'places', 'items'] as const

/** Says why a graph is empty, or which part of it is missing. */
export function GraphNotice({ isEmpty, overview, ties }: GraphNoticeProps) {
  const copy = useStudioCopy()
  // Folds the three entity lists into one reading, so that the code below can treat them as a
  // single query.
  const entities = readingOf(overview, ...lists)

  if (!isEmpty) {
    // Loading is checked before errors, so a failed entity list is reported only once the
    // relationships have settled. The 500 ms delay with backwards fill holds the panel at the
    // first frame of its animation, and a quicker answer removes it before it moves.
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
    // The two queries can fail independently; if both do, the panel holds two notices, each tied
    // to its own query.
    if (!entities.error && !ties.error) return null
    return (
      <Panel position="bottom-center" className={canvasHintClass}>
        {entities.error ? (
          <UnreadNotice query={entities}>{copy('Some entities couldn’t be loaded.')}</UnreadNotice>
        ) : null}
        {ties.error && (
          <UnreadNotice query={ties}>{copy('The connections couldn’t be loaded.')}</UnreadNotice>
        )}
      </Panel>
    )
  }
  // This layer covers the whole canvas but lets the pointer through, so that an empty graph can
  // still be dropped on; only the message itself takes presses.
  return (
    <div className="pointer-events-none absolute inset-0 z-5 grid place-items-center">
      <ReadList
        isEmpty
        query={entities}
        waiting={copy('Loading graph…')}
        empty={
          <EmptyStateMessage
            icon={<Share2 aria-hidden />}
            title={copy('No one here yet')}
            hint={copy(
              'Add characters, places and items, then draw lines between them to say who is what to whom.',
            )}
          />
        }
        className="pointer-events-auto"
      />
    </div>
  )
}
