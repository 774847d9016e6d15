/*
 * Lets administrators list, change and remove the prices of models. Current prices come from
 * currentPrices, while storePrice keeps a model's deviations from its built-in rule as JSON in
 * model_prices. Changes of one price and of many both pass through the same readers at the end,
 * which refuse bad values before anything is stored. A stored null marks a model as taken off the
 * list, which is different from having no row at all.
 */
import { priceRules } from '@/cloud/making/pricing/price-rules'
import { currentPrices } from '@/cloud/making/pricing/prices'
import type { Database } from '@/cloud/records/database'
import { Refusal } from '@/cloud/records/refusal'
import { sentTexts, sentWholeNumber } from '@/cloud/records/sent-values'
import type { Fields } from '@/cloud/records/store'
import type { Call } from '@/cloud/requests/family'
import type { AdminPricingCatalog } from '@/frontend/lib/account/admin/admin-pricing'
import { text } from '@/frontend/lib/language/text'
import {
  PRICE_MODES,
  PRICE_UNITS,
  type PricingCatalogEntry,
} from '@/frontend/lib/making/pricing/pricing-catalog'
import { isRecord } from '@/frontend/lib/values/json-record'

/**
 * The key is left out because it says which row is meant and cannot itself be changed.
 */
type PriceFields = Partial<Omit<PricingCatalogEntry, 'catalog_key'>>

const highestPrice = 10_000
/**
 * Holds for markups and for the factors of bulk changes alike.
 */
const highestMarkup = 100
const longestNotes = 2000

export function listPrices({ database, query }: Call): AdminPricingCatalog {
  const entries = matchingPrices(database, query)
  const size = sentWholeNumber(query.pageSize, 50, 500)
  // Page 2 with a size of 50 starts at entry 50. The total below counts all matches, not just this
  // page.
  const start = (sentWholeNumber(query.page, 1) - 1) * size
  return { entries: entries.slice(start, start + size), total_count: entries.length }
}

function matchingPrices(
  database: Database,
  { query, provider, syncMode }: Call['query'],
): PricingCatalogEntry[] {
  // Provider and mode must match exactly if they are given, whereas the words may stand anywhere
  // in the key, the provider or the notes, in upper or lower case.
  const words = (query ?? '').trim().toLowerCase()
  return currentPrices(database).filter(
    (entry) =>
      (!provider || entry.provider === provider) &&
      (!syncMode || entry.sync_mode === syncMode) &&
      [entry.catalog_key, entry.provider, entry.notes].some((text) => text.toLowerCase().includes(words)),
  )
}

/** Changes the fields that were sent. */
export function changePrice({ database, body }: Call): PricingCatalogEntry {
  // Looked up first, since the present unit and mode are needed below as permitted choices.
  const entry = requirePrice(database, body.catalog_key)
  // A field that is missing adds nothing and so keeps its stored value. Null is not missing: it
  // reaches the reader, and price() refuses it, which is why clearing has flags of its own.
  const sent = (field: string, read: (value: unknown) => unknown) =>
    body[field] === undefined ? {} : { [field]: read(body[field]) }
  // Later entries win, so a clearing flag beats a price sent along with it. A flag that is not
  // true spreads false, which adds nothing. One refused value stops the call before storePrice.
  const change: PriceFields = {
    ...sent('markup_multiplier', markup),
    ...sent('unit_price_usd', price),
    ...sent('unit_price_override_usd', price),
    ...(body.clear_unit_price_override_usd === true && { unit_price_override_usd: null }),
    ...sent('base_amount_usd', price),
    ...(body.clear_base_amount_usd === true && { base_amount_usd: null }),
    ...sent('unit', (unit) => oneOf(unit, [...PRICE_UNITS, '', entry.unit])),
    ...sent('price_mode', (mode) => oneOf(mode, [...PRICE_MODES, '', entry.price_mode])),
    ...sent('meter_rates', meterRates),
    ...sent('notes', notes),
    ...sent('manual_override_lock', (lock) => lock === true),
  }
  storePrice(database, entry, change)
  // Read again, so that the answer is the price as it now stands, rule and changes together.
  return requirePrice(database, entry.catalog_key)
}

/** Changes one value of many models. What has no price to go by is skipped. */
export function changePrices({ database, body }: Call): { updated: number; skipped: number } {
  const { catalog_keys: keys, apply_to_filtered: isFiltered, query } = body
  const chosen = sentTexts(keys)
  if (isFiltered !== true && chosen.length === 0)
    throw new Refusal(400, text('Select at least one pricing row.'))
  // With the filter, the search words decide and the sent keys are ignored.
  const entries =
    isFiltered === true
      ? matchingPrices(database, { query: typeof query === 'string' ? query : '' })
      : currentPrices(database).filter(({ catalog_key }) => chosen.includes(catalog_key))
  const changeFor = sentBulkChange(body)
  // All changes are worked out before the first is stored. If the factor lifts one model above the
  // highest price, the whole call is refused and no price has changed.
  const changes = entries.flatMap((entry) => {
    const change = changeFor(entry)
    return change ? [{ entry, change }] : []
  })
  for (const { entry, change } of changes) storePrice(database, entry, change)
  // Keys that match no entry count as skipped too. Of 5 keys with 4 found, one of them without a
  // unit price, 3 are updated and 2 skipped.
  const wanted = isFiltered === true ? entries.length : chosen.length
  return { updated: changes.length, skipped: wanted - changes.length }
}

