import { randomUUID } from 'node:crypto'
import { EventEmitter } from 'node:events'
import type { ProductionDecision } from '@/frontend/lib/production/production-run'
import type { ProductionRunEvent } from '@/frontend/lib/production/run-activity'
import type { Database } from '../records/database'
import type { Store } from '../records/store'

type NewEvent = Pick<ProductionRunEvent, 'type' | 'role'> & {
  message: string
  /** Of a decision: what it is about. */
  category?: string
}

const written = new EventEmitter().setMaxListeners(0)

/** Whoever changes something of a run tells so. */
export function tellEvent({ database }: Store, run: { id: string }, event: NewEvent): void {
  const { type, message, role = null, category = null } = event
  const last = database
    .sql('SELECT created_at FROM production_events WHERE run_id = ? ORDER BY serial DESC LIMIT 1')
    .get(run.id)?.created_at
  // The Studio orders events by their time, so a clock that was set back must not mix them up.
  const now = new Date().toISOString()
  const time = typeof last === 'string' && last > now ? last : now
  const id = randomUUID()
  database
    .sql(
      `INSERT INTO production_events (id, run_id, type, message, role, category, created_at)
       VALUES (?, ?, ?, ?, ?, ?, ?)`,
    )
    .run(id, run.id, type, message, role, category, time)
  // By then the transaction has ended. When it failed, whoever hears of it and tries again would fail again.
  queueMicrotask(() => {
    if (!database.isOpen() || !database.sql('SELECT 1 FROM production_events WHERE id = ?').get(id)) return
    written.emit(run.id)
    written.emit(everyRun)
  })
}

export const everyRun = Symbol('every run')

/** Calls back whenever a run may have new events, until it is told to stop. */
export function onNewEvents(run: string | typeof everyRun, tell: () => void): () => void {
  written.on(run, tell)
  return () => written.off(run, tell)
}

const columns = 'serial, id, type, message, role, created_at'

type Numbered = ProductionRunEvent & { serial: number }

/** The newest events, or those from a moment on, that moment included. Oldest first. */
export function readEvents(
  database: Database,
  runId: string,
  { after, limit = 200 }: { after?: string; limit?: number },
): Numbered[] {
  const rows = after
    ? database
        .sql(`SELECT ${columns} FROM production_events WHERE run_id = ? AND created_at >= ? ORDER BY serial`)
        .all(runId, after)
    : database
        .sql(`SELECT ${columns} FROM production_events WHERE run_id = ? ORDER BY serial DESC LIMIT ?`)
        .all(runId, limit)
        .toReversed()
  return rows as unknown as Numbered[]
}

export const readEventsBehind = (database: Database, runId: string, serial: number): Numbered[] =>
  database
    .sql(`SELECT ${columns} FROM production_events WHERE run_id = ? AND serial > ? ORDER BY serial`)
    .all(runId, serial) as unknown as Numbered[]

export const hasEvent = ({ database }: Store, run: { id: string }, type: string): boolean =>
  database.sql('SELECT 1 FROM production_events WHERE run_id = ? AND type = ?').get(run.id, type) !==
  undefined

/** A long comic takes thousands, and they are read anew whenever its run changes. */
const decisionsShown = 300

/** The newest, oldest first. */
export const decisionsOf = (database: Database, runId: string): ProductionDecision[] =>
  database
    .sql(
      `SELECT message AS decision, category, role, created_at AS at FROM production_events
       WHERE run_id = ? AND type = 'decision' ORDER BY serial DESC LIMIT ${decisionsShown}`,
    )
    .all(runId)
    .toReversed() as unknown as ProductionDecision[]
