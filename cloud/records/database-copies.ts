import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import { DatabaseSync } from '@photostructure/sqlite'

const copyName = /^records-version-\d+\.sqlite$/

/** Where a database is copied to before it takes its first step from this version. */
export const pathOfCopy = (folder: string, version: number) =>
  join(folder, `records-version-${version}.sqlite`)

/** Whoever deletes their account isn't found in older copies either. */
export function eraseFromCopies(folder: string, userId: string): void {
  for (const name of readdirSync(folder).filter((name) => copyName.test(name))) {
    const copy = new DatabaseSync(join(folder, name), { enableForeignKeyConstraints: true })
    try {
      copy.prepare('DELETE FROM users WHERE id = ?').run(userId)
      copy.prepare('DELETE FROM removed_files WHERE user_id = ?').run(userId)
      // Otherwise the rows could still be read in the file.
      copy.exec('VACUUM')
    } finally {
      copy.close()
    }
  }
}
