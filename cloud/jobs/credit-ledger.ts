import type { Database } from '../records/database'
import { Refusal } from '../records/refusal'
import type { Store } from '../records/store'

/** Money is counted in millionths of a dollar: the price of one short text is far below a cent. */
export const dollar = 1_000_000

/** An amount as the ledger keeps it, in dollars; nothing for what is no amount. */
export const inMillionths = (amount: unknown): number | undefined =>
  typeof amount === 'number' && Number.isFinite(amount) ? Math.round(amount * dollar) / dollar : undefined

/** There is nobody to pay on this machine, so everyone begins with enough to try everything. */
const openingGrant = 20

/** The sum of a person's entries, which are never changed. In dollars, like every amount that is passed here. */
export function balance(store: Store): number {
  const { database, userId } = store
  openLedger(store)
  const row = database.sql('SELECT sum(amount) AS amount FROM credit_entries WHERE user_id = ?').get(userId)
  return (row?.amount as number) / dollar
}

/** What everyone has together. Whoever never asked for their balance still has what they begin with. */
export function allBalances(database: Database): number {
  const row = database
    .sql(
      `SELECT (SELECT total(amount) FROM credit_entries) AS amount,
         (SELECT count(*) FROM users WHERE NOT EXISTS (SELECT 1 FROM credit_entries WHERE user_id = users.id)) AS fresh`,
    )
    .get() as { amount: number; fresh: number }
  return row.amount / dollar + row.fresh * openingGrant
}

/** A negative amount takes credits away, also more than there are. */
export function addCredits(store: Store, amount: number): void {
  openLedger(store)
  enter(store, 'grant', amount)
}

/** Sets money aside for work that begins. Without enough of it, the work is refused. */
export function holdCredits(store: Store, price: number): void {
  requireCredits(store, price)
  enter(store, 'hold', -price)
}

/**
 * Refuses what costs more than there is. Whoever begins several works at once asks for their sum first. What is free
 * goes on below zero, too.
 */
export function requireCredits(store: Store, price: number): void {
  if (price === 0) return
  const left = balance(store)
  if (price <= left) return
  // Some callers know this refusal only by its first two words, others by its code.
  throw new Refusal(402, 'Insufficient credits', {
    details: `Insufficient credits: this costs ${inDollars(price)}, and you have ${inDollars(left)}.`,
    error_code: 'insufficient_credits',
    data: { max_cost_usd: price, balance_usd: left },
  })
}

/** Ends a hold: what the work didn't cost goes back. */
export function settleCredits(store: Store, held: number, cost: number): void {
  enter(store, 'return', held)
  enter(store, 'spend', -cost)
}

function openLedger(store: Store): void {
  const { database, userId } = store
  const isNew = !database.sql('SELECT 1 FROM credit_entries WHERE user_id = ? LIMIT 1').get(userId)
  if (isNew) enter(store, 'grant', openingGrant)
}

function enter({ database, userId }: Store, kind: string, dollars: number): void {
  const amount = Math.round(dollars * dollar)
  if (amount === 0) return
  database
    .sql('INSERT INTO credit_entries (user_id, kind, amount, created_at) VALUES (?, ?, ?, ?)')
    .run(userId, kind, amount, new Date().toISOString())
}

/** Of less than a cent, what there is of it. */
function inDollars(amount: number): string {
  const size = Math.abs(amount)
  return `${amount < 0 ? '-' : ''}$${size.toFixed(size > 0 && size < 0.01 ? 4 : 2)}`
}
