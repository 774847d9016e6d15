import type { RouteGroup } from '../records/family'
import type { Store } from '../records/store'

/** Money is counted in millionths of a dollar: the price of one short text is far below a cent. */
const dollar = 1_000_000

/** There is nobody to pay on this machine, so everyone begins with enough to try everything. */
const openingGrant = 20 * dollar

/** What people generate with. The entries are never changed; their sum is the balance. */
export const credits: RouteGroup = {
  routes: [{ method: 'GET', path: '/credits/balance', run: ({ store }) => ({ balance: balance(store) }) }],
}

/** In dollars. */
function balance({ database, userId }: Store): number {
  database
    .sql(
      `INSERT INTO credit_entries (user_id, kind, amount, created_at)
       SELECT ?, 'grant', ?, ? WHERE NOT EXISTS (SELECT 1 FROM credit_entries WHERE user_id = ?)`,
    )
    .run(userId, openingGrant, new Date().toISOString(), userId)
  const row = database.sql('SELECT sum(amount) AS amount FROM credit_entries WHERE user_id = ?').get(userId)
  return (row?.amount as number) / dollar
}
