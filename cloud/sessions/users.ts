import { randomUUID } from 'node:crypto'
import { text } from '@/frontend/lib/language/text'
import type { Database } from '../records/database'
import { Refusal } from '../records/refusal'
import { Store } from '../records/store'
import { hasRoomForNewAccount } from './account-limits'
import { hasAdministrator } from './administrators'
import { acceptInvites } from './studio-invites'
import { largestPlan, subscribe } from './subscriptions'

export interface User {
  id: string
  email: string
  name: string
  image: string | null
  isAdmin: boolean
}

/** Finds the user of this address or makes one. Whoever comes first administers the service. */
export function signInUser(database: Database, { email, name }: { email: string; name: string }): User {
  return database.transaction(() => {
    const known = database.sql('SELECT disabled_at FROM users WHERE email = ?').get(email)
    if (known?.disabled_at) {
      throw new Refusal(403, text('An administrator has disabled this account. Ask them to restore it.'))
    }
    if (!known && !hasRoomForNewAccount(database)) {
      throw new Refusal(409, text('There is no room for new accounts right now. Try again later.'))
    }
    const row = database
      .sql(
        `INSERT INTO users (id, email, name, is_admin, signed_in_at, created_at)
         VALUES (@id, @email, @name, @isAdmin, @now, @now)
         ON CONFLICT (email) DO UPDATE SET name = excluded.name, signed_in_at = excluded.signed_in_at
         RETURNING *`,
      )
      .get({
        id: randomUUID(),
        email,
        name,
        isAdmin: hasAdministrator(database) ? 0 : 1,
        now: new Date().toISOString(),
      })
    if (!row) throw new Error('The user was not stored.')
    // Nobody is paid here. On a smaller plan, one book and one comic would tell people to buy a larger one.
    if (!known) subscribe(new Store(database, row.id as string), largestPlan, 'trialing')
    acceptInvites(database, email)
    return userFromRow(row)
  })
}

/** Whether somebody is still there, and not disabled. */
export const hasAccess = (database: Database, userId: string): boolean =>
  database.sql('SELECT 1 FROM users WHERE id = ? AND disabled_at IS NULL').get(userId) !== undefined

/** Who signed in last on this machine: the likeliest to do so again. */
export function lastUser(database: Database): User | undefined {
  const row = database.sql('SELECT * FROM users ORDER BY signed_in_at DESC LIMIT 1').get()
  return row && userFromRow(row)
}

export function userFromRow(row: Record<string, unknown>): User {
  return {
    id: row.id as string,
    email: row.email as string,
    name: row.name as string,
    image: row.image as string | null,
    isAdmin: row.is_admin === 1,
  }
}
