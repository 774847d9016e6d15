import type { Database } from '../records/database'

/** Whether somebody can run the platform. Whoever is disabled can't. */
export function hasAdministrator(database: Database): boolean {
  return database.sql('SELECT 1 FROM users WHERE is_admin AND disabled_at IS NULL').get() !== undefined
}

/** When the last administrator has left, the oldest account takes over; without any, the next person does. */
export function keepAdministrator(database: Database): void {
  if (hasAdministrator(database)) return
  database
    .sql(
      'UPDATE users SET is_admin = 1 WHERE rowid = (SELECT min(rowid) FROM users WHERE disabled_at IS NULL)',
    )
    .run()
}
