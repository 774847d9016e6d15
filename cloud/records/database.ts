import { mkdirSync } from 'node:fs'
import { join } from 'node:path'
import { DatabaseSync, enhance } from '@photostructure/sqlite'

type Row = Record<string, unknown>

interface Statement {
  run(...values: unknown[]): { changes: number }
  get(...values: unknown[]): Row | undefined
  all(...values: unknown[]): Row[]
}

/** The service's one database. Every statement is prepared once and kept. */
export interface Database {
  sql(text: string): Statement
  /** For tables: runs on every start, so it says `IF NOT EXISTS`. */
  define(tables: string): void
  /** Runs the work whole or not at all. Inside another transaction it joins that one. */
  transaction<T>(work: () => T): T
  isOpen(): boolean
  close(): void
}

export function openDatabase(folder: string): Database {
  mkdirSync(folder, { recursive: true, mode: 0o700 })
  const file = enhance(
    // One set of named values may serve several statements.
    new DatabaseSync(join(folder, 'records.sqlite'), { allowUnknownNamedParameters: true }),
  )
  file.pragma('journal_mode = WAL')
  file.pragma('synchronous = NORMAL')
  file.pragma('foreign_keys = ON')

  const statements = new Map<string, Statement>()
  return {
    sql(text) {
      const known = statements.get(text)
      if (known) return known
      const statement = file.prepare(text) as Statement
      statements.set(text, statement)
      return statement
    },
    define: (tables) => file.exec(tables),
    transaction: (work) => file.transaction(work)(),
    isOpen: () => file.isOpen,
    close: () => file.close(),
  }
}
