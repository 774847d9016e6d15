import { randomUUID } from 'node:crypto'
import type { ProductionTask, ProductionTaskStatus } from '@/frontend/lib/production/production-task'
import type { Fields, Store } from '../records/store'

type Told = 'id' | 'name' | 'kind' | 'role' | 'target_type' | 'target_id' | 'priority' | 'error'

/** A task as its table keeps it. */
export interface StoredTask extends Pick<ProductionTask, Told> {
  run_id: string
  /** The key of its step in the plan. */
  step: string
  status: ProductionTaskStatus
  /** Missing while there is nothing to approve. */
  approval?: 'waiting' | 'approved'
  /** The scene or chapter on which no other task works meanwhile; the project's id where all of them are meant. */
  part_id?: string
  attempt_count: number
  max_attempts: number
  /** Its last turn. */
  job_id?: string
  agent_id?: string
  /** Waits for a person, who decides elsewhere. */
  is_waiting: boolean
  /** What somebody wants done differently this time. */
  note: string
  input: ProductionTask['input'] & Fields
  output: ProductionTask['output'] & Fields
  review: Fields
  created_at: string
  updated_at: string
}

type Written = Omit<StoredTask, 'id' | 'run_id' | 'created_at' | 'updated_at'>

export type NewTask = Pick<Written, 'step' | 'name' | 'kind' | 'role' | 'max_attempts' | 'input'> &
  Partial<Pick<Written, 'part_id' | 'target_type' | 'target_id' | 'priority'>>

export function addTask({ database, userId }: Store, run: { id: string }, task: NewTask): string {
  const id = randomUUID()
  const now = new Date().toISOString()
  const stored = { target_type: null, target_id: null, part_id: null, priority: 0, ...task }
  database
    .sql(
      `INSERT INTO production_tasks (id, user_id, run_id, step, name, kind, role, part_id, target_type, target_id,
         priority, max_attempts, input, created_at, updated_at)
       VALUES (@id, @userId, @run, @step, @name, @kind, @role, @part_id, @target_type, @target_id,
         @priority, @max_attempts, @input, @now, @now)`,
    )
    .run({ ...stored, id, userId, run: run.id, input: JSON.stringify(task.input), now })
  return id
}

export function findTask({ database, userId }: Store, id: string): StoredTask | undefined {
  const row = database.sql('SELECT * FROM production_tasks WHERE id = ? AND user_id = ?').get(id, userId)
  return row && taskFromRow(row)
}

/** Tasks by a condition of the code's own, never by one that was sent. */
export const tasksWhere = (where: string, values: string[], { database }: Store): StoredTask[] =>
  database
    .sql(`SELECT * FROM production_tasks WHERE ${where}`)
    .all(...values)
    .map(taskFromRow)

/** Changes the fields given. One that is given without a value is cleared. */
export function changeTask({ database, userId }: Store, id: string, fields: Partial<Written>): void {
  const names = Object.keys(fields)
  const values = Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, asColumn(value)]))
  database
    .sql(
      `UPDATE production_tasks SET ${names.map((name) => `${name} = @${name}, `).join('')}updated_at = @now
       WHERE id = @id AND user_id = @userId`,
    )
    .run({ ...values, id, userId, now: new Date().toISOString() })
}

/** What a task tells, but for what it tells only while it waits for a person. */
export function withoutWaiting({
  status: _status,
  review_state: _state,
  reason: _reason,
  detail: _detail,
  ...told
}: StoredTask['output']): StoredTask['output'] {
  return told
}

function asColumn(value: unknown): unknown {
  if (typeof value === 'boolean') return Number(value)
  return typeof value === 'object' && value !== null ? JSON.stringify(value) : (value ?? null)
}

export function taskFromRow({ serial: _serial, user_id: _user, ...row }: Fields): StoredTask {
  const known = Object.entries(row).filter(([, value]) => value !== null)
  return {
    ...(Object.fromEntries(known) as unknown as StoredTask),
    is_waiting: row.is_waiting === 1,
    input: JSON.parse(row.input as string),
    output: JSON.parse(row.output as string),
    review: JSON.parse(row.review as string),
  }
}
