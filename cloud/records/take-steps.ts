import { renameSync, rmSync } from 'node:fs'
import type { DatabaseSyncInstance, EnhancedMethods } from '@photostructure/sqlite'

type DatabaseFile = DatabaseSyncInstance & EnhancedMethods

/**
 * Takes the steps that a stored database hasn't taken yet, each whole or not at all, and lays a copy of it
 * beside it before the first.
 */
export function takeSteps(
  file: DatabaseFile,
  steps: readonly string[],
  copyPath: (version: number) => string,
): void {
  const version = file.pragma('user_version', { simple: true }) as number
  if (version > steps.length) {
    throw new Error('its records were stored by a newer version, and only that one can open them')
  }
  if (version === steps.length) return
  if (file.prepare('SELECT 1 FROM sqlite_schema').get()) copyTo(copyPath(version), file)
  // To change a table, some steps copy it and drop the old one, with which all that belongs to its rows would go.
  file.pragma('foreign_keys = OFF')
  for (const [number, step] of steps.entries()) {
    if (number < version) continue
    file.transaction(() => {
      file.exec(step)
      if (file.prepare('PRAGMA foreign_key_check').get())
        throw new Error(`step ${number + 1} tears records apart`)
      file.pragma(`user_version = ${number + 1}`)
    })()
  }
}

/** Whoever finds the copy can rely on it: it has its name only when it is complete. */
function copyTo(path: string, file: DatabaseFile): void {
  const unfinished = `${path}.part`
  rmSync(unfinished, { force: true })
  file.prepare('VACUUM INTO ?').run(unfinished)
  renameSync(unfinished, path)
}
