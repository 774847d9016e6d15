/** A monthly subscription: how much a person can store, and how much film the service makes for them. */
export interface StoragePlan {
  id: string
  name: string
  /** Of a month; 0 is a free plan. */
  price_usd_cents: number
  limit_bytes: number
  /** Exported films of a month. Without it, the plan says nothing about them. */
  cloud_render_minutes?: number | null
}

const gigabyte = 1024 ** 3

/** The plans on offer, from the smallest to the largest. */
export const storagePlans = [
  { id: 'free', name: 'Free', price_usd_cents: 0, limit_bytes: 50 * 1024 ** 2, cloud_render_minutes: 60 },
  {
    id: 'creator',
    name: 'Creator',
    price_usd_cents: 500,
    limit_bytes: 5 * gigabyte,
    cloud_render_minutes: 120,
  },
  { id: 'pro', name: 'Pro', price_usd_cents: 1000, limit_bytes: 25 * gigabyte, cloud_render_minutes: 300 },
  {
    id: 'studio',
    name: 'Studio',
    price_usd_cents: 2000,
    limit_bytes: 100 * gigabyte,
    cloud_render_minutes: 600,
  },
] as const satisfies readonly StoragePlan[]

export type StoragePlanId = (typeof storagePlans)[number]['id']

export const findStoragePlan = (id: unknown) => storagePlans.find((plan) => plan.id === id)
