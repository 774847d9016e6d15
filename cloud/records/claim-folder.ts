import { mkdirSync } from 'node:fs'
import { join } from 'node:path'
import { DatabaseSync } from '@photostructure/sqlite'

/** A service that was just told to end may still be busy with it. */
const patienceMs = 3000
const sqliteBusy = 5

/** Keeps the folder for this process until that ends, in whatever way. False when another one has it. */
export function claimFolder(folder: string): boolean {
  mkdirSync(folder, { recursive: true, mode: 0o700 })
  const claim = new DatabaseSync(join(folder, 'claim.sqlite'), { timeout: patienceMs })
  try {
    // It is never committed: the system frees the file when the process is gone.
    claim.exec('BEGIN IMMEDIATE')
  } catch (error) {
    claim.close()
    if ((error as { errcode?: number }).errcode === sqliteBusy) return false
    throw error
  }
  // Nothing else refers to it, and a forgotten file would be closed.
  process.once('exit', () => claim.close())
  return true
}
