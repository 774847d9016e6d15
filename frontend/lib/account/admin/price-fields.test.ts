/*
 * Checks how typed fields combine with a price entry, what a save then sends and what it refuses,
 * and how prices are grouped by provider. The cases share one synced, unlocked entry and vary only
 * what was typed.
 */
import { expect, test } from 'vitest'
import type { PricingCatalogEntry } from '@/frontend/lib/making/pricing/pricing-catalog'
import { type PriceFields, priceChange, shownPriceFields } from './price-fields'
import { priceGroups } from './price-groups'

const entry: PricingCatalogEntry = {
  catalog_key: 'acme/paint',
  provider: 'fal',
  price_mode: 'flat',
  unit: 'image',
  unit_price_usd: 0.04,
  unit_price_override_usd: 0.05,
  base_amount_usd: 1,
  markup_multiplier: 1.2,
  meter_rates: { resolution_1k: 0.1, resolution_2k: 0.2 },
  sync_mode: 'fal',
  manual_override_lock: false,
  notes: '',
  fal_synced_at: null,
  updated_at: '',
}

// Only the markup was typed, so the unit price and the notes come from the newer entry.
test('a field in which nobody typed follows what changes elsewhere', () => {
  const synced = { ...entry, unit_price_usd: 0.08, notes: 'Dearer since March' }
  expect(shownPriceFields(synced, { markup: '2' })).toMatchObject({
    markup: '2',
    unitPrice: '0.08',
    notes: 'Dearer since March',
  })
})

/**
 * Every save carries these two, even when the markup wasn't touched.
 */
const same = { catalog_key: 'acme/paint', markup_multiplier: 1.2 }
// A blank override clears it, while "0" is a real price of zero. In the last case one rate is
// typed, and the untouched one is sent along with it.
test.each<[Partial<PriceFields>, object]>([
  [{ notes: 'Checked' }, { ...same, notes: 'Checked' }],
  [{ override: ' ' }, { ...same, clear_unit_price_override_usd: true }],
  [{ override: '0' }, { ...same, unit_price_override_usd: 0 }],
  // The provider's own fields aren't ours to change until they are locked.
  [{ unitPrice: '7', baseRate: '' }, same],
  [
    { isLocked: true, unitPrice: '7', baseRate: '', meterRates: { resolution_1k: '0.3' } },
    {
      ...same,
      manual_override_lock: true,
      unit_price_usd: 7,
      clear_base_amount_usd: true,
      meter_rates: { resolution_1k: 0.3, resolution_2k: 0.2 },
    },
  ],
])('%j sends %j', (typed, change) => {
  expect(priceChange(entry, typed)).toEqual(change)
})

// The rates are tested with the lock on, since without it they would be ignored instead of
// refused. "1e999" is beyond the largest finite number.
test.each<[Partial<PriceFields>, string]>([
  [{ markup: '' }, 'Markup must be'],
  [{ markup: '0' }, 'Markup must be'],
  [{ override: '1e999' }, 'Base, unit, and override'],
  [{ isLocked: true, meterRates: { resolution_1k: '-1' } }, 'Component rates'],
  [{ isLocked: true, meterRates: { resolution_1k: '' } }, 'Component rates'],
])('%j is refused', (typed, refusal) => {
  expect(() => priceChange(entry, typed)).toThrow(refusal)
})

// "zeta" is listed twice but forms one group of two, and "Other" still precedes the providers
// sorted by name.
test('providers that nobody has put in order come last, by name', () => {
  const providers = ['zeta', 'other', 'acme', 'openai', 'zeta']
  const groups = priceGroups(providers.map((provider) => ({ ...entry, provider })))
  expect(groups.map(({ label, entries }) => `${label} ${entries.length}`)).toEqual([
    'OpenAI 1',
    'Other 1',
    'acme 1',
    'zeta 2',
  ])
})
