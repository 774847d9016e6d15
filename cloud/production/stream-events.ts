import { openEventStream } from '../requests/event-stream'
import type { Call } from '../requests/family'
import { hasAccess } from '../sessions/users'
import { onNewEvents, readEvents, readEventsBehind } from './run-events'

/** Tells what happens in a run as it happens, beginning with what the caller may not have seen. */
export function streamRunEvents(call: Pick<Call, 'reply' | 'record' | 'database' | 'query' | 'user'>) {
  const { record: run, database, query, user } = call
  const stream = openEventStream(call)
  let last = 0
  const tell = (events: ReturnType<typeof readEvents>) => {
    for (const { serial, ...event } of events) {
      last = serial
      stream.tell('production_run_event', event)
    }
  }
  tell(readEvents(database, run.id, sentSpan(query)))
  const stop = onNewEvents(run.id, () => {
    if (!database.isOpen()) return
    if (hasAccess(database, user.id)) tell(readEventsBehind(database, run.id, last))
    else stream.end()
  })
  stream.onClose(stop)
  return stream.reply
}

/** The Studio keeps three hundred events. */
const mostEvents = 300

export const sentSpan = ({ after, limit }: Call['query']) => ({
  after,
  limit: Math.min(Math.max(1, Math.trunc(Number(limit)) || 200), mostEvents),
})
