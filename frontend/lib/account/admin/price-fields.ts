/*
 * Converts between a price entry and the texts of its form. What was typed is kept apart from the
 * entry and laid over it, both to fill the form and to build a save. The save uses the typed part
 * to decide which fields to send and the combined one to read their values. A number that can't be
 * read throws, so no partial change is returned.
 */
import { text } from '@/frontend/lib/language/text'
import type { PricingCatalogEntry } from '@/frontend/lib/making/pricing/pricing-catalog'
import { unambiguousAmount } from '@/frontend/lib/values/unambiguous-amount'
import type { PricingEntryChange } from './admin-pricing'

/** What the form of a price holds. Numbers are texts while somebody types. */
export interface PriceFields {
  markup: string
  unitPrice: string
  override: string
  baseRate: string
  unit: string
  mode: string
  notes: string
  isLocked: boolean
  /**
   * One text for each component; the typed part may hold just some of them.
   */
  meterRates: Record<string, string>
}

/**
 * Zero must stay "0", because an empty text means that there is no value.
 */
const written = (value: number | null | undefined) =>
  value === null || value === undefined ? '' : String(value)

/** Fields in which nobody typed follow the entry. */
export function shownPriceFields(entry: PricingCatalogEntry, typed: Partial<PriceFields>): PriceFields {
  // Rates are merged one by one, after the other typed fields. Otherwise a single typed rate would
  // replace the whole set and drop the rest.
  const rates = Object.entries(entry.meter_rates ?? {}).map(([component, rate]) => [component, written(rate)])
  return {
    markup: written(entry.markup_multiplier),
    unitPrice: written(entry.unit_price_usd),
    override: written(entry.unit_price_override_usd),
    baseRate: written(entry.base_amount_usd),
    unit: entry.unit ?? '',
    mode: entry.price_mode ?? '',
    notes: entry.notes ?? '',
    isLocked: entry.manual_override_lock,
    ...typed,
    meterRates: { ...Object.fromEntries(rates), ...typed.meterRates },
  }
}

/** The provider's own fields follow its price list, unless the price is kept by hand. */
export const isEditablePrice = (entry: PricingCatalogEntry, isLocked: boolean) =>
  entry.sync_mode === 'manual' || isLocked

/**
 * What a save sends: the markup, and whatever else was typed. The rest stays as it is by now, which may be newer than
 * what is on the screen.
 */
export function priceChange(entry: PricingCatalogEntry, typed: Partial<PriceFields>): PricingEntryChange {
  const fields = shownPriceFields(entry, typed)
  const change: PricingEntryChange = {
    catalog_key: entry.catalog_key,
    markup_multiplier: positiveNumber(fields.markup, text('Markup must be a positive number.')),
  }
  if (typed.override !== undefined) {
    // The text "0" is truthy, so it sets a price of zero. Only blank clears the override, and the
    // flag is false if the entry has none.
    if (fields.override.trim()) change.unit_price_override_usd = price(fields.override)
    else change.clear_unit_price_override_usd = entry.unit_price_override_usd !== null
  }
  if (typed.notes !== undefined) change.notes = typed.notes
  if (typed.isLocked !== undefined) change.manual_override_lock = typed.isLocked
  // The lock counts as it stands in the form, so locking a price and editing its provider fields
  // works in one save. Without lock or manual mode, those edits are left out silently.
  if (!isEditablePrice(entry, fields.isLocked)) return change

  // A blank unit price is skipped, since a change has no flag for clearing it, unlike the base
  // amount below.
  if (typed.unitPrice?.trim()) change.unit_price_usd = price(typed.unitPrice)
  if (typed.baseRate !== undefined) {
    if (fields.baseRate.trim()) change.base_amount_usd = price(fields.baseRate)
    else change.clear_base_amount_usd = entry.base_amount_usd !== null
  }
  if (typed.unit !== undefined) change.unit = typed.unit as PricingCatalogEntry['unit']
  if (typed.mode !== undefined) change.price_mode = typed.mode as PricingCatalogEntry['price_mode']
  // Typing one rate sends them all, so every rate must be valid, including those taken from the
  // entry.
  if (typed.meterRates) {
    change.meter_rates = Object.fromEntries(
      Object.entries(fields.meterRates).map(([component, rate]) => [component, meterRate(rate)]),
    )
  }
  return change
}

export function positiveNumber(typed: string, refusal: string): number {
  const value = unambiguousAmount(typed)
  if (typed.trim() && Number.isFinite(value) && value > 0) return value
  throw new Error(refusal)
}

/**
 * Callers handle blank texts first, since blank means something different for each field.
 */
function price(typed: string): number {
  const value = unambiguousAmount(typed)
  if (Number.isFinite(value)) return value
  throw new Error(text('Base, unit, and override prices must be valid numbers.'))
}

function meterRate(typed: string): number {
  const value = unambiguousAmount(typed)
  // Zero is allowed here, unlike for the markup. Blank is refused by itself, so that an emptied
  // field can't pass as a free component.
  if (typed.trim() && Number.isFinite(value) && value >= 0) return value
  throw new Error(text('Component rates must be valid, nonnegative numbers.'))
}
