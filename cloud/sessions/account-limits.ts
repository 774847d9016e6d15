import type { AccountCapacity } from '@/frontend/lib/account/admin/account-capacity'
import type { Database } from '../records/database'
import { Refusal } from '../records/refusal'
import type { Fields } from '../records/store'
import { hasAdministrator } from './administrators'
import { countPaidAccounts } from './subscriptions'

const highestLimit = 10_000_000

export function accountCapacity(database: Database): AccountCapacity {
  const limits = database.sql('SELECT * FROM account_limits').get() ?? {}
  const accounts = database.sql('SELECT count(*) AS count FROM users').get()?.count as number
  const paid = countPaidAccounts(database)
  return {
    // Of the limits alone. Were it to change with every newcomer, the fields would lose what is typed in them.
    revision: String(limits.revision),
    free: accounts - paid,
    paid,
    // Whoever pays here has paid at once.
    pending: 0,
    free_limit: limits.free_limit as number,
    paid_limit: limits.paid_limit as number,
  }
}

export function changeAccountLimits(
  database: Database,
  { revision, free_limit, paid_limit }: Fields,
): AccountCapacity {
  const limits = [free_limit, paid_limit]
  if (
    !limits.every(
      (limit) => Number.isInteger(limit) && (limit as number) >= 0 && (limit as number) <= highestLimit,
    )
  ) {
    throw new Refusal(400, 'Limits are whole numbers from 0 to 10,000,000.')
  }
  const { changes } = database
    .sql(
      'UPDATE account_limits SET free_limit = ?, paid_limit = ?, revision = revision + 1 WHERE revision = ?',
    )
    .run(...limits, Number(revision))
  if (changes === 0) throw new Refusal(409, 'The limits were changed meanwhile.')
  return accountCapacity(database)
}

/** Where nobody runs the platform, the next person is let in to do so: nobody else could raise the limit. */
export function hasRoomForNewAccount(database: Database): boolean {
  const { free, free_limit } = accountCapacity(database)
  return free < free_limit || !hasAdministrator(database)
}

export function hasRoomForPaidAccount(database: Database): boolean {
  const { paid, paid_limit } = accountCapacity(database)
  return paid < paid_limit
}
