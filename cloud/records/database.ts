import { mkdirSync } from 'node:fs'
import { join } from 'node:path'
import SQLite, { type Statement } from 'better-sqlite3'

/** The service's one database. Every statement is prepared once and kept. */
export interface Database {
  sql(text: string): Statement<unknown[], Record<string, unknown>>
  /** For tables: runs on every start, so it says `IF NOT EXISTS`. */
  define(tables: string): void
  /** Runs the work whole or not at all. Inside another transaction it joins that one. */
  transaction<T>(work: () => T): T
  isOpen(): boolean
  close(): void
}

export function openDatabase(folder: string): Database {
  mkdirSync(folder, { recursive: true, mode: 0o700 })
  const file = new SQLite(join(folder, 'records.sqlite'))
  file.pragma('journal_mode = WAL')
  file.pragma('synchronous = NORMAL')
  file.pragma('foreign_keys = ON')

  const statements = new Map<string, Statement<unknown[], Record<string, unknown>>>()
  return {
    sql(text) {
      const known = statements.get(text)
      if (known) return known
      const statement = file.prepare<unknown[], Record<string, unknown>>(text)
      statements.set(text, statement)
      return statement
    },
    define: (tables) => void file.exec(tables),
    transaction: (work) => file.transaction(work)(),
    isOpen: () => file.open,
    close: () => void file.close(),
  }
}
