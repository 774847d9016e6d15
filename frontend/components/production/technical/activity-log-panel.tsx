/*
 * Shows a run's events and its role decisions side by side, newest first. The event list can be
 * narrowed by type and by role, with choices gathered from the events themselves. Both lists are
 * reduced to the same plain entries of text and facts, which `Log` draws without knowing where
 * they came from.
 */
import { useMemo, useState } from 'react'
import { CompactSelect } from '@/frontend/components/ui/compact-select'
import { ReadList } from '@/frontend/components/ui/read-list'
import type { Reading } from '@/frontend/lib/cache/reading'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { inWords, momentLabel, roleLabel } from '@/frontend/lib/production/production-labels'
import type { ProductionDecision } from '@/frontend/lib/production/production-run'
import type { ProductionRunEvent } from '@/frontend/lib/production/run-activity'
import { Panel } from './panel'

interface ActivityLogPanelProps {
  events: Reading & { data?: ProductionRunEvent[] }
  /** Oldest first, like the events. */
  decisions: readonly ProductionDecision[]
}

/**
 * Kept outside the component so that `all` stays the same array while nothing is read, and the
 * memoized choices aren't worked out again.
 */
const noEvents: never[] = []

/** What a run did, and why. */
export function ActivityLogPanel({ events, decisions }: ActivityLogPanelProps) {
  const copy = useStudioCopy()
  const all = events.data ?? noEvents
  // The word `all` switches a filter off. It shares one value space with the real types and roles,
  // so an event type of that name couldn't be chosen on its own.
  const [type, setType] = useState('all')
  const [role, setRole] = useState('all')
  // Gathered from all events, not from those shown; otherwise choosing one type would remove the
  // others from the menu. Two `started` events and one `failed` give two choices, in the order in
  // which they first occur.
  const types = useMemo(() => Array.from(new Set(all.map((event) => event.type))), [all])
  // An event without a role adds an empty list, which `flatMap` drops, so no blank choice appears.
  // Such events are seen only while the role filter is on `all`.
  const roles = useMemo(() => Array.from(new Set(all.flatMap((event) => event.role ?? []))), [all])
  // Both filters must match. `toReversed` returns a new array, so the list that came from the
  // query keeps its order: events 1, 2, 3 are shown as 3, 2, 1.
  const shown = all
    .filter((event) => (type === 'all' || event.type === type) && (role === 'all' || event.role === role))
    .toReversed()
  return (
    <div className="grid gap-4 @3xl:grid-cols-2">
      <Panel
        title={copy('Activity')}
        subtitle={copy('Append-only events from workers and operators.')}
        action={
          <div className="flex gap-2 *:w-32">
            <CompactSelect
              label={copy('Filter activity by event')}
              value={type}
              options={[
                { value: 'all', label: 'All events' },
                ...types.map((value) => ({ value, label: inWords(value) })),
              ]}
              onChange={setType}
            />
            <CompactSelect
              label={copy('Filter activity by role')}
              value={role}
              options={[
                { value: 'all', label: 'All roles' },
                ...roles.map((value) => ({ value, label: roleLabel(value, copy) })),
              ]}
              onChange={setRole}
            />
          </div>
        }
      >
        <ReadList query={events} isEmpty={shown.length === 0} empty="No events match these filters.">
          <Log
            entries={shown.map(({ id, message, created_at, ...event }) => ({
              id,
              text: message ?? inWords(event.type),
              facts: [
                inWords(event.type),
                event.role && roleLabel(event.role, copy),
                momentLabel(created_at, copy),
              ],
            }))}
          />
        </ReadList>
      </Panel>
      <Panel title={copy('Decision log')} subtitle={copy('Why the factory chose this route.')}>
        {decisions.length === 0 ? (
          <p className="py-12 text-center text-ui-13 text-ink-2">Role decisions will be recorded here.</p>
        ) : (
          <Log
            entries={decisions
              .map(({ decision, category, at, ...by }, place) => ({
                id: String(place),
                text: decision,
                facts: [inWords(category), by.role && roleLabel(by.role, copy), momentLabel(at, copy)],
              }))
              .toReversed()}
          />
        )}
      </Panel>
    </div>
  )
}

interface LogEntry {
  /**
   * Serves as the React key. Decisions use their position counted from the oldest, taken before
   * the list is reversed, so appending a fourth gives it `3` and leaves 0 to 2 unchanged.
   * Numbering after the reversal would shift every key.
   */
  id: string
  text: string
  /**
   * Gaps are allowed: `Log` leaves out missing facts before joining, so an event without a role
   * shows no doubled separator.
   */
  facts: (string | undefined)[]
}

/**
 * Entries out of sight are skipped by the browser's rendering through `content-visibility`. The
 * intrinsic height stands in for them, so the scrollbar stays roughly right in a long log.
 */
const Log = ({ entries }: { entries: readonly LogEntry[] }) => (
  <ul className="max-h-96 overflow-y-auto text-ui-13">
    {entries.map(({ id, text, facts }) => (
      <li key={id} className="pb-3 [contain-intrinsic-height:2.5rem] [content-visibility:auto]">
        <p className="wrap-anywhere">{text}</p>
        <p className="text-ui-12 text-ink-2 tabular-nums">{facts.filter(Boolean).join(' · ')}</p>
      </li>
    ))}
  </ul>
)