function sentBulkChange(body: Fields): (entry: PricingCatalogEntry) => PriceFields | undefined {
  // Counts which of the four fields were sent, whatever their value. None or several are refused.
  const values = [
    'markup_multiplier',
    'unit_price_override_usd',
    'unit_price_override_factor',
    'clear_unit_price_override_usd',
  ].filter((field) => body[field] !== undefined)
  if (values.length !== 1) throw new Refusal(400, 'Change one value at a time.')
  if (body.markup_multiplier !== undefined) {
    const change = { markup_multiplier: markup(body.markup_multiplier) }
    return () => change
  }
  if (body.unit_price_override_factor !== undefined) {
    const factor = markup(body.unit_price_override_factor)
    // Reckoned from unit_price_usd, not from an override set before: 0.5 with a factor of 3 gives
    // 1.5. The product passes through price() again, as it may exceed the limit although the
    // factor did not.
    return ({ unit_price_usd: unit }) =>
      unit === null ? undefined : { unit_price_override_usd: price(unit * factor) }
  }
  // A clearing flag sent as false gets this far, and is refused because no override price came
  // with it.
  const override = body.clear_unit_price_override_usd === true ? null : price(body.unit_price_override_usd)
  return () => ({ unit_price_override_usd: override })
}

export function deletePrice({ database, params }: Call): void {
  // Stores null instead of deleting the row, since without a row the model would follow its rule
  // again.
  storePrice(database, requirePrice(database, params.key), null)
}

function requirePrice(database: Database, key: unknown): PricingCatalogEntry {
  const entry = currentPrices(database).find(({ catalog_key }) => catalog_key === key)
  if (!entry) throw new Refusal(409, text('This price is gone. Load the list again.'))
  return entry
}

/** Keeps what differs from the rule with which the service came. Null takes the model off the list. */
function storePrice(
  database: Database,
  { catalog_key }: PricingCatalogEntry,
  change: PriceFields | null,
): void {
  // No row gives an empty object and a removed model gives null. Spreading either adds nothing, so
  // the new change then stands alone.
  const stored = database.sql('SELECT change FROM model_prices WHERE catalog_key = ?').get(catalog_key)
  const previous = stored ? (JSON.parse(stored.change as string) as PriceFields | null) : {}
  // REPLACE overwrites the whole row, which is why the earlier changes are merged in here. The
  // merge is shallow: new meter_rates replace the old set as a whole.
  database
    .sql('INSERT OR REPLACE INTO model_prices (catalog_key, change, updated_at) VALUES (?, ?, ?)')
    .run(
      catalog_key,
      JSON.stringify(change && differingFields(catalog_key, { ...previous, ...change })),
      new Date().toISOString(),
    )
}

/** A save sends all fields. What it leaves as it came follows the rules of a later version. */
function differingFields(key: string, fields: PriceFields): PriceFields {
  // If the rule has a markup of 2, a sent 2 is dropped and a sent 3 is kept. The comparison as
  // JSON lets meter_rates match by content. A key without a rule keeps all its fields.
  const rule: Fields = { ...priceRules.find(({ catalog_key }) => catalog_key === key) }
  return Object.fromEntries(
    Object.entries(fields).filter(([name, value]) => JSON.stringify(value) !== JSON.stringify(rule[name])),
  )
}

function price(value: unknown): number {
  // NaN fails both comparisons, and Infinity the upper one. Zero is a valid price.
  if (typeof value === 'number' && value >= 0 && value <= highestPrice) return value
  throw new Refusal(400, text('Prices are numbers from 0 to 10,000.'))
}

function markup(value: unknown): number {
  // Unlike a price, a markup of 0 is refused.
  if (typeof value === 'number' && value > 0 && value <= highestMarkup) return value
  throw new Refusal(400, text('Markups and factors are numbers above 0, up to 100.'))
}

function meterRates(value: unknown): Record<string, number> {
  if (!isRecord(value)) throw new Refusal(400, text('Prices are numbers from 0 to 10,000.'))
  // One bad rate refuses the whole set; an empty set is accepted.
  return Object.fromEntries(Object.entries(value).map(([component, rate]) => [component, price(rate)]))
}

function notes(value: unknown): string {
  if (typeof value === 'string' && value.length <= longestNotes) return value
  throw new Refusal(400, text('Notes are at most 2,000 characters long.'))
}

function oneOf(value: unknown, known: readonly string[]): string {
  if (typeof value === 'string' && known.includes(value)) return value
  throw new Refusal(400, text('Choose a price mode and a unit of the list.'))
}
