/*
 * Turns the rows of a history into the strings that the PDF prints: a header with the filters and
 * sums, and six cells for each row. Purchases and generations take separate paths to the same
 * columns, purchases with a plus and generations with a minus. Missing amounts count as zero in
 * both the cells and the sums. Nothing is drawn here, so the export can also use these strings to
 * find out whether another font is needed.
 */
import type { CreditPurchase } from '@/frontend/lib/account/credit-purchases'
import type { AiGeneration } from '@/frontend/lib/making/generations/ai-generation'
import { stripModelProvider } from '@/frontend/lib/making/generations/model-names'
import type { GenerationHistoryRow, HistoryFilters } from './history-rows'

/** Receipts go to offices and tax advisers, so their texts are English whatever the interface says. */
const date = new Intl.DateTimeFormat('en-US', {
  year: 'numeric',
  month: 'short',
  day: 'numeric',
  hour: '2-digit',
  minute: '2-digit',
})
/**
 * Counted in UTF-16 units, so an emoji may take two or more.
 */
const promptLength = 140

/**
 * The order is shared with the cells below and with `draw-history-pdf`, which finds the amount at
 * index 4 and sets widths by position. A new or moved column has to change in all of them.
 */
export const historyPdfColumns = ['Date', 'Type', 'Model', 'Status', 'Amount', 'Prompt / Reference']

export function historyPdfCells(row: GenerationHistoryRow): string[] {
  const cells = row.kind === 'purchase' ? purchaseCells(row.purchase) : generationCells(row.generation)
  // The date comes first for both kinds, in the time zone of the device, and the five cells of the
  // kind follow.
  return [date.format(new Date(row.createdAt)), ...cells]
}

function purchaseCells({ id, amount, payment_provider, payment_id, status }: CreditPurchase) {
  // Widened to allow undefined, so that the fallback below passes the type check.
  const provider: string | undefined = payment_provider
  const paid = `+$${numberOr0(amount).toFixed(2)}`
  // An empty `payment_id` gives way to the purchase's own id, so `||` is used rather than `??`.
  return ['Credit Purchase', (provider ?? 'STRIPE').toUpperCase(), status, paid, payment_id || id]
}

function generationCells({ operation, model, status, cost, prompt }: AiGeneration) {
  return [
    titleWords(operation),
    stripModelProvider(model ?? '') || '-',
    status || '-',
    `-${costText(numberOr0(cost))}`,
    // Not through the middle of an emoji.
    (prompt ?? '').slice(0, promptLength).replace(/[\uD800-\uDBFF]$/, ''),
  ]
}

interface HistoryPdfOccasion {
  rows: readonly GenerationHistoryRow[]
  filters: HistoryFilters
  email: string | undefined
  now: Date
}

/** What stands above the table. */
export function historyPdfHeader({ rows, filters, email, now }: HistoryPdfOccasion): string[] {
  let [spent, purchased] = [0, 0]
  // Sums the unrounded amounts and rounds once at the end: 1.5 and 0.25 give "$1.750".
  for (const row of rows) {
    if (row.kind === 'purchase') purchased += numberOr0(row.purchase.amount)
    else spent += numberOr0(row.generation.cost)
  }
  const period = filterLabel(filters.timeFilter, 'All time')
  const type = filterLabel(filters.typeFilter, 'All types')
  const status = filterLabel(filters.statusFilter, 'All statuses')
  return [
    `Generated: ${date.format(now)}`,
    ...(email ? [`Account: ${email}`] : []),
    `Period: ${period}  ·  Type: ${type}  ·  Status: ${status}`,
    `Rows: ${rows.length}   Spend: ${costText(spent)}   Purchased: $${purchased.toFixed(2)}`,
  ]
}

/** More exact than on the page: a receipt adds up. */
function costText(dollars: number) {
  // Zero is singled out, or it would fall into the branch for cents and read "0.00¢".
  if (dollars === 0) return '$0.00'
  // Below one cent the amount is written in cents: 0.004 gives "0.40¢", while 0.25 gives "$0.250".
  return dollars < 0.01 ? `${(dollars * 100).toFixed(2)}¢` : `$${dollars.toFixed(3)}`
}

/**
 * An empty filter and "all" both mean no restriction and give the label for everything.
 */
const filterLabel = (value: string, all: string) => (value && value !== 'all' ? titleWords(value) : all)

/** "image_generation" gives "Image Generation". */
const titleWords = (value: string) =>
  value
    .split('_')
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1))
    .join(' ')

/**
 * Keeps NaN and infinity out of the sums, where a single one would spoil the total. A number held
 * as a string counts as 0 too.
 */
const numberOr0 = (value: unknown) => (typeof value === 'number' && Number.isFinite(value) ? value : 0)
