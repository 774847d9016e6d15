import { fileNamesIn } from '../records/file-uses'
import type { Store } from '../records/store'

interface UniverseFile {
  serial: number
  id: string
  url: string
  thumbnail_url: string | null
  metadata: string
}

/**
 * Before a universe is deleted, its files that anything else uses leave it: for the universe that uses them, or
 * for the inbox when that belongs to none.
 */
export function handOnSharedFiles({ database, userId }: Store, universe: { id: string }): void {
  const files = new Map<string, UniverseFile>()
  const rows = database.sql('SELECT * FROM media_assets WHERE universe_id = ?').all(universe.id)
  for (const file of rows as unknown as UniverseFile[]) {
    const names = fileNamesIn(`${file.id} ${file.url} ${file.thumbnail_url}`)
    for (const name of names) files.set(name, file)
  }
  // Every address also names its owner.
  files.delete(userId)
  if (files.size === 0) return

  const homes = new Map<number, string | null>()
  const keep = (text: string, home: string | null) => {
    for (const name of fileNamesIn(text)) {
      const file = files.get(name)
      if (!file || homes.get(file.serial) || homes.get(file.serial) === home) continue
      homes.set(file.serial, home)
      keep(file.metadata, home)
    }
  }
  const uses = database
    .sql('SELECT universe_id, text FROM file_uses WHERE user_id = ? AND universe_id IS NOT ?')
    .iterate(userId, universe.id)
  for (const { universe_id: home, text } of uses) keep(text as string, home as string | null)
  for (const [serial, home] of homes) {
    database.sql('UPDATE media_assets SET universe_id = ? WHERE serial = ?').run(home, serial)
  }
}
