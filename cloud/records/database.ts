import { mkdirSync } from 'node:fs'
import { join } from 'node:path'
import { DatabaseSync, enhance } from '@photostructure/sqlite'
import { eraseFromCopies, pathOfCopy } from './database-copies'
import { fileNamesIn } from './file-uses'
import { mediaViews } from './media-views'
import { pausedJobs } from './paused-jobs'
import { administration } from './steps/administration'
import { changedMedia } from './steps/changed-media'
import { creditPurchases } from './steps/credit-purchases'
import { cutExports } from './steps/cut-exports'
import { firstTables } from './steps/first-tables'
import { jobCrashes } from './steps/job-crashes'
import { jobTable } from './steps/job-table'
import { mediaOfUniverses } from './steps/media-of-universes'
import { modelsOfPictures } from './steps/models-of-pictures'
import { orderOfScenes } from './steps/order-of-scenes'
import { production } from './steps/production'
import { recordMentions } from './steps/record-mentions'
import { storageSubscriptions } from './steps/storage-subscriptions'
import { takeSteps } from './take-steps'

/**
 * How stored data came to its present form, in SQL. Whoever adds a table, or changes how something is stored,
 * adds a step at the end. A step that others may have taken never changes again.
 */
const steps: readonly string[] = [
  firstTables,
  jobTable,
  creditPurchases,
  mediaOfUniverses,
  cutExports,
  storageSubscriptions,
  administration,
  jobCrashes,
  production,
  modelsOfPictures,
  changedMedia,
  recordMentions,
  orderOfScenes,
]

type Row = Record<string, unknown>

interface Statement {
  run(...values: unknown[]): { changes: number }
  get(...values: unknown[]): Row | undefined
  all(...values: unknown[]): Row[]
  /** For more rows than should be held at once. */
  iterate(...values: unknown[]): Iterable<Row>
}

/** The service's one database. Every statement is prepared once and kept. */
export interface Database {
  sql(text: string): Statement
  /** Runs the work whole or not at all. Inside another transaction it joins that one. */
  transaction<T>(work: () => T): T
  /** Leaves nothing of a deleted person to be read in the files, neither in older copies nor where their rows were. */
  eraseTraces(userId: string): void
  isOpen(): boolean
  close(): void
}

export function openDatabase(folder: string): Database {
  mkdirSync(folder, { recursive: true, mode: 0o700 })
  const file = enhance(
    // One set of named values may serve several statements.
    new DatabaseSync(join(folder, 'records.sqlite'), { allowUnknownNamedParameters: true }),
  )
  try {
    file.pragma('journal_mode = WAL')
    // Also the last confirmed save outlasts a power cut.
    file.pragma('synchronous = FULL')
    file.function('file_names', { deterministic: true }, (text: string) => JSON.stringify(fileNamesIn(text)))
    takeSteps(file, steps, (version) => pathOfCopy(folder, version))
    file.pragma('foreign_keys = ON')
    file.exec(mediaViews)
    file.exec(pausedJobs)
  } catch (error) {
    file.close()
    throw error
  }

  const statements = new Map<string, Statement>()
  return {
    sql(text) {
      const known = statements.get(text)
      if (known) return known
      const statement = file.prepare(text) as Statement
      statements.set(text, statement)
      return statement
    },
    transaction: (work) => file.transaction(work)(),
    eraseTraces(userId) {
      eraseFromCopies(folder, userId)
      file.exec('VACUUM')
      file.pragma('wal_checkpoint(TRUNCATE)')
    },
    isOpen: () => file.isOpen,
    close: () => file.close(),
  }
}
