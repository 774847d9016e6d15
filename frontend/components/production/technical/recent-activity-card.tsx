/*
 * Takes the last five entries of a run's events and lists them in reverse, so of eight events it
 * shows 8, 7, 6, 5, 4. Nothing here sorts by created_at: the order of the list decides what counts
 * as recent. Both slice and toReversed return new arrays, so the array that was read stays as it
 * is. An event without a message is told by its type.
 */
import { ReadList } from '@/frontend/components/ui/read-list'
import type { Reading } from '@/frontend/lib/cache/reading'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { inWords, momentLabel } from '@/frontend/lib/production/production-labels'
import type { ProductionRunEvent } from '@/frontend/lib/production/run-activity'
import { Panel } from './panel'

/** The last things that a run did. */
export function RecentActivityCard({ events }: { events: Reading & { data?: ProductionRunEvent[] } }) {
  const copy = useStudioCopy()
  return (
    <Panel title={copy('Recent activity')}>
      <ReadList query={events} room="lines" empty="No events yet.">
        <ul className="space-y-2 text-ui-13">
          {events.data
            ?.slice(-5)
            .toReversed()
            .map(({ id, type, message, created_at }) => (
              <li key={id} className="flex items-baseline justify-between gap-4">
                <span className="min-w-0 wrap-anywhere">{message ?? inWords(type)}</span>
                <time dateTime={created_at} className="shrink-0 text-ui-12 text-ink-2 tabular-nums">
                  {momentLabel(created_at, copy)}
                </time>
              </li>
            ))}
        </ul>
      </ReadList>
    </Panel>
  )
}
