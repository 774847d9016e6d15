/*
 * Books purchases of credits, lists them, finds one by its id and refunds them in whole or in
 * part. Callers deal in dollars, while the table holds whole units of which `dollar` make one
 * dollar, so writes multiply and round and reads divide. Buying and refunding each change both the
 * ledger, which the balance comes from, and the purchase's own row. How far a purchase is refunded
 * is never stored as a word: it is worked out from the two amounts whenever the list is read.
 */
import { randomUUID } from 'node:crypto'
import type { CreditPurchase } from '@/frontend/lib/account/credit-purchases'
import { addCredits, dollar } from '../jobs/credit-ledger'
import { startOfPeriod } from '../making/generations/generation-history'
import type { Database } from '../records/database'
import type { Store } from '../records/store'

/** Nobody is paid on this machine: whoever asks for credits has them at once. */
const localProvider = 'local'

/**
 * The amount is not checked here, so the caller has to do it, as the checkout route does.
 * `refunded` is left out of the new row and begins with the column's default.
 */
export function buyCredits(store: Store, amount: number): void {
  addCredits(store, amount)
  store.database
    .sql('INSERT INTO credit_purchases (id, user_id, amount, provider, created_at) VALUES (?, ?, ?, ?, ?)')
    .run(randomUUID(), store.userId, Math.round(amount * dollar), localProvider, new Date().toISOString())
}

/** The latest first. */
export function listPurchases(store: Store, timeFilter: string | undefined): CreditPurchase[] {
  // Times are stored as ISO text in UTC, which sorts as text in the order of time. The comparison
  // needs `startOfPeriod` to give the same form.
  const rows = store.database
    .sql('SELECT * FROM credit_purchases WHERE user_id = ? AND created_at >= ? ORDER BY created_at DESC')
    .all(store.userId, startOfPeriod(timeFilter))
  return rows.map((row) => {
    const { id, provider } = row as { id: string; provider: string }
    const amount = (row.amount as number) / dollar
    // A dollar buys a dollar of credits, hence one amount for both. The payment's id is put
    // together from the provider and the first eight characters of the row's id, as in
    // `local-1b9d6bcd`.
    return {
      id,
      amount,
      credits_granted: amount,
      payment_provider: provider,
      payment_id: `${provider}-${id.slice(0, 8)}`,
      status: purchaseStatus(amount, (row.refunded as number) / dollar),
      created_at: row.created_at as string,
    }
  })
}

/** A purchase with whoever made it. */
export function findPurchase(database: Database, id: unknown) {
  // This searches the purchases of all users, which is why the result names the buyer. An id
  // without a row gives no object, so callers must check.
  const row = database.sql('SELECT * FROM credit_purchases WHERE id = ?').get(id)
  return (
    row && {
      id: row.id as string,
      userId: row.user_id as string,
      amount: (row.amount as number) / dollar,
      refunded: (row.refunded as number) / dollar,
    }
  )
}

/** Takes the credits back that were bought, or some of them. */
export function refundPurchase(store: Store, id: string, amount: number): void {
  // `store` has to be the buyer's: the row must match its user, and that user's balance pays.
  // Refunds add up, so 5 and then 7.50 of a purchase of 12.50 leave `refunded` at 12.50.
  store.database
    .sql('UPDATE credit_purchases SET refunded = refunded + ? WHERE id = ? AND user_id = ?')
    .run(Math.round(amount * dollar), id, store.userId)
  addCredits(store, -amount)
}

/**
 * Of 12.50, a refund of 0 gives "completed", 5 gives "partially refunded", and 12.50 or more gives
 * "refunded".
 */
export function purchaseStatus(amount: number, refunded: number): string {
  if (refunded === 0) return 'completed'
  return refunded < amount ? 'partially refunded' : 'refunded'
}
