import { parseRecord } from '../values/json-record'
import { type ProductionRunEvent, readRunEvent } from './run-activity'

/** Each event once, the latest form of it, oldest first. The newest are kept. */
export function mergeRunEvents(
  existing: readonly ProductionRunEvent[],
  incoming: readonly ProductionRunEvent[],
  limit = 300,
): ProductionRunEvent[] {
  const events = new Map(existing.map((event) => [event.id, event]))
  for (const event of incoming) if (event.id) events.set(event.id, event)
  return Array.from(events.values())
    .sort((a, b) => (a.created_at < b.created_at ? -1 : Number(a.created_at > b.created_at)))
    .slice(-limit)
}

interface EventFollower {
  /** The address of the stream. */
  path: string
  /** When the newest event happened that is known; empty without any. */
  findCursor: () => string
  /** Hears of each connection, and of each that broke off or never came. */
  onConnection: (isConnected: boolean) => void
  onEvents: (events: ProductionRunEvent[]) => void
}

/** A stream begins with what has happened already, and that is one change, not two hundred. */
const gatherMs = 100

/** Follows what a run does, and connects again whenever that breaks off. Gives the way to stop. */
export function followRunEvents({ path, findCursor, onConnection, onEvents }: EventFollower): () => void {
  let attempts = 0
  let gathered: ProductionRunEvent[] = []
  let gathering: ReturnType<typeof setTimeout> | undefined
  let nextAttempt: ReturnType<typeof setTimeout> | undefined
  let source = connect()

  function connect() {
    const cursor = findCursor()
    const opened = new EventSource(path + (cursor ? `?after=${encodeURIComponent(cursor)}` : '?limit=200'))
    opened.addEventListener('open', () => {
      attempts = 0
      onConnection(true)
    })
    opened.addEventListener('production_run_event', ({ data }: MessageEvent<string>) => {
      const event = readRunEvent(parseRecord(data))
      if (!event.id) return
      gathered.push(event)
      gathering ??= setTimeout(handOver, gatherMs)
    })
    opened.addEventListener('error', () => {
      opened.close()
      handOver()
      onConnection(false)
      nextAttempt = setTimeout(() => (source = connect()), Math.min(30_000, 1000 * 2 ** attempts))
      attempts += 1
    })
    return opened
  }

  function handOver() {
    clearTimeout(gathering)
    gathering = undefined
    if (gathered.length > 0) onEvents(gathered)
    gathered = []
  }

  return () => {
    clearTimeout(nextAttempt)
    clearTimeout(gathering)
    source.close()
  }
}
