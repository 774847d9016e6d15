import type { RouteGroup } from '../records/family'
import { priceRules } from './price-rules'

export const pricingCatalog: RouteGroup = {
  // Prices are no secret, and pages ask for them before sign-in has ended.
  routes: [{ method: 'GET', path: '/ai/pricing-catalog', open: true, run: () => ({ entries: priceRules }) }],
}
