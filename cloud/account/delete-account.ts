import type { Call } from '../requests/family'
import { keepAdministrator } from '../sessions/administrators'

/**
 * Removes a person with all that belongs to them, and nothing of anybody else. What they did to others as an
 * administrator stays in the log: nobody is to cover that up by leaving.
 */
export async function deleteAccount({ user, store, media, jobs }: Call): Promise<void> {
  const { database } = store
  await jobs.cancelAll(store)
  database.transaction(() => {
    // Files change the history that they came from when they go. Without the history, there is nothing to change.
    database.sql('DELETE FROM generations WHERE user_id = ?').run(user.id)
    database.sql('DELETE FROM users WHERE id = ?').run(user.id)
    database.sql('DELETE FROM removed_files WHERE user_id = ?').run(user.id)
    database.sql('DELETE FROM studio_invites WHERE email = ?').run(user.email)
    keepAdministrator(database)
  })
  try {
    await media.removeAll(user.id)
    database.eraseTraces(user.id)
  } catch (error) {
    // The account is gone all the same. Files that nothing names go with the next start.
    console.error(error)
  }
}
