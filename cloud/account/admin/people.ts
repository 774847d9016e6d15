/*
 * Finds accounts for administrators and shows each with its plan, credit balance and generation
 * costs. A row of users first becomes a Person, whose store is bound to that account's id;
 * shownPerson then asks for the figures through this store. One account is looked up by
 * requirePerson, which refuses an id that no row has.
 */
import { balance } from '@/cloud/jobs/credit-ledger'
import type { Database } from '@/cloud/records/database'
import { notFound } from '@/cloud/records/refusal'
import { sentWholeNumber } from '@/cloud/records/sent-values'
import { Store } from '@/cloud/records/store'
import type { Call } from '@/cloud/requests/family'
import { findSubscription } from '@/cloud/sessions/subscriptions'
import type { AdminUser, AdminUserDetail } from '@/frontend/lib/account/admin/admin-users'
import { listPurchases } from '../credit-purchases'

/** Somebody's account. What is theirs is reached through their own store. */
export interface Person {
  id: string
  email: string
  name: string
  disabledAt: string | null
  disabledReason: string
  store: Store
}

/** Whoever was here last comes first. */
export function findPeople({ database, query }: Call): { users: AdminUser[] } {
  // Page 3 with a size of 20 skips (3 - 1) * 20 = 40 rows.
  const size = sentWholeNumber(query.pageSize, 20, 100)
  const rows = database
    .sql(
      `SELECT * FROM users
       WHERE instr(lower(email), @words) OR instr(lower(name), @words) OR instr(id, @words)
       ORDER BY signed_in_at DESC LIMIT @size OFFSET @offset`,
    )
    .all({
      words: (query.query ?? '').trim().toLowerCase(),
      size,
      offset: (sentWholeNumber(query.page, 1) - 1) * size,
    })
  // Each row leads to further queries in shownPerson, so the page size also bounds the work of one
  // call.
  return { users: rows.map((row) => shownPerson(personFromRow(database, row))) }
}

export function personDetail({ database, params }: Call): AdminUserDetail {
  const person = requirePerson(database, params.person)
  return { user: shownPerson(person), credit_purchases: listPurchases(person.store, 'all') }
}

export function requirePerson(database: Database, id: unknown): Person {
  // The id may be of any type, and is bound as a parameter rather than written into the query.
  const row = database.sql('SELECT * FROM users WHERE id = ?').get(id)
  if (!row) throw notFound('person')
  return personFromRow(database, row)
}

const personFromRow = (database: Database, row: Record<string, unknown>): Person => ({
  id: row.id as string,
  email: row.email as string,
  name: row.name as string,
  disabledAt: row.disabled_at as string | null,
  disabledReason: row.disabled_reason as string,
  store: new Store(database, row.id as string),
})

function shownPerson({ id, email, name, disabledAt, disabledReason, store }: Person): AdminUser {
  const subscription = findSubscription(store)
  // An aggregate without GROUP BY gives one row even for somebody who has made nothing, so the
  // cast holds. There total() gives 0, where sum() would give null.
  const made = store.database
    .sql('SELECT count(*) AS count, total(cost) AS cost FROM generations WHERE user_id = ?')
    .get(id) as { count: number; cost: number }
  // Without a subscription, the plan and its status are shown as empty texts.
  return {
    id,
    email,
    name,
    storage_plan: subscription?.planId ?? '',
    storage_subscription_status: subscription?.status ?? '',
    admin_disabled_at: disabledAt,
    admin_disabled_reason: disabledReason,
    credit_balance: balance(store),
    generation_cost: made.cost,
    generation_count: made.count,
  }
}
